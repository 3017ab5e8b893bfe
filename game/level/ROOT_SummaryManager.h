#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Shows how a level went. No level can be played yet.
class ROOT_SummaryManager : public Component {
    DESCRIBED(ROOT_SummaryManager, Component)
public:
    void Init() {}
};

}  // namespace Root
