/*
 * Turns a resource's name into its number and passes the change on by that number; a name without
 * a proper number raises no event here.
 */
#include "game/match3/battle/rpg/RPG_EventManager.h"

#include "engine/data/Describe.h"
#include "game/match3/battle/rpg/RPG_ResourcesIds.h"

namespace RPG {

DESCRIBE(RPG_EventManager) {}

void RPG_EventManager::TryToFireResourceChangedId(const std::string& resourceName, int value) {
    const Root::ROOT_ResourceId id = RPG_ResourcesIds::ResourceNameToId(resourceName);
    if (RPG_ResourcesIds::IsProperResourceId(id)) OnResourceChangedId(id, value);
}

}  // namespace RPG
