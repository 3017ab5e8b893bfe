#pragma once

#include <array>

#include "game/Forward.h"
#include "game/timemanagement/floor/service/OperativeKinds.h"

namespace TimeManagement {

class ActionOperative;

/// Those of a level who have a single skill, and whether the player has picked one of them to send somewhere.
class ActionOperatives {
public:
    std::array<Ref<ActionOperative>, 4> all;  ///< by their role
    bool ActionOperativeTargeted = false;

    ActionOperative* GetActionOperativeByRole(OperativeRole role) const;
    ActionOperative* GetActionOperativeThatIsTargeted() const;

    void OnActionOperativeClicked() { ActionOperativeTargeted = true; }
    void OnActionOperativeTargetClicked() { ActionOperativeTargeted = false; }
    /// The player has tapped something else: whoever waits goes back to rest.
    void OnActionOperativeTargetNotClicked();
};

}  // namespace TimeManagement
