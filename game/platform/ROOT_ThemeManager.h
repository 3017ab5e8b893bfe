#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// Chooses the music and the weather of each screen. There are no themes yet.
class ROOT_ThemeManager : public engine::Component {
    DESCRIBED(ROOT_ThemeManager, engine::Component)
public:
    void Init() {}
};

}  // namespace Root
