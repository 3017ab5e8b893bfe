#pragma once

#include <string>
#include <vector>

#include "engine/base/Random.h"
#include "engine/data/Event.h"
#include "game/core/RemovableAtIterationList.h"
#include "game/match3/board/BoardFilling.h"
#include "game/match3/board/BoardLayers.h"
#include "game/match3/board/BoardSequences.h"
#include "game/match3/board/GroupSearch.h"
#include "game/match3/board/PieceSpawning.h"
#include "game/match3/board/SpawnBag.h"
#include "game/mechanics/board/BoardManager.h"

namespace Root {
class BoardLevelSheetData;
}  // namespace Root

namespace Match3 {

class M3_LevelDataSheet;
class PieceMovement;

/// The board of a match-3 level: its cells, and the pieces in play. Everybody finds and hits pieces through it;
/// what else happens on it is up to its parts, each a small class that says in its header what it is for.
///
/// It lives as long as the game does; its cells and pieces come and go with the level.
class M3_BoardManager : public Mechanics::BoardManager<M3_Node> {
    DESCRIBED(M3_BoardManager, Mechanics::BoardManager<M3_Node>)
public:
    // Depths within the layers
    static constexpr float BACKGROUND_LOCAL_POS_Z = 2;
    static constexpr float NODES_LOCAL_POS_Z = 1;
    static constexpr float BACK_PIECES_LOCAL_POS_Z = -1;
    static constexpr float PIECES_LOCAL_POS_Z = -2;
    static constexpr float FORE_PIECES_LOCAL_POS_Z = -3;

    // Tiles in turns, and the outline around them
    Template<Object> chessBackgroundOnePrefab;
    Template<Object> chessBackgroundTwoPrefab;
    Template<Object> boardBorderLinePf;
    Template<Object> boardBorderCornerPf;
    bool upperFrame = false;

    engine::Event<> onStartSequenceStart;
    engine::Event<Ref<Piece>> onPieceStartSequenceEnd;
    engine::Event<> onEndSequenceBoardOut;
    int foregroundSortingOrder = 5;  ///< pieces that drop in are drawn before it
    Signal<> PostStartSequenceEnded;

    // The parts
    SpawnBag& Bag() { return bag; }                       ///< of which kind the next piece is
    PieceSpawning& Spawning() { return spawning; }        ///< how it comes to its cell
    BoardLayers& Layers() { return layers; }              ///< what lies behind and before the pieces
    const GroupSearch& Groups() const { return groups; }  ///< what matches
    BoardFilling& Filling() { return filling; }           ///< a whole board of pieces
    BoardSequences& Sequences() { return sequences; }     ///< how the board comes, is shuffled, and goes
    /// Chance on the board and nowhere else, so that the same moves always lead to the same board.
    engine::Random& Chance() { return chance; }

    // What the level's table says
    static M3_LevelDataSheet* LevelDataSheet();
    /// Of a cell; empty for nothing.
    static std::string NameAt(std::string_view layerId, const Cell& cell);
    static void ReportSheetError(const std::string& problem);
    /// The board leaves this cell out.
    bool IsEmptyOnInit(int column, int row) const override;

    // The level, in this order; InitBoard comes between
    void Init();
    void UpdateBoardSize(const Root::BoardLevelSheetData& data);
    void InstantiateBoard() override;
    void ClearBoard();
    /// False when no first board with a move could be found: the level can't be played.
    bool HasPossibleMoves() const { return hasPossibleMoves; }

    // The pieces in play
    const Root::RemovableAtIterationList<Ref<Piece>>& Pieces() const { return pieces; }
    const Root::RemovableAtIterationList<Ref<PieceMovement>>& PiecesMovement() const { return piecesMovement; }
    void AddPiece(Piece& piece);
    void RemovePiece(Piece& piece);
    /// The cell that it leaves is filled.
    static void OnPieceMovementStart(const Piece* piece);
    /// Falling, being destroyed, or hit by something that is still on its way.
    bool IsAnythingMoving() const;

    // Looking. Columns from the left, each from the top
    const std::vector<Ref<M3_Node>>& Spawners() const { return spawners; }        ///< by column
    const std::vector<Ref<M3_Node>>& BottomNodes() const { return bottomNodes; }  ///< by column
    bool TryGetTypeAtPoint(const Cell& cell, PieceTypeId& type) const;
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
    bool IsWhollyHighlighted() const { return isWhollyHighlighted; }

protected:
    void Started() override;
    void PostBoardInit() override;

private:
    template <class Visit>
    void ForEachNode(const Visit& visit) const;

    /// From the first to the last cell, both included, as far as they lie on the board.
    void DamageArea(const Cell& first, const Cell& last) const;
    void OnScreenSizeChanged() { Start(FitToRoom()); }
    Routine FitToRoom();
    void GenerateBackground();
    void FindEnds();

    Root::RemovableAtIterationList<Ref<Piece>> pieces;
    Root::RemovableAtIterationList<Ref<PieceMovement>> piecesMovement;
    std::vector<Ref<M3_Node>> spawners;
    std::vector<Ref<M3_Node>> bottomNodes;
    std::vector<Ref<Piece>> potentialMoves;
    bool hasPossibleMoves = true;
    bool isWhollyHighlighted = false;

    engine::Random chance;
    SpawnBag bag{chance};
    PieceSpawning spawning{*this};
    BoardLayers layers{*this};
    GroupSearch groups{*this};
    BoardFilling filling{*this};
    BoardSequences sequences{*this};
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
