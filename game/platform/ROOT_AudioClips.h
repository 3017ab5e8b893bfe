#pragma once

#include <vector>

#include "engine/sound/SoundClip.h"
#include "game/Forward.h"

namespace Root {

/// Some clips of which one is played by chance. Buttons and animations can play them from data.
class ROOT_AudioClips : public engine::DataAsset {
    DESCRIBED(ROOT_AudioClips, engine::DataAsset)
public:
    std::vector<Ref<engine::SoundClip>> audioClips;

    bool TryGetAudioClip(Ref<engine::SoundClip>& audioClip) const;
    void PlayAudioClip();
};

}  // namespace Root
