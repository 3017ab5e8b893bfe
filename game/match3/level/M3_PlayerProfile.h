#pragma once

#include "game/mechanics/BasePlayerProfile.h"

namespace Match3 {

/// What a match-3 level gives to the player when it was won: stars in the story, its side goals everywhere, and
/// here and there something to take along.
class M3_PlayerProfile : public Mechanics::BasePlayerProfile {
    DESCRIBED(M3_PlayerProfile, Mechanics::BasePlayerProfile)
public:
    Root::LevelRewardData HandleScore(const std::string& levelId) override;

protected:
    bool HasStars(const std::string& levelId) const override;
    std::uint32_t HandleGoals(const Root::RewardsHandlingData& data) override;

private:
    static void HandleAdditionalRewards(const Root::RewardsHandlingData& data);
};

}  // namespace Match3
