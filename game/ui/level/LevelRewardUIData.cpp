/*
 * Lists by name the fields that describe a reward's look and what becomes of it.
 */
#include "game/ui/level/LevelRewardUIData.h"

namespace Root {

DESCRIBE(RewardAction) {
    FIELDS(_actionType, _parameter);
}
DESCRIBE(LevelRewardUIData) {
    FIELDS(id, rewardPrefab, rewardAction);
}

}  // namespace Root
