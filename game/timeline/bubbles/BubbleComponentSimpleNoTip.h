#pragma once

#include "game/timeline/bubbles/BubbleComponent.h"

namespace Root {

/// Nobody in sight says it.
class BubbleComponentSimpleNoTip : public BubbleComponent {
    DESCRIBED(BubbleComponentSimpleNoTip, BubbleComponent)
public:
    void ComponentSpecificUpdate() override;
};

}  // namespace Root
