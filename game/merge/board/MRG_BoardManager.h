#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Random.h"
#include "game/mechanics/board/BoardManager.h"
#include "game/merge/items/MRG_NodeData.h"

namespace Merge {

class MRG_ClickableNode;

/// The board of a merge level. Each of its cells holds a thing, be it one of the kind Empty; others wait beside it
/// in bubbles. It lives as long as the game does, and is made anew from each level's table.
class MRG_BoardManager : public Mechanics::BoardManager<MRG_NodeData> {
    DESCRIBED(MRG_BoardManager, Mechanics::BoardManager<MRG_NodeData>)
public:
    using Cell = Mechanics::Cell;

    void Started() override;

    /// What producers give, and nothing else, so that the same moves always lead to the same board.
    engine::Random& Chance() { return chance; }
    /// Places beside the board and in the air, which come by the clock too.
    engine::Random& ChanceOfPlaces() { return chanceOfPlaces; }
    std::vector<Ref<MRG_NodeData>> ItemsInBubble;

    // The level
    void Init();
    void ClearBoard();
    /// As the level began, for the developers' tools.
    void ResetBoard();

    // Cells
    Cell GetPointFromPosition(Vector2 anchoredPosition) const;
    Vector2 FindNearestNode(Vector2 anchoredPosition) const {
        return GetPositionFromPoint(GetPointFromPosition(anchoredPosition));
    }
    // The nearest one; among equals the one further up, then further left. False without any
    bool FindNearestEmptyNodeByIndex(const Cell& point, Cell& nearest) const;
    bool FindNearestLockedNodeByIndex(const Cell& point, Cell& nearest) const;
    bool FindNearestEmptyNodeByPosition(Vector2 anchoredPosition, Cell& nearest) const;
    template <class Test>
    bool FindNearestNodeByPredicate(const Cell& point, const Test& test, Cell& nearest) const;
    int GetEmptyNodesAmount() const;
    /// Of the world: on the board's rim, as far as there is room for it.
    Vector2 GetRandomPositionOutsideBoard();
    /// Of the world: the nearest place at which the player can reach a thing.
    Vector2 WithinRoom(Vector2 place) const;
    bool TryGetBackgroundNode(const Cell& point, MRG_NodeData*& node) const;

    // Things
    /// A new one, in this cell.
    MRG_NodeData& MakeItem(const MergeLevelDataSheetObjectData& data, const Cell& cell);
    MRG_ClickableNode& MakeNewClickableNode(MRG_NodeData& item, std::string_view id, MRG_ObjectLocationEnum place);
    static void SetOrderInLayer(MRG_ClickableNode& visual, MRG_ObjectLocationEnum place, bool changeDefault);
    /// Empties its cell, unless another thing has come there meanwhile.
    void ResetNode(const MRG_NodeData& item);
    /// The same at the end of the frame, and tells it.
    void WaitAndResetNode(MRG_NodeData& item);
    void DestroyPiece(MRG_NodeData& item);

protected:
    void StoreNode(Mechanics::Node& node) override;
    void InstantiateBoard() override;

private:
    void OnScreenSizeChanged() { Start(FitToRoom()); }
    Routine FitToRoom();
    std::vector<MRG_ClickableNode*> Visuals() const;
    Routine ResetAtEndOfFrame(Ref<MRG_NodeData> item, Cell cell);
    void InstantiateBackgroundNodes();
    static void SetBackgroundSprite(const MRG_ClickableNode& background, const MRG_NodeData& item);
    Vector2 GetRandomPositionOnRim();
    float SpaceAround(Vector2 place) const;
    Object* ParentOf(MRG_ObjectLocationEnum place) const;

    engine::Random chance;
    engine::Random chanceOfPlaces;
    std::vector<Ref<MRG_NodeData>> backgroundNodes;  ///< row by row
};

template <class Test>
bool MRG_BoardManager::FindNearestNodeByPredicate(const Cell& point, const Test& test, Cell& nearest) const {
    int best = -1;
    nearest = point;
    for (int y = 0; y < BoardHeight(); ++y) {
        for (int x = 0; x < BoardWidth(); ++x) {
            const MRG_NodeData* const item = NodeAt({x, y});
            if (!item || !test(*item)) continue;
            const Cell way = Cell{x, y} - point;
            const int distance = way.x * way.x + way.y * way.y;
            if (best >= 0 && distance >= best) continue;
            best = distance;
            nearest = {x, y};
        }
    }
    return best >= 0;
}

}  // namespace Merge
