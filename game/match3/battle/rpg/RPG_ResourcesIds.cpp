/*
 * Answers for experience itself and leaves other names and numbers to the framework's table. Being
 * static, these functions only hide the framework's, so callers must go through RPG_ResourcesIds.
 */
#include "game/match3/battle/rpg/RPG_ResourcesIds.h"

#include "game/core/CONSTANTS.h"

namespace RPG {

using Root::CONSTANTS;

Root::ROOT_ResourceId RPG_ResourcesIds::ResourceNameToId(std::string_view name) {
    return name == CONSTANTS::EXPERIENCE_RESOURCE_NAME ? Experience : ROOT_ResourcesIds::ResourceNameToId(name);
}

std::string RPG_ResourcesIds::ResourceIdToName(Root::ROOT_ResourceId id) {
    return id == Experience ? CONSTANTS::EXPERIENCE_RESOURCE_NAME : ROOT_ResourcesIds::ResourceIdToName(id);
}

}  // namespace RPG
