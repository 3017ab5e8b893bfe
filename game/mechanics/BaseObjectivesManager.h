#pragma once

#include "game/mechanics/GenreObjectivesManager.h"
#include "game/ui/level/ROOT_Objective.h"

namespace Mechanics {

/// The base of a genre's manager of side goals, by their class.
template <class TObjective>
class BaseObjectivesManager : public GenreObjectivesManager {
public:
    /// Those of the present level.
    std::vector<TObjective*> Objectives() const {
        std::vector<TObjective*> present;
        for (Root::ROOT_Objective* const objective : SideObjectives())
            present.push_back(static_cast<TObjective*>(objective));
        return present;
    }

protected:
    bool IsOwnObjective(const Root::ROOT_Objective& objective) const override {
        return dynamic_cast<const TObjective*>(&objective);
    }
};

}  // namespace Mechanics
