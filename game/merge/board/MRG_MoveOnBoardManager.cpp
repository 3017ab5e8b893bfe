#include "game/merge/board/MRG_MoveOnBoardManager.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_MergeManager.h"
#include "game/merge/level/MRG_CONSTANTS.h"
#include "game/merge/level/MRG_Managers.h"

namespace Merge {

DESCRIBE(MRG_MoveOnBoardManager) {}
MRG_LOCATED_AS(MoveOnBoardManager, MRG_MoveOnBoardManager)

/// From the middle of the first cell to that of the last one.
void MRG_MoveOnBoardManager::Init() {
    const MRG_BoardManager& board = *MRG_Managers::BoardManager();
    const Vector2 first = board.GetPositionFromPoint(0, 0);
    const Vector2 last = board.GetPositionFromPoint(board.BoardWidth() - 1, board.BoardHeight() - 1);
    borders = {{first.x, last.y}, {last.x, first.y}};
    currentNodeData = nullptr;
    actualMergeGroup.clear();
}

void MRG_MoveOnBoardManager::SetCurrentNode(MRG_NodeData& item) {
    if (!currentNodeData) currentNodeData = item;
}

void MRG_MoveOnBoardManager::EmptyCurrentNode() {
    const Ref<MRG_NodeData> item = std::exchange(currentNodeData, nullptr);
    if (!item) return;
    if (item->clickableNode) item->clickableNode->IsMovingByMouse = false;
    VisualizePotentialMergeItems({});
}

void MRG_MoveOnBoardManager::Update() {
    if (!currentNodeData || !currentNodeData->clickableNode) return;
    if (!currentNodeData->clickableNode->IsMoveManagedByTutorial && !currentNodeData->IsDuringTap())
        FollowMousePosition();
}

void MRG_MoveOnBoardManager::FollowMousePosition() {
    const MRG_BoardManager& board = *MRG_Managers::BoardManager();
    MRG_ClickableNode& visual = *currentNodeData->clickableNode;
    visual.IsMovingByMouse = true;
    const Vector2 place = visual.object->transform.WorldPosition();
    const Vector2 pointer = Camera::Main()->ScreenToWorld(engine::Input::Main().position);
    visual.object->transform.SetWorldPosition(place + (pointer - place) *
                                                          currentNodeData->AfterTapRecoveryTimePercentage());
    const Vector2 anchored = visual.AnchoredPosition();
    visual.rect->transform.SetAnchoredPosition({std::clamp(anchored.x, borders.min.x, borders.max.x),
                                                std::clamp(anchored.y, borders.min.y, borders.max.y)});

    const Mechanics::Cell cell = board.GetPointFromPosition(visual.AnchoredPosition());
    const MRG_NodeData* const under = board.NodeAt(cell);
    if (!under || currentNodeData->IsLastOfItsFamily() || !under->IsMovable()) return;
    visual.SetIndex(cell);
    std::vector<Ref<MRG_NodeData>> group;
    for (MRG_NodeData* const member :
         MRG_Managers::MergeManager()->FindMergeGroupByNode(*currentNodeData, nullptr, 0))
        group.emplace_back(member);
    if (group.size() < MRG_CONSTANTS::MIN_MERGE_COUNT) group.clear();
    VisualizePotentialMergeItems(std::move(group));
}

/// What joins it begins to shine, and leans towards the player's hand; what no longer does comes to rest.
void MRG_MoveOnBoardManager::VisualizePotentialMergeItems(std::vector<Ref<MRG_NodeData>> group) {
    const std::vector<Ref<MRG_NodeData>> before = std::exchange(actualMergeGroup, std::move(group));
    const auto isIn = [](const std::vector<Ref<MRG_NodeData>>& list, const Ref<MRG_NodeData>& item) {
        return std::ranges::find(list, item) != list.end();
    };
    for (const Ref<MRG_NodeData>& item : before) {
        if (!item || !item->clickableNode || isIn(actualMergeGroup, item)) continue;
        item->clickableNode->ResetAnimateShine();
        item->clickableNode->LeanTowards(nullptr);
    }
    for (const Ref<MRG_NodeData>& item : actualMergeGroup) {
        if (isIn(before, item)) continue;
        item->clickableNode->StartAnimateShine();
        const Vector2 hand = currentNodeData->clickableNode->object->transform.WorldPosition();
        if (item != currentNodeData) item->clickableNode->LeanTowards(&hand);
    }
}

}  // namespace Merge
