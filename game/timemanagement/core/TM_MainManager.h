#pragma once

#include "game/mechanics/BaseMainManager.h"

namespace TimeManagement {

/// Loads the genre's tables at the start, and forgets the last level's orders with each new place.
class TM_MainManager : public Mechanics::BaseMainManager {
    DESCRIBED(TM_MainManager, Mechanics::BaseMainManager)
public:
    bool CanPauseGame() const override { return true; }
    Routine LoadLocation() override;

protected:
    void Init() override {}
};

}  // namespace TimeManagement
