#pragma once

#include <memory>
#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Routine.h"
#include "game/Forward.h"

namespace Root {
class ROOT_LevelsSheet;
}  // namespace Root

namespace Mechanics {

class MechanicConfigSpreadsheet;

/// A genre's own main manager: its tables, and what it loads with a place.
class IMainManager {
public:
    virtual ~IMainManager() = default;
    /// The genre's levels on each of its places.
    using Levels = OrderedMap<std::string, std::shared_ptr<Root::ROOT_LevelsSheet>>;

    virtual bool AreSheetsLoaded() const = 0;
    virtual Routine ReloadSheets() = 0;
    virtual MechanicConfigSpreadsheet* ConfigSpreadsheet() const = 0;
    virtual const Levels& LocationsLevels() const = 0;
    virtual void SetLocationsLevels(Levels levels) = 0;
    /// What the genre needs of the present level's place.
    virtual Routine LoadLocation() = 0;
    /// Whether a level stops when the game loses the player's attention.
    virtual bool CanPauseGame() const = 0;
    /// Empty for a level without one.
    virtual std::string GetOpponentByLevel(const std::string& levelName) const = 0;
};

}  // namespace Mechanics
