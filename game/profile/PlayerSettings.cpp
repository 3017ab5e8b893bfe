/*
 * Reads and writes a player's options straight in the slot that SelectedSlot() gives at the moment
 * of the call, so the same getter can answer with another player's values after a switch. Nothing
 * is cached here, and no setter saves or notifies: a caller that wants the change on disk has to
 * ask for a save itself.
 */
#include "game/profile/PlayerSettings.h"

#include "game/profile/ROOT_Slot.h"

namespace Root {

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
    return SelectedSlot().musicVolume;
}
// The volume is stored as it comes, without clamping to a range.
void PlayerSettings::SetMusicVolume(float volume) {
    SelectedSlot().musicVolume = volume;
}

float PlayerSettings::SoundVolume() {
    return SelectedSlot().soundVolume;
}
void PlayerSettings::SetSoundVolume(float volume) {
    SelectedSlot().soundVolume = volume;
}

Difficulty PlayerSettings::CurrentDifficulty() {
    return SelectedSlot().Difficulty();
}
void PlayerSettings::SetCurrentDifficulty(Difficulty difficulty) {
    SelectedSlot().SetDifficulty(difficulty);
}

}  // namespace Root
