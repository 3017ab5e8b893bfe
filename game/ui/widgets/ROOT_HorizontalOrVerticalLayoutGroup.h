#pragma once

#include "engine/ui/Layout.h"

namespace Root {

/// A row that can become a column while the game runs.
class ROOT_HorizontalOrVerticalLayoutGroup : public engine::LayoutGroup {
    DESCRIBED(ROOT_HorizontalOrVerticalLayoutGroup, engine::LayoutGroup)
public:
    bool isVertical = false;

    void Created() override { Turn(); }
    void Update() override { Turn(); }

private:
    void Turn() { axis = isVertical ? engine::Axis::Vertical : engine::Axis::Horizontal; }
};

}  // namespace Root
