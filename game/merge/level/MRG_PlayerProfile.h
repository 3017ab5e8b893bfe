#pragma once

#include "game/mechanics/BasePlayerProfile.h"

namespace Merge {

/// What a won merge level gives to the player: stars, with diamonds for new ones as the briefing promises, and its
/// side goals.
class MRG_PlayerProfile : public Mechanics::BasePlayerProfile {
    DESCRIBED(MRG_PlayerProfile, Mechanics::BasePlayerProfile)
protected:
    /// Only those whose row in the story names thresholds.
    bool HasStars(const std::string& levelId) const override;
    std::uint32_t HandleGoals(const Root::RewardsHandlingData& data) override;
};

}  // namespace Merge
