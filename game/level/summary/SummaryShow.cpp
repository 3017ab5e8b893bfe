// ROOT_SummaryPopup: the show of what was won, which its animator plays. Its clips call back into it.
#include <algorithm>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/level/summary/ROOT_SummaryCurrencyLabel.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/level/summary/SummaryStar.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/SoundMarkers.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/level/RewardPlaceHolder.h"

namespace Root {

// Stars

bool ROOT_SummaryPopup::TryGetStar(int index, SummaryStar*& star) const {
    // Indices count from 0. True only means that the index is in range: the slot itself may still
    // be empty, so callers must also check the star. The cast to an unsigned index is made only
    // after the range check.
    const bool isThere = index >= 0 && index < std::ssize(stars);
    star = isThere ? stars[static_cast<std::size_t>(index)].Get() : nullptr;
    return isThere;
}

// An index out of range and an empty slot are both passed over without a word.
void ROOT_SummaryPopup::ResetStar(int index) {
    if (SummaryStar* star = nullptr; TryGetStar(index, star) && star) star->ResetStar();
}

void ROOT_SummaryPopup::HideSideStars() {
    Start(WaitAndHideSideStars());
}
void ROOT_SummaryPopup::HideMainStar() {
    Start(WaitAndHideMainStar());
}

// Each star has an animator layer of its own. The wait ends only when both side layers are in
// "Show" at the same moment, so that neither star is put into "Hidden" before the other has got
// there.
Routine ROOT_SummaryPopup::WaitAndHideSideStars() {
    const int left = animator->Layer("Star1");
    const int right = animator->Layer("Star3");
    co_await Until([this, left, right] {
        return animator->IsActive() && animator->IsIn("Show", left) && animator->IsIn("Show", right);
    });
    animator->PlayIn(left, "Hidden");
    animator->PlayIn(right, "Hidden");
}

Routine ROOT_SummaryPopup::WaitAndHideMainStar() {
    const int middle = animator->Layer("Star2");
    co_await Until([this, middle] { return animator->IsActive() && animator->IsIn("Show", middle); });
    animator->PlayIn(middle, "Hidden");
}

// Only the unbroken run of earned rewards at the front counts: earned, missed, earned gives 1, not
// 2. An empty list or a missed first reward gives 0, and then nobody is animated.
void ROOT_SummaryPopup::SetCharactersAnimation(const std::vector<LevelRewardEntity>& mainRewards) {
    const std::size_t earned = static_cast<std::size_t>(
        std::ranges::find(mainRewards, false, &LevelRewardEntity::IsEarned) - mainRewards.begin());
    if (earned == 0 || mainRewards.size() > 3) return;
    // Having all of them goes before the number: one reward out of one plays "Characters3", while
    // one out of three plays "Characters1" and two out of three "Characters2".
    const bool isAll = earned == mainRewards.size();
    Start(AnimateCharacters(isAll ? "Characters3" : earned == 2 ? "Characters2" : "Characters1"));
}

/// They join in when the show is nearly over.
Routine ROOT_SummaryPopup::AnimateCharacters(std::string state) {
    // The text is taken by value because the routine lives on after its caller has returned. The
    // animator is tested anew on each check, since this wait can be long.
    co_await Until([this] { return animator && animator->IsIn("MenuIn") && animator->Progress() > 0.9F; });
    // The layer is the same for all three outcomes; only the state played on it differs.
    animator->PlayIn(animator->Layer("Characters2"), state);
}

// Picks from names such as Star2_fill_50, where the third part is a percentage. The last one that
// fits wins, so the list must have its thresholds in rising order. With Star2_fill_0,
// Star2_fill_50 and Star2_fill_75, a progress of 0.6 gives Star2_fill_50. The result is empty when
// none fits.
std::string ROOT_SummaryPopup::GetFillTrigger(const std::string& starName, float progress) const {
    std::string result;
    for (const std::string& trigger : fillTriggers) {
        const auto parts = engine::text::Split(trigger, '_');
        // A name without an underscore ends the search with what was found so far; a name for
        // another star, or one without a third part, is merely skipped.
        if (parts.size() < 2) break;
        if (parts.front() != starName || parts.size() < 3) continue;
        // Progress is a fraction and the threshold a percentage, hence the factor. A third part
        // that isn't a number counts as 0.
        if (progress * 100 >= static_cast<float>(engine::text::ToInteger(parts[2]).value_or(0))) result = trigger;
    }
    return result;
}

// Called by the clips

void ROOT_SummaryPopup::ShowStars() {
    // The triggers count from 1, unlike the indices of the stars: three stars set Star1_show to
    // Star3_show.
    for (std::size_t number = 1; number <= stars.size(); ++number)
        animator->SetTrigger(engine::Format("Star{0}_show", number));
}

// The clip passes an index from 0, so 0 leads to the triggers of "Star1". A star that can animate
// fills up wholly; another gets the trigger for a progress of 0, and none at all if the list has
// no such trigger.
void ROOT_SummaryPopup::AnimateFillStar(int index) {
    SummaryStar* star = nullptr;
    if (!TryGetStar(index, star) || !star) return;
    const std::string name = engine::Format("Star{0}", index + 1);
    const std::string trigger = star->CanAnimate ? name + "_fill_full" : GetFillTrigger(name, 0);
    if (!trigger.empty()) animator->SetTrigger(trigger);
    // With two stars reached, the reward indices 0 and 1 bring coins and 2 doesn't. A freshly
    // reset star has -1 and brings none; the cast keeps that comparison signed.
    const bool bringsCoins = star->rewardIndex >= 0 && star->rewardIndex < static_cast<int>(StarsReached());
    if (bringsCoins && virtualCurrencyLabel && virtualCurrencyLabel->object->IsActiveSelf())
        star->ShowRewardAmount();
}

void ROOT_SummaryPopup::CollectCoin(int number) {
    animator->SetTrigger(engine::Format("CollectCoin{0}", number));
}

void ROOT_SummaryPopup::AnimateDiamonds(float delay) {
    Start(DropDiamonds(delay), dropping);
}
void ROOT_SummaryPopup::AnimateBonusRewards(float delay) {
    Start(ShowRewards(_bonusRewards, delay));
}
void ROOT_SummaryPopup::AnimateAdditionalRewards(float delay) {
    Start(ShowRewards(_additionalRewards, delay));
}

// Both lists go into one routine, bonus rewards first, so that the actions follow each other with
// the delay between them instead of running side by side.
void ROOT_SummaryPopup::InvokeRewardsActions(float delay) {
    Rewards all = _bonusRewards;
    all.insert(all.end(), _additionalRewards.begin(), _additionalRewards.end());
    Start(RunRewardActions(std::move(all), delay));
}

Routine ROOT_SummaryPopup::DropDiamonds(float delay) {
    const std::vector<DiamondDrop> drops = DiamondDrops();
    // A negative number is raised to 0 before the cast, which would otherwise turn it into a huge
    // one. The upper bound is the number of triggers.
    const auto count = std::min(static_cast<std::size_t>(std::max(_diamondsToAnimate, 0)), drops.size());
    for (std::size_t i = 0; i < count; ++i) {
        // A drop without a source still plays its trigger: with three diamonds to animate and two
        // sources, the third has its animation but no flight.
        if (drops[i].source) FlyDiamond(*drops[i].source);
        animator->SetTrigger(drops[i].trigger);
        co_await Seconds(delay);
    }
}

/// The first three belong to the stars, the others to the bonus rewards: those that bring a diamond come first.
std::vector<ROOT_SummaryPopup::DiamondDrop> ROOT_SummaryPopup::DiamondDrops() const {
    // Each trigger keeps its own slot, and only the order changes. With three stars, five
    // triggers, and diamonds on the second star and the first bonus reward, the slots come out as
    // 1, 3, 0, 2, 4. Within both groups the order of the trigger names is kept.
    std::vector<DiamondDrop> drops;
    std::vector<DiamondDrop> others;
    for (std::size_t i = 0; i < coinAnimationsTriggersNamesInOrder.size(); ++i) {
        DiamondDrop drop{coinAnimationsTriggersNamesInOrder[i], nullptr};
        if (i < stars.size()) {
            // The star's marker must be active to count, so resetting a star before the drops are
            // listed takes its diamond out.
            if (stars[i] && stars[i]->HasDiamond()) drop.source = stars[i]->diamondMarker;
        } else if (const std::size_t bonus = i - stars.size(); bonus < _bonusRewards.size()) {
            // Bonus rewards are counted from the end of the stars: with three stars, slot 4 is
            // bonus reward 1. Only one earned just now, with an object to fly from, gives a
            // source.
            const LevelReward& reward = _bonusRewards[bonus];
            if (reward.RewardData.IsNewlyEarned && reward.RewardObj) drop.source = reward.RewardObj->object;
        }
        (drop.source ? drops : others).push_back(std::move(drop));
    }
    drops.insert(drops.end(), others.begin(), others.end());
    return drops;
}

// The counter's icon is the target and also lends its picture and size, so what flies looks like
// what it lands on. Without that icon nothing flies.
void ROOT_SummaryPopup::FlyDiamond(const Object& source) const {
    ROOT_FlyingCanvas* const canvasOnTop = Managers::UIManager()->FlyingCanvasOnTop();
    if (!premiumCurrencyLabel || !premiumCurrencyLabel->image) return;
    const engine::Image& icon = *premiumCurrencyLabel->image;
    canvasOnTop->FlyItem({.from = source.transform.WorldPosition(),
                          .to = icon.object->transform.WorldPosition(),
                          .sprites = {icon.sprite},
                          .type = FlyingObjectType::Coin,
                          .size = icon.object->transform.Size(),
                          .flyingTime = diamondFlyingTime});
}

// The list is a copy, so a change to the popup's own list during the waits doesn't reach this run.
// The delay also follows rewards that aren't shown: at 0.5 seconds each, the third appears after
// about 1 second even if the first two weren't earned.
Routine ROOT_SummaryPopup::ShowRewards(Rewards rewards, float delay) {
    for (const LevelReward& reward : rewards) {
        if (reward.RewardData.IsEarned && reward.RewardObj) reward.RewardObj->SetAnimationTrigger("Show");
        co_await Seconds(delay);
    }
}

Routine ROOT_SummaryPopup::RunRewardActions(Rewards rewards, float delay) {
    for (const LevelReward& reward : rewards) {
        // Unlike in ShowRewards, an entry without an action costs no time: if only the first and
        // third have one, a single delay lies between them.
        if (!reward.RewardObj || !reward.RewardObj->HasRewardAction()) continue;
        reward.RewardObj->InvokeAction();
        co_await Seconds(delay);
    }
}

void ROOT_SummaryPopup::OnSingleDiamondEarnedAnimationEnd() {
    Run(_onSingleDiamondAnimationEnd);
    PlaySound(UISoundMarker::SummaryDiamond);
}

void ROOT_SummaryPopup::OnMainAnimationEnd() {
    Run(_onMainAnimationEnd);
}

// A clip may still call this when the popup is no longer open, and then the trigger must not be
// set.
void ROOT_SummaryPopup::AnimateLevelComplete() {
    if (IsOpen && AllowAnimateLevelCompleteText) animator->SetTrigger("LevelComplete");
}

void ROOT_SummaryPopup::StarAnimationFinished(const std::string& name) {
    Report::Log("----------------------------------" + name);
}

void ROOT_SummaryPopup::PlaySound(UISoundMarker marker) {
    // Without an audio manager the show goes on in silence.
    if (ROOT_AudioManager* const audio = Managers::AudioManager()) audio->PlaySound(marker, audio->object);
}
void ROOT_SummaryPopup::PlaySoundStar1() {
    PlaySound(UISoundMarker::SummaryStar1);
}
void ROOT_SummaryPopup::PlaySoundStar2() {
    PlaySound(UISoundMarker::SummaryStar2);
}
void ROOT_SummaryPopup::PlaySoundStar3() {
    PlaySound(UISoundMarker::SummaryStar3);
}
void ROOT_SummaryPopup::PlaySoundLevelComplete() {
    if (ROOT_AudioManager* const audio = Managers::AudioManager())
        audio->PlayFanfare(UISoundMarker::SummaryLevelComplete);
}
void ROOT_SummaryPopup::PlaySoundBonusReward() {
    PlaySound(UISoundMarker::SummaryCritter);
}
void ROOT_SummaryPopup::PlaySoundCoin() {
    PlaySound(UISoundMarker::SummaryCoin);
}

// Waits for the time it is given, not for the animation, so the caller has to pass a time that
// fits the clip.
Routine ROOT_SummaryPopup::WaitForPremiumCurrencyAnimation(std::string animationName, float overTime) {
    animator->SetTrigger(animationName);
    co_await RealSeconds(overTime);
}

}  // namespace Root
