#pragma once

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class Image;
}

namespace Root {

class ROOT_UpgradeData;

/// Tells of a stage that has just been earned. Its button takes the thing there at once.
class ROOT_UpgradeNotificationPopup : public ROOT_Popup {
    DESCRIBED(ROOT_UpgradeNotificationPopup, ROOT_Popup)
public:
    Ref<engine::Button> useButton;
    Ref<engine::Text> upgradeNameText;
    Ref<engine::Text> upgradeTypeText;
    Ref<engine::Image> upgradeTypeImage;
    Ref<engine::Image> upgradeImage;

    void Init() override;
    using ROOT_Popup::Open;
    void Open(ROOT_UpgradeData& upgrade);

private:
    void OnUseButtonClick();

    Ref<ROOT_UpgradeData> shown;
};

}  // namespace Root
