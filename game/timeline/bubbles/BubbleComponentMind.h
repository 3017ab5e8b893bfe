#pragma once

#include "engine/draw/Sprite.h"
#include "game/timeline/bubbles/BubbleComponent.h"

namespace Root {

/// What somebody only thinks: a larger bubble.
class BubbleComponentMind : public BubbleComponent {
    DESCRIBED(BubbleComponentMind, BubbleComponent)
public:
    Ref<Sprite> mindBackground;

    void ComponentSpecificUpdate() override;
};

}  // namespace Root
