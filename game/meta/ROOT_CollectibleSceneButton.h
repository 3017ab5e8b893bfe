#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Opens a scene that the player decorates. There is none yet, so only kinds that lead elsewhere are seen.
class ROOT_CollectibleSceneButton : public Component {
    DESCRIBED(ROOT_CollectibleSceneButton, Component)
public:
    void Created() override {}
    void Enabled() override { HandleCollectiblesNotification(); }
    /// The map's menu calls it once.
    void Init();
    virtual bool CanBeShown() const { return false; }
    virtual void HandleCollectiblesNotification() {}

protected:
    virtual void SetActionForButton() {}
};

}  // namespace Root
