#pragma once

#include "engine/base/Color.h"
#include "game/timeline/bubbles/BubbleComponent.h"

namespace Root {

/// A bubble that fills with colour from its tip upwards, as far as the mood of its speaker says.
class ROOT_BubbleComponentFill : public BubbleComponent {
    DESCRIBED(ROOT_BubbleComponentFill, BubbleComponent)
public:
    Color fillColor;

    void ComponentSpecificUpdate() override;
};

}  // namespace Root
