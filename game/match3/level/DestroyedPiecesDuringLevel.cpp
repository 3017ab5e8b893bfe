/*
 * Keeps a count of destroyed pieces of the listed kinds: Init subscribes to the destruction event
 * of each kind, and the board's initialization sets the count back to zero.
 */
#include "game/match3/level/DestroyedPiecesDuringLevel.h"

#include "engine/data/Describe.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(DestroyedPiecesDuringLevel) {
    FIELDS(pieces);
}

void DestroyedPiecesDuringLevel::Init() {
    M3_EventManager& events = *M3_Managers::EventManager();
    events.BoardInitialized.Connect(this, &DestroyedPiecesDuringLevel::OnBoardInitialized);
    // Without a list the value still resets, but nothing adds to it.
    if (!pieces) return;
    for (const PieceConfig* const kind : pieces->Configs())
        events.PieceDestroyed.Subscribe(kind->TypeId, this, &DestroyedPiecesDuringLevel::OnPieceDestroyed);
}

}  // namespace Match3
