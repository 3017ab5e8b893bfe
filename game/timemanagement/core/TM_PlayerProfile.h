#pragma once

#include "game/mechanics/BasePlayerProfile.h"

namespace Root {
struct RewardsHandlingData;
}

namespace TimeManagement {

class TM_LevelData;

/// Records what a won level has given: stars, the hidden animal, the side goal, and what each of them is worth the
/// first time.
class TM_PlayerProfile : public Mechanics::BasePlayerProfile {
    DESCRIBED(TM_PlayerProfile, Mechanics::BasePlayerProfile)
public:
    Root::LevelRewardData HandleScore(const std::string& levelId) override;
    /// None for a level of another genre, or one that the player hasn't.
    static TM_LevelData* GetLevelData(const std::string& levelId);

private:
    // Each answers how much premium currency it gave.
    static std::uint32_t HandleCritter(const Root::RewardsHandlingData& data, TM_LevelData* own);
    static std::uint32_t HandleSideObjective(const Root::RewardsHandlingData& data);
    static void GiveVirtualCurrency(const Root::RewardsHandlingData& data);
};

}  // namespace TimeManagement
