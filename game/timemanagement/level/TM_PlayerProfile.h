#pragma once

#include "game/mechanics/BasePlayerProfile.h"

namespace TimeManagement {

class TM_LevelData;

/// Records what a won level has given: stars, the hidden animal, the side goal, and what each of them is worth the
/// first time.
class TM_PlayerProfile : public Mechanics::BasePlayerProfile {
    DESCRIBED(TM_PlayerProfile, Mechanics::BasePlayerProfile)
public:
    /// None for a level of another genre, or one that the player hasn't.
    static TM_LevelData* GetLevelData(const std::string& levelId);

protected:
    std::uint32_t HandleGoals(const Root::RewardsHandlingData& data) override;

private:
    // Each answers how much premium currency it gave.
    static std::uint32_t HandleCritter(const Root::RewardsHandlingData& data);
    static std::uint32_t HandleSideObjective(const Root::RewardsHandlingData& data);
    static void GiveVirtualCurrency(const Root::RewardsHandlingData& data);
};

}  // namespace TimeManagement
