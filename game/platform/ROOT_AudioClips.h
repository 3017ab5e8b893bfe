#pragma once

#include <vector>

#include "engine/sound/SoundClip.h"

namespace Root {

/// Some clips of which one is played by chance. Buttons and animations can play them from data.
class ROOT_AudioClips : public engine::DataAsset {
    DESCRIBED(ROOT_AudioClips, engine::DataAsset)
public:
    std::vector<engine::Ref<engine::SoundClip>> audioClips;

    bool TryGetAudioClip(engine::Ref<engine::SoundClip>& audioClip) const;
    void PlayAudioClip();
};

}  // namespace Root
