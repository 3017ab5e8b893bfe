/*
 * Lets a thing give others, drawn by weight from its row. Init copies the row and builds the
 * weighted list. A tap gives at once; a double tap on a timed one starts a routine for each item,
 * which delivers after the duration of the row. Both ways end in PlaceNewItem and
 * VisualiseEndProduction, which counts goals and destroys the producer once its lives are gone. A
 * press, a merge or a move stops routines that still wait, except while a lesson depends on them.
 */
#include "game/merge/items/MRG_ProductablePieceNodeData.h"

#include <numeric>
#include <utility>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/GameplayRoutines.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/scenery/VFXManager.h"

namespace Merge {

DESCRIBE(MRG_ProductablePieceNodeData) {}

void MRG_ProductablePieceNodeData::Init() {
    MRG_NodeData::Init();
    const MRG_ProductablePiecesSheetData* const row =
        MRG_ConfigSpreadsheet::Now()->ProductablePiecesSheet->GetPieceById(MergeObjectData()->name);
    if (!row) return;
    // A copy, so the lives that run down here leave the sheet as it was.
    ProductablePieceData = *row;
    GenerateItemsToProduce();
    // Connected only for things with a row; the others have nothing to stop.
    MergeSinglePiece.Connect(this, &MRG_ProductablePieceNodeData::StopProduction);
    MoveToPointSinglePiece.Connect(this, &MRG_ProductablePieceNodeData::StopProduction);
}

/// "boat-1(9)" comes nine times as often as "tree-1".
void MRG_ProductablePieceNodeData::GenerateItemsToProduce() {
    itemsToProduce.clear();
    for (const std::string& entry : ProductablePieceData->itemsToProduct) {
        const std::size_t bracket = entry.rfind('(');
        // "Boat-1(9)" gives the name "boat-1" and the weight 9. Without a bracket the weight stays
        // 1; one that can't be read becomes 0, and such an entry is never drawn beside others that
        // have weight.
        ItemToProduce item{engine::text::Lower(entry.substr(0, entry.find('(')))};
        if (bracket != std::string::npos) {
            std::string weight = entry.substr(bracket + 1);
            while (weight.ends_with(')')) weight.pop_back();
            item.weight = static_cast<int>(engine::text::ToInteger(weight).value_or(0));
        }
        itemsToProduce.push_back(std::move(item));
    }
}

// A negative duration makes it neither a tap producer nor a timed one, and so not interactable.
bool MRG_ProductablePieceNodeData::IsTapProducer() const {
    return ProductablePieceData && ProductablePieceData->produceDuration == 0;
}
bool MRG_ProductablePieceNodeData::IsTimedProducer() const {
    return ProductablePieceData && ProductablePieceData->produceDuration > 0;
}
// DEFAULT_LIFES_AMOUNT marks endless lives: it passes here, and LoseLife never lowers it.
bool MRG_ProductablePieceNodeData::HasLives() const {
    return ProductablePieceData &&
           (ProductablePieceData->lives >= 1 ||
            ProductablePieceData->lives == MRG_ProductablePiecesSheet::DEFAULT_LIFES_AMOUNT);
}

// The pointer

void MRG_ProductablePieceNodeData::OnPointerDown() {
    MRG_NodeData::OnPointerDown();
    // The first press of a double tap already cancels what is under way, so the double tap starts
    // the wait anew.
    if (IsTimedProducer()) StopProduction();
}

void MRG_ProductablePieceNodeData::OnInsideBoardItemTap() {
    if (!IsMovable()) return;
    MRG_NodeData::OnInsideBoardItemTap();
    if (!IsOutOfBoard && IsTapProducer()) Produce();
}

void MRG_ProductablePieceNodeData::PointerUpOnDoubleTapNode() {
    if (!IsMovable()) return;
    MRG_NodeData::PointerUpOnDoubleTapNode();
    if (!IsOutOfBoard && IsTimedProducer() && !IsBusyInLesson()) Produce();
}

// Giving

std::string MRG_ProductablePieceNodeData::RandomizeItem() const {
    const int sum = std::accumulate(itemsToProduce.begin(), itemsToProduce.end(), 0,
                                    [](int total, const ItemToProduce& item) { return total + item.weight; });
    // With weights 9 and 1 the sum is 10: a draw of 8 turns negative at the first entry, while 9
    // leaves 0 there and falls to the second.
    int drawn = MRG_Managers::BoardManager()->Chance().Below(sum);
    for (const ItemToProduce& item : itemsToProduce)
        if ((drawn -= item.weight) < 0) return item.name;
    return "";
}

// A tap costs one life however many items come. A timed producer pays one for each item, at its
// delivery.
void MRG_ProductablePieceNodeData::Produce() {
    if (!HasLives()) return;
    const int amount =
        MRG_CONSTANTS::RandomizeRange(ProductablePieceData->amount, MRG_Managers::BoardManager()->Chance());
    if (amount > 0) VisualiseStartProduceOnProductableItem();
    if (IsTimedProducer()) {
        for (int i = 0; i < amount; ++i)
            produceRoutines.push_back(
                Root::GameplayRoutines::StartGameplayCoroutine(*this, ProduceLater(RandomizeItem())));
        return;
    }
    LoseLife();
    for (int i = 0; i < amount; ++i) PlaceNewItem(RandomizeItem());
    VisualiseEndProduction();
}

void MRG_ProductablePieceNodeData::LoseLife() {
    if (ProductablePieceData->lives != MRG_ProductablePiecesSheet::DEFAULT_LIFES_AMOUNT)
        --ProductablePieceData->lives;
}

// Takes the id by value, because the routine outlives the temporary string it was started with.
Routine MRG_ProductablePieceNodeData::ProduceLater(std::string id) {
    co_await Seconds(ProductablePieceData->produceDuration);
    if (!HasLives()) co_return;  // another one took the last
    LoseLife();
    PlaceNewItem(id);
    VisualiseEndProduction();
}

/// Whoever taps on while a lesson waits for what it gives would wait for ever.
bool MRG_ProductablePieceNodeData::IsBusyInLesson() const {
    // Finished routines stay in the list until the next stop, so it is IsRunning that counts and
    // not the size.
    return clickableNode && clickableNode->IsMoveManagedByTutorial &&
           std::ranges::any_of(produceRoutines, &Running::IsRunning);
}

void MRG_ProductablePieceNodeData::StopProduction() {
    if (IsBusyInLesson()) return;
    // The list is emptied before the routines stop, so none is left in it to be stopped again.
    // Items that hadn't come yet have cost no life.
    for (Running& routine : std::exchange(produceRoutines, {})) routine.Stop();
    VisualiseStopProduceOnProductableItem();
}

void MRG_ProductablePieceNodeData::PlaceNewItem(const std::string& id) {
    MRG_BoardManager& board = *MRG_Managers::BoardManager();
    Mechanics::Cell nearest;
    // The nearest cell is searched only if enough cells are empty, so nearest may be used only
    // when hasRoom is true. Otherwise the item goes into a bubble beside the board.
    const bool hasRoom = board.GetEmptyNodesAmount() >= MRG_CONSTANTS::MIN_EMPTY_NODES &&
                         board.FindNearestEmptyNodeByIndex(Index, nearest);
    MRG_NodeData& item = hasRoom ? CreateNewNodeOnBoard(id, nearest) : CreateNewNodeNearBoard(id);
    if (hasRoom) Root::VFXManager::DoPulse(item.clickableNode->object, 1);
    OnInteractableItemActionEnd();
    MRG_Managers::EventManager()->OnProducePiece(&item);
}

MRG_NodeData& MRG_ProductablePieceNodeData::CreateNewNodeOnBoard(const std::string& id,
                                                                 const Mechanics::Cell& point) {
    // The item is made for its target cell; only its looks start at the producer's cell and
    // travel.
    MRG_NodeData& item = MRG_Managers::BoardManager()->MakeItem(MergeLevelDataSheetObjectData(id), point);
    item.clickableNode->ComeOutOf(Index);
    item.MoveNodeToPoint(point);
    return item;
}

MRG_NodeData& MRG_ProductablePieceNodeData::CreateNewNodeNearBoard(const std::string& id) {
    const Vector2 place = MRG_Managers::BoardManager()->GetRandomPositionOutsideBoard();
    MRG_NodeData& item = SetItemOutsideBoard(place, id, MRG_ObjectLocationEnum::OUTSIDE);
    item.clickableNode->PutItemInBubble();
    return item;
}

// Runs once for each tap, and once for each delivered item of a timed producer.
void MRG_ProductablePieceNodeData::VisualiseEndProduction() {
    VisualiseStopProduceOnProductableItem();
    // Must precede DestroyPiece, since the goal events receive this thing.
    CountObjective();
    if (HasLives()) return;
    clickableNode->ShrinkAway();
    MRG_Managers::BoardManager()->DestroyPiece(*this);
}

// A timed crate raises both events, and a crate with several lives counts as opened each time it
// gives.
void MRG_ProductablePieceNodeData::CountObjective() {
    if (IsTimedProducer()) MRG_Managers::EventManager()->OnHarvestFromPiece(this);
    if (objectType == MRG_ObjectTypeEnum::Crate) MRG_Managers::EventManager()->OnOpenCrate(this);
}

void MRG_ProductablePieceNodeData::VisualiseStartProduceOnProductableItem() {
    if (clickableNode && IsTimedProducer()) clickableNode->SetHourglass(ProductablePieceData->produceDuration);
}
void MRG_ProductablePieceNodeData::VisualiseStopProduceOnProductableItem() {
    if (clickableNode) clickableNode->ResetHourglass();
}

}  // namespace Merge
