/*
 * Connects the button so that a press has the common debug panel open the booster window, handed
 * over as its scene object.
 */
#include "game/debug/ROOT_BoostersDebugButton.h"

#include "engine/data/Describe.h"
#include "game/debug/ROOT_BoostersDebugPopup.h"
#include "game/debug/ROOT_CommonDebugPanel.h"

namespace Root {

DESCRIBE(ROOT_BoostersDebugButton) {
    NEEDS(boostersDebugPopup);
}

void ROOT_BoostersDebugButton::InternalInit(ROOT_CommonDebugPanel& panel) {
    AddButtonAction([this, &panel] { panel.OpenDebugPopup(boostersDebugPopup->object); });
}

}  // namespace Root
