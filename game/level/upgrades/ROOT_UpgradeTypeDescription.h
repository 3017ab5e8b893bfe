#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
}

namespace Root {

class Panel;

/// A line below the name of a thing: what its upgrades are good for.
class ROOT_UpgradeTypeDescription : public Component {
    DESCRIBED(ROOT_UpgradeTypeDescription, Component)
public:
    Ref<engine::Image> upgradeTypeIcon;
    Ref<Panel> skinablePanel;

    void Show(const std::string& upgradeType);
    void SetUpgradeTypeIcon(Sprite* icon);
};

}  // namespace Root
