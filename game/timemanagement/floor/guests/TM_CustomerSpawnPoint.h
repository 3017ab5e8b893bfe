#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace TimeManagement {

class TM_CustomerTarget;

/// Beside a door through which guests come: says through which one they leave.
class TM_CustomerSpawnPoint : public Component {
    DESCRIBED(TM_CustomerSpawnPoint, Component)
public:
    bool useCustomDespawnPoint = false;  ///< otherwise their place or the level says it
    Ref<TM_CustomerTarget> despawnPoint;
    Ref<TM_CustomerTarget> forcedDespawnPoint;  ///< of those who leave angry; none for the usual one
};

}  // namespace TimeManagement
