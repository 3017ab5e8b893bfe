#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Merge {

class MRG_EnergyOrbNodeData;
class MRG_NodeData;

/// A locked thing with the energy that it is about to get.
struct ItemToUnlock {
    MRG_NodeData* item;
    int amount;
};

/// Shares energy out to the locked things of the board, and knows the orbs that are on their way to some.
class MRG_EnergyManager : public Component {
    DESCRIBED(MRG_EnergyManager, Component)
public:
    std::vector<Ref<MRG_EnergyOrbNodeData>> EnergyOrbInAction;

    /// For a new board.
    void Init() { EnergyOrbInAction.clear(); }
    void AddEnergyOrbInAction(MRG_EnergyOrbNodeData& orb);
    void RemoveEnergyOrbInAction(const MRG_EnergyOrbNodeData& orb);
    /// An orb with energy enough is on its way to it.
    static bool IsItemLockedByEnergyOrb(const MRG_NodeData& item);

    /// From the nearest one on, until the energy is used up.
    static std::vector<ItemToUnlock> FindItemsToUnlock(int amount, const MRG_NodeData& item);
    static void ReleaseEnergy(const std::vector<ItemToUnlock>& items);
};

}  // namespace Merge
