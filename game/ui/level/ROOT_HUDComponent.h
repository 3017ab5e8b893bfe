#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// A part of a level's HUD that goes beside it on the same object: the bar of the score, the panel of a character.
class ROOT_HUDComponent : public Component {
    DESCRIBED(ROOT_HUDComponent, Component)
public:
    /// With the HUD, and again whenever that is made ready anew.
    virtual void Init() = 0;
    virtual void StartGameplay() = 0;
};

}  // namespace Root
