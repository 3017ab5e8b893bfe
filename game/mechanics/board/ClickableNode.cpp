/*
 * Puts a board thing on its cell and sets how it is drawn. Init gives it its cell and place, and
 * scales it to the board's pieces if there is a board manager; without one it keeps its scale.
 * ResetTutorialEvents cuts off whoever listens to the tutorial signals and leaves the ordinary
 * pointer signals connected.
 */
#include "game/mechanics/board/ClickableNode.h"

#include "engine/data/Describe.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "game/core/genre/IBoardManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Mechanics {

DESCRIBE(ClickableNode) {
    FIELDS(rect, clickCallback, lockedObjectSprite, sortingGroup, animator, index, DefaultOrderInLayer,
           boardVelocity);
}

void ClickableNode::Init(const Cell& cell, Vector2 anchoredPosition) {
    SetIndex(cell);
    rect->transform.SetAnchoredPosition(anchoredPosition);
    const IBoardManager* const board = Root::MechanicsConnector::CurrentPart(&MechanicsModel::BoardManager);
    if (board) object->transform.SetScale(board->BoardBordersController()->CurrentBoardData().SizeOfPiece);
}

void ClickableNode::ResetTutorialEvents() {
    TutorialPointerDown.DisconnectAll();
    TutorialPointerUp.DisconnectAll();
    TutorialPointerDoubleClick.DisconnectAll();
}

void ClickableNode::ShowLock(bool show) {
    if (lockedObjectSprite) lockedObjectSprite->SetEnabled(show);
}

void ClickableNode::SetDefaultOrderInLayer() {
    // The order has to fit into 16 bits. Depth follows it with the sign turned: order 5 gives z =
    // -5, while x and y stay.
    sortingGroup->order = static_cast<std::int16_t>(DefaultOrderInLayer);
    Vector3 place = object->transform.WorldPosition();
    place.z = -static_cast<float>(DefaultOrderInLayer);
    object->transform.SetWorldPosition(place);
}

}  // namespace Mechanics
