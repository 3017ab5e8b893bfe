#include "game/profile/PlayerSettings.h"

#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"

namespace Root {
namespace {

/// Two hear the game as loud as whoever's game it is, and leave it like that.
ROOT_Slot& HeardBy(ROOT_Slot& selected) {
    const ROOT_PlayerProfile* const profile = IsGameForTwo() ? Managers::PlayerProfile().Get() : nullptr;
    std::pair<int, ROOT_PlayerProfile::Slot> owner;
    const bool isShared = profile && profile->TryGetProfileSlotByName(profile->CurrentProfileName(), owner);
    return isShared ? *owner.second : selected;
}

}  // namespace

bool PlayerSettings::ShowHints() {
    return SelectedSlot().showHints;
}
void PlayerSettings::SetShowHints(bool on) {
    SelectedSlot().showHints = on;
}

bool PlayerSettings::ShowEventTutorials() {
    return SelectedSlot().showEventTutorials;
}
void PlayerSettings::SetShowEventTutorials(bool on) {
    SelectedSlot().showEventTutorials = on;
}

bool PlayerSettings::ShowSpendResourcesWarning() {
    return SelectedSlot().showSpendResourcesWarning;
}
void PlayerSettings::SetShowSpendResourcesWarning(bool on) {
    SelectedSlot().showSpendResourcesWarning = on;
}

bool PlayerSettings::ShowTutorials() {
    return SelectedSlot().showTutorials;
}
void PlayerSettings::SetShowTutorials(bool on) {
    SelectedSlot().showTutorials = on;
}

float PlayerSettings::MusicVolume() {
    return HeardBy(SelectedSlot()).musicVolume;
}
void PlayerSettings::SetMusicVolume(float volume) {
    HeardBy(SelectedSlot()).musicVolume = volume;
}

float PlayerSettings::SoundVolume() {
    return HeardBy(SelectedSlot()).soundVolume;
}
void PlayerSettings::SetSoundVolume(float volume) {
    HeardBy(SelectedSlot()).soundVolume = volume;
}

Difficulty PlayerSettings::CurrentDifficulty() {
    return SelectedSlot().Difficulty();
}
void PlayerSettings::SetCurrentDifficulty(Difficulty difficulty) {
    SelectedSlot().SetDifficulty(difficulty);
}

}  // namespace Root
