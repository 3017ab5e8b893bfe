#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Match3 {

/// On the HUD: what the player chose before the level, until it flies to the board. Levels without it never show
/// the panel.
class M3_BoosterSwappingPanel : public Component {
    DESCRIBED(M3_BoosterSwappingPanel, Component)
public:
    void Created() override;
    Object* CreateVisual(const Template<Object>& flyingTemplate);

private:
    void SlideOut();
    void Clear();
};

}  // namespace Match3
