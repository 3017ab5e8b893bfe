#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Leads from the map to a scene that the player decorates. Its badge says that there is something to be had for
/// what the player owns.
class ROOT_CollectibleSceneButton : public Component {
    DESCRIBED(ROOT_CollectibleSceneButton, Component)
public:
    std::string collectibleSceneName;

    void Created() override {}
    void Started() override { Init(); }
    void Enabled() override { HandleCollectiblesNotification(); }
    /// Once, by whoever comes first: the map's menu, or the button itself.
    void Init();
    virtual void HandleCollectiblesNotification();
    virtual bool CanBeShown() const;

protected:
    virtual void SetActionForButton();

private:
    /// What is wrong with its scene; empty when it can be opened.
    std::string Problem() const;
    void LoadCollectibleScene();

    bool isInitialized = false;
};

}  // namespace Root
