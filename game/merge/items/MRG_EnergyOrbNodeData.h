#pragma once

#include <optional>

#include "game/merge/items/MRG_EnergyOrbSheet.h"
#include "game/merge/items/MRG_NodeData.h"

namespace Merge {

/// Carries energy. At a tap it flies to the nearest locked thing, and on to the next one until it has none left.
class MRG_EnergyOrbNodeData : public MRG_NodeData {
    DESCRIBED(MRG_EnergyOrbNodeData, MRG_NodeData)
public:
    void Init() override;
    void OnPointerDown() override;
    void OnInsideBoardItemTap() override;

    int Energy() const { return energyOrbData ? energyOrbData->amount : 0; }
    int GetUnlockAmount(int lockLevel) const;

    void StartCreateOrbAnimation() const;
    void StopCreateOrbAnimation() const;
    void StartReleaseEnergyAnimation() const;
    void StopReleaseEnergyAnimation() const;

private:
    void Play(const char* trigger) const;
    void FlyToLockedItem();
    void MoveAndUnlock(MRG_NodeData& locked);
    void OnNewOrbReachTarget(MRG_NodeData* locked);
    void EndAction();

    std::optional<MRG_EnergyOrbSheetData> energyOrbData;
};

}  // namespace Merge
