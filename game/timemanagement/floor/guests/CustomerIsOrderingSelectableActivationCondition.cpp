/*
 * Lets a place be selected only while the guest who sits there is in the Order action. The place
 * is looked up once, on the same object, and its guest is read anew at each question.
 */
#include "game/timemanagement/floor/guests/CustomerIsOrderingSelectableActivationCondition.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"

namespace TimeManagement {

DESCRIBE(CustomerIsOrderingSelectableActivationCondition) {}

void CustomerIsOrderingSelectableActivationCondition::Started() {
    _orderTarget = object->Get<TM_OrderTarget>();
}

// False without a place or a guest, and so also before Started has run.
bool CustomerIsOrderingSelectableActivationCondition::ConditionIsMet() const {
    return _orderTarget && _orderTarget->Customer &&
           _orderTarget->Customer->CurrentAction() == TM_Customer::Action::Order;
}

}  // namespace TimeManagement
