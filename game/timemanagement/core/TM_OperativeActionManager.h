#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace TimeManagement {

/// Remembers for the player where workers have been in each level.
class TM_OperativeActionManager : public Component {
    DESCRIBED(TM_OperativeActionManager, Component)
public:
    virtual void VisitOperativeTarget(const std::string& targetName, const std::string& levelId);
    virtual std::vector<std::string> GetVisitedOperativeTargetNames(const std::string& levelId) const;
};

}  // namespace TimeManagement
