#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Opens a scene that the player decorates. There is none yet, so it is never seen.
class ROOT_CollectibleSceneButton : public Component {
    DESCRIBED(ROOT_CollectibleSceneButton, Component)
public:
    void Init() {}
    bool CanBeShown() const { return false; }
    void HandleCollectiblesNotification() {}
};

}  // namespace Root
