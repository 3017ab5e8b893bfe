/*
 * Runs the popup for pause and settings: a column of buttons, whose place is taken by either the
 * settings or the page on how to play. IsHalfOpen is true while the column shows, and ShowDetails
 * switches between the three. Open fits the popup to the moment, such as a level, the map or a
 * lesson, before the base opens it. Back and Return lead from a page to the column, and only from
 * there out of the popup. Close saves the profile and brings the object back to the parent it had
 * at its creation.
 */
#include "game/ui/popups/ROOT_SettingsPopup.h"

#include "engine/app/App.h"
#include "engine/data/Asset.h"
#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Text.h"
#include "game/core/GameFlow.h"
#include "game/core/IPublishingManager.h"
#include "game/core/PersistentReferences.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/core/genre/ILevelManager.h"
#include "game/data/BuildInfo.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/Tables.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/platform/FullScreenChoice.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/CutscenesSpreadSheet.h"
#include "game/ui/HowToPlayPanel.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SetShown.h"
#include "game/ui/cursor/ControllerCursor.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ExternalPanel.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/level/ROOT_Objective.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_LanguagePopup.h"
#include "game/ui/popups/SettingsPanel.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {
namespace {

bool IsDuringLevel() {
    return !PlayedContent::Now().LevelID.empty();
}

// Empty if the build asset can't be loaded. An asset without a compilation date gives the version
// alone, without the dot.
std::string Version() {
    const Ref<BuildInfo> build = engine::Assets::Load<BuildInfo>("Settings/BuildInfo");
    if (!build) return {};
    return "v" + build->buildVersion + (build->compilationDate.empty() ? "" : " · " + build->compilationDate);
}

/// Goes on when the popup is gone.
Routine GoToTitle() {
    // The fade takes 0.4 seconds and the wait 0.5, so the screen is covered before the main menu
    // begins to load.
    constexpr float curtain = 0.4F;
    constexpr float wait = 0.5F;
    // Has to be matched by StopTransition at the end. The second wait keeps the transition going
    // for another half second after the call that loads the menu.
    Managers::InputManager()->StartTransition();
    Managers::UIManager()->FadeOut(curtain);
    co_await RealSeconds(wait);
    Managers::Flow()->LoadMainMenu();
    co_await RealSeconds(wait);
    Managers::InputManager()->StopTransition();
}

}  // namespace

DESCRIBE(ROOT_SettingsPopup) {
    FIELDS(pauseContent, continueButton, restartButton, mapButton, mainMenuButton, settingsButton, howToPlayButton,
           languageButton, creditsButton, supportButton, facebookPageButton, quitButton, versionLabelOnPopup,
           userIdText, copyUserIdButton, isLanguageButtonAllowed, sideGoal, settingsContent, howToPlayPanel,
           IsHalfOpen);
    CALLS(OnFullScreenChanged, OnQuitTouchEnd, SaveGame);
}

void ROOT_SettingsPopup::Created() {
    ROOT_Popup::Created();
    // Remembered because Open may move the popup to another parent during a lesson, and GoHome has
    // to find the way back.
    home = object->Parent();
    howToPlayPanel->Init();
    settingsContent->Init(*this);
    ConnectColumn();
    versionLabelOnPopup->Set(Version());
    // This second label lies on the canvas of the popups and not inside this one, so it doesn't
    // come and go with it: ShowAllowedButtons shows it and Close hides it.
    versionLabel = Managers::UIManager()->versionLabelPrefab.Copy(PersistentReferences::Canvases()->popupsCanvas);
    if (!versionLabel) return;
    versionLabel->object->SetName("VersionLabel");
    versionLabel->Set(Version());
    SetShown(versionLabel, false);
}

void ROOT_SettingsPopup::ConnectColumn() {
    continueButton->clicked.Connect(this, [this] { Close(); });
    restartButton->clicked.Connect(this, &ROOT_SettingsPopup::OnRestartButtonClick);
    mapButton->clicked.Connect(this, &ROOT_SettingsPopup::OnMapButtonClick);
    mainMenuButton->clicked.Connect(this, &ROOT_SettingsPopup::GoToMainMenu);
    settingsButton->clicked.Connect(this, &ROOT_SettingsPopup::ShowSettings);
    howToPlayButton->clicked.Connect(this, [this] {
        ShowDetails(howToPlayPanel->object);
        SelectIn(*howToPlayPanel->object);
        Managers::EventManager()->OnHowToPlayClicked();
    });
    languageButton->clicked.Connect(this, [] { Managers::UIManager()->OpenPopup<ROOT_LanguagePopup>(); });
    creditsButton->clicked.Connect(this, &ROOT_SettingsPopup::PlayCredits);
    supportButton->clicked.Connect(this, [] { Managers::ConfigManager()->PublishingManager->OpenSupport(); });
    facebookPageButton->clicked.Connect(this, [] { Managers::ConfigManager()->PublishingManager->OpenFacebook(); });
    quitButton->clicked.Connect(this, &ROOT_SettingsPopup::AskToQuit);
    // Both are optional, and the button is of use only with the text. The id is read at the click,
    // so it is the one shown at that moment.
    if (copyUserIdButton && userIdText)
        copyUserIdButton->clicked.Connect(this, [this] { engine::App::SetClipboard(userIdText->Get()); });
}

// Opening and closing

void ROOT_SettingsPopup::Open() {
    const ROOT_InputManager& input = *Managers::InputManager();
    // Player 1 gets the popup only if he has something selected and player 0 has not. If both or
    // neither have, it goes to player 0.
    Open(input.SelectedBy(1) && !input.SelectedBy(0) ? 1 : 0);  // whose turn it is
}

void ROOT_SettingsPopup::Open(int controllerId) {
    constexpr double cooldown = 0.3;
    // Keeps the press that closed the popup from opening it again. Closed at 10.0, it refuses to
    // open at 10.2, unless the closing animation is over by then: OnAnimationFinish sets closedAt
    // to -1, which ends the wait.
    const bool wasJustClosed = engine::Time::RealNow() < closedAt + cooldown;
    if (wasJustClosed || Managers::Flow()->IsLoadingScene || PlayedContent::Now().CutsceneRunning) return;
    // Opening it a second time while the column shows leads on to the settings, and whoever opened
    // it first keeps control.
    if (IsOpen && IsHalfOpen) return ShowSettings();
    Control = IsGameForTwo() && controllerId == 1 ? ControlType::PlayerTwo : ControlType::Singleplayer;
    ShowDetails(nullptr);
    // Must come before the lesson is handled below, so that homeIndex is read among the children
    // of home and not among those of the lesson's parent.
    GoHome();  // where it isn't when it was closed without an animation
    const ROOT_InputManager& input = *Managers::InputManager();
    if (input.controllerCursor) input.controllerCursor->SetActive(false);
    if (InputHold::ForLesson()) {  // which blocks everything below
        // Read before the move, since the index has no meaning under the new parent.
        homeIndex = object->Index();
        object->SetParent(input.buttonsAboveButtonBlockerParent, engine::Keep::Local);
    }
    // Which buttons show decides what players can select, so this comes before the base opens the
    // popup.
    ShowAllowedButtons();
    ShowSideGoal();
    ROOT_Popup::Open();
    const ROOT_IngameMenu* const menu = Managers::UIManager()->GameplayMenu();
    if (menu && !sideGoal) menu->ToggleObjectives(true);  // nobody could read it under the dusk
}

/// A scene of the journal is only watched.
void ROOT_SettingsPopup::ShowSideGoal() const {
    const auto* const core = Mechanics::IGameplayCore::Now();
    // Without a core, a level or a goal that is still open, the panel is hidden, so no goal of an
    // earlier level stays on it.
    const bool isPlayed = core && IsDuringLevel() && !PlayedContent::Now().IsCutsceneStandalone;
    const ROOT_Objective* const goal = isPlayed ? core->CurrentSideObjective() : nullptr;
    const bool isOpen = goal && !goal->IsComplete();
    SetShown(sideGoal, isOpen);
    if (isOpen && sideGoal) sideGoal->SetGoal(*goal);
}

// Null means the column. Otherwise it takes the object of one of the two pages, not the page
// itself, since objects are compared; any other object would hide both pages and the column.
void ROOT_SettingsPopup::ShowDetails(const Object* details) {
    IsHalfOpen = !details;
    pauseContent->SetActive(IsHalfOpen);
    SetShown(settingsContent, details == settingsContent->object);
    SetShown(howToPlayPanel, details == howToPlayPanel->object);
    SetShown(returnButton, !IsHalfOpen);
}

void ROOT_SettingsPopup::HalfClose() {
    // On a closed popup it must not touch what is selected elsewhere.
    if (!IsOpen) return;
    ShowDetails(nullptr);
    SelectIn(*pauseContent);
}

/// Who moves by keys goes on in what has taken the place of the selected thing.
void ROOT_SettingsPopup::SelectIn(const Object& shown) const {
    const int player = Control == ControlType::PlayerTwo ? 1 : 0;
    // Only a player who already has something selected gets a new selection, so one with a pointer
    // isn't given a marked button.
    if (Managers::InputManager()->SelectedBy(player))
        Managers::InputManager()->SetSelectableObject(player, shown.GetBelow<SelectableObject>());
}

void ROOT_SettingsPopup::OnAnimationFinish() {
    ROOT_Popup::OnAnimationFinish();
    // Time is counted up from 0, so -1 plus the 0.3 seconds of Open always lies in the past, and
    // the popup can be opened at once.
    closedAt = -1;
}

bool ROOT_SettingsPopup::TryHandlingEscape() {
    if (IsHalfOpen) return ROOT_Popup::TryHandlingEscape();
    HalfClose();
    return true;
}

void ROOT_SettingsPopup::Return() {
    IsHalfOpen ? ROOT_Popup::Return() : HalfClose();
}

void ROOT_SettingsPopup::Close() {
    const ROOT_IngameMenu* const menu = Managers::UIManager()->GameplayMenu();
    // Close may also reach a popup that isn't open. The objectives and the profile are then left
    // alone.
    if (IsOpen && menu) menu->ToggleObjectives(false);
    if (IsOpen) Managers::PlayerProfile()->Save();
    SetShown(versionLabel, false);
    // Starts the short wait that Open checks.
    closedAt = engine::Time::RealNow();
    IsHalfOpen = false;
    ROOT_Popup::Close();
    GoHome();
}

void ROOT_SettingsPopup::GoHome() {
    // Nothing to do unless the popup lies under another parent. Open sets homeIndex right before
    // it moves the object there, so the index used below belongs to home.
    if (!home || object->Parent() == home) return;
    Managers::UIManager()->ResetPopupDim();
    object->SetParent(home, engine::Keep::Local);
    object->SetIndex(homeIndex);
}

void ROOT_SettingsPopup::ShowAllowedButtons() {
    const IPublishingManager* const publisher = Managers::ConfigManager()->PublishingManager;
    const CutscenesSpreadSheet* const cutscenes = tables::Cutscenes();
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const std::string& level = PlayedContent::Now().LevelID;
    const bool isPlaying = IsDuringLevel();
    const bool isOnMap = Managers::Flow()->IsDuringMap();
    // A level without a map offers the way there only once it has been completed. For other levels
    // the first half is already true.
    const bool hasMap = !profile.IsLevelWithoutMap(level) || profile.IsLevelCompleted(level);
    SetShown(versionLabel, true);
    SetShown(continueButton, isPlaying);
    SetShown(restartButton, isPlaying);
    SetShown(mapButton, isPlaying && !isOnMap && hasMap);
    SetShown(mainMenuButton, isOnMap);
    SetShown(languageButton, isLanguageButtonAllowed && !isPlaying);
    // The table of cutscenes and the publisher may both be missing. Their buttons are then hidden.
    SetShown(creditsButton, !isPlaying && cutscenes && cutscenes->IsCreditsAvailable());
    SetShown(supportButton, !isPlaying && publisher && publisher->ShowSupportButton());
    SetShown(facebookPageButton, publisher && publisher->ShowFacebookButton());
}

void ROOT_SettingsPopup::ShowSettings() {
    ShowDetails(settingsContent->object);
    SelectIn(*settingsContent->object);
    // Refreshed each time the page is shown, as its values may have changed since.
    settingsContent->Refresh();
}

void ROOT_SettingsPopup::RefreshVolumeSliders() {
    settingsContent->RefreshVolumeSliders();
}

void ROOT_SettingsPopup::ConfirmChangeTutorialsToggle(bool on) {
    settingsContent->ConfirmChangeTutorialsToggle(on);
}

// Takes ids of texts, not texts. The callback is handed on and runs only if the player says yes,
// so it must not rely on anything that lives only during this call. Control goes along, so the
// question is put to the player who opened the popup.
void ROOT_SettingsPopup::Ask(std::string_view titleId, std::string_view messageId,
                             std::function<void()> onYes) const {
    const ROOT_LangManager& texts = *Managers::LangManager();
    ROOT_ConfirmationPopup::AskYesOrNo({.title = texts[titleId],
                                        .message = texts[messageId],
                                        .confirm = std::move(onYes),
                                        .controlType = Control});
}

// Ways to go

/// A tutorial that is left in the middle would never come back.
bool ROOT_SettingsPopup::TryKeepingTutorial() const {
    // True tells the caller to stop: a lesson is running, and the player has been told why he
    // can't leave. Each way out of a level that could break off a lesson asks here first.
    if (!InputHold::ForLesson()) return false;
    const ROOT_LangManager& texts = *Managers::LangManager();
    ROOT_ConfirmationPopup::Tell(
        {.title = texts["tut_ui_message_leave_title"], .message = texts["tut_ui_message_leave"]});
    return true;
}

void ROOT_SettingsPopup::OnMapButtonClick() {
    if (TryKeepingTutorial()) return;
    const auto* const level = Mechanics::ILevelManager::Now();
    const bool isWon = level && level->IsLevelCompleted();
    const PlayedContent& played = PlayedContent::Now();
    const bool isUnderWay = played.CurrentTimeline() || played.IsPlayingGameplay();  // a board has no script
    // The first argument is false only for a level that is under way and not yet won. It is true
    // after a win, and also if neither a timeline nor gameplay runs.
    Managers::LevelLauncher()->AskToLeave(isWon || !isUnderWay,
                                          {.confirmSprite = GetYesSprite(), .controlType = Control});
}

/// Whoever plays has heard the story. What the journal shows is one scene, the first time and again.
void ROOT_SettingsPopup::OnRestartButtonClick() {
    if (TryKeepingTutorial()) return;
    // The callback captures nothing and asks for the launcher when it runs, so it sees the state
    // at the moment of the answer and not at the click.
    Ask("ui_restart", "ui_try_again", [] {
        ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
        // Restarted during the intro, the level plays it again; restarted once the gameplay is
        // active, it skips it. This has to be set before Restart. For a single scene SkipIntro
        // stays as it is.
        if (!launcher.IsCutsceneStandalone) launcher.SkipIntro = launcher.GameplayIsActive;
        launcher.Restart();
    });
}

void ROOT_SettingsPopup::PlayCredits() {
    Close();
    Managers::LevelLauncher()->ResetStandaloneCutscene();
    // Raised after the reset, so that whatever the reset does to the flag doesn't last.
    Managers::LevelLauncher()->IsCutsceneStandalone = true;
    Managers::Flow()->PlayGameCredits(true);
}

void ROOT_SettingsPopup::GoToMainMenu() {
    Close();
    // The flow runs the routine, not the popup, which is closing by now. GoToTitle uses nothing of
    // the popup, so it can outlast it.
    Managers::Flow()->Go(GoToTitle());
}

void ROOT_SettingsPopup::OnFullScreenChanged(bool on) {
    FullScreenChoice::Set(on);
}

void ROOT_SettingsPopup::OnQuitTouchEnd() {
    // Saved first, since nothing after Quit can be relied on to run.
    Managers::PlayerProfile()->Save();
    engine::App::Quit();
}

void ROOT_SettingsPopup::SaveGame() {
    Managers::PlayerProfile()->Save();
    // Both texts are shown as they stand here, not looked up by id as in Ask.
    ROOT_ConfirmationPopup::Tell({.title = "Save successful", .message = "Progress has been saved."});
}

void ROOT_SettingsPopup::AskToQuit() {
    // Closing an open popup also saves the profile, so progress is kept before the question
    // whether to leave is even asked.
    Close();
    ROOT_ConfirmationPopup::AskToLeave();
}

}  // namespace Root
