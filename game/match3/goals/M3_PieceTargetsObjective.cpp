/*
 * Finds the pieces on the board that a goal wants hit. FindTargets lists them with the hits they
 * need, and IsValidTarget checks a single node.
 */
#include "game/match3/goals/M3_PieceTargetsObjective.h"

#include "engine/data/Describe.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/DamageWay.h"
#include "game/match3/pieces/Piece.h"

namespace Match3 {

DESCRIBE(M3_PieceTargetsObjective) {}

std::vector<DamageTarget> M3_PieceTargetsObjective::FindTargets(const DamageInstance& damage, int hits) const {
    std::vector<DamageTarget> targets;
    M3_Managers::BoardManager()->Pieces().ForEach([&](const Ref<Piece>& piece) {
        M3_Node* node = nullptr;
        // Pieces off the board or without a node have no place to aim at.
        if (!piece || piece->IsNotOnBoard || !IsTarget(piece->TypeId) || !piece->TryGetNode(node)) return;
        const DamageWay way(*node, damage);
        if (way.IsOpen() && way.PassesPiece(false))
            targets.push_back(
                way.Target(hits + way.CoverDurability(), way.IsOnlyForCover() && way.IsOnlyForPiece()));
    });
    return targets;
}

bool M3_PieceTargetsObjective::IsValidTarget(const M3_Node& node) const {
    Piece* piece = nullptr;
    // Stricter than the search above: a piece already being destroyed is no longer worth aiming
    // at.
    return node.TryGetPiece(piece) && !piece->IsNotOnBoard && !piece->IsBeingDestroyed && IsTarget(piece->TypeId);
}

}  // namespace Match3
