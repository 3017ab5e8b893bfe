#pragma once

#include "game/mechanics/BasePlayerProfile.h"

namespace Merge {

/// What a won merge level gives to the player: a star for each threshold that its coins have reached, and
/// diamonds for new ones, as the briefing promises; nothing where the level's row names no thresholds.
class MRG_PlayerProfile : public Mechanics::BasePlayerProfile {
    DESCRIBED(MRG_PlayerProfile, Mechanics::BasePlayerProfile)
public:
    Root::LevelRewardData HandleScore(const std::string& levelId) override;
};

}  // namespace Merge
