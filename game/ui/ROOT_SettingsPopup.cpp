/*
 * Runs a popup of two pages: a pause page, on which it opens, and the settings behind it. Started
 * connects the controls once; the settings page loads their values each time it is shown, quietly,
 * so that their handlers don't take this for a choice of the player. Opening again from the pause
 * page leads to the settings, and going back from there leads to the pause page before the popup
 * closes. Open and Close also hand the input view over and back, so they belong together.
 */
#include "game/ui/ROOT_SettingsPopup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "game/core/MainMenuState.h"
#include "game/core/ROOT_ConfigManager.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_MainManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/meta/ROOT_LanguagePopup.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/ROOT_InputManager.h"
#include "game/platform/VibrationPlayer.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/publisher/IPublishingManager.h"
#include "game/ui/ROOT_ConfirmationPopup.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

DESCRIBE(ROOT_SettingsPopup) {
    FIELDS(musicSlider, soundSlider, showHintToggle, vibrationToggle, difficultyToggles, settingsButton,
           languageButton, mainMenuButton, supportButton, facebookPageButton, quitButton, pauseContent,
           settingsContent, IsHalfOpen);
}

void ROOT_SettingsPopup::Started() {
    ROOT_Popup::Started();
    // Volumes go straight to the mixer, without the question that hints and vibration ask.
    musicSlider->changed.Connect(this,
                                 [](float volume) { Managers::AudioManager()->ChangeMusicMixerVolume(volume); });
    soundSlider->changed.Connect(this,
                                 [](float volume) { Managers::AudioManager()->ChangeSoundsMixerVolume(volume); });
    showHintToggle->changed.Connect(this, [this](bool on) {
        Change(*showHintToggle, on, "ui_turn_on_hints", "ui_turn_off_hints", [](bool wanted) {
            Managers::PlayerProfile()->SetShowHints(wanted);
            Managers::EventManager()->OnHintsToggled(wanted);
        });
    });
    vibrationToggle->changed.Connect(this, [this](bool on) {
        Change(*vibrationToggle, on, "ui_turn_on_vibration", "ui_turn_off_vibration",
               [](bool wanted) { VibrationPlayer::ToggleVibration(wanted); });
    });
    // The position in the list is the difficulty, so the toggles must stand in the order of the
    // enum. Only the one that goes on writes to the profile; the one that goes off is ignored.
    for (std::size_t i = 0; i < difficultyToggles.size(); ++i)
        difficultyToggles[i]->changed.Connect(this, [i](bool on) {
            if (on) Managers::PlayerProfile()->SetCurrentDifficulty(static_cast<Difficulty>(i));
        });

    IPublishingManager* const publisher = Managers::ConfigManager()->PublishingManager;
    // Pressed on the pause page, this reaches Open while the popup is open, which then turns to
    // the settings.
    settingsButton->clicked.Connect(this, [this] { Open(); });
    languageButton->clicked.Connect(this, [] { Managers::UIManager()->OpenPopup<ROOT_LanguagePopup>(); });
    mainMenuButton->clicked.Connect(this, &ROOT_SettingsPopup::GoToMainMenu);
    supportButton->clicked.Connect(this, [publisher] { publisher->OpenSupport(); });
    facebookPageButton->clicked.Connect(this, [publisher] { publisher->OpenFacebook(); });
    quitButton->clicked.Connect(this, &ROOT_SettingsPopup::AskToQuit);
}

void ROOT_SettingsPopup::Open() {
    constexpr double cooldown = 0.3;
    // Real time is used, so the wait also runs out while the game is paused. Closed at 10.0, the
    // popup ignores a call at 10.2 and takes one at 10.4.
    const bool wasJustClosed = engine::Time::RealNow() < closedAt + cooldown;
    if (wasJustClosed || Managers::MainManager()->IsLoadingScene) return;
    if (IsOpen && IsHalfOpen) return ShowSettings();
    // The page is chosen before the popup opens, so it doesn't appear with the contents of the
    // last visit.
    SetHalfOpen(true);
    ROOT_Popup::Open();
    RefreshButtons();
    Managers::InputManager()->SetView(*this);
}

void ROOT_SettingsPopup::SetHalfOpen(bool isHalf) {
    IsHalfOpen = isHalf;
    pauseContent->SetActive(isHalf);
    settingsContent->SetActive(!isHalf);
}

void ROOT_SettingsPopup::RefreshButtons() {
    const IPublishingManager* const publisher = Managers::ConfigManager()->PublishingManager;
    mainMenuButton->object->SetActive(Managers::MainManager()->IsDuringMap());
    // Without a publisher both buttons are hidden, as their handlers use the pointer without a
    // check.
    supportButton->object->SetActive(publisher && publisher->ShowSupportButton());
    facebookPageButton->object->SetActive(publisher && publisher->ShowFacebookButton());
}

void ROOT_SettingsPopup::ShowSettings() {
    SetHalfOpen(false);
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    RefreshVolumeSliders();
    // A loud change here would call Change and ask the player to confirm a value that was only
    // being displayed.
    showHintToggle->SetQuietly(profile.ShowHints());
    vibrationToggle->SetQuietly(VibrationPlayer::VibrationEnabled());
    for (std::size_t i = 0; i < difficultyToggles.size(); ++i)
        difficultyToggles[i]->SetQuietly(profile.CurrentDifficulty() == static_cast<Difficulty>(i));
}

void ROOT_SettingsPopup::RefreshVolumeSliders() {
    musicSlider->SetQuietly(Managers::PlayerProfile()->MusicVolume());
    soundSlider->SetQuietly(Managers::PlayerProfile()->SoundVolume());
}

void ROOT_SettingsPopup::Change(engine::Toggle& toggle, bool on, const char* onQuestion, const char* offQuestion,
                                std::function<void(bool)> apply) {
    // The change is applied at once if the configuration skips the question or no confirmation
    // popup is found.
    ROOT_ConfirmationPopup* popup = nullptr;
    if (ROOT_MainManager::Config->hideConfirmationOnSettingsToggle ||
        !Managers::UIManager()->TryGetUIElement(popup))
        return apply(on);
    // The toggle has already flipped by the player's click, so it is put back until the answer
    // comes. Switching hints on shows off while the question is open, and on after a yes. That is
    // why a no needs no handler.
    toggle.SetQuietly(!on);
    const ROOT_LangManager& texts = *Managers::LangManager();
    // The answer holds the toggle by reference, so the toggle must live until the question is
    // answered.
    popup->Open({.title = texts["escape_gameplay_title"],
                 .message = texts[on ? onQuestion : offQuestion],
                 .confirmLabel = texts["ui_yes"],
                 .cancelLabel = texts["ui_no"],
                 .confirm = [&toggle, on, apply = std::move(apply)] {
                     // This is quiet as well, or confirming would raise the same question again.
                     toggle.SetQuietly(on);
                     apply(on);
                 }});
}

void ROOT_SettingsPopup::ConfirmChangeTutorialsToggle(bool on) {
    // This writes to the profile directly and asks nothing.
    Managers::PlayerProfile()->SetShowTutorials(on);
}

void ROOT_SettingsPopup::HalfClose() {
    // A closed popup is left alone, so that IsHalfOpen isn't set on it.
    if (IsOpen) SetHalfOpen(true);
}

bool ROOT_SettingsPopup::TryHandlingEscape() {
    // On the pause page the base class decides. On the settings page escape goes back one page and
    // counts as handled, so a second press is needed to leave.
    if (IsHalfOpen) return ROOT_Popup::TryHandlingEscape();
    HalfClose();
    return true;
}

void ROOT_SettingsPopup::Return() {
    // The same two steps as for escape: from the settings to the pause page, and from there out.
    IsHalfOpen ? ROOT_Popup::Return() : HalfClose();
}

void ROOT_SettingsPopup::Close() {
    // This is asked before the base class closes the popup, so that only a visit that really took
    // place saves the profile.
    if (IsOpen) Managers::PlayerProfile()->Save();
    // Starts the cooldown that Open checks.
    closedAt = engine::Time::RealNow();
    IsHalfOpen = false;
    ROOT_Popup::Close();
    Managers::InputManager()->ReturnToPreviousView(*this);
}

void ROOT_SettingsPopup::GoToMainMenu() {
    // Closing first saves the profile and gives the input view back before the scene changes.
    Close();
    Managers::MainManager()->LoadMainMenu();
}

void ROOT_SettingsPopup::AskToQuit() {
    // The popup is closed, and with it the settings saved, before the question comes up, whatever
    // the player then answers.
    Close();
    MainMenuState::AskToLeave();
}

}  // namespace Root
