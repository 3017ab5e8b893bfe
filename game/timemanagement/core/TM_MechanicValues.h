/*
 * Holds the fallback numbers for the genre's balance values as plain fields with initialisers. The
 * field names double as the keys in TM_MasterValuesNames, and the source file lists them for the
 * engine, so a rename has to be made in all three places.
 */
#pragma once

#include "game/mechanics/MechanicValues.h"

namespace TimeManagement {

/// What the genre's balance values are unless a table says otherwise. Times are seconds, bonuses points.
class TM_MechanicValues : public Common::MechanicValues {
    DESCRIBED(TM_MechanicValues, Common::MechanicValues)
public:
    float workTime = 0.2F;
    float nonoTime = 0.3F;
    float serveTime = 0.2F;
    float serveWithTextTime = 0.2F;
    float checkoutTime = 0.2F;
    float storyCustomerEatTime = 0.2F;
    float boatAwayTime = 0.2F;
    float afterConsumeAnimationTime = 2;
    float firstCustomerThinkTime = 0.2F;
    float simpleServiceRenewDelay = 0.2F;
    float serviceConsumeTime = 0.2F;
    float orderBubbleCheckTime = 0.25F;
    // The thresholds fall from happy to annoyed, and a new default has to keep that order.
    float happyThreshold = 3;
    float neutralThreshold = 2;
    float annoyedThreshold = 1;
    float fullOrderBonus = 0;
    float quickServiceBonus = 0;
    // Unlike the bonus beside it this isn't 0: the time limit is 12 seconds even while the bonus
    // gives no points.
    float quickServiceTime = 12;
    float critterBonus = 0;
    float inARowBonusBase = 0;
    float inARowBonusIncrement = 0;
    float cashComboBonus = 0;
    float allCleanBonus = 0;
    float multiOrderBonus = 0;
    float scorePerHeart = 10;
    // Read as a whole number by TM_OrdersSheet, so a fraction here would not reach the score of an
    // item.
    float scorePerItem = 10;
    float scorePerClean = 25;
    float orderSequenceScoreMultiplierIncrement = 0.25F;
    float idleMinTime = 5;
    float idleMaxTime = 10;
    float critterShowTime = 0;
    float critterHideTime = 0;
    float simpleServiceBubbleDropSpeed = 0;
    float operativeCleanTime = 0;
    float customerEatTime = 0;
    float thinkTime = 0;
    float actionOperativeWorkTime = 0;
    float actionOperativePostWorkTime = 0;
    float seriesTimerDuration = 3;
    float hotelBubbleTimer = 5;
};

}  // namespace TimeManagement
