#pragma once

#include <cstdint>
#include <string>

#include "game/core/MechanicsEnum.h"
#include "game/mechanics/IPlayerProfile.h"
#include "game/mechanics/MechanicObject.h"

namespace Common {
class CurrentLevelScoreAnimationData;
}
namespace Root {
class LevelRewardData;
struct RewardsHandlingData;
}  // namespace Root

namespace Mechanics {

/// The base of a genre's own part of the player's profile. The genre's main manager makes it.
class BasePlayerProfile : public MechanicObject, public IPlayerProfile {
    DESCRIBED(BasePlayerProfile, MechanicObject)
protected:
    /// Records the stars that were reached. Each is paid for once, and then the map lights it; answers how much
    /// premium currency they gave.
    static std::uint32_t HandleStars(const Root::RewardsHandlingData& data,
                                     Common::CurrentLevelScoreAnimationData& fresh);
    /// Records a side goal by how hard the level was. The summary shows its crown, won or missed.
    static void HandleSideGoal(Root::LevelRewardData& rewards, int& best, Root::Difficulty difficulty,
                               bool isReached);
    static std::uint32_t EarnPremium(std::uint32_t amount, const std::string& source);
};

}  // namespace Mechanics
