/*
 * Connects the sliders and toggles of the settings to the audio, the profile, vibration and full
 * screen. Volume and full screen take effect at once; hints, vibration and, outside a level,
 * tutorials go through Change, which may ask first. During a level, tutorials and difficulty close
 * the popup and ask whether to restart. Init has to come before any of this, since the questions
 * go through the popup that it stores.
 */
#include "game/ui/popups/SettingsPanel.h"

#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/platform/FullScreenChoice.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/VibrationPlayer.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/SetShown.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"

namespace Root {

DESCRIBE(SettingsPanel) {
    FIELDS(musicSlider, soundSlider, showHintToggle, showTutorialsToggle, vibrationToggle, fullscreenToggle,
           premiumSettingsObject, difficultyContent, difficultyToggles);
}

void SettingsPanel::Init(ROOT_SettingsPopup& owner) {
    popup = &owner;
    SetShown(premiumSettingsObject, true);
    musicSlider->changed.Connect(this,
                                 [](float volume) { Managers::AudioManager()->ChangeMusicMixerVolume(volume); });
    soundSlider->changed.Connect(this,
                                 [](float volume) { Managers::AudioManager()->ChangeSoundsMixerVolume(volume); });
    showHintToggle->changed.Connect(this, [this](bool on) {
        Change(*showHintToggle, on, "hints", [](bool wanted) {
            Managers::PlayerProfile()->SetShowHints(wanted);
            Managers::EventManager()->OnHintsToggled(wanted);
        });
    });
    showTutorialsToggle->changed.Connect(this, &SettingsPanel::OnShowTutorialToggleChanged);
    if (vibrationToggle)
        vibrationToggle->changed.Connect(this, [this](bool on) {
            Change(*vibrationToggle, on, "vibration",
                   [](bool wanted) { VibrationPlayer::ToggleVibration(wanted); });
        });
    fullscreenToggle->changed.Connect(this, [](bool on) { FullScreenChoice::Set(on); });
    // A toggle's index is its Difficulty value, so the list has to keep the order of that enum.
    // Choosing one can turn another off, and that report is ignored: only the toggle that goes on
    // names the new difficulty.
    for (std::size_t i = 0; i < difficultyToggles.size(); ++i)
        difficultyToggles[i]->changed.Connect(this, [this, i](bool on) {
            if (on) OnChangeDifficulty(static_cast<Difficulty>(i));
        });
}

// All values are set quietly; otherwise showing the stored choices would run the handlers from
// Init and ask questions that nobody raised.
void SettingsPanel::Refresh() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    RefreshVolumeSliders();
    showHintToggle->SetQuietly(profile.ShowHints());
    showTutorialsToggle->SetQuietly(profile.ShowTutorials());
    if (vibrationToggle) vibrationToggle->SetQuietly(VibrationPlayer::VibrationEnabled());
    fullscreenToggle->SetQuietly(FullScreenChoice::IsOn());
    difficultyContent->SetActive(tables::Config()->firstGameLaunchAction !=
                                 FirstGameLaunchActionEnum::ChooseCharacter);
    for (std::size_t i = 0; i < difficultyToggles.size(); ++i)
        difficultyToggles[i]->SetQuietly(profile.CurrentDifficulty() == static_cast<Difficulty>(i));
}

void SettingsPanel::RefreshVolumeSliders() {
    musicSlider->SetQuietly(Managers::PlayerProfile()->MusicVolume());
    soundSlider->SetQuietly(Managers::PlayerProfile()->SoundVolume());
}

// When this runs, the toggle already shows the new value. It is put back to the old one, and only
// a yes sets it again, so a no needs no code. Turning on "hints" asks with the text
// "ui_turn_on_hints". Where the configuration skips the question, the toggle stays as the player
// left it and the change is applied directly.
void SettingsPanel::Change(engine::Toggle& toggle, bool on, const std::string& what,
                           std::function<void(bool)> apply) const {
    if (tables::Config()->hideConfirmationOnSettingsToggle) return apply(on);
    toggle.SetQuietly(!on);
    // The answer comes after this call has ended, so the closure holds its own reference to the
    // toggle and takes over the function to apply.
    popup->Ask("ui_settings_change_title", (on ? "ui_turn_on_" : "ui_turn_off_") + what,
               [toggle = Ref(toggle), on, apply = std::move(apply)] {
                   toggle->SetQuietly(on);
                   apply(on);
               });
}

// Without a running timeline this is a toggle like the others. With one, a yes also restarts the
// level, and the popup closes before the question; nothing here opens it again after a no.
void SettingsPanel::OnShowTutorialToggleChanged(bool on) {
    const auto apply = [this](bool wanted) { ConfirmChangeTutorialsToggle(wanted); };
    if (!PlayedContent::Now().CurrentTimeline()) return Change(*showTutorialsToggle, on, "tutorials", apply);
    showTutorialsToggle->SetQuietly(!on);
    popup->Close();
    popup->Ask(on ? "ui_tutorial_toggle_on_title" : "ui_tutorial_toggle_off_title", "ui_restart_level_message",
               [this, on] {
                   ConfirmChangeTutorialsToggle(on);
                   // The timeline is looked up again, because it may have ended before the answer
                   // came. Then the choice is stored and nothing restarts.
                   if (PlayedContent::Now().CurrentTimeline()) Managers::LevelLauncher()->Restart();
               });
}

// Sets the toggle as well as the profile, because the toggle was put back before the question, and
// because callers from outside the panel haven't touched it.
void SettingsPanel::ConfirmChangeTutorialsToggle(bool on) {
    showTutorialsToggle->SetQuietly(on);
    Managers::PlayerProfile()->SetShowTutorials(on);
}

// With no level in play the difficulty is simply stored. Otherwise the profile keeps the old value
// until a yes, which stores the new one before the restart so that the level can start with it.
void SettingsPanel::OnChangeDifficulty(Difficulty difficulty) {
    if (PlayedContent::Now().LevelID.empty()) return Managers::PlayerProfile()->SetCurrentDifficulty(difficulty);
    popup->Close();
    popup->Ask("ui_difficulty_change_title", "ui_difficulty_change_message", [difficulty] {
        Managers::PlayerProfile()->SetCurrentDifficulty(difficulty);
        Managers::LevelLauncher()->Restart();
    });
}

}  // namespace Root
