#pragma once

#include "game/mechanics/BasePlayerProfile.h"

namespace Merge {

/// What a merge level gives to the player: the way on, and nothing else.
class MRG_PlayerProfile : public Mechanics::BasePlayerProfile {
    DESCRIBED(MRG_PlayerProfile, Mechanics::BasePlayerProfile)
public:
    Root::LevelRewardData HandleScore(const std::string& levelId) override;
};

}  // namespace Merge
