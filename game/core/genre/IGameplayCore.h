#pragma once

#include <cstdint>

namespace Root {
class ROOT_Objective;
enum class Difficulty;
}  // namespace Root

namespace Mechanics {

/// The heart of a genre's level: its score, its stars, and whether play goes on.
class IGameplayCore {
public:
    virtual ~IGameplayCore() = default;
    /// Of the genre that is played; none between levels.
    static IGameplayCore* Now();

    virtual void OnStart() = 0;
    virtual void Finish(bool interrupted) = 0;
    virtual bool IsPaused() const = 0;

    virtual std::uint32_t StarsReached() const = 0;
    /// Called for each threshold that the score has passed. True for a new star, which is counted then.
    virtual bool TryReachNextStar(std::uint32_t& starsReached) = 0;
    virtual Root::Difficulty CurrentDifficulty() const = 0;
    /// None for a level without a side goal.
    virtual Root::ROOT_Objective* CurrentSideObjective() const = 0;
    virtual bool IsObjectiveSuccess() const = 0;
};

}  // namespace Mechanics
