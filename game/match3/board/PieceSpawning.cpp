#include "game/match3/board/PieceSpawning.h"

#include <algorithm>

#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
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
    Piece* const piece = type ? SpawnPieceAt(spawner, type, spawner.Index + Cell{0, -1}) : nullptr;
    if (piece) GrowIn(*piece);
    return piece;
}

/// Nobody sees it before it has come past the board's edge.
void PieceSpawning::GrowIn(const Piece& piece) const {
    constexpr float hiddenTime = 0.2F;
    constexpr float growingTime = 0.12F;
    const auto grow = [this, growing = piece.object](float seconds) {
        growing->transform.SetScale(std::max(seconds, 0.0F) / growingTime * board.SizeOfAPiece());
    };
    grow(0);
    engine::Change(*piece.object, -hiddenTime, growingTime, hiddenTime + growingTime, grow)
        .With(engine::Ease::Linear);
}

bool PieceSpawning::TryToForceChangeValueAt(const Cell& cell, const PieceTypeId& type, Piece*& newPiece) const {
    newPiece = nullptr;
    M3_Node* const node = board.NodeAt(cell);
    if (!node) return false;
    Piece* old = nullptr;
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
