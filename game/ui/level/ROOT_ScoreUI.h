#pragma once

#include <cstdint>
#include <vector>

#include "engine/data/Described.h"
#include "engine/draw/Sprite.h"
#include "game/ui/level/ROOT_HUDComponent.h"

namespace engine {
class Image;
class Slider;
class Text;
}  // namespace engine

namespace Root {

/// The score in a level's HUD: a number that counts up, a bar that fills, and the level's stars along it, which
/// light up when they are reached.
///
/// It may have more places for stars than a level has stars: these then take the last ones.
class ROOT_ScoreUI : public ROOT_HUDComponent {
    DESCRIBED(ROOT_ScoreUI, ROOT_HUDComponent)
public:
    struct StarData {
        RECORD(StarData)
        Ref<Animator> starAnimator;
        float starProgressPoint = 0;  ///< where it sits on the bar, from 0 to 1
        Ref<engine::Image> starImage;
    };
    static constexpr float ScoreUpdateTime = 2;  ///< seconds to count up what was added at once

    std::vector<StarData> starsData;
    Ref<engine::Slider> progressSlider;
    Ref<engine::Text> scoreLabel;
    std::uint32_t leastPayout = 0;  ///< fewer points are counted without a coin that flies

    void Enabled() override;
    void Disabled() override;

    void Init() override;
    void StartGameplay() override;
    bool TryGetStarImage(int index, engine::Image*& image) const;
    void DisplayStar(int index);
    /// Shows the score as it is now, and no star.
    void Clear();

protected:
    virtual void OnScoreUpdated(std::uint32_t score);
    virtual float GetProgressBarFill(std::uint32_t targetScore) const;

private:
    void Prepare();
    void PutStarsBack();
    void DarkenStars();
    void OnScoreAdded(std::uint32_t points, Object* source);
    Routine CountUp(std::uint32_t points);
    void ShowScore(std::uint32_t score);
    Vector3 GetProgressBarEndPosition() const;

    std::vector<Vector3> _starsAnimatorOriginalPositions;
    std::vector<Ref<Sprite>> darkStars;   ///< as they are before they are reached
    std::vector<float> _starsProgresses;  ///< along the bar: its beginning, the level's stars, its end
    std::uint32_t _displayedScore = 0;
};

}  // namespace Root
