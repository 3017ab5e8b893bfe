#pragma once

#include "game/mechanics/BasePlayerProfile.h"

namespace Match3 {

/// What a match-3 level gives to the player when it was won: its stars with the currency for new ones, and the side
/// goals that were reached.
class M3_PlayerProfile : public Mechanics::BasePlayerProfile {
    DESCRIBED(M3_PlayerProfile, Mechanics::BasePlayerProfile)
public:
    Root::LevelRewardData HandleScore(const std::string& levelId) override;

private:
    static void HandleMainObjective(const std::string& levelId, Root::LevelRewardData& rewards);
    static void HandleSideObjectives(const std::string& levelId, Root::LevelRewardData& rewards);
};

}  // namespace Match3
