#pragma once

#include "game/ui/ROOT_Popup.h"

namespace Root {

/// Where the player chooses volumes and hints. It is empty yet, so nobody finds one.
class ROOT_SettingsPopup : public ROOT_Popup {
    DESCRIBED(ROOT_SettingsPopup, ROOT_Popup)
public:
    void ConfirmChangeTutorialsToggle(bool on) { (void)on; }
};

}  // namespace Root
