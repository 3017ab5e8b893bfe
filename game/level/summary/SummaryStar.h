#pragma once

#include "game/Forward.h"
#include "game/level/briefing/BriefingStar.h"

namespace Root {

class ROOT_PileAnimator;
class ROOT_SummaryPopup;

/// A star of the summary. Below it hang the coins that it brings, and a mark when it also brings a diamond.
class SummaryStar : public BriefingStar {
    DESCRIBED(SummaryStar, BriefingStar)
public:
    Ref<Object> diamondMarker;
    Ref<engine::Image> diamondMarkerIcon;
    Ref<Object> rewardLabel;
    Ref<engine::Text> rewardAmount;
    Ref<Object> coinIcon;
    Ref<ROOT_PileAnimator> coinPileObject;
    bool CanAnimate = false;  ///< it was earned, now or earlier
    int rewardIndex = -1;     ///< of the level's star whose coins it brings; -1 for none

    void Init() override;
    void ResetStar() override;

    void ToggleAnimationAbility(bool on) { CanAnimate = on; }
    void ToggleDiamondMarker(bool show);
    bool HasDiamond() const;
    void ToggleCoinIcon(bool show);
    engine::Image* GetIcon() const { return icon; }
    void SetStarSprite(Sprite* sprite);
    void ShowLabel();
    /// The coins for this star, where the table has any.
    void ShowRewardAmount();
    void HideLabel();
    /// Sends its coins to the counter, and lets that count them when they are there.
    Routine AnimateCoinsCollect(Vector3 destination, int counter);

private:
    static constexpr float LABEL_SCALE_AFTER_HIDE = 0;
    static constexpr float LABEL_DEFAULT_SCALING_DURATION = 1.2F;

    Ref<ROOT_SummaryPopup> _summaryPopupRef;
};

}  // namespace Root
