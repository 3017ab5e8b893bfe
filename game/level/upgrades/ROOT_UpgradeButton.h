#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Root {

class SkinableButton;

/// One stage of a thing in the upgrades popup: its picture, and a lock with the uses so far while it has to be
/// earned.
class ROOT_UpgradeButton : public Component {
    DESCRIBED(ROOT_UpgradeButton, Component)
public:
    Ref<Object> lockIcon;
    bool useUpgradeTypeIcon = true;
    Ref<engine::Image> upgradeTypeIcon;
    Ref<engine::Text> usageCountText;
    Ref<SkinableButton> UpgradeButton;  ///< on the same object

    void Created() override;
    void Show(Sprite* picture, const std::string& name);
    /// Locked until there were enough.
    void ShowUses(int uses, int needed);
    void SetAsCurrent(bool isCurrent);
    void SetUpgradeTypeIcon(const std::string& upgradeType);
    void ShakeButton();

private:
    void ToggleUsageCountText(bool show);
    void ToggleLockIcon(bool show);
    void ToggleUpgradeTypeIcon(bool show);
};

}  // namespace Root
