#pragma once

#include <vector>

#include "game/match3/board/MovingBoard.h"

namespace Root {
class BoardLevelSheetData;
}  // namespace Root

namespace Match3 {

/// The board of a match-3 level. It is made from the level's table, so that nothing matches yet and at least one
/// move is there. Everybody else finds and hits pieces through it.
///
/// It lives as long as the game does; its cells and pieces come and go with the level.
class M3_BoardManager : public MovingBoard {
    DESCRIBED(M3_BoardManager, MovingBoard)
public:
    // Tiles in turns, and the outline around them
    Template<Object> chessBackgroundOnePrefab;
    Template<Object> chessBackgroundTwoPrefab;
    Template<Object> boardBorderLinePf;
    Template<Object> boardBorderCornerPf;
    bool upperFrame = false;

    // The level, in this order; InitBoard comes between
    void Init();
    void UpdateBoardSize(const Root::BoardLevelSheetData& data);
    void InstantiateBoard() override;
    void ClearBoard();
    /// False when no first board with a move could be found: the level can't be played.
    bool HasPossibleMoves() const { return hasPossibleMoves; }

    // Looking. Columns from the left, each from the top
    int NumberOfPiecesOfType(const PieceTypeId& type) const;  ///< by the cells that they take
    template <class T = Piece, class Test>
    std::vector<T*> GetPiecesOfType(const Test& test) const;
    template <class T = Piece>
    std::vector<T*> GetPiecesOfType() const {
        return GetPiecesOfType<T>([](const T&) { return true; });
    }
    bool TryGetAnyPieceOfType(const PieceTypeId& type, Piece*& piece) const;
    template <class Test>
    bool TryGetNearestNode(const Cell& from, const Test& test, Cell& nearest) const;

    // Hitting, without regard to what a piece resists
    void TryToDoDamageAtPoint(const Cell& cell) const;
    void DestroyPieceLine(const Cell& cell, bool horizontal) const;
    void DestroySurroundingPieces(const Cell& cell, int radius) const;
    void DestroyAllPieces() const;
    void DestroyAllPiecesOfType(const PieceTypeId& type) const;
    /// A picture of the piece flies away; the piece stays.
    void DestroyPieceAnimate(const Cell& cell, const Vector3& target) const;

    // Pieces that can make a move
    const std::vector<Ref<Piece>>& PotentialMoves() const { return potentialMoves; }
    void HighlightPotentialMoves();
    void HidePotentialMoves();
    /// All of them, while one is to be chosen.
    void HighlightPieces(bool toggle);

protected:
    void Started() override;
    bool IsEmptyOnInit(int column, int row) const override;
    void PostBoardInit() override;

private:
    template <class Visit>
    void ForEachNode(const Visit& visit) const;

    /// From the first to the last cell, both included, as far as they lie on the board.
    void DamageArea(const Cell& first, const Cell& last) const;
    void OnScreenSizeChanged() { Start(FitToRoom()); }
    Routine FitToRoom();
    void GenerateBackground();
    void AddLayers();
    void FindEnds();
    void SpawnStartingPieces();
    void SpawnStartingPiece(M3_Node& node);
    void SpawnStartingPiecesOnForeground();
    void SpawnStartingPiecesOnBackground();

    std::vector<Ref<Piece>> potentialMoves;
    bool hasPossibleMoves = true;
};

template <class Visit>
void M3_BoardManager::ForEachNode(const Visit& visit) const {
    for (int x = 0; x < BoardWidth(); ++x)
        for (int y = 0; y < BoardHeight(); ++y)
            if (M3_Node* const node = NodeAt({x, y})) visit(*node);
}

template <class T, class Test>
std::vector<T*> M3_BoardManager::GetPiecesOfType(const Test& test) const {
    std::vector<T*> found;
    ForEachNode([&](const M3_Node& node) {
        T* piece = nullptr;
        if (!node.TryGetPieceOfType(piece)) return;
        const bool isFurtherCell = piece->IsMultinode() && piece->Index() != node.Index;
        if (!isFurtherCell && test(*piece)) found.push_back(piece);
    });
    return found;
}

/// The straight distance counts; among equals it is the one further up, then further left.
template <class Test>
bool M3_BoardManager::TryGetNearestNode(const Cell& from, const Test& test, Cell& nearest) const {
    int best = -1;
    nearest = from;
    for (const Ref<M3_Node>& node : ValidNodes()) {
        if (!node || !test(*node)) continue;
        const Cell way = node->Index - from;
        const int distance = way.x * way.x + way.y * way.y;
        if (best >= 0 && distance >= best) continue;
        best = distance;
        nearest = node->Index;
    }
    return best >= 0;
}

}  // namespace Match3
