#pragma once

#include "engine/base/OrderedMap.h"
#include "game/mechanics/BaseMainManager.h"

namespace Match3 {

/// Brings the genre up with the game.
class M3_MainManager : public Mechanics::BaseMainManager {
    DESCRIBED(M3_MainManager, Mechanics::BaseMainManager)
public:
    bool CanPauseGame() const override { return true; }
    Routine LoadLocation() override { co_return; }
    /// Whom the player meets there; empty for nobody.
    std::string GetOpponentByLevel(const std::string& levelName) const override;

protected:
    void Init() override {}
    Routine InitSpreadSheets() override;

private:
    Routine LoadOpponentsData();

    OrderedMap<std::string, std::string> _opponentsByLevel;
};

}  // namespace Match3
