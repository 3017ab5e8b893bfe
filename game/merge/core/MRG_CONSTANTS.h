#pragma once

#include <string_view>

#include "engine/base/Random.h"

namespace Merge {

/// Numbers and names that the merge genre shares.
class MRG_CONSTANTS {
public:
    static constexpr int MIN_MERGE_COUNT = 3;
    static constexpr int MERGE_5_OBJECTIVE_AMOUNT = 5;
    static constexpr int MIN_EMPTY_NODES = 4;  ///< with fewer, producers put new things beside the board

    // In which order things are drawn, and how near they stand
    static constexpr int SORTING_ORDER_BACKGROUND = 0;
    static constexpr int SORTING_ORDER_BOARD = 1;
    static constexpr int SORTING_ORDER_BOARD_HEALING_ORB = 2;
    static constexpr int SORTING_ORDER_FLYING = 3;
    static constexpr int SORTING_ORDER_OUTSIDE = 4;
    static constexpr int SORTING_ORDER_ON_TOP = 9;

    static constexpr const char* CURRENCY_KEY_COIN = "coin";
    static constexpr const char* ANY_MERGE_ITEMS = "anyMergeItems";  ///< for a goal that counts everything

    // Settings of a level
    static constexpr const char* LEVEL_SETTINGS_FLYING_OBJECT_TYPE = "flyingObjectType";
    static constexpr const char* LEVEL_SETTINGS_FLYING_OBJECT_SPEED = "flyingObjectSpeed";
    static constexpr const char* LEVEL_SETTINGS_FLYING_OBJECT_FREQUENCY = "flyingObjectFrequency";
    static constexpr const char* LEVEL_SETTINGS_FLYING_OBJECT_AMOUNT = "flyingObjectAmount";
    static constexpr const char* LEVEL_SETTINGS_BONUS_ITEM_CHANCE = "bonusItemChance";
    static constexpr const char* LEVEL_SETTINGS_CAN_REMOVE_ITEMS = "canRemoveItems";

    static constexpr char RANDOMIZED_DATA_CHAR = '-';
    /// "2-5" is a number from 2 to 5, "3" is 3, and what is no number counts as 0.
    static int RandomizeRange(std::string_view range, engine::Random& chance = engine::Random::Shared());
};

/// Names of the genre's balance values.
class MRG_MasterValuesNames {
public:
    static constexpr const char* MERGE_HEALING_MULTIPLIER = "mergeHealingMultiplier";
};

}  // namespace Merge
