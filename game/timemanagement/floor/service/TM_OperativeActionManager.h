#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace TimeManagement {

class TM_ActionOperativeTarget;

/// What those with a single skill bring about. It also remembers for the player where workers have been in each
/// level.
class TM_OperativeActionManager : public Component {
    DESCRIBED(TM_OperativeActionManager, Component)
public:
    /// Somebody has shown their skill at a guest's place: the guest feels better.
    void ActivateOperativeTargetAction(const TM_ActionOperativeTarget& target) const;
    virtual void VisitOperativeTarget(const std::string& targetName, const std::string& levelId);
    virtual std::vector<std::string> GetVisitedOperativeTargetNames(const std::string& levelId) const;
};

}  // namespace TimeManagement
