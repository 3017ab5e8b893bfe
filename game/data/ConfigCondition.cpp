#include "game/data/ConfigCondition.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/level/ROOT_LevelLauncher.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

DESCRIBE(ConfigCondition) {}
DESCRIBE(ConfigConditionsCollection) {
    FIELDS(conditions);
}
DESCRIBE(RequiredLevelCondition) {
    FIELDS(level);
}

bool ConfigConditionsCollection::Met() const {
    return std::ranges::all_of(conditions, [](const auto& condition) { return !condition || condition->Met(); });
}

bool RequiredLevelCondition::Met() const {
    const ROOT_LevelLauncher* const launcher = Managers::LevelLauncher();
    const ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    return launcher && profile && launcher->IsDuringContent() && !level.empty() &&
           profile->GetLevelNumber(launcher->LevelID) >= profile->GetLevelNumber(level);
}

}  // namespace Root
