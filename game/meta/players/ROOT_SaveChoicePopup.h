#pragma once

#include <functional>

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

class ROOT_SaveInfoPanel;
class ROOT_Slot;

/// A player has one save on this device and another one in the cloud: which one goes on? Nobody asks yet.
class ROOT_SaveChoicePopup : public ROOT_Popup {
    DESCRIBED(ROOT_SaveChoicePopup, ROOT_Popup)
public:
    Ref<engine::Button> deviceButton;
    Ref<engine::Button> cloudButton;
    Ref<ROOT_SaveInfoPanel> deviceSaveInfoPanel;
    Ref<ROOT_SaveInfoPanel> cloudSaveInfoPanel;

    void Init() override;
    void Started() override;
    using ROOT_Popup::Open;
    void Open(const ROOT_Slot& device, const ROOT_Slot& cloud, std::function<void()> onDevice,
              std::function<void()> onCloud);
    /// It has to be answered.
    bool TryHandlingEscape() override { return true; }

private:
    std::function<void()> deviceAction;
    std::function<void()> cloudAction;
};

}  // namespace Root
