/*
 * Hands out energy in two steps: FindItemsToUnlock only plans who gets how much, and ReleaseEnergy
 * carries the plan out. Things to which an orb with enough energy is flying are left out of the
 * plan, so that they aren't served twice.
 */
#include "game/merge/board/MRG_EnergyManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_EnergyOrbNodeData.h"
#include "game/scenery/VFXManager.h"

namespace Merge {

DESCRIBE(MRG_EnergyManager) {}
MRG_LOCATED_AS(EnergyManager, MRG_EnergyManager)

void MRG_EnergyManager::AddEnergyOrbInAction(MRG_EnergyOrbNodeData& orb) {
    EnergyOrbInAction.emplace_back(orb);
}
void MRG_EnergyManager::RemoveEnergyOrbInAction(const MRG_EnergyOrbNodeData& orb) {
    std::erase(EnergyOrbInAction, &orb);
}

bool MRG_EnergyManager::IsItemLockedByEnergyOrb(const MRG_NodeData& item) {
    const Ref<MRG_EnergyOrbNodeData>& orb = item.EnergyOrbFlyingToThisItem;
    return orb && orb->Energy() >= item.LockLevel();
}

std::vector<ItemToUnlock> MRG_EnergyManager::FindItemsToUnlock(int amount, const MRG_NodeData& item) {
    std::vector<ItemToUnlock> found;
    const MRG_BoardManager& board = *MRG_Managers::BoardManager();
    const auto needsEnergy = [&found](const MRG_NodeData& one) {
        // Planning changes no lock, so a thing already chosen still counts as locked. Without the
        // look into found, the nearest one would be chosen again.
        return one.IsLocked() && !IsItemLockedByEnergyOrb(one) &&
               std::ranges::find(found, &one, &ItemToUnlock::item) == found.end();
    };
    // With 5 of energy and locks of 3 and 4, the nearer one gets 3 and the other the remaining 2.
    // It also ends when no locked thing is left.
    for (Mechanics::Cell nearest;
         amount > 0 && board.FindNearestNodeByPredicate(item.Index, needsEnergy, nearest);) {
        MRG_NodeData* const locked = board.NodeAt(nearest);
        found.push_back({locked, std::min(amount, locked->LockLevel())});
        amount -= found.back().amount;
    }
    return found;
}

void MRG_EnergyManager::ReleaseEnergy(const std::vector<ItemToUnlock>& items) {
    for (const ItemToUnlock& one : items) {
        one.item->AbsorbEnergy(one.amount);
        Root::VFXManager::DoPulse(one.item->clickableNode->object, 1);
    }
}

}  // namespace Merge
