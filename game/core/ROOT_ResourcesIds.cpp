/*
 * Translates between the names of the two currencies and their ids, where anything unknown becomes
 * None or an empty name.
 */
#include "game/core/ROOT_ResourcesIds.h"

#include <algorithm>

#include "game/core/CONSTANTS.h"

namespace Root {

ROOT_ResourceId ROOT_ResourcesIds::ResourceNameToId(std::string_view name) {
    if (name == CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME) return Premium;
    if (name == CONSTANTS::VIRTUAL_CURRENCY_RESOURCE_NAME) return Virtual;
    return None;
}

std::string ROOT_ResourcesIds::ResourceIdToName(ROOT_ResourceId id) {
    if (id == Premium) return CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME;
    if (id == Virtual) return CONSTANTS::VIRTUAL_CURRENCY_RESOURCE_NAME;
    return "";
}

bool ROOT_ResourcesIdsBitMap::Check(const Ids& ids) const {
    // The test for an empty list is needed because all_of is true when there is nothing to check.
    return !ids.empty() && std::ranges::all_of(ids, [this](ROOT_ResourceId id) { return Check(id); });
}

}  // namespace Root
