/*
 * Gathers the keys under which balance values are looked up, and declares the function that reads
 * one. The constants hold plain text, not numbers: a caller passes one to Balance, or to the
 * balance manager itself when it wants a whole number. Where TM_MechanicValues has a default for a
 * value, its field is spelled like the text here, not like the constant. Thus a change to the text
 * cuts a value off from the places that use the same spelling.
 */
#pragma once

namespace TimeManagement {

/// The balance values of the genre, by which tables, modifiers and upgrades change them. A new one has its number
/// in Balance.json of Sheets/time_management if it goes by difficulty, else in MasterValues.json beside it;
/// TM_MechanicValues has those that the genre can't do without.
class TM_MasterValuesNames {
public:
    static constexpr const char* WORK_TIME = "workTime";
    static constexpr const char* NONO_TIME = "nonoTime";
    static constexpr const char* SERVE_TIME = "serveTime";
    // TM_MechanicValues declares no field for this one, so unless something else sets it, Balance
    // answers 0.
    static constexpr const char* COOKING_TIME = "cookingTime";
    static constexpr const char* CHECKOUT_TIME = "checkoutTime";
    static constexpr const char* ORDER_BUBBLE_CHECK_TIME = "orderBubbleCheckTime";
    static constexpr const char* BOAT_AWAY_TIME = "boatAwayTime";
    static constexpr const char* SERVE_WITH_TEXT_TIME = "serveWithTextTime";
    // The lower end of a pair with IDLE_MAX_TIME. The defaults are 5 and 10, and whoever changes
    // one in a table should keep it on its side of the other.
    static constexpr const char* IDLE_MIN_TIME = "idleMinTime";
    static constexpr const char* IDLE_MAX_TIME = "idleMaxTime";
    static constexpr const char* SERIES_TIMER_DURATION = "seriesTimerDuration";
    static constexpr const char* AFTER_CONSUME_ANIMATION_TIME = "afterConsumeAnimationTime";
    static constexpr const char* FIRST_CUSTOMER_THINK_TIME = "firstCustomerThinkTime";
    // The text is thinkTime, without the guest in it, as in the field of TM_MechanicValues. The
    // first guest's time has its own key above.
    static constexpr const char* CUSTOMER_THINK_TIME = "thinkTime";
    static constexpr const char* CUSTOMER_EAT_TIME = "customerEatTime";
    static constexpr const char* STORY_CUSTOMER_EAT_TIME = "storyCustomerEatTime";
    static constexpr const char* OPERATIVE_GAMEPLAY_SPEED = "operativeGameplaySpeed";
    static constexpr const char* OPERATIVE_CLEAN_TIME = "operativeCleanTime";
    static constexpr const char* DEFAULT_INVENTORY_SIZE = "defaultInventorySize";
    static constexpr const char* ACTION_OPERATIVE_WORK_TIME = "actionOperativeWorkTime";
    static constexpr const char* ACTION_OPERATIVE_POST_WORK_TIME = "actionOperativePostWorkTime";
    static constexpr const char* SIMPLE_SERVICE_RENEW_DELAY = "simpleServiceRenewDelay";
    static constexpr const char* SIMPLE_SERVICE_THINK_TIME = "simpleServiceThinkTime";
    static constexpr const char* SERVICE_CONSUME_TIME = "serviceConsumeTime";
    static constexpr const char* QUICK_SERVICE_TIME = "quickServiceTime";
    // The bonuses in points have a default of 0, so none is paid until a table or an upgrade gives
    // it a number.
    static constexpr const char* QUICK_SERVICE_BONUS = "quickServiceBonus";
    static constexpr const char* CRITTER_BONUS = "critterBonus";
    static constexpr const char* CRITTER_SHOW_TIME = "critterShowTime";
    static constexpr const char* CRITTER_HIDE_TIME = "critterHideTime";
    static constexpr const char* ALL_CLEAN_BONUS = "allCleanBonus";
    static constexpr const char* CASH_COMBO_BONUS = "cashComboBonus";
    static constexpr const char* FULL_ORDER_BONUS = "fullOrderBonus";
    static constexpr const char* MULTI_ORDER_BONUS = "multiOrderBonus";
    static constexpr const char* IN_A_ROW_BONUS_BASE = "inARowBonusBase";
    static constexpr const char* IN_A_ROW_BONUS_INCREMENT = "inARowBonusIncrement";
    // The text is what counts for the lookup. It matches the field
    // orderSequenceScoreMultiplierIncrement, whose default is 0.25.
    static constexpr const char* ORDER_SEQUENCE_SCORE_MULTIPLIER_ICREMENT = "orderSequenceScoreMultiplierIncrement";
    static constexpr const char* COOKER_PROGRESS_BAR_TIME = "cookerProgressbarTime";
    static constexpr const char* COOKER_RAW_TIME = "cookerRawTime";
    static constexpr const char* COOKER_DONE_TIME = "cookerDoneTime";
    static constexpr const char* COOKER_BURNED_TIME = "cookerBurnedTime";
    static constexpr const char* SCORE_PER_HEART = "scorePerHeart";
    static constexpr const char* SCORE_PER_CLEAN = "scorePerClean";
    // TM_OrdersSheet reads this as a whole number, for goods that have no points of their own in
    // the table. The default is 10.
    static constexpr const char* SCORE_PER_ITEM = "scorePerItem";
    // The three thresholds go downwards, by default 3, 2 and 1. Keep that order when a table
    // changes one of them.
    static constexpr const char* HAPPY_THRESHOLD = "happyThreshold";
    static constexpr const char* NEUTRAL_THRESHOLD = "neutralThreshold";
    static constexpr const char* ANNOYED_THRESHOLD = "annoyedThreshold";
    static constexpr const char* SATISFACTION_CASH = "satisfactionCash";
    static constexpr const char* SATISFACTION_TABLE = "satisfactionTable";
    static constexpr const char* PROGRESS_SPEED = "progressSpeed";
    static constexpr const char* SATISFACTION_DROP_FROZEN = "satisfactionDropFrozen";  ///< false freezes them
    // The text doesn't mention orders. The guests' table has a column of the same word,
    // #satisfactionDropSpeed, which holds the speed of a single guest and is read by
    // TM_CustomerSheet, not through this key.
    static constexpr const char* ORDER_SATISFACTION_DROP_SPEED = "satisfactionDropSpeed";
    static constexpr const char* CHECKOUT_SATISFACTION_DROP_SPEED = "checkoutSatisfactionDropSpeed";
    static constexpr const char* QUEUE_SATISFACTION_DROP_SPEED = "queueSatisfactionDropSpeed";
    static constexpr const char* QUEUE_PATIENCE_TIME = "queuePatienceTime";
    static constexpr const char* SIMPLE_SATISFACTION_DROP_SPEED = "simpleServiceDropSpeed";
    static constexpr const char* TIP_FOR_ORDER = "tipForOrder";
    static constexpr const char* EXTRA_TIP_FOR_ITEM = "extraTipForItem";
    static constexpr const char* EXTRA_MOOD_FOR_ORDER = "extraMoodForOrder";
    static constexpr const char* EXTRA_MOOD_FOR_ITEM = "extraMoodForItem";
    static constexpr const char* CLEANING_TIME_MODIFIER = "cleaningTimeModifier";
    static constexpr const char* RESTOCKER_INCREMENT = "restockerIncrement";
    static constexpr const char* RESTOCK_EXTRA_CAPACITY = "restockExtraCapacity";
    // The text is longer than the constant suggests, so search for upgradableStockerInitialCount
    // to find its number in the tables.
    static constexpr const char* STOCKER_INITIAL_COUNT = "upgradableStockerInitialCount";
    static constexpr const char* HOTEL_BUBBLE_TIMER = "hotelBubbleTimer";
};

/// One of them as it is now in the level; 0 when nobody has set it.
float Balance(const char* name);

}  // namespace TimeManagement
