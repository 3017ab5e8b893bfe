#pragma once

#include "game/mechanics/BasePlayerProfile.h"

namespace Match3 {

/// What a match-3 level gives to the player: its stars, when it was won.
class M3_PlayerProfile : public Mechanics::BasePlayerProfile {
    DESCRIBED(M3_PlayerProfile, Mechanics::BasePlayerProfile)
public:
    Root::LevelRewardData HandleScore(const std::string& levelId) override;
};

}  // namespace Match3
