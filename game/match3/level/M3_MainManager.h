#pragma once

#include "game/mechanics/BaseMainManager.h"

namespace Match3 {

/// Brings the genre up with the game.
class M3_MainManager : public Mechanics::BaseMainManager {
    DESCRIBED(M3_MainManager, Mechanics::BaseMainManager)
public:
    bool CanPauseGame() const override { return true; }
    Routine LoadLocation() override { co_return; }

protected:
    void Init() override {}
    Routine InitSpreadSheets() override;
};

}  // namespace Match3
