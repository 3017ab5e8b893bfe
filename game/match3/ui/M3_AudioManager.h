#pragma once

#include "engine/sound/SoundClip.h"
#include "game/mechanics/BaseAudioManager.h"

namespace Match3 {

class M3_Character;

/// The sounds of match-3 levels. A level that is broken off falls silent.
class M3_AudioManager : public Mechanics::BaseAudioManager {
    DESCRIBED(M3_AudioManager, Mechanics::BaseAudioManager)
public:
    void OnPlayGameSound(GameSoundMarker marker, Object* source) override;
    void PlaySound(GameSoundMarker marker) { OnPlayGameSound(marker, nullptr); }
    void PlaySound(const Ref<engine::SoundClip>& clip);

protected:
    void Init() override;

private:
    void OnTurnStart(M3_Character* character);
};

}  // namespace Match3
