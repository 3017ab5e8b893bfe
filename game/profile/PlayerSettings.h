#pragma once

#include "game/profile/SlotInUse.h"

namespace Root {

enum class Difficulty;

/// How a player wants the game to be: how loud, how hard, and with how much help.
class PlayerSettings : public virtual SlotInUse {
public:
    bool ShowHints();
    void SetShowHints(bool on);
    bool ShowEventTutorials();
    void SetShowEventTutorials(bool on);
    bool ShowSpendResourcesWarning();
    void SetShowSpendResourcesWarning(bool on);
    bool ShowTutorials();
    void SetShowTutorials(bool on);
    float MusicVolume();
    void SetMusicVolume(float volume);
    float SoundVolume();
    void SetSoundVolume(float volume);
    Difficulty CurrentDifficulty();
    void SetCurrentDifficulty(Difficulty difficulty);

protected:
    ~PlayerSettings() = default;
};

}  // namespace Root
