/*
 * Gives the resources button of the developers' panel a listener of its own, which marks
 * unsuitable items and then has the panel open the popup.
 */
#include "game/match3/battle/rpg/RPG_CommonDebugPanelModifier.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/match3/battle/rpg/RPG_DebugManager.h"

namespace RPG {

DESCRIBE(RPG_CommonDebugPanelModifier) {
    FIELDS(debugPlayButton, toggleAddResourcePanelButton, changeResourcesDebugPopup);
}

void RPG_CommonDebugPanelModifier::Started() {
    Root::ROOT_CommonDebugPanel::ChangeButtonListener(toggleAddResourcePanelButton, [this] { ToggleResources(); });
}

void RPG_CommonDebugPanelModifier::ToggleResources() const {
    RPG_DebugManager::SetItemsCompatibilityForCurrCharacter();
    // The panel is looked up on this component's own object at each click, so both must sit there
    // together.
    object->Need<Root::ROOT_CommonDebugPanel>().OpenDebugPopup(changeResourcesDebugPopup);
}

}  // namespace RPG
