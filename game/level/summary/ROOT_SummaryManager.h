#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/core/genre/MechanicsEnum.h"

namespace Root {

class LevelRewardUIData;
class ROOT_SummaryPopup;
class RewardPlaceHolder;
class SummaryStar;

/// Turns what a level has earned into its summary, sends coins and rewards to their counters when the show is over,
/// and leaves the level when the player has seen enough. A game may derive its own for other contents.
class ROOT_SummaryManager : public Component {
    DESCRIBED(ROOT_SummaryManager, Component)
public:
    using Action = std::function<void()>;

    Template<Object> flyingRewardPrefab;
    Ref<ROOT_SummaryPopup> summaryPopup;  ///< from the first showing on
    bool SeenSummary = false;

    virtual void Init();
    virtual void OnSummaryPopupClosed() {}
    /// Whoever plays leaves the summary by a button, which asks the level launcher for what follows.
    virtual void ShowSummaryPopup(const LevelRewardData& rewards);
    /// Earns and shows what the multiplier adds to the coins of the level.
    void SetCoinBonus(float multiplier, bool animatePile);
    void IncreaseDiamondsToAnimateCounter() { ++_diamondsToAnimateOnPopup; }

    void OnContinueButtonClicked();
    void OnGoToNextLevelButtonClicked();
    void OnReplayButtonClicked();

protected:
    /// Coins count only in a game with upgrades to spend them on.
    bool UseVirtualCounter() const;

    // What the popup shows, in this order
    virtual void PrepareResourcesUI();
    virtual void PrepareMainRewards(const LevelRewardData& rewards);
    void PrepareMainStar(const LevelRewardEntity& reward);
    virtual void PrepareStarsInOrder(const LevelRewardData::Rewards& rewards);
    void SetUpStar(SummaryStar& star, const LevelRewardEntity& reward, int index);
    virtual void SetFillStarSpriteType(SummaryStar& star, Difficulty difficulty);
    void PrepareBonusRewards(const LevelRewardData& rewards);
    virtual void PrepareBonusReward(const LevelRewardEntity& reward, RewardPlaceHolder& placeholder);
    virtual void PrepareAdditionalRewards(const LevelRewardData& rewards);
    void PrepareAdditionalTexts(const LevelRewardData& rewards);
    virtual void PrepareScore(const LevelRewardData& rewards);
    void PrepareHeaderText();
    virtual void InitButtons();
    virtual void PrepareCurrencyUIForAnimations(const LevelRewardData& rewards);

    // What becomes of a reward
    Action RetrieveRewardAction(const LevelRewardUIData& data, const RewardPlaceHolder& placeholder,
                                std::uint32_t count);
    Action GetFlyToResourcesAction(const std::string& resourceName, const RewardPlaceHolder& placeholder,
                                   std::uint32_t count);
    virtual Action OnFlyEndAction(const std::string& resourceName);

    // After the show
    virtual void OnPopupMainAnimationEndAction();
    virtual Routine AnimateCoinsForStarsEarned();
    virtual void AnimatePremiumCurrencyLabel();

private:
    /// None for a kind of reward that has no look, or when too many of it are out.
    RewardPlaceHolder* TakePlaceholder(const LevelRewardEntity& reward, LevelRewardUIData*& data) const;
    Vector3 CounterPosition(const std::string& resourceName) const;
    Routine HideStarLabel(Ref<SummaryStar> star);
    Routine FinishShow();
    Routine ShowCoinBonus(int bonus, bool animatePile);
    Routine Leave(bool skipMap);
    Routine Replay();
    bool TryToLeave();
    void StopShow();
    void Run(Routine routine);
    bool IsShowRunning() const;
    void RememberBestScore(const std::string& levelId);

    LevelRewardData shown;
    std::vector<Ref<SummaryStar>> starsInOrder;  ///< that show the level's rewards, one for each
    std::vector<Running> show;                   ///< what moves, until all sums are right
    int _diamondsToAnimateOnPopup = 0;
    Difficulty _currentDifficulty{};
    bool _transitionStarted = false;
    std::uint32_t bestScoreBefore = 0;
};

}  // namespace Root
