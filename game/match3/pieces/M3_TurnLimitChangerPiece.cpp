/*
 * Raises the change of the turn limit when the destruction of this piece finishes. With a display
 * and a projectile, the change is handed to the flight as its callback; otherwise it is raised at
 * once.
 */
#include "game/match3/pieces/M3_TurnLimitChangerPiece.h"

#include "engine/data/Describe.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/ui/M3_TurnLimitObjectiveUI.h"
#include "game/match3/ui/M3_UIManager.h"

namespace Match3 {

DESCRIBE(M3_TurnLimitChangerPiece) {
    FIELDS(turnsToAddWhenDestroyed, projectilePrefab, flyingTime);
}

void M3_TurnLimitChangerPiece::OnDestructionFinish() {
    Piece::OnDestructionFinish();
    // Holds a copy of the number and not the piece, which may have left the board when the flight
    // ends.
    const auto change = [turns = turnsToAddWhenDestroyed] {
        M3_Managers::EventManager()->TurnLimitForceChanged.Raise(turns);
    };
    const Ref<M3_UIManager> ui = M3_Managers::UIManager();
    const M3_TurnLimitObjectiveUI* const display = ui ? ui->TurnLimit() : nullptr;
    if (!display || !projectilePrefab) return change();
    FlyEffect(projectilePrefab, *this, *display->object, flyingTime, change);
}

}  // namespace Match3
