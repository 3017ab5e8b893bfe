#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// For an actor that stands in a scene without a script to bring it in.
class ROOT_ActorSelfInitializer : public Component {
    DESCRIBED(ROOT_ActorSelfInitializer, Component)
public:
    void Started() override;
};

}  // namespace Root
