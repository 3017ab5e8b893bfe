#pragma once

#include "game/debug/DebugPanelButton.h"

namespace Root {

class ROOT_BoostersDebugPopup;

/// Opens the window for the player's boosters, in a game that has some.
class ROOT_BoostersDebugButton : public DebugPanelButton {
    DESCRIBED(ROOT_BoostersDebugButton, DebugPanelButton)
protected:
    void InternalInit(ROOT_CommonDebugPanel& panel) override;

private:
    Ref<ROOT_BoostersDebugPopup> boostersDebugPopup;
};

}  // namespace Root
