/*
 * Makes the genre's default balance values known to the engine's description system by listing the
 * fields by name.
 */
#include "game/timemanagement/core/TM_MechanicValues.h"

#include "engine/data/Describe.h"

namespace TimeManagement {

DESCRIBE(TM_MechanicValues) {
    // The lists together name each field that the class declares. One that is added to the header
    // has to be added to a list here as well, or the description doesn't cover it.
    FIELDS(workTime, nonoTime, serveTime, serveWithTextTime, checkoutTime, storyCustomerEatTime, boatAwayTime,
           afterConsumeAnimationTime, firstCustomerThinkTime, simpleServiceRenewDelay, serviceConsumeTime,
           orderBubbleCheckTime, happyThreshold, neutralThreshold, annoyedThreshold);
    FIELDS(fullOrderBonus, quickServiceBonus, quickServiceTime, critterBonus, inARowBonusBase, inARowBonusIncrement,
           cashComboBonus, allCleanBonus, multiOrderBonus, scorePerHeart, scorePerItem, scorePerClean,
           orderSequenceScoreMultiplierIncrement, idleMinTime, idleMaxTime, critterShowTime, critterHideTime);
    FIELDS(simpleServiceBubbleDropSpeed, operativeCleanTime, customerEatTime, thinkTime, actionOperativeWorkTime,
           actionOperativePostWorkTime, seriesTimerDuration, hotelBubbleTimer);
}

}  // namespace TimeManagement
