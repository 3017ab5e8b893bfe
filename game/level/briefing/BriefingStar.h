#pragma once

#include <string>
#include <vector>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Root {

enum class Difficulty;

/// A star of a level with a fixed place in a popup, and the score that it takes.
class BriefingStar : public Component {
    DESCRIBED(BriefingStar, Component)
public:
    Ref<engine::Image> icon;
    Ref<Object> threshold;
    Ref<engine::Text> thresholdText;
    Ref<Object> diamond;  ///< which comes with it, as long as it can be won
    Vector2 originalScale{1, 1};

    void Created() override;
    /// Shown, and where it belongs.
    virtual void Init();
    virtual void ResetStar();
    /// Earned, at some time at this difficulty.
    void SetCompleted(bool completed, Difficulty difficulty);
    void ToggleIcon(bool show);
    void ToggleThreshold(bool show);
    void SetThresholdText(const std::string& text);

private:
    Vector2 _startPosition;
};

/// Stars that were placed by hand, for levels with as many.
class ROOT_ManualRewardsLayout : public Component {
    DESCRIBED(ROOT_ManualRewardsLayout, Component)
public:
    std::vector<Ref<BriefingStar>> rewards;

    void SetActive(bool show);
    void Started() override;
    void Disabled() override;
};

/// A thing to be won beside the stars, with a place for the mark that says what opens it.
class BriefingBonus : public Component {
    DESCRIBED(BriefingBonus, Component)
public:
    Ref<engine::Image> _icon;
    Ref<engine::Image> _lockedImage;
    Ref<Object> placeForUnlockerIndicator;

    void SetUnlockerIndicator(Object& indicator) const;
};

}  // namespace Root
