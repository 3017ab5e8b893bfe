#include "game/merge/board/MRG_HintManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_TimerManager.h"
#include "game/level/ROOT_HintManager.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_MergeManager.h"
#include "game/merge/level/MRG_CONSTANTS.h"
#include "game/merge/level/MRG_ConfigManager.h"
#include "game/merge/level/MRG_MainConfig.h"
#include "game/merge/level/MRG_Managers.h"

namespace Merge {

DESCRIBE(MRG_HintManager) {}
MRG_LOCATED_AS(HintManager, MRG_HintManager)

namespace {

using Items = std::vector<MRG_NodeData*>;

void AddOnce(Items& items, MRG_NodeData* item) {
    if (std::ranges::find(items, item) == items.end()) items.push_back(item);
}

bool IsHeld(const MRG_NodeData* item) {
    return item->IsLocked() || item->IsRocked;
}

/// What of the things of one kind the player can use; empty for nothing.
Items FindUsable(const Items& alike) {
    MRG_NodeData& first = *alike.front();
    const bool isTapped = first.IsItemInteractable();
    const auto movable = static_cast<int>(std::ranges::count_if(alike, &MRG_NodeData::IsMovable));
    if (movable == 0 || (!isTapped && first.IsLastOfItsFamily())) return {};
    Items usable;
    if (isTapped) std::ranges::copy_if(alike, std::back_inserter(usable), &MRG_NodeData::IsMovable);
    if (alike.size() < MRG_CONSTANTS::MIN_MERGE_COUNT) return usable;
    for (MRG_NodeData* const item : alike) {
        if (!IsHeld(item)) {
            AddOnce(usable, item);
            continue;
        }
        Items reached = MRG_Managers::MergeManager()->FindMergeGroupByNode(*item, nullptr, movable);
        std::erase_if(reached, [&first](const MRG_NodeData* one) {
            return one->objectType != first.objectType || !one->MergePieceData() ||
                   one->MergePieceData()->id != first.MergePieceData()->id;
        });
        const auto held = std::ranges::count_if(reached, IsHeld);
        if (reached.size() < MRG_CONSTANTS::MIN_MERGE_COUNT || (movable < 2 && held < 2)) continue;
        for (MRG_NodeData* const one : reached)
            if (IsHeld(one)) AddOnce(usable, one);
    }
    return isTapped || usable.size() >= MRG_CONSTANTS::MIN_MERGE_COUNT ? usable : Items();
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
    if (hintPreSpawnTimer) hintPreSpawnTimer->BreakTimer();
}

/// The player's rest begins.
void MRG_HintManager::ItemTouchUp() {
    ItemTouchDown();
    const float rest = MRG_Managers::ConfigManager()->MainConfig->hintOffsetTime;
    hintPreSpawnTimer = Root::Managers::TimerManager()->SetTimer(rest, false, [this] { ShowHint(false); });
}

}  // namespace Merge
