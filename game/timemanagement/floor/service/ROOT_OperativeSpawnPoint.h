#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ROOT_MovementGraphNode;

/// Where a worker stands when a level begins. Its object is named after the worker: "Spawn_heroine".
class ROOT_OperativeSpawnPoint : public Component {
    DESCRIBED(ROOT_OperativeSpawnPoint, Component)
public:
    Ref<ROOT_MovementGraphNode> spawn;
};

}  // namespace Root
