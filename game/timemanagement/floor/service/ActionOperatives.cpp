/*
 * Finds a level's workers by role or by being picked, passing over empty entries and giving null
 * when nobody fits, and sends the picked one back to rest.
 */
#include "game/timemanagement/floor/service/ActionOperatives.h"

#include <algorithm>

#include "game/timemanagement/floor/service/ActionOperative.h"

namespace TimeManagement {

ActionOperative* ActionOperatives::GetActionOperativeByRole(OperativeRole role) const {
    const auto found = std::ranges::find_if(all, [role](const auto& one) { return one && one->role == role; });
    return found == all.end() ? nullptr : found->Get();
}

ActionOperative* ActionOperatives::GetActionOperativeThatIsTargeted() const {
    const auto found = std::ranges::find_if(
        all, [](const auto& one) { return one && one->CurrentState() == ActionOperative::State::Waiting; });
    return found == all.end() ? nullptr : found->Get();
}

void ActionOperatives::OnActionOperativeTargetNotClicked() {
    ActionOperativeTargeted = false;
    // ResetToIdle changes the state from Waiting, so a second call finds them no more.
    if (ActionOperative* const waiting = GetActionOperativeThatIsTargeted()) waiting->ResetToIdle();
}

}  // namespace TimeManagement
