/*
 * Puts pieces on cells of the board. The calls that bring a piece end in the longer SpawnNewPiece,
 * which empties the cell, gets a piece of the wanted kind and gives it to the node. SpawnPieceAt
 * then sets it falling, and SpawnFromSpawner draws the kind from the board's bag and lets the
 * piece grow as it enters. A null result means that no piece stands there by this call.
 */
#include "game/match3/board/PieceSpawning.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "engine/scene/Routine.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/Piece.h"

namespace Match3 {

Piece* PieceSpawning::SpawnNewPiece(const PieceTypeId& type, M3_Node& node) const {
    return SpawnNewPiece(type, node, node.Index);
}

Piece* PieceSpawning::SpawnNewPiece(const PieceTypeId& type, M3_Node& node, const Cell& spawnPosition,
                                    Vector2 offset) const {
    // The old piece goes before the new one is looked up, so a kind that yields no piece leaves
    // the cell empty.
    node.RemovePieceInstantly();
    Piece* const piece = M3_Managers::PiecesManager()->GetPieceByNodeId(type);
    if (!piece) return nullptr;
    piece->object->transform.SetAnchoredPosition(board.GetPositionFromPoint(spawnPosition) + offset);
    node.SetPiece(piece);
    M3_Node* own = nullptr;
    if (!piece->TryGetNode(own)) return nullptr;  // it was too large for its place, and has gone again
    piece->OnSpawned();
    return piece;
}

Piece* PieceSpawning::SpawnPieceAt(M3_Node& node, const PieceTypeId& type) const {
    return SpawnPieceAt(node, type, node.Index);
}

Piece* PieceSpawning::SpawnPieceAt(M3_Node& node, const PieceTypeId& type, const Cell& spawnPosition) const {
    Piece* const piece = SpawnNewPiece(type, node, spawnPosition);
    if (piece && piece->movement) {
        piece->movement->StartMovement();
        piece->movement->SetSpeed(M3_MainConfig::Current()->MaxPieceSpeed());
    }
    return piece;
}

Piece* PieceSpawning::SpawnFromSpawner(M3_Node& spawner) const {
    const PieceTypeId type = board.Bag().GetNextRandomPieceId();
    // A spawner at (3, 0) lets its piece appear at (3, -1), one row outside. Without a kind
    // nothing is called, and the spawner's cell stays as it was.
    Piece* const piece = type ? SpawnPieceAt(spawner, type, spawner.Index + Cell{0, -1}) : nullptr;
    if (piece) piece->Start(GrowIn(*piece, spawner.Index));
    return piece;
}

/// It comes out from under the board's edge, and never lies on the frame.
engine::Routine PieceSpawning::GrowIn(Ref<Piece> piece, Cell entrance) const {
    float grown = 0;
    while (grown < 1) {
        const float way = piece->object->transform.AnchoredPosition().y - board.GetPositionFromPoint(entrance).y;
        // A whole piece size above the entrance gives 1 - 2 = -1, clamped to 0; a quarter gives
        // 0.5; level with it gives 1, which ends the loop after the full scale is set.
        grown = std::clamp(1 - 2 * way / board.SizeOfAPiece(), 0.0F, 1.0F);
        piece->object->transform.SetScale(grown * board.SizeOfAPiece());
        co_await engine::NextFrame();
    }
}

bool PieceSpawning::TryToForceChangeValueAt(const Cell& cell, const PieceTypeId& type, Piece*& newPiece) const {
    newPiece = nullptr;
    M3_Node* const node = board.NodeAt(cell);
    if (!node) return false;
    Piece* old = nullptr;
    // Must be read before SpawnNewPiece, which removes the old piece.
    const Vector2 place =
        node->TryGetPiece(old) ? old->object->transform.AnchoredPosition() : node->AnchoredPosition();
    newPiece = SpawnNewPiece(type, *node);
    // Who can't move from there lies in its own place already.
    if (newPiece && newPiece->CanBeMoved()) newPiece->object->transform.SetAnchoredPosition(place);
    return newPiece;
}

void PieceSpawning::ForceChangeValueAtPoint(const Cell& cell, const PieceTypeId& type) const {
    Piece* newPiece = nullptr;
    if (TryToForceChangeValueAt(cell, type, newPiece)) M3_Managers::PieceMovementManager()->OnPieceChanged();
}

void PieceSpawning::ForcePieceRemoveAtPoint(const Cell& cell) const {
    if (M3_Node* const node = board.NodeAt(cell)) node->RemovePieceInstantly();
}

}  // namespace Match3
