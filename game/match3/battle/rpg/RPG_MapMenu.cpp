/*
 * Limits the counters over the map to experience and hides the buttons that have no use in duels.
 */
#include "game/match3/battle/rpg/RPG_MapMenu.h"

#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"
#include "game/core/PlayedContent.h"
#include "game/match3/battle/rpg/RPG_ResourcesIds.h"
#include "game/ui/SetShown.h"

namespace RPG {

DESCRIBE(RPG_MapMenu) {}

Root::ROOT_ResourcesIdsBitMap RPG_MapMenu::ResourcesToShow() const {
    // The number 4 has a single bit set, so it serves as a map of one resource.
    return RPG_ResourcesIds::Experience;
}

void RPG_MapMenu::ActivateObjects() {
    ROOT_MapMenu::ActivateObjects();
    // After the base class, so that these choices have the last word.
    Root::SetShown(returnButton, false);
    Root::SetShown(storyJournalButton, !Root::IsGameForTwo());  // who only fight
}

}  // namespace RPG
