#pragma once

#include <array>

namespace Common {

/// What a won level gave for the first time, so that the map can show just that. The genre's level manager keeps
/// the record: it is empty when a level begins, and filled with its rewards.
class CurrentLevelScoreAnimationData {
public:
    bool AnimatingStar1() const { return stars[0]; }
    bool AnimatingStar2() const { return stars[1]; }
    bool AnimatingStar3() const { return stars[2]; }
    bool AnimatingDiamond() const { return diamond; }
    bool AnimatingCritter() const { return critter; }
    // From 0; there is nothing beyond the third.
    bool AnimatingStar(int index) const { return IsThere(index) && stars[static_cast<std::size_t>(index)]; }
    /// Of the side goals of levels that may have several.
    bool AnimatingSide(int index) const { return IsThere(index) && sides[static_cast<std::size_t>(index)]; }

    void AnimateStar1(bool on) { stars[0] = on; }
    void AnimateStar2(bool on) { stars[1] = on; }
    void AnimateStar3(bool on) { stars[2] = on; }
    void AnimateDiamond(bool on) { diamond = on; }
    void AnimateCritter(bool on) { critter = on; }
    void AnimateStarByIndex(int index) {
        if (IsThere(index)) stars[static_cast<std::size_t>(index)] = true;
    }
    void AnimateSideByIndex(int index) {
        if (IsThere(index)) sides[static_cast<std::size_t>(index)] = true;
    }
    void Reset() { *this = {}; }

private:
    static bool IsThere(int index) { return index >= 0 && index < 3; }

    std::array<bool, 3> stars{};
    std::array<bool, 3> sides{};
    bool diamond = false;
    bool critter = false;
};

}  // namespace Common
