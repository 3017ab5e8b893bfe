#pragma once

#include <cstdint>
#include <string>

#include "game/mechanics/IPlayerProfile.h"
#include "game/mechanics/MechanicObject.h"

namespace Common {
class CurrentLevelScoreAnimationData;
}
namespace Root {
struct RewardsHandlingData;
}

namespace Mechanics {

/// The base of a genre's own part of the player's profile. The genre's main manager makes it.
class BasePlayerProfile : public MechanicObject, public IPlayerProfile {
    DESCRIBED(BasePlayerProfile, MechanicObject)
protected:
    /// Records the stars that were reached. Each is paid for once, and then the map lights it; answers how much
    /// premium currency they gave.
    static std::uint32_t HandleStars(const Root::RewardsHandlingData& data,
                                     Common::CurrentLevelScoreAnimationData& fresh);
    static std::uint32_t EarnPremium(std::uint32_t amount, const std::string& source);
};

}  // namespace Mechanics
