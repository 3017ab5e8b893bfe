/*
 * Brings damage to one cell, from front to back. A foreground piece takes the hit or refuses it,
 * and either way nothing goes further. Without one the damage reaches the piece, whose action may
 * have been made at construction, and the background gets what the piece lets through.
 */
#include "game/match3/board/NodeDamageAction.h"

#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/ForegroundPiece.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

M3_Node::DamageAction::DamageAction(M3_Node& node, const Match3::DamageInstance& damageInstance)
    : node(node), damageInstance(damageInstance) {
    Piece* piece = nullptr;
    if (!node.ForegroundExists() && node.TryGetPiece(piece) && piece->CanReceive(damageInstance))
        pieceAction = piece->CreateDamageAction(damageInstance);
}

M3_Node::DamageAction::PostDamageInfo M3_Node::DamageAction::Invoke() {
    if (!node) return {};
    ForegroundPiece* before = nullptr;
    if (node->TryGetForegroundPiece(before)) {
        const bool used = before->CanReceive(damageInstance);
        if (used) before->ApplyDamage();
        return {used};
    }
    bool used = false;
    if (IsStoppedByPiece(used)) return {used};
    BackgroundPiece* behind = nullptr;
    if (!node->TryGetBackgroundPiece(behind) || !behind->CanReceive(damageInstance)) return {used};
    behind->ApplyDamage();
    return {true};
}

/// Whether nothing of the damage is left for the background.
bool M3_Node::DamageAction::IsStoppedByPiece(bool& used) {
    Piece* piece = nullptr;
    // No action was made if the cell was covered or empty or its piece refused, so the piece there
    // now is asked instead; one that refuses stops the damage only if its config says so.
    if (!pieceAction && node->TryGetPiece(piece)) {
        if (!piece->CanReceive(damageInstance)) return piece->PieceConfigData->blockDamagePropagation;
        pieceAction = piece->CreateDamageAction(damageInstance);
    }
    used = pieceAction != nullptr;
    return used && pieceAction->Invoke();
}

}  // namespace Match3
