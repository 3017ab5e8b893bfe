/*
 * Gives a piece its data, its place and its answer to the pointer. SetNode fills a node from the
 * tables and Init connects the visual's signals. A press starts a drag through one of two move
 * managers, and the release is sorted by time and distance into a tap or a drop. A drop moves
 * pieces between cells, and merging is tried when they arrive. Index changes as soon as a move
 * starts, while the visual follows, so the board is ahead of what is seen. Derived classes
 * override the tap, drop and catch steps.
 */
#include "game/merge/items/MRG_NodeData.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/base/Math.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_HintManager.h"
#include "game/merge/board/MRG_MergeManager.h"
#include "game/merge/board/MRG_MoveOnBoardManager.h"
#include "game/merge/board/MRG_MoveOnScreenManager.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_IOManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_EnergyOrbNodeData.h"
#include "game/merge/items/MRG_ItemDescription.h"
#include "game/merge/items/MRG_PiecesFactory.h"
#include "game/merge/level/MRG_DiaryManager.h"

namespace Merge {

using Mechanics::Cell;

DESCRIBE(MRG_NodeData) {
    FIELDS(clickableNode, objectType, IsRocked, isStatic, isMergable, IsOutOfBoard, oldIndex);
    CALLS(IdleAnimations);
}

// Making

void MRG_NodeData::SetNode(const MRG_NodeData& baseNode, const MRG_PiecesSheetData* pieceData,
                           const MergeLevelDataSheetObjectData& objectData, MRG_ObjectTypeEnum kind) {
    // Visual and Index come first, because InternalInit places the visual by them.
    SetPiece(baseNode.clickableNode);
    Index = baseNode.Index;
    InternalInit();
    objectType = kind;
    if (pieceData) mergePieceData = *pieceData;
    mergeObjectData = objectData;
    IsRocked = objectData.isRocked;
    lockLevel = objectData.lockLevel;
    clickableNode->SetLockedLevelImage(lockLevel);
    if (IsRocked) clickableNode->SetRockImage();
    SetSpriteForItem(objectData);
    // An unknown piece still gets its picture and cover, but no name or diary entry. Without piece
    // data it can't merge and its description is empty.
    if (!pieceData) return Root::Report::CodeError("mergePieceData == null, objectData: {0}", objectData.name);
    ChangeName();
    if (IsLocked() && IsRocked)
        Root::Report::CodeError("Object {0} is locked and have a rock - it should not happen",
                                clickableNode->object->Name());
    if (const Ref<MRG_DiaryManager> diary = MRG_Managers::DiaryManager()) diary->UnlockDiaryItem(pieceData->id);
}

void MRG_NodeData::SetPiece(MRG_ClickableNode* visual) {
    clickableNode = visual;
    if (visual) visual->SetParentNode(this);
}

void MRG_NodeData::InternalInit() {
    if (clickableNode) clickableNode->Init(Index, AnchoredPosition());
}

// Needs the visual, and Index must already be right, since oldIndex is taken from it.
void MRG_NodeData::Init() {
    clickableNode->PointerDown.Connect(this, &MRG_NodeData::OnPointerDown);
    clickableNode->PointerUp.Connect(this, &MRG_NodeData::OnPointerUp);
    clickableNode->DoubleClick.Connect(this, &MRG_NodeData::PointerUpOnDoubleTapNode);
    SetDefaultValues();
}

void MRG_NodeData::SetDefaultValues() {
    isStatic = IsOutOfBoard = false;
    isMergable = true;
    oldIndex = Index;
}

void MRG_NodeData::SetSpriteForItem(const MergeLevelDataSheetObjectData& objectData) const {
    MRG_IOManager::GetBoardItemTextureByName(objectData.name, clickableNode->spriteRenderer);
}

void MRG_NodeData::ChangeName() const {
    if (clickableNode && mergePieceData)
        clickableNode->object->SetName(engine::Format("{0}[{1},{2}]", mergePieceData->id, Index.x, Index.y));
}

// What it is

bool MRG_NodeData::IsItemInteractable() const {
    using enum MRG_ObjectTypeEnum;
    return objectType != Flying && objectType != Abyss && objectType != Normal && objectType != Empty;
}

// A piece with an exceptional merge is not the last, even at the top of its hierarchy.
bool MRG_NodeData::IsLastOfItsFamily() const {
    return mergePieceData && mergePieceData->exceptionalMerge.empty() &&
           MRG_ConfigSpreadsheet::Now()->PiecesSheet->IsLastInHierarchy(*this);
}

// The parent object alone decides this, so giving the visual another parent is what ends the
// flight.
bool MRG_NodeData::IsInTheAir() const {
    return clickableNode->object->Parent() == MRG_Managers::BoardManager()->flyingObjectsParent;
}

std::string MRG_NodeData::PieceDescription() const {
    return mergePieceData ? Root::Managers::LangManager()->Item(mergePieceData->description) : "";
}

// Both need piece data, the same type, the same family and the same level: a level 2 merges with a
// level 2 of its family but not with a level 3.
bool MRG_NodeData::IsMergableWith(const MRG_NodeData* other) const {
    return isMergable && other && other != this && mergePieceData && other->mergePieceData &&
           objectType == other->objectType && mergePieceData->hierarchyLvl == other->mergePieceData->hierarchyLvl &&
           mergePieceData->hierarchy == other->mergePieceData->hierarchy;
}

// Its place

Vector2 MRG_NodeData::AnchoredPosition() const {
    // For a piece on the board this is the place of its cell, not of the visual, which may be
    // lifted or on its way.
    if (Index != OutOfBoardIndex) return MRG_Managers::BoardManager()->GetPositionFromPoint(Index);
    return clickableNode ? clickableNode->AnchoredPosition() : Vector2();
}

MRG_NodeData* MRG_NodeData::GetNeighbour(MRG_Neighbour direction) const {
    // The order must follow the values of MRG_Neighbour, which serve as the index here.
    static constexpr Cell steps[] = {{0, -1}, {0, 1}, {-1, 0}, {1, 0}};
    return MRG_Managers::BoardManager()->NodeAt(Index + steps[static_cast<int>(direction)]);
}

std::vector<MRG_NodeData*> MRG_NodeData::GetAllNeighbours(bool withEmpty) const {
    std::vector<MRG_NodeData*> neighbours;
    for (const MRG_Neighbour direction :
         {MRG_Neighbour::UP, MRG_Neighbour::DOWN, MRG_Neighbour::LEFT, MRG_Neighbour::RIGHT}) {
        MRG_NodeData* const neighbour = GetNeighbour(direction);
        if (neighbour && (withEmpty || neighbour->objectType != MRG_ObjectTypeEnum::Empty))
            neighbours.push_back(neighbour);
    }
    return neighbours;
}

MRG_NodeData& MRG_NodeData::SetItemOutsideBoard(Vector2 worldPosition, const std::string& id,
                                                MRG_ObjectLocationEnum location) {
    MRG_BoardManager& board = *MRG_Managers::BoardManager();
    MRG_NodeData& place = board.CreateNode(OutOfBoardIndex);
    board.MakeNewClickableNode(place, id, location).object->transform.SetWorldPosition(worldPosition);
    MRG_NodeData& item = MRG_PiecesFactory::CreatePiece(MergeLevelDataSheetObjectData(id), place);
    // Must come before the two lines below, because Init resets both flags to those of a piece on
    // the board.
    item.Init();
    item.IsOutOfBoard = true;
    item.isMergable = false;
    return item;
}

void MRG_NodeData::MoveNodeToPoint(const Cell& point, const MoveToPoint& how) {
    MRG_BoardManager& board = *MRG_Managers::BoardManager();
    // Without changeIndex the visual travels alone and no cell is filled, as when an energy orb
    // flies to a locked piece. Otherwise the cell is taken at once, and later searches already
    // count with it.
    if (how.changeIndex) {
        Index = point;
        board.SetBoardPiece(this);
    }
    const Ref<MRG_ClickableNode> visual = clickableNode;
    if (visual) {
        // Keeping the world position stops the visual from jumping when its parent changes.
        if (visual->object->Parent() != board.boardParent)
            visual->object->SetParent(board.boardParent, engine::Keep::World);
        if (how.changeIndex) visual->SetIndex(point);
        // The arrived callback is handed to the visual, so without one it does not run.
        // Deactivation is left out when the piece goes back to the cell it was taken from.
        visual->MovePieceOnBoard({.target = point,
                                  .velocity = how.velocity,
                                  .acceleration = how.acceleration,
                                  .arrived = how.arrived,
                                  .onMove = how.onMove,
                                  .withDeactivation = point != oldIndex});
    }
    OnMoveToPointSinglePiece();
    ChangeName();
}

void MRG_NodeData::OnCatchFlyingObject() {
    MRG_BoardManager::SetOrderInLayer(*clickableNode, MRG_ObjectLocationEnum::BOARD, true);
    // Ends the state of being outside: clears isStatic and IsOutOfBoard, allows merging and takes
    // the new cell as oldIndex.
    SetDefaultValues();
    ChangeName();
    OnInteractableItemActionEnd();
    VisualiseCatchFlyingObject();
}

void MRG_NodeData::VisualiseCatchFlyingObject() {
    clickableNode->ReleaseItemFromBubble();
}

// The pointer

double MRG_NodeData::Now() {
    return engine::Time::RealNow();
}

float MRG_NodeData::AfterTapRecoveryTimePercentage() const {
    // The recovery starts when TapTime is over. With a TapTime of 200 and a recovery of 400, a
    // press 400 ms ago gives 0.5; before 200 ms the result is held at 0, after 600 ms at 1.
    const double sinceTap = (Now() - singlePointerDownTime) * 1000 - TapTime;
    return engine::Clamp01(static_cast<float>(sinceTap / AfterTapRecoveryTime));
}

void MRG_NodeData::OnPointerDown() {
    if (IsLocked() || IsRocked) return ShowHint();  // the cover rattles
    if (!IsMovable() || isBeingDragged) return;
    if (objectType == MRG_ObjectTypeEnum::Empty && !IsOutOfBoard) return;  // a table named what isn't there
    // From here until EndDraggingByCursor a second press is ignored.
    isBeingDragged = true;
    clickableNode->Lift(true);
    // Stops a move still running, which would otherwise pull against the hand.
    clickableNode->StopMoveOnBoardRoutine();
    oldIndex = Index;
    singlePointerDownTime = Now();
    // OnCarried measures from here, so the distance starts at 0 with each press.
    tapPosition = clickableNode->object->transform.WorldPosition();
    carried = 0;
    MRG_ItemDescription::TellOf(*this);
    if (const Ref<MRG_HintManager> hints = MRG_Managers::HintManager()) hints->ItemTouchDown();
    MRG_BoardManager::SetOrderInLayer(*clickableNode, MRG_ObjectLocationEnum::ON_TOP, false);
    if (IsOutOfBoard)
        MRG_Managers::MoveOnScreenManager()->SetCurrentNode(*this, IsInTheAir());
    else
        MRG_Managers::MoveOnBoardManager()->SetCurrentNode(*this);
}

void MRG_NodeData::EndDraggingByCursor() {
    isBeingDragged = false;
    clickableNode->Lift(false);
    if (const Ref<MRG_HintManager> hints = MRG_Managers::HintManager()) hints->ItemTouchUp();
    // Has to pick the same manager as OnPointerDown did, so IsOutOfBoard must not change during a
    // drag.
    if (IsOutOfBoard)
        MRG_Managers::MoveOnScreenManager()->EmptyCurrentNode();
    else
        MRG_Managers::MoveOnBoardManager()->EmptyCurrentNode();
}

// Ends a drag without asking whether it was a tap and without trying to merge.
void MRG_NodeData::DropBack() {
    EndDraggingByCursor();
    clickableNode->SetDefaultOrderInLayer();
    if (!IsOutOfBoard) GoBackToItsCell();
}

void MRG_NodeData::OnPointerUp() {
    if (!IsMovable() || !isBeingDragged) return;
    // The drag ends before the handlers run, as they may start a new move or destroy the piece.
    EndDraggingByCursor();
    clickableNode->SetDefaultOrderInLayer();
    if (IsTap()) return IsOutOfBoard ? OnOutOfBoardItemTap() : OnInsideBoardItemTap();
    if (!clickableNode->IsMoveManagedByTutorial)
        PointerUpOnNodeMove(MRG_Managers::BoardManager()->GetPointFromPosition(clickableNode->AnchoredPosition()));
}

void MRG_NodeData::OnCarried(Vector2 place) {
    // Keeps the farthest distance, in pieces, not the last one. With pieces 100 wide, going 60
    // away and back leaves 0.6, so it does not pass for a tap.
    carried = std::max(carried, Distance(place, tapPosition) / MRG_Managers::BoardManager()->SizeOfAPiece());
}

bool MRG_NodeData::IsPressShorterThan(int milliseconds) const {
    return (Now() - singlePointerDownTime) * 1000 < milliseconds;
}

/// Whoever holds it for longer reads what it is, by a finger or a key, unless a lesson has asked for the tap.
bool MRG_NodeData::IsTap() {
    // Half a piece or more is never a tap. Below that a quick press is one; a slow press must also
    // stay under 0.25. So 0.3 passes when quick and fails when slow.
    if (carried >= 0.5F) return false;
    if (clickableNode->IsMoveManagedByTutorial || IsPressShorterThan(TapTime)) return true;
    constexpr float tremble = 0.25F;
    // On the board a slow tap needs something a tap can set off, and must not stand in the way of
    // a merge.
    const bool isOfUse = IsOutOfBoard || (IsItemInteractable() && !WouldMergeWhereItLies());
    return isOfUse && carried < tremble && IsPressShorterThan(SlowTapTime);
}

/// Then the hand has seen them shine, and letting go merges them.
bool MRG_NodeData::WouldMergeWhereItLies() {
    const MRG_MergeManager& merging = *MRG_Managers::MergeManager();
    return !IsLastOfItsFamily() &&
           merging.FindMergeGroupByNode(*this, nullptr, MRG_MergeManager::Reach::Neighbours).size() >=
               MRG_CONSTANTS::MIN_MERGE_COUNT;
}

/// What runs when it has come to its cell. Whoever made way for it may be gone by then.
std::function<void()> MRG_NodeData::Merging(MRG_NodeData* itemUnder) {
    // Holds references instead of bare pointers, since the move takes time and the board may
    // change before it arrives.
    return [item = Ref(this), under = Ref(itemUnder)] {
        const MRG_MergeManager& merging = *MRG_Managers::MergeManager();
        if (!merging.Merge(*item, under)) merging.ShowWhatIsMissing(*item);
    };
}

void MRG_NodeData::PointerUpOnNodeMove(const Cell& point) {
    MRG_BoardManager& board = *MRG_Managers::BoardManager();
    MRG_NodeData* const under = board.NodeAt(point);
    if (IsOutOfBoard) return;
    // Let go where the board has no node, it returns to its cell.
    if (!under) return GoBackToItsCell();
    // Back on its own cell it still tries to merge, with nobody having made way.
    if (under == this) return MoveNodeToPoint(point, {.arrived = Merging(nullptr)});

    // Gives up its own cell before the search, so that this one at least can be found as empty.
    board.ResetNode(*this);
    Cell nearestEmpty;
    board.FindNearestEmptyNodeByIndex(point, nearestEmpty);
    // What can't be moved keeps its cell, and the carried piece settles in the empty one nearest
    // to it.
    if (!under->IsMovable()) return MoveNodeToPoint(nearestEmpty, {.arrived = Merging(nullptr)});
    // A movable piece makes way and tries to merge at its new cell, too. An empty node needs no
    // move.
    if (under->objectType != MRG_ObjectTypeEnum::Empty)
        under->MoveNodeToPoint(nearestEmpty, {.arrived = under->Merging(nullptr)});
    MoveNodeToPoint(point, {.arrived = Merging(under)});
}

/// A tap before it makes a double one also of what was carried, which is on its way to another cell.
void MRG_NodeData::PointerUpOnDoubleTapNode() {
    if (IsMovable() && !IsOutOfBoard && IsTap()) GoBackToItsCell();
}

void MRG_NodeData::OnInsideBoardItemTap() {
    if (IsMovable()) GoBackToItsCell();
}

void MRG_NodeData::OnOutOfBoardItemTap() {
    Cell nearest;
    // With no empty cell it stays outside and can be tapped again.
    if (!MRG_Managers::BoardManager()->FindNearestEmptyNodeByPosition(clickableNode->AnchoredPosition(), nearest))
        return;
    // Holds it still on its way; SetDefaultValues releases it in OnCatchFlyingObject.
    isStatic = true;
    MoveNodeToPoint(nearest, {.arrived = [item = Ref(this)] { item->OnCatchFlyingObject(); }});
}

// Merging

void MRG_NodeData::AbsorbEnergy(int amount) {
    // A lock of 3 that gets 2 stays locked at 1; 1 more brings it to 0 and opens it.
    lockLevel -= amount;
    clickableNode->SetLockedLevelImage(lockLevel);
    if (lockLevel < 1) VisualiseUnlockPiece();
}

void MRG_NodeData::VisualiseUnlockPiece() {
    if (clickableNode) clickableNode->AnimateUnlock();
    MRG_Managers::EventManager()->OnUnlockPiece(this);
}

void MRG_NodeData::VisualiseDestroyRock() {
    if (clickableNode) clickableNode->AnimateUnlock();
    MRG_Managers::EventManager()->OnDestroyRock(this);
}

void MRG_NodeData::OnInteractableItemActionEnd() {
    InteractableItemActionEnd.Raise();
    // Listeners hear of one action and must connect again for the next. One that connects during
    // the call is dropped as well.
    InteractableItemActionEnd.DisconnectAll();
    if (clickableNode) clickableNode->IsMoveManagedByTutorial = false;
}

void MRG_NodeData::IdleAnimations() {
    if (clickableNode) clickableNode->PlayAnimationIdle();
}

void MRG_NodeData::ShowHint() const {
    if (clickableNode) clickableNode->PlayAnimationHint(IsLocked() || IsRocked);
}

}  // namespace Merge
