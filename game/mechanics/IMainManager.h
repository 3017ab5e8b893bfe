#pragma once

#include "engine/scene/Routine.h"

namespace Mechanics {

/// A genre's own main manager: its tables, and whether it may be paused.
class IMainManager {
public:
    virtual ~IMainManager() = default;
    virtual bool AreSheetsLoaded() const = 0;
    virtual engine::Routine ReloadSheets() = 0;
    virtual bool CanPauseGame() const = 0;
};

}  // namespace Mechanics
