#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/platform/ROOT_AudioClips.h"

namespace Root {

/// Lets an object in a scene or template play one of a list of clips.
class ROOT_AudioClipsPlayer : public Component {
    DESCRIBED(ROOT_AudioClipsPlayer, Component)
public:
    Ref<ROOT_AudioClips> audioClips;

    void PlayClip();
};

}  // namespace Root
