#include "game/merge/board/MRG_HintManager.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_TimerManager.h"
#include "game/level/ROOT_HintManager.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_MergeManager.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_ConfigManager.h"
#include "game/merge/core/MRG_MainConfig.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/ui/input/InputHold.h"

namespace Merge {

DESCRIBE(MRG_HintManager) {}
MRG_LOCATED_AS(HintManager, MRG_HintManager)

namespace {

using Items = std::vector<MRG_NodeData*>;

bool IsHeld(const MRG_NodeData* item) {
    return item->IsLocked() || item->IsRocked;
}

/// Whether a merge can free it: there is a place beside its like that one of the movable things can come to, and
/// enough of them. Two are enough with it, because what they push aside counts too.
bool CanBeFreed(MRG_NodeData& held, std::ptrdiff_t movable) {
    const Items reached =
        MRG_Managers::MergeManager()->FindMergeGroupByNode(held, nullptr, MRG_MergeManager::Reach::OverFreePlaces);
    const std::ptrdiff_t alike = std::ranges::count_if(reached, IsHeld);
    return alike < std::ssize(reached) &&
           alike + std::min<std::ptrdiff_t>(movable, 2) >= MRG_CONSTANTS::MIN_MERGE_COUNT;
}

/// Two places side by side are enough for three things that can be moved: what one of them pushes aside counts too.
bool HasRoomToMerge() {
    const auto isFree = [](const MRG_NodeData& place) {
        return place.objectType == MRG_ObjectTypeEnum::Empty || place.IsMovable();
    };
    return std::ranges::any_of(MRG_Managers::BoardManager()->GetNodes(isFree), [&](const MRG_NodeData* place) {
        return std::ranges::any_of(place->GetAllNeighbours(true),
                                   [&](const auto* other) { return isFree(*other); });
    });
}

/// What of the things of one kind the player can use; empty for nothing.
Items FindUsable(const Items& alike) {
    const MRG_NodeData& first = *alike.front();
    const std::ptrdiff_t movable = std::ranges::count_if(alike, &MRG_NodeData::IsMovable);
    if (movable == 0) return {};
    Items merged;
    if (first.isMergable && !first.IsLastOfItsFamily())
        std::ranges::copy_if(alike, std::back_inserter(merged),
                             [movable](MRG_NodeData* item) { return !IsHeld(item) || CanBeFreed(*item, movable); });
    const bool areEnough = merged.size() >= MRG_CONSTANTS::MIN_MERGE_COUNT;
    if (areEnough && (std::ranges::any_of(merged, IsHeld) || HasRoomToMerge())) return merged;
    Items tapped;
    if (first.IsItemInteractable())
        std::ranges::copy_if(alike, std::back_inserter(tapped), &MRG_NodeData::IsMovable);
    return tapped;
}

}  // namespace

MRG_HintManager::Groups MRG_HintManager::GetGroupsToHint() {
    const Ref<MRG_BoardManager> board = MRG_Managers::BoardManager();
    if (!board || !board->BoardCreated()) return {};
    Groups alike;
    for (int x = 0; x < board->BoardWidth(); ++x)
        for (int y = 0; y < board->BoardHeight(); ++y)
            if (MRG_NodeData* const item = board->NodeAt({x, y}); item && item->MergePieceData())
                alike[item->MergePieceData()->id].push_back(item);
    Groups groups;
    for (const auto& [id, items] : alike)
        if (const Items usable = FindUsable(items); !usable.empty()) groups[id] = usable;
    return groups;
}

void MRG_HintManager::ShowHint(bool onDemand) {
    const Groups groups = GetGroupsToHint();
    if (groups.IsEmpty() || (!onDemand && !Root::Managers::HintManager()->HintsEnabled())) return;
    actualGroupToHint = actualGroupToHint + 1 < groups.Count() ? actualGroupToHint + 1 : 0;
    for (const MRG_NodeData* const item : (groups.begin() + static_cast<std::ptrdiff_t>(actualGroupToHint))->second)
        item->ShowHint();
}

void MRG_HintManager::ItemTouchDown() {
    if (const Ref<Root::ROOT_Timer> timer = std::exchange(hintPreSpawnTimer, nullptr)) timer->BreakTimer();
}

/// The player's rest begins.
void MRG_HintManager::ItemTouchUp() {
    ItemTouchDown();
    const float rest = MRG_Managers::ConfigManager()->MainConfig->hintOffsetTime;
    hintPreSpawnTimer = Root::Managers::TimerManager()->SetTimer(rest, false, [this] {
        hintPreSpawnTimer = nullptr;                             // timers are used again, by others
        if (Root::InputHold::ForLesson()) return ItemTouchUp();  // which shows its own move
        ShowHint(false);
    });
}

}  // namespace Merge
