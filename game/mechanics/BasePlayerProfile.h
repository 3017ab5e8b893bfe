#pragma once

#include <cstdint>
#include <string>

#include "game/core/genre/IPlayerProfile.h"
#include "game/core/genre/MechanicObject.h"
#include "game/core/genre/MechanicsEnum.h"

namespace Root {
struct RewardsHandlingData;
}  // namespace Root

namespace Mechanics {

/// The base of a genre's own part of the player's profile: a won level brings its stars, each of which is paid for
/// once, and whatever else the genre has in it. The genre's main manager makes it.
class BasePlayerProfile : public MechanicObject, public IPlayerProfile {
    DESCRIBED(BasePlayerProfile, MechanicObject)
public:
    /// A lost level gives its score only.
    Root::LevelRewardData HandleScore(const std::string& levelId) override;

protected:
    virtual bool HasStars(const std::string& levelId) const { return (void)levelId, true; }
    /// What there is besides stars. It answers how much premium currency it gave.
    virtual std::uint32_t HandleGoals(const Root::RewardsHandlingData& data) { return (void)data, 0; }

    /// Records a side goal of a board by how hard the level was. The summary shows its crown, won or missed.
    void HandleSideGoal(const Root::RewardsHandlingData& data, std::size_t place, bool isReached) const;
    static std::uint32_t EarnPremium(std::uint32_t amount, const std::string& source);

private:
    std::uint32_t HandleStars(const Root::RewardsHandlingData& data) const;
};

}  // namespace Mechanics
