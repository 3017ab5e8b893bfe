#include "game/match3/battle/rpg/RPG_MapMenu.h"

#include "engine/data/Describe.h"
#include "game/match3/battle/rpg/RPG_ResourcesIds.h"

namespace RPG {

DESCRIBE(RPG_MapMenu) {}

Root::ROOT_ResourcesIdsBitMap RPG_MapMenu::ResourcesToShow() const {
    return RPG_ResourcesIds::Experience;
}

}  // namespace RPG
