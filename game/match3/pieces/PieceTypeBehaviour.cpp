/*
 * Turns a behaviour's target into the kinds and pieces it works on, for the behaviours built upon
 * it.
 */
#include "game/match3/pieces/PieceTypeBehaviour.h"

#include "engine/data/Describe.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(PieceTypeBehaviour) {
    FIELDS(behaviourTarget);
}

std::vector<PieceConfig*> PieceTypeBehaviour::TargetKinds() const {
    if (!behaviourTarget) return {};
    std::vector<PieceConfig*> kinds = behaviourTarget->Configs();
    std::erase_if(kinds, [](const PieceConfig* kind) { return !kind->TypeId; });
    return kinds;
}

// Needs a behaviourTarget, unlike TargetKinds, which answers a missing one with an empty list. The
// result is a list of its own, so callers can destroy pieces while they walk it.
std::vector<Ref<Piece>> PieceTypeBehaviour::TargetPieces() const {
    std::vector<Ref<Piece>> found;
    for (Piece* const piece : M3_Managers::BoardManager()->GetPiecesOfType())
        if (!piece->IsStatic() && !piece->IsBeingDestroyed && behaviourTarget->ContainsOrIs(piece->TypeId))
            found.emplace_back(piece);
    return found;
}

void PieceTypeBehaviour::StopSpawning() const {
    // Kinds whose prefab is missing or static are left as they are.
    for (const PieceConfig* const kind : TargetKinds())
        if (kind->IsMovable()) M3_Managers::BoardManager()->Bag().StopSpawning(kind->TypeId);
}

}  // namespace Match3
