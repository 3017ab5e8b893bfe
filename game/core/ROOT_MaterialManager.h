#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

namespace Root {

/// The flat colours in which developers' marks are drawn on the game: where customers go, where workers begin.
class ROOT_MaterialManager : public engine::Component {
    DESCRIBED(ROOT_MaterialManager, engine::Component)
public:
    static constexpr engine::Color BLACK{0, 0, 0, 1};
    static constexpr engine::Color GREY{0.5F, 0.5F, 0.5F, 1};
    static constexpr engine::Color WHITE{1, 1, 1, 1};
    static constexpr engine::Color RED{1, 0, 0, 1};
    static constexpr engine::Color GREEN{0, 1, 0, 1};
    static constexpr engine::Color BLUE{0, 0, 1, 1};
};

}  // namespace Root
