#include "tests/game/merge/MergePlayer.h"

#include <algorithm>
#include <limits>

#include "engine/draw/SpriteRenderer.h"
#include "engine/ui/Pointer.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_FlyingManager.h"
#include "game/merge/items/MRG_FlyingNodeData.h"
#include "game/merge/items/MRG_ProductablePieceNodeData.h"
#include "game/merge/level/MRG_CONSTANTS.h"
#include "game/merge/level/MRG_Managers.h"

namespace Merge {
namespace {

const MRG_BoardManager& Board() {
    return *MRG_Managers::BoardManager();
}

std::string IdAt(Mechanics::Cell cell) {
    const MRG_NodeData* const item = Board().NodeAt(cell);
    return item && item->MergePieceData() ? item->MergePieceData()->id : "";
}

Vector2 PixelOf(const MRG_NodeData& item) {
    return engine::Hand::PixelOf(*item.clickableNode->object);
}

constexpr std::array neighbours{Mechanics::Cell{0, -1}, Mechanics::Cell{0, 1}, Mechanics::Cell{-1, 0},
                                Mechanics::Cell{1, 0}};

}  // namespace

// The hand

void MergePlayer::Drag(const MRG_NodeData& item, Cell to) {
    ++actions;
    MRG_NodeData* target = nullptr;
    Board().TryGetBackgroundNode(to, target);
    hand.Drag(PixelOf(item), PixelOf(*target), 30);
    hand.Wait(40);
}

void MergePlayer::Tap(const MRG_NodeData& item, int times) {
    ++actions;
    hand.Tap(PixelOf(item), times);
    hand.Wait(30);
}

// The head

namespace {

using Cells = std::vector<Mechanics::Cell>;

std::vector<MRG_NodeData*> Items(const std::function<bool(const MRG_NodeData&)>& test) {
    std::vector<MRG_NodeData*> found;
    for (int y = 0; y < Board().BoardHeight(); ++y)
        for (int x = 0; x < Board().BoardWidth(); ++x)
            if (MRG_NodeData* const item = Board().NodeAt({x, y}); item && test(*item)) found.push_back(item);
    return found;
}

bool Has(const Cells& cells, Mechanics::Cell cell) {
    return std::ranges::find(cells, cell) != cells.end();
}

/// All things of this kind that would be connected through the cell, without the cell itself.
Cells Around(Mechanics::Cell cell, const std::string& id, Mechanics::Cell without) {
    Cells group{cell};
    for (std::size_t i = 0; i < group.size(); ++i)
        for (const Mechanics::Cell& way : neighbours)
            if (const Mechanics::Cell next = group[i] + way;
                next != without && IdAt(next) == id && !Has(group, next))
                group.push_back(next);
    group.erase(group.begin());
    return group;
}

constexpr Mechanics::Cell nowhere{-9, -9};

}  // namespace

std::optional<MergePlayer::Move> MergePlayer::Gather(const std::string& id, std::size_t wanted) {
    const auto movable = Items([&id](const MRG_NodeData& one) { return IdAt(one.Index) == id && one.IsMovable(); });
    const auto isUsable = [&id](Cell cell) {
        const MRG_NodeData* const item = Board().NodeAt(cell);
        return item && item->IsMovable() && IdAt(cell) != id;
    };
    std::optional<Move> best;
    std::size_t leastCost = std::numeric_limits<std::size_t>::max();
    for (const MRG_NodeData* const middle : Items([&](const MRG_NodeData& one) { return isUsable(one.Index); })) {
        const Cells there = Around(middle->Index, id, nowhere);
        const auto next =
            std::ranges::find_if(movable, [&there](const MRG_NodeData* item) { return !Has(there, item->Index); });
        if (next == movable.end()) continue;
        const auto left = static_cast<std::size_t>(
            std::ranges::count_if(movable, [&](const MRG_NodeData* one) { return !Has(there, one->Index); }));
        const std::size_t missing = wanted - 1 - std::min(wanted - 1, there.size());
        if (left < missing + 1) continue;
        // Those beside the middle must not merge before the last one comes.
        Cells spots;
        for (const Cell& way : neighbours)
            if (const Cell spot = middle->Index + way; isUsable(spot) && Around(spot, id, middle->Index).size() < 2)
                spots.push_back(spot);
        if (spots.size() < missing) continue;
        const bool isFree = middle->objectType == MRG_ObjectTypeEnum::Empty;
        const std::size_t cost = missing * 4 + (isFree ? 0 : 3);
        if (cost >= leastCost) continue;
        leastCost = cost;
        best = Move{(*next)->Index, missing == 0 ? middle->Index : spots.front()};
    }
    return best;
}

bool MergePlayer::Merge(std::size_t wanted) {
    std::vector<std::string> ids;
    for (const MRG_NodeData* const item :
         Items([](const MRG_NodeData& one) { return one.MergePieceData() && one.isMergable; })) {
        const std::string& id = item->MergePieceData()->id;
        if (!item->IsLastOfItsFamily() && std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
    }
    chance.Shuffle(ids);
    for (const std::string& id : ids) {
        if (Items([&id](const MRG_NodeData& one) { return IdAt(one.Index) == id; }).size() < wanted) continue;
        if (const std::optional<Move> move = Gather(id, wanted)) {
            Drag(*Board().NodeAt(move->from), move->to);
            return true;
        }
    }
    return false;
}

bool MergePlayer::Catch() {
    for (const Ref<MRG_FlyingNodeData>& item : MRG_Managers::FlyingManager()->FlyingObjects) {
        const bool isBehindPage = engine::Pointers::At(PixelOf(*item));
        if (!item->AppearsOnScreen || isBehindPage) continue;
        Tap(*item);
        return true;
    }
    if (Board().ItemsInBubble.empty()) return false;
    Tap(*Board().ItemsInBubble.front());
    return true;
}

bool MergePlayer::Take(bool coins) {
    const auto sources = Items([coins](const MRG_NodeData& one) {
        return one.IsItemInteractable() && one.IsMovable() &&
               coins == (one.objectType == MRG_ObjectTypeEnum::Coin) &&
               !one.clickableNode->hourglassSprite->IsEnabled();
    });
    if (sources.empty()) return false;
    const MRG_NodeData& source = *chance.Pick(sources);
    const auto* const producer = dynamic_cast<const MRG_ProductablePieceNodeData*>(&source);
    const bool takesTime =
        producer && producer->ProductablePieceData && producer->ProductablePieceData->produceDuration > 0;
    Tap(source, takesTime ? 2 : 1);
    return true;
}

/// Something may still come by itself.
bool MergePlayer::WaitForSomething() {
    const auto busy = Items([](const MRG_NodeData& one) {
        return one.clickableNode && one.clickableNode->hourglassSprite->IsEnabled();
    });
    if (busy.empty() && !MRG_FlyingManager::IsFlyingAvailable()) return false;
    ++actions;
    hand.Wait(30);
    return true;
}

bool MergePlayer::Act() {
    if (Merge(5)) return true;
    const int room = Board().GetEmptyNodesAmount();
    if (room > 8 && (Catch() || Take(false))) return true;
    return Merge(3) || (room >= MRG_CONSTANTS::MIN_EMPTY_NODES && (Catch() || Take(false))) || Take(true) ||
           WaitForSomething();
}

}  // namespace Merge
