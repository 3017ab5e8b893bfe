/*
 * Lets an item that is not on the board's grid follow the pressed pointer, without cells or a
 * merge preview. SetCurrentNode records the item, its grip and whether it may leave the screen;
 * Update then moves it until EmptyCurrentNode is called.
 */
#include "game/merge/board/MRG_MoveOnScreenManager.h"

#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "game/core/Managers.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Merge {

DESCRIBE(MRG_MoveOnScreenManager) {}
MRG_LOCATED_AS(MoveOnScreenManager, MRG_MoveOnScreenManager)

void MRG_MoveOnScreenManager::SetCurrentNode(MRG_NodeData& item, bool canLeave) {
    // A second item is ignored while one is held, so the grip and the permission always belong to
    // the same item.
    if (CurrentNodeData) return;
    CurrentNodeData = item;
    canLeaveScreen = canLeave;
    grip =
        Vector2(item.clickableNode->object->transform.WorldPosition()) - Root::ROOT_InputManager::MousePosition();
}

void MRG_MoveOnScreenManager::Update() {
    if (!CurrentNodeData) return;
    if (Root::InputHold::InLevel()) return CurrentNodeData->DropBack();
    const MRG_ClickableNode& visual = *CurrentNodeData->clickableNode;
    if (visual.IsMoveManagedByTutorial || !engine::Input::Main().press.isHeld) return;
    const Vector2 place = Root::ROOT_InputManager::MousePosition() + grip;
    // Told the place before WithinRoom limits it.
    CurrentNodeData->OnCarried(place);
    visual.object->transform.SetWorldPosition(canLeaveScreen ? place
                                                             : MRG_Managers::BoardManager()->WithinRoom(place));
}

}  // namespace Merge
