/*
 * Three goals about the mood of guests that listen to events and compare with a configured limit.
 * The first scores and the second fails when a guest pays; the third fails on a change of hearts,
 * at whatever moment it comes.
 */
#include "game/timemanagement/goals/HeartObjectives.h"

#include "engine/data/Describe.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"

namespace TimeManagement {

DESCRIBE(SideObjectiveServeWithSatisfaction) {
    FIELDS(targetSatisfaction);
}
DESCRIBE(SideObjectiveDontCheckoutWithLessThanNHearts) {
    FIELDS(minimumHearts);
}
DESCRIBE(SideObjectiveDontGetLessThanNHearts) {
    FIELDS(minimumHearts);
}

void SideObjectiveServeWithSatisfaction::Listen() {
    ScoreOn(Events().CustomerPaid,
            [this](const TM_Customer* guest) { return guest->patience.Satisfaction() >= targetSatisfaction; });
}

void SideObjectiveDontCheckoutWithLessThanNHearts::Listen() {
    FailOn(Events().CustomerPaid,
           [this](const TM_Customer* guest) { return guest->patience.Hearts() < minimumHearts; });
}

void SideObjectiveDontGetLessThanNHearts::Listen() {
    // Reaching the limit exactly is enough: with minimumHearts 3, a change to 3 passes and one to
    // 2 fails.
    FailOn(Events().CustomerHeartsChange,
           [this](const TM_Customer*, int hearts) { return hearts < minimumHearts; });
}

}  // namespace TimeManagement
