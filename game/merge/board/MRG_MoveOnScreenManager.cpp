#include "game/merge/board/MRG_MoveOnScreenManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "game/mechanics/BoardBordersController.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/level/MRG_Managers.h"

namespace Merge {

DESCRIBE(MRG_MoveOnScreenManager) {}
MRG_LOCATED_AS(MoveOnScreenManager, MRG_MoveOnScreenManager)

void MRG_MoveOnScreenManager::SetCurrentNode(MRG_NodeData& item, bool canLeave) {
    if (CurrentNodeData) return;
    CurrentNodeData = item;
    canLeaveScreen = canLeave;
}

void MRG_MoveOnScreenManager::Update() {
    if (!CurrentNodeData || !CurrentNodeData->clickableNode) return;
    const MRG_ClickableNode& visual = *CurrentNodeData->clickableNode;
    if (visual.IsMoveManagedByTutorial) return;
    Vector2 place = Camera::Main()->ScreenToWorld(engine::Input::Main().position);
    if (!canLeaveScreen) {
        const Mechanics::BoardPlaceholderData& room =
            MRG_Managers::BoardManager()->BoardBordersController()->CurrentBoardData();
        place = {std::clamp(place.x, room.LeftBorder, room.RightBorder),
                 std::clamp(place.y, room.BottomBorder, room.TopBorder)};
    }
    visual.object->transform.SetWorldPosition(place);
}

}  // namespace Merge
