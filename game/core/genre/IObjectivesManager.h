#pragma once

#include <vector>

namespace Root {
class ROOT_Objective;
}  // namespace Root

namespace Mechanics {

/// Keeps the side goals of a genre's level.
class IObjectivesManager {
public:
    virtual ~IObjectivesManager() = default;
    virtual std::vector<Root::ROOT_Objective*> SideObjectives() const = 0;
};

}  // namespace Mechanics
