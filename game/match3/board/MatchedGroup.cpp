/*
 * Carries a match from its cells to its effects: Init fixes the outcome, FillPieces turns the
 * cells into pieces, and CreateDamageActions aims at those, so it must run after FillPieces.
 */
#include "game/match3/board/MatchedGroup.h"

#include "game/match3/board/M3_BoardManager.h"

namespace Match3 {

void MatchedGroup::Init(const Outcome& newOutcome) {
    if (initialized) return;
    outcome = newOutcome;
    initialized = true;
}

bool MatchedGroup::TryGetPieceToSpawn(Match3::PieceTypeId& type) const {
    // Written in either case: without a piece to spawn the caller gets an empty type and false.
    type = outcome.pieceToSpawn;
    return static_cast<bool>(type);
}

bool MatchedGroup::TryGetObjectToSpawn(ObjectToSpawn& object) const {
    object = outcome.objectToSpawn;
    return static_cast<bool>(object.first);
}

void MatchedGroup::FillPieces(const M3_BoardManager& board) {
    for (const Cell& cell : positions) {
        const M3_Node* const node = board.NodeAt(cell);
        Piece* piece = nullptr;
        // Static pieces are left out but keep their cell, so PiecesCount can exceed the size of
        // Pieces.
        if (node && node->TryGetPiece(piece) && !piece->IsStatic()) Pieces.emplace_back(piece);
    }
}

void MatchedGroup::CreateDamageActions() {
    const DamageInstance match(DamageType::Match, PieceTypeId);
    for (const Ref<Piece>& piece : Pieces) {
        M3_Node* node = nullptr;
        if (piece && piece->TryGetNode(node)) DamageActions.push_back({piece, node->CreateDamageAction(match)});
    }
}

void MatchedGroup::OnMatch() const {
    if (outcome.onMatch) outcome.onMatch->Raise();
}

}  // namespace Match3
