#pragma once

#include <string>

#include "game/core/genre/LevelRewardData.h"

namespace Mechanics {

/// A genre's own part of the player's profile.
class IPlayerProfile {
public:
    virtual ~IPlayerProfile() = default;
    /// Records the stars, the score and the genre's own data of a level that ended, and earns its rewards.
    virtual Root::LevelRewardData HandleScore(const std::string& levelId) = 0;
};

}  // namespace Mechanics
