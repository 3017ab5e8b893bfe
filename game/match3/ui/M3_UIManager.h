#pragma once

#include "game/match3/ui/M3_IngameMenu.h"
#include "game/mechanics/BaseUIManager.h"

namespace Match3 {

class M3_TurnLimitObjectiveUI;

/// The way to the screens of the genre.
class M3_UIManager : public Mechanics::BaseUIManager<M3_IngameMenu> {
    DESCRIBED(M3_UIManager, Mechanics::BaseUIManager<M3_IngameMenu>)
public:
    /// None when the present level shows no limit.
    M3_TurnLimitObjectiveUI* TurnLimit() const;
    /// Something on the board counts for this goal, and goes to it.
    void Gather(const M3_Objective& objective, const Vector3& from) const;

private:
    M3_HUD::Widgets Goals() const;
};

}  // namespace Match3
