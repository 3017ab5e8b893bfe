/*
 * Ties the level records to the field names in saves, and keeps unknown fields in others, so that
 * they aren't lost when the record is written again.
 */
#include "game/profile/LevelData.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_LevelData) {
    FIELDS(bestScore, stars, diamond, completed, unlocked, unlockedByDebug, unlockAnimationPlayed, introWatched,
           outroWatched, levelType, lastPlayedDate, todaysPlaysCount, isLevelUnlockedByKey, gatheredRewards);
    fields.KeepOthers(&Self::others);
}

DESCRIBE(MechanicLevelData) {
    fields.KeepOthers(&Self::others);
}

DESCRIBE(LevelDataPair) {
    FIELDS(Item1, Item2);
    fields.KeepOthers(&Self::others);
}

DESCRIBE(LevelData) {
    FIELDS(_levelData);
    fields.KeepOthers(&Self::others);
}

}  // namespace Root
