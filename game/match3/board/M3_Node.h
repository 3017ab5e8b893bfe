#pragma once

#include <utility>

#include "game/match3/core/Cells.h"
#include "game/mechanics/board/Node.h"

namespace Match3 {

class BackgroundPiece;
class DamageInstance;
class ForegroundPiece;
class M3_BackgroundNode;
class M3_BoardManager;
class M3_ForegroundNode;
class Piece;

/// One cell of the board: the piece on it, its neighbours, and the cells of the layers behind and before it. Pieces
/// fall into it as long as nobody keeps it blocked.
class M3_Node : public Mechanics::Node {
    DESCRIBED(M3_Node, Mechanics::Node)
public:
    class DamageAction;

    bool IsWithSpawner = false;  ///< new pieces come in here: the highest cell of its column
    bool IsBottom = false;
    Ref<Object> NodeBackground;  ///< its tile

    // The piece
    bool IsEmpty() const { return !piece; }
    bool TryGetPiece(Piece*& found) const { return (found = piece); }
    template <class T>
    bool TryGetPieceOfType(T*& found) const {
        return (found = dynamic_cast<T*>(piece.Get()));
    }
    /// The piece comes to stand here; none empties the cell.
    void SetPiece(Piece* newPiece);
    /// For the further cells of a piece that is larger than one.
    void AttachMultinodePiece(Piece* newPiece);
    void DisconnectPiece() { piece = nullptr; }
    void RemovePieceInstantly();
    void Reset();
    /// Exchanges what both cells hold, and nothing else: to see what a swap would do. Done twice it leaves no
    /// trace.
    void DoFakeSwap(M3_Node& other) { std::swap(piece, other.piece); }

    // Falling
    bool CanBeFilled() const { return fillingBlocksCount == 0; }
    /// Each block has to be taken back; with the last one the cell is filled again.
    void BlockFilling() { ++fillingBlocksCount; }
    void UnblockFilling();
    /// A piece from above is about to take the cell.
    bool WillBeFilledSoon() const;
    /// A new piece comes in when there is room for it.
    void SpawningUpdate();

    // The layers
    bool TryGetBackgroundNode(M3_BackgroundNode*& found) const { return (found = backgroundNode); }
    bool TryGetForegroundNode(M3_ForegroundNode*& found) const { return (found = foregroundNode); }
    bool TryGetBackgroundPiece(BackgroundPiece*& found) const;
    bool TryGetForegroundPiece(ForegroundPiece*& found) const;
    bool ForegroundExists() const;
    bool ForegroundBlocksMovement() const;
    bool ForegroundBlocksMatching() const;

    // The neighbours; none at the edge and beside a cell that the board leaves out
    bool TryGetTopNeighbour(M3_Node*& found) const { return (found = topNode); }
    bool TryGetBottomNeighbour(M3_Node*& found) const { return (found = bottomNode); }
    bool TryGetLeftNeighbour(M3_Node*& found) const { return (found = leftNode); }
    bool TryGetRightNeighbour(M3_Node*& found) const { return (found = rightNode); }
    bool TryGetTopLeftNeighbour(M3_Node*& found) const { return (found = topLeftNode); }
    bool TryGetTopRightNeighbour(M3_Node*& found) const { return (found = topRightNode); }
    bool TryGetBottomLeftNeighbour(M3_Node*& found) const { return (found = bottomLeftNode); }
    bool TryGetBottomRightNeighbour(M3_Node*& found) const { return (found = bottomRightNode); }

    /// Aims at the cell: what stands there now is reserved, and hit when the action is invoked. The header of
    /// M3_Node::DamageAction is NodeDamageAction.h.
    DamageAction CreateDamageAction(const DamageInstance& damageInstance);

    // When the board is made
    void AddSpawner() { IsWithSpawner = true; }
    void MarkAsBottom() { IsBottom = true; }
    void InitNeighbours(const M3_BoardManager& board);
    void InitLayerNeighbours(M3_BackgroundNode* background, M3_ForegroundNode* foreground);
    void AssignBackground(Object* tile) { NodeBackground = tile; }
    void ToggleBackground(bool show) const;

private:
    Ref<Piece> piece;
    Ref<M3_Node> topNode, bottomNode, leftNode, rightNode;
    Ref<M3_Node> topLeftNode, topRightNode, bottomLeftNode, bottomRightNode;
    Ref<M3_BackgroundNode> backgroundNode;
    Ref<M3_ForegroundNode> foregroundNode;
    int fillingBlocksCount = 0;
};

}  // namespace Match3
