/*
 * Chooses and carries out one move at a time on a merge board, using only pointer actions on what
 * the board shows at that moment. Act tries its options in a fixed order; each returns false
 * without touching anything if it does not apply, so the next one gets its turn. Merging goes from
 * Plans, which ranks the kinds, to Gather, which drags pieces to the cells chosen by PlacesFor.
 * Nothing about the board is kept between moves except the patience for each kind. Choices come
 * from one seeded random source, so the order of its calls is part of the result.
 */
#include "tests/game/merge/MergePlayer.h"

#include <algorithm>
#include <functional>

#include "engine/draw/SpriteRenderer.h"
#include "engine/ui/Pointer.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_FlyingManager.h"
#include "game/merge/board/MRG_MergeManager.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/goals/MRG_Objectives.h"
#include "game/merge/goals/MRG_ObjectivesManager.h"
#include "game/merge/items/MRG_FlyingNodeData.h"
#include "game/merge/items/MRG_PiecesSheet.h"
#include "game/merge/items/MRG_ProductablePieceNodeData.h"
#include "game/merge/level/MRG_LevelManager.h"

namespace Merge {
namespace {

using Cell = Mechanics::Cell;
using Cells = std::vector<Cell>;
using Kind = MRG_ObjectTypeEnum;

constexpr std::array neighbours{Cell{0, -1}, Cell{0, 1}, Cell{-1, 0}, Cell{1, 0}};
// Lies off the board and so equals no real cell: passed to Around, it leaves nothing out.
constexpr Cell nowhere{-9, -9};

// What is seen on the board

const MRG_BoardManager& Board() {
    return *MRG_Managers::BoardManager();
}
std::string IdOf(const MRG_NodeData& item) {
    return item.MergePieceData() ? item.MergePieceData()->id : "";
}
std::string IdAt(Cell cell) {
    const MRG_NodeData* const item = Board().NodeAt(cell);
    return item ? IdOf(*item) : "";
}
Vector2 PixelOf(const MRG_NodeData& item) {
    return engine::Hand::PixelOf(*item.clickableNode->object);
}
// Goes row by row from the first cell, and this order settles ties wherever callers take the front
// or sort stably. The pointers are good only until the next move, since a merge can remove items.
std::vector<MRG_NodeData*> Items(const std::function<bool(const MRG_NodeData&)>& test) {
    std::vector<MRG_NodeData*> found;
    for (int y = 0; y < Board().BoardHeight(); ++y)
        for (int x = 0; x < Board().BoardWidth(); ++x)
            if (MRG_NodeData* const item = Board().NodeAt({x, y}); item && test(*item)) found.push_back(item);
    return found;
}
std::vector<MRG_NodeData*> Movable(const std::string& id) {
    return Items([&id](const MRG_NodeData& one) { return IdOf(one) == id && one.IsMovable(); });
}
std::vector<MRG_NodeData*> Movable(Kind kind) {
    return Items([kind](const MRG_NodeData& one) { return one.objectType == kind && one.IsMovable(); });
}
/// The smallest first.
std::vector<MRG_NodeData*> Coins() {
    auto coins = Movable(Kind::Coin);
    std::ranges::stable_sort(coins, std::ranges::less(),
                             [](const MRG_NodeData* coin) { return coin->MergePieceData()->hierarchyLvl; });
    return coins;
}
// Counts pieces that cannot be moved as well, so a kind may have enough here and still not be
// gathered.
int CountOf(const std::string& id) {
    return static_cast<int>(Items([&id](const MRG_NodeData& one) { return IdOf(one) == id; }).size());
}
bool IsBusy(const MRG_NodeData& item) {
    return item.clickableNode && item.clickableNode->hourglassSprite->IsEnabled();
}
// Everything returned has passed the cast to a producing piece, and callers rely on that for their
// static_cast.
std::vector<MRG_NodeData*> Sources() {
    return Items([](const MRG_NodeData& one) {
        const auto* const producer = dynamic_cast<const MRG_ProductablePieceNodeData*>(&one);
        return producer && producer->ProductablePieceData && producer->HasLives() && one.IsMovable() &&
               !IsBusy(one);
    });
}
bool Has(const Cells& cells, Cell cell) {
    return std::ranges::find(cells, cell) != cells.end();
}
/// All things of this kind that would be connected through the cell, without the cell itself.
Cells Around(Cell cell, const std::string& id, Cell without) {
    Cells group{cell};
    // The group grows while it is walked, which is why this goes by index: push_back would
    // invalidate iterators. Each cell enters once, so the walk ends when no new neighbour matches.
    for (std::size_t i = 0; i < group.size(); ++i)
        for (const Cell& way : neighbours)
            if (const Cell next = group[i] + way; next != without && IdAt(next) == id && !Has(group, next))
                group.push_back(next);
    group.erase(group.begin());
    return group;
}

// What is known of the rules

const MRG_PiecesSheet& Pieces() {
    return *MRG_ConfigSpreadsheet::Now()->PiecesSheet;
}
/// What three of them become; nothing for the last of a family.
std::string NextOf(const std::string& id) {
    const MRG_PiecesSheetData* const piece = Pieces().GetMergePiecesSheetDataById(id);
    if (!piece) return "";
    // A special result goes before the family order, even for a piece that has no next level.
    if (!piece->exceptionalMerge.empty()) return piece->exceptionalMerge;
    if (piece->hierarchyLvl == 0 || Pieces().IsLastInHierarchy(piece->type, piece->hierarchy, piece->hierarchyLvl))
        return "";
    return Pieces().GetNextPieceInHierarchy(piece->type, piece->hierarchy, piece->hierarchyLvl)->id;
}
bool LeadsTo(std::string from, const std::string& id) {
    // The limit of nine ends the search even if special results lead round in a circle. A kind
    // leads to itself.
    for (int steps = 0; steps < 9 && !from.empty(); ++steps) {
        if (from == id) return true;
        from = NextOf(from);
    }
    return false;
}
/// Whether merging them reaches the main goal.
bool Ends(const std::string& id, int wanted) {
    const MRG_Objective* const goal = MRG_Managers::ObjectivesManager()->GetObjective(ObjectiveOrderEnum::MAIN);
    const std::string next = NextOf(id);
    if (!dynamic_cast<const MRG_ObjectiveProduce*>(goal) || next.empty() || !goal->Counts(next)) return false;
    // Counts every piece of the kind on the board, as a merge may take in more than planned. With
    // a goal of 4, 2 made and five pieces there, even a planned merge of three is taken as ending
    // the level, since five give two.
    return goal->Count() + MRG_MergeManager::CalculateMergeResult(std::max(wanted, CountOf(id))).next >= goal->goal;
}
/// Whether more of a kind may still turn up, so that waiting for a fifth makes sense.
bool MayCome(const std::string& id) {
    if (MRG_FlyingManager::IsFlyingAvailable()) return true;
    for (const Ref<MRG_NodeData>& item : Board().ItemsInBubble)
        if (LeadsTo(IdOf(*item), id)) return true;
    // Product entries may carry a suffix in brackets, so "tea(2)" is compared as "tea". Without a
    // bracket the whole text is used.
    for (const MRG_NodeData* const source : Sources())
        for (const std::string& product :
             static_cast<const MRG_ProductablePieceNodeData*>(source)->ProductablePieceData->itemsToProduct)
            if (LeadsTo(product.substr(0, product.find('(')), id)) return true;
    // The last chance is another kind with three or more pieces that can be merged up to this one.
    return !Items([&id](const MRG_NodeData& one) {
                return IdOf(one) != id && one.isMergable && CountOf(IdOf(one)) >= 3 && LeadsTo(IdOf(one), id);
            }).empty();
}

}  // namespace

// Whether coins are taken at the end is rolled once and holds for the whole game. The random
// source must be declared before that member, since members are initialised in the order of
// declaration.
MergePlayer::MergePlayer(engine::World& world, std::uint64_t seed, const MergeManner& manner)
    : hand(world), chance(seed), manner(manner), takesCoinsAtLast(chance.Chance(manner.takesCoinsAtLast)) {}

// The hand

void MergePlayer::Drag(const MRG_NodeData& item, Cell to) {
    ++actions;
    MRG_NodeData* target = nullptr;
    // Aims at the background of the cell, which is there whatever lies on top. The cell has to be
    // on the board.
    Board().TryGetBackgroundNode(to, target);
    hand.Drag(PixelOf(item), PixelOf(*target), 30);
    hand.Wait(40);
}

void MergePlayer::Tap(const MRG_NodeData& item, int times) {
    ++actions;
    hand.Tap(PixelOf(item), times);
    hand.Wait(30);
}

// Single things

bool MergePlayer::OpenCrate() {
    const auto crates = Movable(Kind::Crate);
    if (crates.empty()) return false;
    Tap(*crates.front());
    return true;
}

bool MergePlayer::CatchFlying() {
    for (const Ref<MRG_FlyingNodeData>& item : MRG_Managers::FlyingManager()->FlyingObjects) {
        // Something under the pointer at that place would receive the tap instead, so the item is
        // passed over.
        const bool isBehindPage = engine::Pointers::At(PixelOf(*item));
        if (!item->AppearsOnScreen || isBehindPage) continue;
        Tap(*item);
        return true;
    }
    return false;
}

bool MergePlayer::LandBubble() {
    if (Board().ItemsInBubble.empty()) return false;
    Tap(*Board().ItemsInBubble.front());
    return true;
}

bool MergePlayer::SendOrb() {
    const auto orbs = Movable(Kind::EnergyOrb);
    if (orbs.empty()) return false;
    Tap(*orbs.front());
    return true;
}

bool MergePlayer::TakeCoin() {
    const auto coins = Coins();
    if (coins.empty()) return false;
    Tap(*coins.front());
    return true;
}

bool MergePlayer::UseSource() {
    auto sources = Sources();
    if (sources.empty()) return false;
    const auto& source = static_cast<const MRG_ProductablePieceNodeData&>(*chance.Pick(sources));
    // A source that takes time to produce gets two taps, any other gets one.
    Tap(source, source.ProductablePieceData->produceDuration > 0 ? 2 : 1);
    return true;
}

/// Something may still come by itself.
bool MergePlayer::WaitForSomething() {
    // Waiting makes sense only while a source is busy or something can fly by. It counts as an
    // action, so idling also uses up a limit on actions.
    if (Items(IsBusy).empty() && !MRG_FlyingManager::IsFlyingAvailable()) return false;
    ++actions;
    hand.Wait(30);
    return true;
}

// Merging

bool MergePlayer::WaitsForFifth(const std::string& id) {
    // The first answer for a kind is kept until Gather has merged it, so the player does not
    // change its mind at every move. The dice are still rolled on each call, which moves the
    // random sequence on.
    return patience.try_emplace(id, chance.Chance(manner.waitsForFifth)).first->second;
}

bool MergePlayer::IsUsable(Cell cell) const {
    const MRG_NodeData* const item = Board().NodeAt(cell);
    if (!item || !item->IsMovable()) return false;
    // Pushing a piece aside can make it merge. A player with patience of 0.5 or more therefore
    // leaves alone any kind whose merge would end the level.
    return item->objectType == Kind::Empty || manner.waitsForFifth < 0.5F || !Ends(IdAt(cell), 3);
}

/// The last one is the middle: whoever comes there merges them all.
Cells MergePlayer::PlacesFor(const std::string& id, int wanted) const {
    const auto movable = Movable(id);
    // What is pushed aside merges too, and then it would take the new things with it.
    const auto cost = [next = NextOf(id)](Cell cell) {
        // Free cells are best. A piece of the next kind is worst, because the new pieces could
        // merge with it at once.
        if (Board().NodeAt(cell)->objectType == Kind::Empty) return 0;
        return IdAt(cell) == next ? 9 : 3;
    };
    Cells best;
    // Higher than any possible total: four drags and five cells at the highest cost make 16 + 45 =
    // 61.
    int leastCost = 99;
    for (const MRG_NodeData* const item : Items([&](const MRG_NodeData& one) { return IdOf(one) != id; })) {
        const Cell middle = item->Index;
        if (!IsUsable(middle)) continue;
        const Cells there = Around(middle, id, nowhere);
        const auto others =
            std::ranges::count_if(movable, [&](const MRG_NodeData* one) { return !Has(there, one->Index); });
        // With five wanted and two already touching the middle, 5 - 1 - 2 = 2 cells beside it must
        // be filled. The middle needs one more, so three other movable pieces are required.
        const int missing = std::max(0, wanted - 1 - static_cast<int>(there.size()));
        if (others < missing + 1) continue;
        // Those beside the middle must not merge before the last one comes.
        Cells spots;
        // A cell that already touches two of the kind would merge as soon as a third is dropped
        // there, which spoils a merge of five. For three that is no loss. The middle is left out
        // of the count because it is still unfilled.
        for (const Cell& way : neighbours)
            if (const Cell spot = middle + way;
                IdAt(spot) != id && IsUsable(spot) && (wanted == 3 || Around(spot, id, middle).size() < 2))
                spots.push_back(spot);
        if (static_cast<int>(spots.size()) < missing) continue;
        std::ranges::stable_sort(spots, std::ranges::less(), cost);
        spots.resize(static_cast<std::size_t>(missing));
        // Each extra drag weighs 4. A middle held by another piece with two of the kind beside it
        // costs 3, and so beats a free middle that needs one more drag, which costs 4.
        int total = missing * 4 + cost(middle);
        for (const Cell spot : spots) total += cost(spot);
        // On equal cost the cell found first stays.
        if (total >= leastCost) continue;
        leastCost = total;
        best = spots;
        best.push_back(middle);
    }
    return best;
}

bool MergePlayer::Gather(const std::string& id, int wanted) {
    const int before = CountOf(id);
    for (const MRG_NodeData* const one : Movable(id)) {
        if (static_cast<int>(Around(one->Index, id, nowhere).size()) + 1 < wanted) continue;
        // The group is already large enough, so one piece is picked up and put down on its own
        // cell to set off the merge.
        Drag(*one, one->Index);
        return true;
    }
    const Cells places = PlacesFor(id, wanted);
    if (places.empty()) return false;
    for (const Cell place : places) {
        // Looked up again for each place, because pieces brought so far now touch the middle and
        // must not be carried off again.
        const Cells there = Around(places.back(), id, nowhere);
        const MRG_NodeData* nearest = nullptr;
        int shortest = 0;
        for (const MRG_NodeData* const one : Movable(id)) {
            const Cell way = one->Index - place;
            // The squared distance is enough for comparing: 3 across and 1 down gives 10.
            const int distance = way.x * way.x + way.y * way.y;
            if (Has(there, one->Index) || (nearest && distance >= shortest)) continue;
            nearest = one;
            shortest = distance;
        }
        if (!nearest) break;
        Drag(*nearest, place);
        // A smaller count means that they have merged already, so the places still left no longer
        // fit the board.
        if (CountOf(id) < before) break;
    }
    // The next set of this kind gets a new roll of patience.
    if (CountOf(id) < before) patience.erase(id);
    return true;
}

std::vector<MergePlayer::Plan> MergePlayer::Plans(bool mayWait) {
    std::vector<std::string> ids;
    for (const MRG_NodeData* const item :
         Items([](const MRG_NodeData& one) { return one.MergePieceData() && one.isMergable && one.IsMovable(); }))
        if (!item->IsLastOfItsFamily() && std::ranges::find(ids, IdOf(*item)) == ids.end())
            ids.push_back(IdOf(*item));
    std::vector<Plan> plans;
    for (const std::string& id : ids) {
        const int all = CountOf(id);
        if (all < 3) continue;
        int wanted = all >= 5 && WaitsForFifth(id) ? 5 : 3;
        const bool ends = Ends(id, wanted);
        // A very patient player settles for three if that already ends the level.
        if (ends && manner.waitsForFifth > 0.9F && Ends(id, 3)) wanted = 3;
        // Leaves the kind out for now, in the hope of a fifth piece.
        if (wanted == 3 && !ends && mayWait && WaitsForFifth(id) && MayCome(id)) continue;
        const int level = Pieces().GetMergePiecesSheetDataById(id)->hierarchyLvl;
        // Five at level 4 ranks between 6 and 9, three at level 1 between -1 and 2. The random
        // part varies the order among near equals.
        float rank = (wanted == 5 ? 10.0F : 0) - static_cast<float>(level) + chance.Between(0.0F, 3.0F);
        // A very patient player keeps the final merge for last, while others go for it first.
        if (ends) rank = manner.waitsForFifth > 0.9F ? -50.0F : 20.0F;
        plans.push_back({id, wanted, rank});
    }
    std::ranges::sort(plans, std::ranges::greater(), &Plan::rank);
    return plans;
}

bool MergePlayer::Merge(bool mayWait) {
    for (const Plan& plan : Plans(mayWait)) {
        // Does one step of the clearing up and returns. Later moves come back here until nothing
        // is left to take, and only then is the final merge made.
        if (takesCoinsAtLast && Ends(plan.id, plan.wanted) && TakeAllBeforeTheEnd()) return true;
        if (Gather(plan.id, plan.wanted)) return true;
        // If five cannot be brought together and waiting is no use, three will do.
        if (plan.wanted == 5 && !mayWait && Gather(plan.id, 3)) return true;
    }
    return false;
}

/// Opens what is closed, merges the coins once more, and takes them.
bool MergePlayer::TakeAllBeforeTheEnd() {
    // Needs more than three free cells, as what comes out of a crate takes up room.
    if (Board().GetEmptyNodesAmount() > 3 && OpenCrate()) return true;
    for (const MRG_NodeData* const coin : Coins()) {
        const std::string id = IdOf(*coin);
        const int all = CountOf(id);
        if (!coin->IsLastOfItsFamily() && all >= 3 && Gather(id, all >= 5 && WaitsForFifth(id) ? 5 : 3))
            return true;
    }
    return TakeCoin() || (Board().GetEmptyNodesAmount() > 0 && LandBubble());
}

bool MergePlayer::Act() {
    const int room = Board().GetEmptyNodesAmount();
    const bool isTight = room < 5;
    const bool isLocked = !Items([](const MRG_NodeData& one) { return one.IsLocked(); }).empty();
    const bool comesMore = !Sources().empty() || !Items(IsBusy).empty() || !Board().ItemsInBubble.empty() ||
                           MRG_FlyingManager::IsFlyingAvailable();
    // The room is tested before the dice, so a full board does not use up a random number.
    if (room > 9 && chance.Chance(0.3F) && OpenCrate()) return true;
    if (room > 1 && chance.Chance(manner.sees) && CatchFlying()) return true;
    if (room > 4 && LandBubble()) return true;
    if ((isLocked || isTight) && SendOrb()) return true;
    // Somebody who will not collect at the end takes coins along the way at least one time in
    // five: the average player's 0.03 becomes 0.2.
    const float takesCoins = takesCoinsAtLast ? manner.takesCoins : std::max(0.2F, manner.takesCoins);
    if (chance.Chance(takesCoins) && TakeCoin()) return true;
    // Holding out for a fifth piece is allowed only while more can come and at least five cells
    // are free.
    if (Merge(comesMore && !isTight)) return true;
    if (room < MRG_CONSTANTS::MIN_EMPTY_NODES && TakeCoin()) return true;
    if ((room >= MRG_CONSTANTS::MIN_EMPTY_NODES || Board().ItemsInBubble.size() <= 6) && UseSource()) return true;
    // The last resorts, in order: fill the final free cell, merge without patience, wait, and give
    // up a coin. False means that none of them was possible.
    return (room > 0 && LandBubble()) || Merge(false) || WaitForSomething() || TakeCoin();
}

}  // namespace Merge
