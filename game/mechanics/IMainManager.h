#pragma once

#include <memory>
#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Routine.h"

namespace Root {
class ROOT_LevelsSheet;
}

namespace Mechanics {

/// A genre's own main manager: its tables, and whether it may be paused.
class IMainManager {
public:
    virtual ~IMainManager() = default;
    virtual bool AreSheetsLoaded() const = 0;
    virtual engine::Routine ReloadSheets() = 0;
    virtual bool CanPauseGame() const = 0;
    /// The genre's levels on each of its locations.
    virtual const engine::OrderedMap<std::string, std::shared_ptr<Root::ROOT_LevelsSheet>>& LocationsLevels() const = 0;
};

}  // namespace Mechanics
