/*
 * Answers the conditions that designers put into data, either by asking a list of others or by
 * comparing level numbers.
 */
#include "game/data/ConfigCondition.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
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
    // An empty entry counts as met, and so does an empty list.
    return std::ranges::all_of(conditions, [](const auto& condition) { return !condition || condition->Met(); });
}

bool RequiredLevelCondition::Met() const {
    const PlayedContent& played = PlayedContent::Now();
    const ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    // Compares places in the order of levels, not names: with 10 required, 10 and 12 meet it and 9
    // doesn't.
    return profile && played.IsDuringContent() && !level.empty() &&
           profile->GetLevelNumber(played.LevelID) >= profile->GetLevelNumber(level);
}

}  // namespace Root
