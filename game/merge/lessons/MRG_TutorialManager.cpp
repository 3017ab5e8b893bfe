/*
 * Connects lessons with the merge board in three ways. A trigger hears of flying objects and can
 * hand the one that appeared to its lesson. HandleObjectAction lets the player use one particular
 * thing and reports when that is done, and HandleObjectClear takes back the mark it set. The
 * carrying methods find things by cell and decide whether a dragged thing goes to the lesson's
 * target or back to its place.
 */
#include "game/merge/lessons/MRG_TutorialManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/mechanics/board/BoardTutorialMoveItemOnBoard.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_MoveOnBoardManager.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/tutorial/AwaitedUse.h"
#include "game/tutorial/kinds/TutorialWithAssignedObjects.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Merge {

using Mechanics::Cell;
using Root::ActionButtonEventType;
using Trigger = Root::ROOT_TutorialTriggerEvent;

DESCRIBE(MRG_TutorialManager) {}

// Gives a null listener for a name it doesn't know.
Trigger::Listen MRG_TutorialManager::TutorialTrigger(std::string_view name) const {
    if (name != "FlyingObjectShown") return nullptr;
    return [](Trigger& trigger) {
        trigger.Hear(MRG_Managers::EventManager()->FlyingObjectShown, [&trigger](const MRG_NodeData* item) {
            const std::string wanted = trigger.Param("itemId");
            // Without an itemId each item will do. With one, an item that has no merge data is
            // turned down just like one with another id.
            if (!wanted.empty() && !(item->MergePieceData() && item->MergePieceData()->id == wanted)) return false;
            Object& visual = *item->clickableNode->object;
            // The object is assigned before true is returned, so the lesson already has it when
            // the trigger is answered.
            if (trigger.WantsObject() && trigger.Data().PointsAt(visual.Name()))
                trigger.Assign(visual.Name(), visual);
            return true;
        });
    };
}

std::shared_ptr<Root::ROOT_Tutorial> MRG_TutorialManager::GetTutorialInstanceByID(std::string_view kind) {
    if (kind == "tut_MoveItemOnBoard") return std::make_shared<Mechanics::BoardTutorialMoveItemOnBoard>(*this);
    // Several letters may fly, all of one name: the lesson is about the one that is over the board.
    if (kind == "tut_PointOnElement") return std::make_shared<Root::TutorialWithAssignedObjects>();
    return nullptr;
}

/// To use a thing may take a while: until it has opened, flown to its place or become coins. Of what gives nothing
/// a tap is enough.
bool MRG_TutorialManager::HandleObjectAction(const Root::AwaitedUse& use) {
    auto* const visual = use.object.Get<MRG_ClickableNode>();
    MRG_NodeData* const item = visual ? visual->ParentNode() : nullptr;
    // An item outside the board only has to be movable; one on the board must be interactable too.
    // Everything else is left to the base class.
    const bool canBeUsed = item && item->IsMovable() && (item->IsOutOfBoard || item->IsItemInteractable());
    if (!canBeUsed) return BaseTutorialManager::HandleObjectAction(use);
    item->OnCatchBySpotlight();
    Root::Managers::InputManager()->inputBlocker->LetThrough(*visual->clickCallback);
    visual->IsMoveManagedByTutorial = true;
    // The lesson's step is done when the item reports the end of its action, not at the tap
    // itself.
    item->InteractableItemActionEnd.Connect(&use.listener, use.done);
    // The count lives in the callback and starts at 0: the first release makes it 1 and does
    // nothing, the second makes it 2 and raises DoubleClick. No time limit is involved.
    if (use.isDoubleClick)  // two taps are two, however slowly they come
        visual->clickCallback->AddAction(ActionButtonEventType::ButtonUp, &use.listener,
                                         [visual, taps = 0]() mutable {
                                             if (++taps >= 2) visual->DoubleClick.Raise();
                                         });
    return true;
}

// Undoes the mark set by HandleObjectAction; objects without a clickable node are passed over.
void MRG_TutorialManager::HandleObjectClear(Object& object) {
    if (auto* const visual = object.Get<MRG_ClickableNode>()) visual->IsMoveManagedByTutorial = false;
}

// Carrying

Object* MRG_TutorialManager::ThingAt(const Cell& cell) const {
    // Stays null if no node is found for the cell, and the result is then null as well.
    MRG_NodeData* place = nullptr;
    MRG_Managers::BoardManager()->TryGetBackgroundNode(cell, place);
    return place && place->clickableNode ? place->clickableNode->object : nullptr;
}

// This is another flag than the IsMoveManagedByTutorial that HandleObjectAction sets.
void MRG_TutorialManager::SetManaged(Mechanics::ClickableNode& thing, bool isManaged) {
    thing.IsActionManagedByTutorial = isManaged;
}

/// Whoever is to bring it to others may also lay it on one of them.
bool MRG_TutorialManager::TryDrop(Mechanics::ClickableNode& thing, const Cell& target) {
    auto& visual = dynamic_cast<MRG_ClickableNode&>(thing);
    MRG_NodeData& item = *visual.ParentNode();
    const MRG_BoardManager& board = *MRG_Managers::BoardManager();
    const Cell cell = board.GetPointFromPosition(visual.AnchoredPosition());
    // Right on the target, the ordinary release does the rest.
    if (cell == target) return thing.OnPointerUp(), true;
    const auto others = MRG_Managers::MoveOnBoardManager()->FindPotentialGroup(target);
    // The thing's own cell doesn't count, even if the group includes it. Say the group for the
    // target has things in cells A and B, and the one from A is dragged: let go over B it is
    // carried to the target, let go over A it drops back.
    const bool isOnOther = cell != item.Index && std::ranges::find(others, Ref(board.NodeAt(cell))) != others.end();
    isOnOther ? Carry(thing, target) : item.DropBack();
    return isOnOther;
}

// Ends the drag and restores the drawing order before the move is made. The target is passed on
// explicitly, so the cell the thing hangs over plays no part.
void MRG_TutorialManager::Carry(Mechanics::ClickableNode& thing, const Cell& target) {
    MRG_NodeData& item = *dynamic_cast<MRG_ClickableNode&>(thing).ParentNode();
    item.EndDraggingByCursor();
    thing.SetDefaultOrderInLayer();
    item.PointerUpOnNodeMove(target);
}

}  // namespace Merge
