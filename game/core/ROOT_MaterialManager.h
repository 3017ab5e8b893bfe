#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// The flat colours in which developers' marks are drawn on the game: where customers go, where workers begin.
class ROOT_MaterialManager : public Component {
    DESCRIBED(ROOT_MaterialManager, Component)
public:
    static constexpr Color BLACK{0, 0, 0, 1};
    static constexpr Color GREY{0.5F, 0.5F, 0.5F, 1};
    static constexpr Color WHITE{1, 1, 1, 1};
    static constexpr Color RED{1, 0, 0, 1};
    static constexpr Color GREEN{0, 1, 0, 1};
    static constexpr Color BLUE{0, 0, 1, 1};
};

}  // namespace Root
