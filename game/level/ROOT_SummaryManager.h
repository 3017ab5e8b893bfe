#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// Shows how a level went. No level can be played yet.
class ROOT_SummaryManager : public engine::Component {
    DESCRIBED(ROOT_SummaryManager, engine::Component)
public:
    void Init() {}
};

}  // namespace Root
