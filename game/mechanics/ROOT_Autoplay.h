#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Plays levels by itself, for tests of whole stories. It can't yet: it is only off.
class ROOT_Autoplay : public Component {
    DESCRIBED(ROOT_Autoplay, Component)
public:
    bool IsAutoplayEnabled = false;

    /// Whether it is there and plays.
    static bool IsPlaying();
};

}  // namespace Root
