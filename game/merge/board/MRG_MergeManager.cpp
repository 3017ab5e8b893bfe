/*
 * Decides which equal items merge and carries the merge out. A breadth-first walk over the board
 * collects the group; then its cells are emptied, the results go to the nearest empty cells, and
 * energy is released to locked items. The drag preview, the hints and the nod of a pair use the
 * same walk. Walks mark nodes with the shared flag IsVisitedByMerge, so each must leave it false
 * behind it.
 */
#include "game/merge/board/MRG_MergeManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_EnergyManager.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_IOManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_ItemDescription.h"
#include "game/scenery/VFXManager.h"

namespace Merge {

DESCRIBE(MRG_MergeManager) {
    FIELDS(missingPiece);
}
MRG_LOCATED_AS(MergeManager, MRG_MergeManager)

/// Each five become two, and three of what is left one more.
MRG_MergeManager::Result MRG_MergeManager::CalculateMergeResult(int size) {
    // Four give one and leave one, seven give two and leave two, eight give three and leave none.
    // From three upwards there is at least one of the next level, and the total is smaller than
    // the size, so the emptied cells are enough for the results.
    return {size / 5 * 2 + size % 5 / 3, size % 5 % 3};
}

MRG_MergeManager::Group MRG_MergeManager::FindMergeGroupByNode(MRG_NodeData& item, MRG_NodeData* itemUnder,
                                                               Reach reach) const {
    Group group;
    if (item.IsMergableWith(itemUnder)) {
        itemUnder->IsVisitedByMerge = true;
        group.push_back(itemUnder);
    }
    const std::size_t first = group.size();  // the one that made way counts, but leads nowhere
    item.IsVisitedByMerge = true;
    group.push_back(&item);
    // The group is its own queue: members found here are appended and visited later. An index is
    // used because push_back may move the vector's storage, which would invalidate iterators.
    for (std::size_t i = first; i < group.size(); ++i) {
        MRG_NodeData& reached = *group[i];
        for (MRG_NodeData* const neighbour : reached.GetAllNeighbours(reach == Reach::OverFreePlaces)) {
            if (neighbour->IsVisitedByMerge || !CheckIfBelongsToGroup(reached, *neighbour, item, reach)) continue;
            neighbour->IsVisitedByMerge = true;
            group.push_back(neighbour);
        }
    }
    // Without this the next walk would skip these nodes. An early return added above would have to
    // clear the flags too.
    for (MRG_NodeData* const member : group) member->IsVisitedByMerge = false;
    return group;
}

bool MRG_MergeManager::CheckIfBelongsToGroup(const MRG_NodeData& reached, const MRG_NodeData& neighbour,
                                             const MRG_NodeData& item, Reach reach) {
    // What is being dragged still belongs to its old cell, but the player has lifted it, so it
    // does not count as a neighbour.
    if (reach == Reach::Neighbours) return neighbour.IsMergableWith(&reached) && !neighbour.IsBeingDragged();
    const auto isFree = [&item](const MRG_NodeData& place) {  // whoever can move makes way, also its like
        return &place != &item && (place.objectType == MRG_ObjectTypeEnum::Empty || place.IsMovable());
    };
    // A free place joins only from one that isn't free, so the walk crosses a single gap: item,
    // empty, locked like is reached, but with two empty places between them it is not. The others
    // are compared with the item itself, because the reached place may be empty and have no kind.
    // The item never counts as free, or the walk could not leave it for a free place.
    return isFree(neighbour) ? !isFree(reached) : neighbour.IsMergableWith(&item);
}

bool MRG_MergeManager::Merge(MRG_NodeData& item, MRG_NodeData* itemUnder) const {
    if (!item.MergePieceData() || item.IsLastOfItsFamily()) return false;
    const Group group = FindMergeGroupByNode(item, itemUnder, Reach::Neighbours);
    const int size = static_cast<int>(group.size());
    if (size < MRG_CONSTANTS::MIN_MERGE_COUNT) return false;
    const MRG_EventManager& events = *MRG_Managers::EventManager();
    events.OnMergePieces(&item);
    if (size >= MRG_CONSTANTS::MERGE_5_OBJECTIVE_AMOUNT) events.OnMerge_5_Pieces(&item);

    // A copy, because SetMergeNodes resets the item's node, and the kind is still needed
    // afterwards for the next id and for what is left over. The cell is copied below for the same
    // reason.
    const MRG_PiecesSheetData piece = *item.MergePieceData();
    const MRG_PiecesSheet& pieces = *MRG_ConfigSpreadsheet::Now()->PiecesSheet;
    const std::string next =
        piece.exceptionalMerge.empty()
            ? pieces.GetNextPieceInHierarchy(piece.type, piece.hierarchy, piece.hierarchyLvl)->id
            : piece.exceptionalMerge;
    const Mechanics::Cell place = item.Index;
    const Result result = CalculateMergeResult(size);
    SetMergeNodes(group, item.clickableNode->object->transform.WorldPosition());
    Group made;
    // Those of the next level are made first, so they get the cells nearest to the drop, and
    // made.front() is one of them for the calls below.
    for (int i = 0; i < result.next + result.left; ++i)
        made.push_back(&MakeNewNode(i < result.next ? next : piece.id, place));
    VisualiseAferMergeNodes(made);
    MRG_ItemDescription::TellGrowth(made.front()->MergePieceData());
    HealLockedNodes(*made.front(), static_cast<int>(made.size()));
    return true;
}

namespace {

/// Where a third one would join them, in a row if there is room; none when all around is taken.
const MRG_NodeData* FindPlaceForAThird(const MRG_NodeData& one, const MRG_NodeData& other) {
    // For neighbours at (2,3) and (3,3) the way is (1,0) and the side (0,1). Tried are (4,3) and
    // (1,3), which make a row, then (2,4), (2,2), (3,4) and (3,2).
    const Mechanics::Cell way = other.Index - one.Index;
    const Mechanics::Cell side{way.y, way.x};
    for (const Mechanics::Cell& cell : {other.Index + way, one.Index - way, one.Index + side, one.Index - side,
                                        other.Index + side, other.Index - side}) {
        const MRG_NodeData* const place = MRG_Managers::BoardManager()->NodeAt(cell);
        if (place && place->objectType == MRG_ObjectTypeEnum::Empty) return place;
    }
    return nullptr;
}

}  // namespace

void MRG_MergeManager::ShowWhatIsMissing(MRG_NodeData& item) const {
    if (!item.MergePieceData() || item.IsLastOfItsFamily()) return;
    const Group pair = FindMergeGroupByNode(item, nullptr, Reach::Neighbours);
    // One alone has no partner to nod to, and three or more lack nothing.
    if (pair.size() != 2) return;
    pair[0]->clickableNode->NodTowards(*pair[1]->clickableNode);
    pair[1]->clickableNode->NodTowards(*pair[0]->clickableNode);
    const MRG_NodeData* const place = FindPlaceForAThird(*pair[0], *pair[1]);
    if (!place) return;
    const Object* const third =
        MRG_Managers::BoardManager()->PlayEffect(missingPiece, place->AnchoredPosition(), 0);
    if (!third) return;
    MRG_IOManager::GetBoardItemTextureByName(item.MergePieceData()->id, third->GetBelow<engine::SpriteRenderer>());
}

void MRG_MergeManager::SetMergeNodes(const Group& group, Vector2 place) {
    // Lock and rock are looked at before ResetNode empties the node. The whole group is emptied
    // before anything new is made, so the results can take these cells.
    for (MRG_NodeData* const item : group) {
        if (item->IsLocked()) item->VisualiseUnlockPiece();
        if (item->IsRocked) item->VisualiseDestroyRock();
        item->OnMergeSinglePiece();
        MRG_ItemDescription::Forget(item);
        MRG_Managers::BoardManager()->ResetNode(*item);
        item->clickableNode->MergeInto(place);
    }
}

MRG_NodeData& MRG_MergeManager::MakeNewNode(const std::string& id, const Mechanics::Cell& index) {
    MRG_BoardManager& board = *MRG_Managers::BoardManager();
    Mechanics::Cell nearest;
    board.FindNearestEmptyNodeByIndex(index, nearest);
    return board.MakeItem(MergeLevelDataSheetObjectData(id), nearest);
}

void MRG_MergeManager::VisualiseAferMergeNodes(const Group& nodes) {
    for (MRG_NodeData* const item : nodes) {
        Root::VFXManager::DoPulse(item->clickableNode->object, 1);
        item->clickableNode->PlayAnimationSpark();
        // What is left over is announced as well, since it was made anew like the rest.
        MRG_Managers::EventManager()->OnProducePiece(item);
    }
}

void MRG_MergeManager::HealLockedNodes(const MRG_NodeData& item, int merged) {
    const float energy =
        Root::Managers::BalanceManager()->GetValueFloat(MRG_MasterValuesNames::MERGE_HEALING_MULTIPLIER, 0);
    // The multiplier loses its fraction before it is multiplied: 2.5 with two items gives 4. The
    // count is that of the items made, so five merged into two count as two.
    MRG_EnergyManager::ReleaseEnergy(MRG_EnergyManager::FindItemsToUnlock(static_cast<int>(energy) * merged, item));
}

}  // namespace Merge
