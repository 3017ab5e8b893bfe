/*
 * Moves the held item over the board and previews the merge that a drop would cause.
 * SetCurrentNode takes an item; from then on Update follows the pointer each frame, or CarryTo
 * puts the item over a given cell, and EmptyCurrentNode lets go. Both ways of moving end in
 * VisualizePotentialMergeItems, which compares the new group with the last one and changes only
 * what differs. Init must run once the board has its size, since the borders are computed from it.
 */
#include "game/merge/board/MRG_MoveOnBoardManager.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "game/core/Managers.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_MergeManager.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Merge {

using Mechanics::Cell;
using Root::ROOT_InputManager;

DESCRIBE(MRG_MoveOnBoardManager) {}
MRG_LOCATED_AS(MoveOnBoardManager, MRG_MoveOnBoardManager)

/// From the middle of the first cell to that of the last one.
void MRG_MoveOnBoardManager::Init() {
    const MRG_BoardManager& board = *MRG_Managers::BoardManager();
    const Vector2 first = board.GetPositionFromPoint(0, 0);
    const Vector2 last = board.GetPositionFromPoint(board.BoardWidth() - 1, board.BoardHeight() - 1);
    // The last row has the smaller y, so the first cell gives the upper limit of y. std::clamp
    // needs each minimum to be no greater than its maximum.
    borders = {{first.x, last.y}, {last.x, first.y}};
    currentNodeData = nullptr;
    actualMergeGroup.clear();
}

void MRG_MoveOnBoardManager::SetCurrentNode(MRG_NodeData& item) {
    // The first item stays in hand; a second one is ignored until EmptyCurrentNode.
    if (currentNodeData) return;
    currentNodeData = item;
    grip = Vector2(item.clickableNode->object->transform.WorldPosition()) - ROOT_InputManager::MousePosition();
}

void MRG_MoveOnBoardManager::EmptyCurrentNode() {
    // Cleared before the preview is refreshed: with nothing held the group is empty for whatever
    // cell is passed, so all that shone or leaned comes to rest.
    const Ref<MRG_NodeData> item = std::exchange(currentNodeData, nullptr);
    if (item) item->clickableNode->IsMovingByMouse = false;
    VisualizePotentialMergeItems({});
}

void MRG_MoveOnBoardManager::CarryTo(const Cell& cell) {
    if (!currentNodeData) return;
    currentNodeData->clickableNode->CarryTo(MRG_Managers::BoardManager()->GetPositionFromPoint(cell));
    currentNodeData->OnCarried(currentNodeData->clickableNode->object->transform.WorldPosition());
    VisualizePotentialMergeItems(cell);
}

void MRG_MoveOnBoardManager::Update() {
    if (!currentNodeData) return;
    // Input is being withheld from the level, so the item goes back instead of hanging at the
    // pointer.
    if (Root::InputHold::InLevel()) return currentNodeData->DropBack();
    if (!currentNodeData->clickableNode->IsMoveManagedByTutorial && engine::Input::Main().press.isHeld)
        FollowMousePosition();
}

/// It moves with the pointer at once, and slides under it when it is clear that this is no tap.
void MRG_MoveOnBoardManager::FollowMousePosition() {
    MRG_ClickableNode& visual = *currentNodeData->clickableNode;
    visual.IsMovingByMouse = true;
    const Vector2 pointer = ROOT_InputManager::MousePosition();
    currentNodeData->OnCarried(pointer + grip);
    // The grip shrinks as the percentage grows: at 0.25 a grip of 0.4 still leaves 0.3, and at 1
    // the item's middle is under the pointer. OnCarried above gets the place with the full grip,
    // before any clamping.
    visual.object->transform.SetWorldPosition(pointer +
                                              grip * (1 - currentNodeData->AfterTapRecoveryTimePercentage()));
    const Vector2 anchored = visual.AnchoredPosition();
    visual.rect->transform.SetAnchoredPosition({std::clamp(anchored.x, borders.min.x, borders.max.x),
                                                std::clamp(anchored.y, borders.min.y, borders.max.y)});
    // Taken from the clamped position, so a pointer beyond the edge still previews a cell at the
    // border.
    VisualizePotentialMergeItems(MRG_Managers::BoardManager()->GetPointFromPosition(visual.AnchoredPosition()));
}

std::vector<Ref<MRG_NodeData>> MRG_MoveOnBoardManager::FindPotentialGroup(const Cell& cell) const {
    MRG_NodeData* const under = MRG_Managers::BoardManager()->NodeAt(cell);
    if (!currentNodeData || !under || currentNodeData->IsLastOfItsFamily()) return {};
    if (under != currentNodeData && !under->IsMovable()) return {};
    // The walk starts from the item's Index, so the item is put into the target cell for the
    // length of the search. Index must be restored before any return, or the item would stay
    // recorded in a cell it was never dropped into.
    const Cell home = std::exchange(currentNodeData->Index, cell);
    const MRG_MergeManager::Group group = MRG_Managers::MergeManager()->FindMergeGroupByNode(
        *currentNodeData, under, MRG_MergeManager::Reach::Neighbours);
    currentNodeData->Index = home;
    if (group.size() < MRG_CONSTANTS::MIN_MERGE_COUNT) return {};
    return {group.begin(), group.end()};
}

/// What joins it begins to shine, and leans towards the cell; what no longer does comes to rest.
void MRG_MoveOnBoardManager::VisualizePotentialMergeItems(const Cell& cell) {
    const std::vector<Ref<MRG_NodeData>> before = std::exchange(actualMergeGroup, FindPotentialGroup(cell));
    const bool isSameCell = std::exchange(actualCell, cell) == cell;
    const auto isIn = [](const std::vector<Ref<MRG_NodeData>>& list, const Ref<MRG_NodeData>& item) {
        return std::ranges::find(list, item) != list.end();
    };
    for (const Ref<MRG_NodeData>& item : before) {
        if (!item || isIn(actualMergeGroup, item)) continue;
        item->clickableNode->ResetAnimateShine();
        item->clickableNode->LeanTowards(nullptr);
    }
    MRG_NodeData* place = nullptr;
    MRG_Managers::BoardManager()->TryGetBackgroundNode(cell, place);
    for (const Ref<MRG_NodeData>& item : actualMergeGroup) {
        const bool isNew = !isIn(before, item);
        if (isNew) item->clickableNode->StartAnimateShine();
        // The held item shines but doesn't lean, since it is what the others lean towards. Members
        // that stay while the cell is the same are left alone, so their movement isn't started
        // again each frame; a new cell gives them a new target.
        if (item == currentNodeData || (!isNew && isSameCell)) continue;
        const Vector2 middle = place->clickableNode->object->transform.WorldPosition();
        item->clickableNode->LeanTowards(&middle);
    }
}

}  // namespace Merge
