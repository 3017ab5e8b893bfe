#pragma once

#include <string>
#include <string_view>

#include "game/core/ROOT_ResourcesIds.h"

namespace RPG {

/// Beside the framework's resources, the experience of the player's character.
struct RPG_ResourcesIds : Root::ROOT_ResourcesIds {
    static constexpr Root::ROOT_ResourceId Experience = 4;

    static Root::ROOT_ResourceId ResourceNameToId(std::string_view name);
    static std::string ResourceIdToName(Root::ROOT_ResourceId id);
};

}  // namespace RPG
