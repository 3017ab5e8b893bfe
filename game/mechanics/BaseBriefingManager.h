#pragma once

#include "game/mechanics/IBriefingManager.h"
#include "game/mechanics/MechanicComponent.h"

namespace Mechanics {

/// The base of what a genre puts into the briefing before its levels.
class BaseBriefingManager : public MechanicComponent, public IBriefingManager {
    DESCRIBED(BaseBriefingManager, MechanicComponent)
public:
    void Started() override;
    void PrepareMechanicBriefingData(const std::string& levelId) final;

protected:
    std::string _location;  ///< of the level whose briefing was prepared last
};

}  // namespace Mechanics
