/*
 * Sends both translations, from name to number and back, through the RPG table instead of the
 * framework's, so that the controller recognises experience. The counter answers to the same
 * number, which is how the two meet.
 */
#include "game/match3/battle/rpg/RPG_ResourcesCountersController.h"

#include "engine/data/Describe.h"
#include "game/match3/battle/rpg/RPG_ResourcesIds.h"

namespace RPG {

DESCRIBE(RPG_ResourcesCountersController) {}
DESCRIBE(RPG_ExperienceResourceCounter) {}

Root::ROOT_ResourceId RPG_ResourcesCountersController::GetResourceId(const std::string& resourceName) const {
    return RPG_ResourcesIds::ResourceNameToId(resourceName);
}

std::string RPG_ResourcesCountersController::GetResourceName(Root::ROOT_ResourceId id) const {
    return RPG_ResourcesIds::ResourceIdToName(id);
}

Root::ROOT_ResourceId RPG_ExperienceResourceCounter::ResourceId() const {
    return RPG_ResourcesIds::Experience;
}

}  // namespace RPG
