#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/ui/counters/ROOT_AmountResourceCounter.h"
#include "game/ui/popups/ROOT_Popup.h"

enum class UISoundMarker;

namespace Root {

class ROOT_PileAnimator;
class ROOT_SummaryCurrencyLabel;
class ROOT_SummaryRewardsContainer;
class RewardPlaceHolder;
class SummaryStar;

/// A reward, and what shows it.
struct LevelReward {
    LevelRewardEntity RewardData;
    Ref<RewardPlaceHolder> RewardObj;
};

/// Shown when a level is won: the game's reward. The summary manager fills it. Its animator then plays the show,
/// and the clips call back when stars land, diamonds drop and rewards come out. SummaryShow.cpp has the part of the
/// clips.
class ROOT_SummaryPopup : public ROOT_Popup {
    DESCRIBED(ROOT_SummaryPopup, ROOT_Popup)
public:
    using Action = std::function<void()>;
    using Rewards = std::vector<LevelReward>;

    std::vector<Ref<SummaryStar>> stars;  ///< left, middle, right
    Ref<SummaryStar> mainStar;            ///< of a level that has only one
    Ref<Object> bonusRewardsParent;
    Ref<Object> additionalRewardsParent;
    Ref<Object> scoreParent;
    Ref<engine::Text> scoreCount;
    Ref<Object> newBestScore;
    Ref<engine::Text> additionalText;
    Ref<engine::Button> buttonSuccContinue;
    Ref<engine::Button> buttonSuccReplay;
    Ref<engine::Button> buttonGoToNextLevel;
    Ref<engine::Button> rewardBonusButton;  ///< coins for an ad
    std::vector<Ref<Object>> winFrames;     ///< only for a level with a star
    Ref<ROOT_SummaryCurrencyLabel> premiumCurrencyLabel;
    Ref<ROOT_SummaryCurrencyLabel> virtualCurrencyLabel;
    Ref<ROOT_PileAnimator> coinAdPileObject;
    Ref<Object> levelCompleteTextParent;
    Ref<engine::Text> textUnderLevelComplete;
    Ref<Object> rewardTextParent;
    std::vector<std::string> fillTriggers;  ///< "Star1_fill_50": from half of the way to the star on

    float flyingStarCoinsDelay = 1.2F;  ///< from one star's coins to the next
    float labelHidingDelay = 0;
    float labelHidingDuration = 1.2F;
    ROOT_AmountResourceCounter::DurationTiers resourceChangingDurationTiers;
    float maxChangeResoucesDuration = 3;
    std::vector<std::string> coinAnimationsTriggersNamesInOrder{"CoinStar1", "CoinStar2", "CoinStar3",
                                                                "CoinCritter", "CoinDiamond"};

    float diamondFlyingTime = 0.7F;  ///< until the clip counts it

    bool PopupOpenAnimationFinished = false;
    bool AllowAnimateLevelCompleteText = false;

    void Created() override;
    void Init() override;
    virtual void InitButtons() {}
    void Open() override;
    void Open(int diamondsToAnimate, Action onSingleDiamondAnimationEnd, Action onMainAnimationEnd);
    using ROOT_Popup::Close;
    void Close() override;
    void CloseInstantWithEvent();
    /// It goes out of sight while the curtain falls. Nothing in it can be pressed any more.
    void FadeAway();
    void OnOpenAnimationFinish() override;
    /// Continues, once that is offered.
    bool TryHandlingEscape() override;
    void Confirmation();

    // What it shows
    void ActivateAndSetLevelText(const std::string& text);
    void ToggleBonusRewards(bool show);
    void ToggleAdditionalRewards(bool show);
    void ToggleScorePanel(bool show);
    void SetScoreText(const std::string& text);
    void ToggleNewBestScore(bool show);
    void ToggleAdditionalText(bool show);
    void SetAdditionalText(const std::string& text);
    void TogglePremiumCurrencyLabel(bool show);
    void ToggleVirtualCurrencyLabel(bool show);
    void SetPremiumCurrencyLabelCount(int count);
    void SetVirtualCurrencyLabelCount(int count);
    /// One of the diamonds has landed: it brings its share of what is still to come.
    virtual void IncrementCoinCountOnLabel();
    void SetTextUnderLevelComplete(const std::string& text);
    void ResetLevelCompleteTextAnim();
    virtual void OpenAnimation(int score, bool critterFound, bool diamondWon);

    // Its buttons; each has the latest action only
    void ActivateContinueButton(Action action);
    void ActivateReplayButton(Action action);
    void ToggleReplayButton(bool show);
    /// For players who may go on without the map.
    void HandleGoToNextLevelButton(Action action);

    // Rewards on loan from their pools
    void SetupBonusReward(const LevelRewardEntity& reward, RewardPlaceHolder& placeholder, RewardGroup group);
    void CreateAdditionalReward(const LevelRewardEntity& reward, RewardPlaceHolder& placeholder, RewardGroup group);
    void ClearRewards();

    // Stars
    bool TryGetStar(int index, SummaryStar*& star) const;
    void ResetStar(int index);
    void HideSideStars();
    void HideMainStar();
    Routine WaitAndHideSideStars();
    Routine WaitAndHideMainStar();
    void SetCharactersAnimation(const std::vector<LevelRewardEntity>& mainRewards);
    /// The last of the star's triggers that the progress, from 0 to 1, has come to; empty for none.
    std::string GetFillTrigger(const std::string& starName, float progress) const;

    // Called by the clips
    virtual void ShowStars();
    void AnimateFillStar(int index);
    void CollectCoin1() { CollectCoin(1); }
    void CollectCoin2() { CollectCoin(2); }
    void CollectCoin3() { CollectCoin(3); }
    void CollectCoin4() { CollectCoin(4); }
    void CollectCoin5() { CollectCoin(5); }
    void AnimateDiamonds(float delay);
    void AnimateBonusRewards(float delay);
    void AnimateAdditionalRewards(float delay);
    void InvokeRewardsActions(float delay);
    void OnSingleDiamondEarnedAnimationEnd();
    void OnMainAnimationEnd();
    void OnCoinsAnimationFinish() { AnimateLevelComplete(); }
    virtual void AnimateLevelComplete();
    void StarAnimationFinished(const std::string& name);
    void PlaySoundStar1();
    void PlaySoundStar2();
    void PlaySoundStar3();
    void PlaySoundLevelComplete();
    void PlaySoundBonusReward();
    void PlaySoundCoin();

    /// Fires a trigger and waits, by the clock on the wall.
    Routine WaitForPremiumCurrencyAnimation(std::string animationName, float overTime);

private:
    static void Run(const Action& action);
    static std::uint32_t StarsReached();
    void CollectCoin(int number);
    void Place(RewardPlaceHolder& placeholder, Object* rewardsParent, RewardGroup group);
    Routine LagWorkaround();
    Routine DropDiamonds(float delay);
    Routine ShowRewards(Rewards rewards, float delay);
    Routine RunRewardActions(Rewards rewards, float delay);
    Routine AnimateCharacters(std::string state);
    /// Where a diamond comes from, and the trigger for its mark there.
    struct DiamondDrop {
        std::string trigger;
        Ref<Object> source;
    };
    std::vector<DiamondDrop> DiamondDrops() const;
    void FlyDiamond(const Object& source) const;
    static void PlaySound(UISoundMarker marker);

    Ref<Animator> animator;
    Ref<engine::Canvas> canvas;
    Rewards _bonusRewards;
    Rewards _additionalRewards;
    int _diamondsToAnimate = 0;
    Running dropping;  ///< of diamonds
    int diamondsLanded = 0;
    Action _onSingleDiamondAnimationEnd;
    Action _onMainAnimationEnd;
    Action onContinue;
    Action onReplay;
    Action onNextLevel;
    int _premiumCurrencyCountOnLabel = 0;
};

/// The rows in which the summary lays out its rewards.
class ROOT_SummaryRewardsContainer : public Component {
    DESCRIBED(ROOT_SummaryRewardsContainer, Component)
public:
    Ref<Object> firstRow;
    Ref<Object> secondRow;
    Ref<Object> thirdRow;

    Object* Row(RewardGroup group) const;
};

}  // namespace Root
