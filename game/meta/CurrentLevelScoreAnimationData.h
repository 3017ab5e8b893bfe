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
    /// From 0; there is nothing beyond the third.
    bool AnimatingStar(int index) const { return HasStar(index) && stars[static_cast<std::size_t>(index)]; }

    void AnimateStar1(bool on) { stars[0] = on; }
    void AnimateStar2(bool on) { stars[1] = on; }
    void AnimateStar3(bool on) { stars[2] = on; }
    void AnimateDiamond(bool on) { diamond = on; }
    void AnimateCritter(bool on) { critter = on; }
    void AnimateStarByIndex(int index) {
        if (HasStar(index)) stars[static_cast<std::size_t>(index)] = true;
    }
    void Reset() { *this = {}; }

private:
    static bool HasStar(int index) { return index >= 0 && index < 3; }

    std::array<bool, 3> stars{};
    bool diamond = false;
    bool critter = false;
};

/// The same for levels that give one star, and have three objectives beside it.
class CurrentGrindingLevelScoreAnimationData {
public:
    bool AnimatingStar() const { return star; }
    bool AnimatingSide1() const { return sides.AnimatingStar1(); }
    bool AnimatingSide2() const { return sides.AnimatingStar2(); }
    bool AnimatingSide3() const { return sides.AnimatingStar3(); }
    bool AnimatingSide(int index) const { return sides.AnimatingStar(index); }

    void AnimateStar(bool on) { star = on; }
    void AnimateSide1(bool on) { sides.AnimateStar1(on); }
    void AnimateSide2(bool on) { sides.AnimateStar2(on); }
    void AnimateSide3(bool on) { sides.AnimateStar3(on); }
    void AnimateSideByIndex(int index) { sides.AnimateStarByIndex(index); }
    void Reset() { *this = {}; }

private:
    bool star = false;
    CurrentLevelScoreAnimationData sides;
};

}  // namespace Common
