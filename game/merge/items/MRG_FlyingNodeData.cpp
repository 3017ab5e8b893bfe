/*
 * Lets a thing in the air be caught and turned into a piece of the board. Letting go of it or
 * tapping it leads to CatchFlyingObject, which takes it from the flying manager and moves it to
 * the nearest empty cell; on arrival OnCatchFlyingObject makes it an ordinary piece.
 * AppearsOnScreenRoutine separately reports when it is first seen.
 */
#include "game/merge/items/MRG_FlyingNodeData.h"

#include "engine/data/Describe.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_FlyingManager.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_ItemDescription.h"

namespace Merge {

DESCRIBE(MRG_FlyingNodeData) {
    FIELDS(AppearsOnScreen);
}

void MRG_FlyingNodeData::OnCatchBySpotlight() {
    clickableNode->StopMoveOnScreenRoutine();
}

void MRG_FlyingNodeData::PointerUpOnNodeMove(const Mechanics::Cell& point) {
    // Once it has been caught it has another parent, so IsInTheAir is false and the base class
    // handles it.
    IsInTheAir() ? CatchFlyingObject() : MRG_NodeData::PointerUpOnNodeMove(point);
}

void MRG_FlyingNodeData::OnOutOfBoardItemTap() {
    IsInTheAir() ? CatchFlyingObject() : MRG_NodeData::OnOutOfBoardItemTap();
}

void MRG_FlyingNodeData::CatchFlyingObject() {
    MRG_BoardManager& board = *MRG_Managers::BoardManager();
    // Stays set during the way to the cell; the base OnCatchFlyingObject clears it on arrival.
    isStatic = true;
    MRG_Managers::FlyingManager()->ForgetFlyingObject(*this);
    clickableNode->object->SetParent(board.boardParent, engine::Keep::World);
    Mechanics::Cell nearest;
    if (!board.FindNearestEmptyNodeByPosition(clickableNode->AnchoredPosition(), nearest)) {
        // With no empty cell the thing is lost, so the description lets go of it first.
        MRG_ItemDescription::Forget(this);
        return clickableNode->object->Destroy();
    }
    clickableNode->StopMoveOnScreenRoutine();
    MoveNodeToPoint(nearest, {.arrived = [self = Ref(this)] { self->OnCatchFlyingObject(); }});
}

void MRG_FlyingNodeData::OnCatchFlyingObject() {
    // The base also calls VisualiseCatchFlyingObject, so the event goes out before the flying
    // animation stops.
    MRG_NodeData::OnCatchFlyingObject();
    Play("stopFlying");
    if (Object* const feather = clickableNode->object->FindBelow("feather")) feather->SetActive(false);
}

void MRG_FlyingNodeData::VisualiseCatchFlyingObject() {
    MRG_NodeData::VisualiseCatchFlyingObject();
    MRG_Managers::EventManager()->OnCatchFlyingObject(this);
}

// The edge itself still counts as on the screen, and y grows upwards. With corners (0, 10) and
// (20, 0), x = 20 is inside and x = 21 is outside. Without a visual the answer is false, which
// also ends the wait in AppearsOnScreenRoutine.
bool MRG_FlyingNodeData::IsItemOutOfScreen() const {
    if (!clickableNode) return false;
    const Mechanics::BoardBordersController& screen = *MRG_Managers::BoardManager()->BoardBordersController();
    const Vector2 place = clickableNode->object->transform.WorldPosition();
    return place.x > screen.BottomRightScreen.x || place.x < screen.TopLeftScreen.x ||
           place.y < screen.BottomRightScreen.y || place.y > screen.TopLeftScreen.y;
}

Routine MRG_FlyingNodeData::AppearsOnScreenRoutine() {
    Play("startFlying");
    if (IsItemOutOfScreen()) co_await Until([this] { return !IsItemOutOfScreen(); });
    // Set before the event, so that listeners already find it true.
    AppearsOnScreen = true;
    MRG_Managers::EventManager()->OnFlyingObjectShown(this);
}

void MRG_FlyingNodeData::Play(const char* trigger) const {
    constexpr auto own = Mechanics::AnimatorControllerEnum::CUSTOM;
    for (const char* const other : {"startFlying", "stopFlying"})
        clickableNode->ResetTriggerToController(other, own);
    clickableNode->SetTriggerToController(trigger, own);
}

}  // namespace Merge
