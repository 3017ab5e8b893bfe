#pragma once

#include "engine/ui/ScrollView.h"
#include "game/Forward.h"

namespace Root {

/// A scroll view whose bars keep the size of their handles, however long the content is.
class ROOT_FixedScrollRect : public engine::ScrollView {
    DESCRIBED(ROOT_FixedScrollRect, engine::ScrollView)
public:
    float handleSize = 0.025F;

    void Created() override;
};

}  // namespace Root
