#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// For an actor that stands in a scene without a script to bring it in.
class ROOT_ActorSelfInitializer : public engine::Component {
    DESCRIBED(ROOT_ActorSelfInitializer, engine::Component)
public:
    void Started() override;
};

}  // namespace Root
