/*
 * Runs the title screen: which controls are visible, which popups they open, and how a new player
 * gets into the game. Until the privacy policy is accepted most controls stay hidden and no name
 * is asked for; the event for its acceptance then starts HandleProfilePopup again. That method
 * either begins without a question or waits in AskForName for a quiet moment to open the character
 * or name popup. Leaving for the map is a routine of its own, which plays the scenery's farewell
 * before loading.
 */
#include "game/meta/title/ROOT_MainMenu.h"

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/DebugReports.h"
#include "game/core/GameFlow.h"
#include "game/core/IPublishingManager.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/meta/characters/ROOT_ChooseCharacterPopup.h"
#include "game/meta/characters/ROOT_ChooseCharacterPopupMultiplayer.h"
#include "game/meta/players/ROOT_ChangeProfilePopup.h"
#include "game/meta/players/ROOT_NewProfilePopup.h"
#include "game/meta/title/ROOT_MainMenuView.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/ROOT_ViewsManager.h"
#include "game/ui/SetShown.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_LanguagePopup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {
namespace {

// A missing sheet counts as having no characters, which sends a new player to the name popup
// instead.
bool HasCharacters() {
    const ROOT_MainSpreadSheet* const main = tables::Main();
    return main && main->charactersSheet && !main->charactersSheet->Rows.IsEmpty();
}

}  // namespace

DESCRIBE(ROOT_MainMenu) {
    // Init uses playButton without a check, so a title has to have it; Started skips the other
    // buttons it connects when they are missing.
    NEEDS(playButton);
    FIELDS(welcomeText, playerName, logo, changeProfileButton, settingsButton, languageButton,
           publisherServicesButton, otherGamesButton, cloudSaveButton, plusMinusSwitchIcon, multiplayerButton);
    CALLS(OnClickNewProfile, OnClickPlay, OnClickMultiplayer, OnTrueAction, TryToForceLaunchEpisodeZero);
}

void ROOT_MainMenu::Started() {
    const auto connect = [this](const Ref<engine::Button>& button, auto operation) {
        if (button) button->clicked.Connect(this, operation);
    };
    connect(playButton, &ROOT_MainMenu::Play);
    connect(changeProfileButton, &ROOT_MainMenu::OnClickOpenProfile);
    connect(settingsButton, &ROOT_MainMenu::OnClickOpenSettings);
    connect(languageButton, [] { Managers::UIManager()->OpenPopup<ROOT_LanguagePopup>(); });
    // RefreshUI shows this button just when there is a publisher, and the handler relies on that.
    connect(publisherServicesButton,
            [] { Managers::ConfigManager()->PublishingManager->HandleServicesButtonClick(); });
    SetShown(cloudSaveButton, false);
    // The default name and the label are texts of the current language, so both have to be fetched
    // again when it changes.
    Managers::EventManager()->LanguageChanged.Connect(this, [this](auto, auto) { UpdateProfile(); });
    // Enable may have run before the policy was accepted, when HandleProfilePopup returns at once;
    // this gives it a second chance.
    Managers::EventManager()->AllPoliciesAccepted.Connect(this, &ROOT_MainMenu::HandleProfilePopup);
}

void ROOT_MainMenu::Init() {
    Menu::Init();
    startSlot = playButton->object->Get<SelectableObject>();  // and not the cat, who is older than the buttons
    UpdateProfile();
    RefreshUI();
}

void ROOT_MainMenu::Enable() {
    Menu::Enable();
    HandleProfilePopup();
}

void ROOT_MainMenu::UpdateProfile() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // A name the player has chosen is left alone; only a nameless player gets the default from the
    // language table.
    if (!profile.IsCurrentNamed())
        profile.SetCurrentName(Managers::LangManager()->Item("default_player_name"), false);
    if (playerName) playerName->Set(Managers::LangManager()->Item("ui_name"));
}

void ROOT_MainMenu::RefreshUI() {
    const bool isAccepted = CONSTANTS::PRIVACY_POLICY_ACCEPTED();
    const IPublishingManager* const publisher = Managers::ConfigManager()->PublishingManager;
    SetShown(playButton, isAccepted);
    SetShown(changeProfileButton, isAccepted);
    SetShown(welcomeText, isAccepted);
    SetShown(playerName, isAccepted);
    // Unlike the play and profile buttons this one does not wait for acceptance, so the language
    // can be changed while the policy is still open.
    SetShown(languageButton, publisher && publisher->AllowLanguageButton());
    SetShown(publisherServicesButton, isAccepted && publisher && publisher->ShowServicesButton());
    // Without the icon, multiplayerButton keeps whatever state it has.
    if (plusMinusSwitchIcon) {
        plusMinusSwitchIcon->SetActive(false);
        SetShown(multiplayerButton, false);
    }
    SetShown(otherGamesButton, true);
    if (logo) logo->SetActive(true);
}

void ROOT_MainMenu::RefreshWithFade() {
    Managers::Flow()->Go(Refresh());
}

Routine ROOT_MainMenu::Refresh() {
    constexpr float curtain = 0.25F;
    Managers::InputManager()->StartTransition();
    // Waiting for the curtain to close keeps the player from seeing the controls change in
    // RefreshUI.
    co_await Managers::UIManager()->FadeOut(curtain);
    RefreshUI();
    co_await RealSeconds(curtain);
    // The opening of the curtain is not awaited, so the transition ends as it starts: about 0.5
    // seconds after the beginning, 0.25 to close and 0.25 held.
    Managers::UIManager()->FadeIn(curtain);
    Managers::InputManager()->StopTransition();
}

void ROOT_MainMenu::HandleProfilePopup() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    if (!CONSTANTS::PRIVACY_POLICY_ACCEPTED()) return;
    // Who left at the question for a name has a save without one.
    const bool isMissing = !profile.IsCurrentNamed() || profile.FirstLaunch() || !profile.FoundAnySaveFile();
    if (!isMissing) return;
    if (tables::Config()->firstGameLaunchAction == FirstGameLaunchActionEnum::None) return BeginWithoutAsking();
    Managers::Flow()->Go(AskForName());
}

/// The harbour is seen first, and nobody leaves it meanwhile. Whoever is told what became of a save reads that
/// first.
Routine ROOT_MainMenu::AskForName() {
    constexpr float look = 0.8F;
    const auto isSeen = [] { return !Managers::UIManager()->IsCurtainActive(); };
    Managers::InputManager()->StartTransition();
    // The curtain is checked again after the 0.8 seconds, because another one may have come down
    // in the meantime.
    co_await Until(isSeen);
    co_await RealSeconds(look);
    co_await Until(isSeen);
    Managers::InputManager()->StopTransition();
    // The transition is over before this wait begins, since the player may need to answer the
    // popups it waits for.
    co_await Until([] { return !Managers::UIManager()->AnyInteractivePopupsOpened(); });
    // The waits can last for any length of time, and the player may have left the title by now;
    // then nothing is opened.
    if (Managers::UIManager()->IsCurrentMainMenu()) OpenProfileCreationPopup(true);
}

void ROOT_MainMenu::OpenProfileCreationPopup(bool firstProfile) {
    using View = NewProfilePopupViewType;
    // The ways in are tried in order: the choice of a character, then the name popup, then a start
    // without a question. A popup that cannot be found passes the player on to the next, so nobody
    // is stuck on the title.
    const FirstGameLaunchActionEnum question = tables::Config()->firstGameLaunchAction;
    if (question == FirstGameLaunchActionEnum::None) return BeginWithoutAsking();
    ROOT_ChooseCharacterPopup* choice = nullptr;  // without anybody to choose, a name is the way into the game
    if (question == FirstGameLaunchActionEnum::ChooseCharacter && HasCharacters() &&
        Managers::UIManager()->TryGetUIElement(choice))
        return choice->Open();
    if (ROOT_NewProfilePopup* popup = nullptr; Managers::UIManager()->TryGetUIElement(popup))
        popup->Open(firstProfile ? View::CreateFirst : View::Create);
    else
        BeginWithoutAsking();
}

// Reached when the config asks for nothing, and also when the name popup is missing.
void ROOT_MainMenu::BeginWithoutAsking() {
    Managers::PlayerProfile()->UnlockFirstLevel();  // as with a name
    Managers::PlayerProfile()->FirstLaunchFinished();
}

void ROOT_MainMenu::OnClickNewProfile() {
    // Here a missing popup means that nothing happens, whereas OpenProfileCreationPopup would
    // begin the game.
    if (ROOT_NewProfilePopup* popup = nullptr; Managers::UIManager()->TryGetUIElement(popup))
        popup->Open(NewProfilePopupViewType::Create);
}

void ROOT_MainMenu::OnClickMultiplayer() {
    Managers::PlayerProfile()->Save();
}

void ROOT_MainMenu::OnTrueAction() {
    Managers::UIManager()->OpenPopup<ROOT_ChooseCharacterPopupMultiplayer>();
}

void ROOT_MainMenu::TryToForceLaunchEpisodeZero() {
    const ROOT_LevelsHierarchy* const levels = tables::Hierarchy();
    // Any current level other than the first of the hierarchy counts as further; without a
    // hierarchy nothing is switched off.
    if (levels && Managers::PlayerProfile()->CurrentLevel() != levels->FirstLevelName())
        Managers::Reports()->DisableAllTutorials();
}

void ROOT_MainMenu::OnClickOpenProfile() {
    Managers::Flow()->GameplayType = GameplayType::Singleplayer;
    Managers::UIManager()->OpenPopup<ROOT_ChangeProfilePopup>();
}

void ROOT_MainMenu::OnClickOpenSettings() {
    Managers::UIManager()->OpenPopup<ROOT_SettingsPopup>();
}

// Prepares a game for one player. The map itself is loaded by LeaveForMap, which OnClickPlay
// starts.
void ROOT_MainMenu::Play() {
    Managers::Flow()->GameplayType = GameplayType::Singleplayer;
    Managers::Flow()->OnTransition();
    Managers::PlayerProfile()->LoadAchievements();
}

Routine ROOT_MainMenu::LeaveForMap() {
    constexpr const char* farewell = "signToCity";
    const Object* const scenery = engine::FindObject("MainMenuAnimation");
    // A title without this scenery, or whose scenery has no figure, skips the farewell and loads
    // the map at once.
    if (auto* const figure = scenery ? scenery->Get<engine::Figure>() : nullptr) {
        figure->Play(farewell, false);
        // The controls go away at the start of the farewell, so these buttons cannot be pressed
        // while it plays.
        for (const auto& button :
             {playButton, changeProfileButton, languageButton, publisherServicesButton, otherGamesButton})
            SetShown(button, false);
        SetShown(welcomeText, false);
        SetShown(playerName, false);
        if (logo) logo->SetActive(false);
        ROOT_MainMenuView* view = nullptr;
        if (Managers::ViewsManager()->TryGetView(view) && view->transitionAnimator)
            view->transitionAnimator->SetTrigger("transition_trigger");
        // Waits for the full length of the animation, since loading the map right away would cut
        // it off.
        co_await Seconds(figure->Length(farewell));
    }
    Managers::Flow()->LoadMap();
}

}  // namespace Root
