#pragma once

#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

/// Shows what an item is. Each genre has its own, which is found as this one.
class BaseInventoryItemDescriptionPanel : public ROOT_Popup {
    DESCRIBED(BaseInventoryItemDescriptionPanel, ROOT_Popup)
};

}  // namespace Root
