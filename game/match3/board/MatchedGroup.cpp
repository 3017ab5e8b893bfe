#include "game/match3/board/MatchedGroup.h"

#include <algorithm>
#include <limits>

#include "game/match3/board/MatchingBoard.h"

namespace Match3 {

void MatchedGroup::SetPositions(Cells newPositions) {
    positions = std::move(newPositions);
    constexpr int far = std::numeric_limits<int>::max();
    minBox = {far, far};
    maxBox = {-far - 1, -far - 1};
    for (const Cell& cell : positions) {
        minBox = {std::min(minBox.x, cell.x), std::min(minBox.y, cell.y)};
        maxBox = {std::max(maxBox.x, cell.x), std::max(maxBox.y, cell.y)};
    }
}

void MatchedGroup::Init(const Outcome& newOutcome) {
    if (initialized) return;
    outcome = newOutcome;
    initialized = true;
}

bool MatchedGroup::TryGetPieceToSpawn(Match3::PieceTypeId& type) const {
    type = outcome.pieceToSpawn;
    return static_cast<bool>(type);
}

bool MatchedGroup::TryGetObjectToSpawn(ObjectToSpawn& object) const {
    object = outcome.objectToSpawn;
    return static_cast<bool>(object.first);
}

void MatchedGroup::FillPieces(const MatchingBoard& board) {
    for (const Cell& cell : positions) {
        const M3_Node* const node = board.NodeAt(cell);
        Piece* piece = nullptr;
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
