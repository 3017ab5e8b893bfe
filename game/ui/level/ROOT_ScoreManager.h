#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/Subject.h"

namespace Root {

class ROOT_HUD;
class ROOT_ScoreUI;
struct RewardsHandlingData;

/// Counts the points of the level that is played, and turns them into stars: each has a threshold in the story's
/// table. A genre adds points for whatever it rewards.
class ROOT_ScoreManager : public Component {
    DESCRIBED(ROOT_ScoreManager, Component)
public:
    void Started() override;

    /// The source is where the points fly from; none for nowhere.
    void AddScore(std::uint32_t points, Object* source);
    /// A genre has counted anew. Points are never taken back.
    void AdjustScore(std::uint32_t newScore);
    /// For levels that are won by a goal: it brings a star, whatever was gained on the way.
    void GiveFirstStar();
    void ResetScore() { _score = 0; }
    std::uint32_t Score() const { return _score; }
    /// Whether points and stars fly; not while a level is completed without play.
    bool UseVFX() const { return _useVFX; }

    const std::vector<int>& StarsThresholds() const { return _starsThresholds; }
    int StarsCount() const { return static_cast<int>(_starsThresholds.size()); }
    int FirstStarThreshold() const { return _starsThresholds.empty() ? 0 : _starsThresholds.front(); }
    int MaxStarThreshold() const { return _starsThresholds.empty() ? 0 : _starsThresholds.back(); }
    bool TryGetStarThresholdByIndex(int index, int& threshold) const;

    /// Records the stars of a level that was won, and adds each of the level's stars to its rewards.
    void HandleStars(const RewardsHandlingData& data) const;

protected:
    virtual void SetupStarThresholds();

private:
    Routine Subscribe();
    void Init();
    void Clear();
    void OnHUDSelected(Subject<ROOT_HUD> hud);
    void CheckStars();
    void AnimateStar(int index);

    std::vector<int> _starsThresholds;
    std::uint32_t _score = 0;
    bool _useVFX = true;
    Ref<ROOT_ScoreUI> _scoreUI;
};

}  // namespace Root
