/*
 * Prepares a guest's visit on top of the ordinary order event: the chosen place decides how long
 * the guest thinks, and an optional parameter names the place to go to afterwards.
 */
#include "game/timemanagement/script/TimelineEventSIMPLESERVICE.h"

#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timemanagement/core/TM_CONSTANTS.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"

namespace TimeManagement {

bool TimelineEventSIMPLESERVICE::TryPrepareForPlay() {
    if (!TimelineEventORDER::TryPrepareForPlay()) return false;
    // The base call has to succeed first, because the target is dereferenced here without a check.
    const TM_OrderTarget& service = *OrderTarget();
    Guest().thinkingTime = Root::Managers::BalanceManager()->GetValueForObject(
        TM_MasterValuesNames::SIMPLE_SERVICE_THINK_TIME, *service.object);
    // Without this parameter the visit simply has no follow-up place. A name that cannot be
    // resolved is logged, but the event is still played.
    const std::string* const next = Places().params.Find(TM_CONSTANTS::AFTER_SERVICE_TARGET_ID);
    TM_OrderTarget* found = nullptr;
    if (next && !TryGetOrderTarget(*next, Guest().GroupSize(), found))
        LogTimelineError("There are no orderTargets for this category", *next);
    if (found) found->ClearIfFilled(Guest());
    afterServiceOrderTarget = found;
    return true;
}

}  // namespace TimeManagement
