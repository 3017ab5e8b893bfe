/*
 * Binds the panel's buttons to the managers that do the work, and keeps at most one debug popup
 * open beside it. Init has to run first: the Bind methods pass each button to
 * AddButtonWithListener, which connects the click and collects the button in _buttons. Update then
 * switches that whole list on or off, depending on whether debug actions are available. Popups go
 * through OpenDebugPopup, which remembers the last one in _openedDebugPopup so that the next one,
 * or hiding the panel, can close it.
 */
#include "game/debug/ROOT_CommonDebugPanel.h"

#include "engine/data/Describe.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/debug/ROOT_LevelDebugPanel.h"
#include "game/debug/ROOT_LevelListPopup.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/meta/achievements/ROOT_AchievementsConfig.h"
#include "game/meta/collectibles/CollectiblesState.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_CommonDebugPanel) {
    FIELDS(mobilePanelHeight, mobileSpacing, mobileAddTopPadding, debugButton, timelineDebugPanel, panelOnColor,
           panelOffColor);
    FIELDS(timescaleZeroButton, timescaleHalfButton, timescaleOneButton, timescaleDoubbleButton, mainMenuButton,
           mapMenuButton, journalButton, introButton, outroButton, creditsButton, completeLevelsButton,
           debugPlayButton, disableAllTutorials, targetLevelName, markIntroOutroAsWatched, typeToCompleteDropdown);
    FIELDS(autoplayButton, stopAutoplayButton, autoplayLevelsTarget, autoplayGameSpeed, autoplayRepeatLevels,
           autoplayPlayNextLevels, autoplayUpgradeItems, autoplayDoSideObjective, autoplayDoCritter, openLogButton,
           toggleOnlineButton, testPushNotification, toggleAddResourcePanelButton, addBunchOfResources);
    FIELDS(toggleRandomCollectiblesObjectsButton, toggleUpgradesPanelButton, toggleTutorialsPanelButton,
           toggleAchievementsPanelButton, toggleStoryAchievementsPanelButton, resetAllAchievementsButton,
           resetSpecificAchievementButton, achievementIDInputField, saveProfileButton, loadProfileButton,
           loadMainProfileButton, profileNameInputField, profileDescriptionInputField, profileSavesDropdown);
    FIELDS(outputPanel, outputText, changeResourcesDebugPopup, collectiblesDebugPopup, upgradesDebugPopup,
           achievementsDebugPopup, storyAchievementsDebugPopup, tutorialsDebugPopup);
    CALLS(ClearSaveInpuFields);
}

// Meant to run once for a panel: a second call would put the same buttons into _buttons again.
void ROOT_CommonDebugPanel::Init() {
    InitDebugPanelsButtons();
    AdjustSpacingAndScale(mobilePanelHeight, mobileSpacing, mobileAddTopPadding);
    BindTimeAndScreens();
    BindLevelsAndAutoplay();
    BindPlayer();
    BindPopups();
}

void ROOT_CommonDebugPanel::Show() {
    object->SetActive(true);
    OnShow();
}

void ROOT_CommonDebugPanel::Hide() {
    // The panel goes first and the hook follows. The base OnHide is what closes the popup, so an
    // override that doesn't call it leaves the popup open.
    object->SetActive(false);
    OnHide();
}

void ROOT_CommonDebugPanel::Toggle() {
    object->IsActive() ? Hide() : Show();
}

void ROOT_CommonDebugPanel::Update() {
    // Set anew on every update, so a state that other code gives to one of these buttons lasts
    // only until the next one.
    SetButtonsState(ROOT_DebugManager::AreDebugActionsAvailable());
}

// Its buttons

void ROOT_CommonDebugPanel::BindTimeAndScreens() {
    // Zero and one set the time scale outright, while half and double pass on a factor, so what
    // they do depends on the scale at that moment. Both helpers return a handler with its own copy
    // of the number, which stays valid after this method ends.
    const auto setPace = [](float pace) { return [pace] { Managers::TimeManager()->TimeScaleDebugSet(pace); }; };
    const auto multiplyPace = [](float by) {
        return [by] { Managers::TimeManager()->TimeScaleDebugMultiply(by); };
    };
    AddButtonWithListener(timescaleZeroButton, setPace(0));
    AddButtonWithListener(timescaleHalfButton, multiplyPace(0.5F));
    AddButtonWithListener(timescaleOneButton, setPace(1));
    AddButtonWithListener(timescaleDoubbleButton, multiplyPace(2));

    // The ways below capture nothing and so convert to plain function pointers, which the nested
    // handlers copy. The main manager is looked up when the change is carried out, not when the
    // button is bound.
    const auto go = [this](engine::Button* button, void (*way)(ROOT_MainManager&)) {
        AddButtonWithListener(
            button, [way] { ROOT_DebugManager::ChangeGameStateByDebug([way] { way(*Managers::MainManager()); }); });
    };
    go(mainMenuButton, [](ROOT_MainManager& game) { game.LoadMainMenu(); });
    go(mapMenuButton, [](ROOT_MainManager& game) { game.LoadMap(); });
    go(introButton, [](ROOT_MainManager& game) { game.PlayGameIntro(); });
    go(outroButton, [](ROOT_MainManager& game) { game.PlayGameOutro(); });
    go(creditsButton, [](ROOT_MainManager& game) { game.PlayGameCredits(true); });
    AddButtonWithListener(journalButton, [] { Managers::UIManager()->OpenPopup<ROOT_LevelListPopup>(); });

    // The last argument runs at once and gives the button its first label. It may dereference the
    // button because AddButtonWithListener returns before it when there is none.
    AddButtonWithListener(
        toggleOnlineButton,
        [this] { Managers::DebugManager()->Start(Managers::DebugManager()->ToggleOnlineMode(toggleOnlineButton)); },
        [this] { Managers::DebugManager()->UpdateOnlineToggleLabel(*toggleOnlineButton); });
    AddButtonWithListener(openLogButton, [] { Managers::DebugManager()->ToggleDebugLogPopup(); });
    AddButtonWithListener(testPushNotification,
                          [this] { ShowOutputText(Managers::DebugManager()->TestPushNotification(), 3); });
}

void ROOT_CommonDebugPanel::BindPlayer() {
    AddButtonWithListener(disableAllTutorials, &LevelJumps::DisableAllTutorials);
    AddButtonWithListener(addBunchOfResources, [this] { AddBunchOfResources(); });
    AddButtonWithListener(resetAllAchievementsButton, [] {
        for (const auto& achievement : Managers::ConfigManager()->AchievementsConfig->Achievements)
            Managers::PlayerProfile()->ResetAchievement(achievement);
    });
    AddButtonWithListener(resetSpecificAchievementButton, [this] { ResetSpecificAchievement(); });
    AddButtonWithListener(saveProfileButton, [this] { OnSaveProfileButtonClick(); });
    AddButtonWithListener(loadProfileButton, [this] { OnLoadProfileButtonClick(); });
    AddButtonWithListener(loadMainProfileButton, [this] { OnLoadMainProfileButtonClick(); });
    // A dropdown is no button, so it needs its own check for absence. It isn't in _buttons either
    // and stays usable while the buttons are switched off.
    if (profileSavesDropdown) profileSavesDropdown->changed.Connect(this, [this](int) { TellOfChosenProfile(); });
}

void ROOT_CommonDebugPanel::BindPopups() {
    const std::pair<Button, Ref<Object>> popups[] = {
        {toggleAddResourcePanelButton, changeResourcesDebugPopup},
        {toggleUpgradesPanelButton, upgradesDebugPopup},
        {toggleAchievementsPanelButton, achievementsDebugPopup},
        {toggleStoryAchievementsPanelButton, storyAchievementsDebugPopup},
        {toggleTutorialsPanelButton, tutorialsDebugPopup}};
    // Each handler keeps its own reference to its popup, as the array ends with this method. If a
    // popup isn't set, its button just closes the one that is open.
    for (const auto& [button, popup] : popups)
        AddButtonWithListener(button, [this, popup] { OpenDebugPopup(popup); });
    // Kept out of the table because it has a condition: outside CollectiblesState the click does
    // nothing, and a popup that is already open stays.
    AddButtonWithListener(toggleRandomCollectiblesObjectsButton, [this] {
        if (Managers::MainManager()->IsDuring<CollectiblesState>()) OpenDebugPopup(collectiblesDebugPopup);
    });
}

void ROOT_CommonDebugPanel::AddButtonWithListener(engine::Button* button, Action onClick,
                                                  const Action& initAction) {
    // For an absent button nothing is connected or collected, and initAction is skipped too, so
    // code there can rely on the button.
    if (!button) return;
    button->clicked.Connect(this, std::move(onClick));
    _buttons.emplace_back(button);
    if (initAction) initAction();
}

void ROOT_CommonDebugPanel::ChangeButtonListener(engine::Button* button, Action onClick) {
    if (!button) return;
    // Drops all listeners, also those that others have connected. The new one is tied to the
    // button itself, as a static method has no panel to tie it to. The button stays in _buttons
    // and is still switched on and off with the rest.
    button->clicked.DisconnectAll();
    button->clicked.Connect(button, std::move(onClick));
}

void ROOT_CommonDebugPanel::SetButtonsState(bool newButtonState) const {
    for (const Button& button : _buttons)
        if (button) button->SetInteractable(newButtonState);
}

void ROOT_CommonDebugPanel::AddBunchOfResources() {
    constexpr std::uint32_t bunch = 1000;
    Managers::ResourcesManager()->EarnResource(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, bunch);
    // Sent after the earning, so that listeners find the new amount.
    Managers::EventManager()->OnResourcesChangedWithDebug();
}

// The popup beside it

void ROOT_CommonDebugPanel::OpenDebugPopup(Object* popup, const Action& onOpen) {
    // Closing comes before the check, which is how a null popup only closes the current one.
    // Asking for the popup that is already open turns it off and on again.
    DeactivateOpenedDebugPopup();
    if (!popup) return;
    popup->SetActive(true);
    _openedDebugPopup = popup;
    // Runs when the popup is already active and remembered, so the action may fill it or open
    // another in its place.
    if (onOpen) onOpen();
}

void ROOT_CommonDebugPanel::DeactivateOpenedDebugPopup() {
    // The reference is kept, and closing the same popup twice does no harm.
    if (_openedDebugPopup) _openedDebugPopup->SetActive(false);
}

}  // namespace Root
