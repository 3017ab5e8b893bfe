#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// A part of a level's HUD: the bar of the score, the clock, the panel of a character.
///
/// Each shape of the window has a HUD of its own, and that comes into view in the middle of a level too. So a part
/// remembers nothing that the others don't know.
class ROOT_HUDComponent : public Component {
    DESCRIBED(ROOT_HUDComponent, Component)
public:
    // For those beside the HUD on the same object
    /// With the HUD, and again whenever that is made ready anew.
    virtual void Init() {}
    virtual void StartGameplay() {}

    /// Fills it from what the game knows, whenever the HUD comes into view and the window changes its shape.
    virtual void Show() {}
};

}  // namespace Root
