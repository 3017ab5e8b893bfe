#pragma once

#include "game/match3/presentation/M3_IngameMenu.h"
#include "game/mechanics/BaseUIManager.h"

namespace Match3 {

class M3_TurnLimitObjectiveUI;

/// The way to the screens of the genre.
class M3_UIManager : public Mechanics::BaseUIManager<M3_IngameMenu> {
    DESCRIBED(M3_UIManager, Mechanics::BaseUIManager<M3_IngameMenu>)
public:
    /// None when the present level shows no limit.
    M3_TurnLimitObjectiveUI* TurnLimit() const;
};

}  // namespace Match3
