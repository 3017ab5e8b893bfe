/*
 * Shows one achievement, either as a row of the list or inside the message about a new stage. One
 * of the two Init methods must come first, since the others use the achievement that it sets;
 * UpdateState then fills the texts and the slider, and UpdateIcons loads pictures for the stages
 * that were picked. Two pictures take turns being visible, and unlocking swaps them. HandleUnlock
 * plays the stars and then the row's clip, whose end marks the achievement as watched.
 */
#include "game/meta/achievements/ROOT_AchievementsPopupRow.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/meta/achievements/ROOT_Achievement.h"
#include "game/meta/achievements/ROOT_AchievementStar.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/SetShown.h"

namespace Root {

DESCRIBE(ROOT_AchievementsPopupRow) {
    FIELDS(previousStageIcon, currentStageIcon, titleText, descriptionText, progressText, progressSlider, star1,
           star2, star3, claimButton, rewardText, rewardCurrencyImage);
    CALLS(OnUnlockAnimationEnd, ShowClaimButton, OnReceiveAnimationWhenInvisible);
}

namespace {

void SetAlpha(const Ref<engine::Image>& icon, float alpha) {
    if (icon) icon->color = {1, 1, 1, alpha};
}

}  // namespace

void ROOT_AchievementsPopupRow::Init(ROOT_Achievement& achievement, bool showsCurrentGoal) {
    animator = object->Get<Animator>();
    Achievement = &achievement;
    showCurrentStageGoalAsTarget = showsCurrentGoal;
    AssignStages();
    InitStars();
    InitializeAchievementAwardUI();
}

void ROOT_AchievementsPopupRow::InitAchievementUnlockNotification(ROOT_Achievement& achievement,
                                                                  const std::string& rowTitle) {
    animator = object->Get<Animator>();
    Achievement = &achievement;
    if (titleText && !rowTitle.empty()) titleText->Set(rowTitle);
    showCurrentStageGoalAsTarget = true;
    AssignStages();
    InitStars();
}

/// What isn't reached yet shows the stage that comes next.
void ROOT_AchievementsPopupRow::AssignStages() {
    // With goals 10, 50 and 100, a progress of 60 gives current 1, previous 0 and next 2. At 5
    // nothing is unlocked, so current becomes 0 like next, and previous is -1. At 100 next falls
    // back to current, which is 2. Without stages all three are -1.
    currentStage = Achievement->HighestUnlockedStageByProgress();
    previousStage = Achievement->PreviousUnlockedStage();
    nextStage = Achievement->TargetStageByProgress();
    unlocked = currentStage >= 0;
    if (!unlocked) currentStage = nextStage;
    if (nextStage < 0) nextStage = currentStage;
}

void ROOT_AchievementsPopupRow::UpdateState(bool forceUnlocked) {
    AssignStages();
    ShowDescription();
    // The list counts towards the next goal, while the message shows the one just reached: at 60
    // with goals 10, 50 and 100 that is "60 / 100" or "50 / 50".
    const int shown = showCurrentStageGoalAsTarget ? currentStage : nextStage;
    const int goal = shown < 0 ? 0 : Achievement->stages[static_cast<std::size_t>(shown)].goal;
    if (progressText)  // the last step may have gone beyond the last goal
        progressText->Set(engine::Format("{0} / {1}", std::min(Achievement->Progress, goal), goal));
    // A goal of 0, which also stands for an achievement without stages, fills the slider instead
    // of dividing by zero.
    if (progressSlider)
        progressSlider->SetQuietly(
            goal == 0 ? 1 : static_cast<float>(Achievement->Progress) / static_cast<float>(goal));
    // A new stage keeps its locked look here until its unlocking is played; the message forces the
    // unlocked look at once.
    if (forceUnlocked || (unlocked && Achievement->WatchedLastUnlockedStage))
        ShowAsUnlocked();
    else
        ShowAsLocked();
}

/// The row of the one before is used again, and says nothing of it.
void ROOT_AchievementsPopupRow::ShowDescription() {
    const std::string& about = Achievement->description;
    if (descriptionText) descriptionText->Set(about.empty() ? "" : Managers::LangManager()->Item(about));
}

/// Under a new stage lies the one before, or what the achievement looks like while nothing is reached.
void ROOT_AchievementsPopupRow::UpdateIcons() {
    // After AssignStages this is negative just when there are no stages, as it otherwise falls
    // back to the next one.
    if (currentStage < 0) return;
    const ROOT_AchievementStage& current = Achievement->stages[static_cast<std::size_t>(currentStage)];
    if (currentStageIcon) currentStageIcon->sprite = current.LoadIcon();
    if (previousStageIcon)
        previousStageIcon->sprite = previousStage < 0
                                        ? current.LoadIcon(false)
                                        : Achievement->stages[static_cast<std::size_t>(previousStage)].LoadIcon();
}

// Stars

void ROOT_AchievementsPopupRow::InitStars() {
    const bool hasSeveral = Achievement->stages.size() > 1;
    for (const Ref<ROOT_AchievementStar>& star : Stars()) SetShown(star, hasSeveral);
}

void ROOT_AchievementsPopupRow::UnlockStars(bool forceInstant) {
    const auto stars = Stars();
    const std::size_t count = std::min(stars.size(), Achievement->stages.size());
    for (std::size_t i = 0; i < count && Achievement->stages.size() > 1; ++i) {
        if (!stars[i]) continue;
        if (Achievement->Progress < Achievement->stages[i].goal)
            stars[i]->Lock();
        else
            stars[i]->Unlock(forceInstant || std::cmp_not_equal(i, currentStage));
    }
}

// Unlocking

void ROOT_AchievementsPopupRow::ShowAsUnlocked() {
    UnlockStars(true);
    if (animator) animator->SetTrigger("unlocked");
    SetAlpha(currentStageIcon, 1);
    SetAlpha(previousStageIcon, 0);
}

void ROOT_AchievementsPopupRow::ShowAsLocked() {
    SetAlpha(currentStageIcon, 0);
    SetAlpha(previousStageIcon, 1);
}

Routine ROOT_AchievementsPopupRow::HandleUnlock() {
    PrepareUnlockUI();
    const auto stars = Stars();
    const Ref<ROOT_AchievementStar> star =
        std::cmp_less(currentStage, stars.size()) ? stars[static_cast<std::size_t>(currentStage)] : nullptr;
    // The row's clip starts after the star's has ended. The star is checked again while waiting,
    // as it may be gone by then.
    if (star && star->IsAnimating) co_await Until([star] { return !star || !star->IsAnimating; });
    Unlock();
}

void ROOT_AchievementsPopupRow::HandleUnlockAchievement() {
    UnlockStars(false);
    Unlock();
}

void ROOT_AchievementsPopupRow::Unlock() {
    // Without an animator no clip would call the end, so it is called directly.
    if (animator)
        animator->SetTrigger("unlock");
    else
        OnUnlockAnimationEnd();
}

void ROOT_AchievementsPopupRow::OnUnlockAnimationEnd() {
    if (!Achievement) return;
    // This also saves the profile, and UpdateState then shows the row as unlocked until another
    // stage is reached.
    Achievement->SetAchievementAsWatched();
    SetAlpha(currentStageIcon, 1);
    SetAlpha(previousStageIcon, 0);
}

void ROOT_AchievementsPopupRow::OnRowClose() {
    if (currentStageIcon) currentStageIcon->sprite = nullptr;
    if (previousStageIcon) previousStageIcon->sprite = nullptr;
}

// Rewards for stages

void ROOT_AchievementsPopupRow::InitializeAchievementAwardUI() {
    SetShown(rewardText, false);
    SetShown(rewardCurrencyImage, false);
    SetShown(claimButton, false);
}

void ROOT_AchievementsPopupRow::PrepareUnlockUI() {
    UnlockStars(false);
}

void ROOT_AchievementsPopupRow::ShowClaimButton() {
    if (!claimButton) return;
    SetShown(claimButton, true);
    SetShown(progressSlider, false);
    // Disconnecting first keeps a single connection however often the button is shown; with two,
    // one click would count the reward twice.
    claimButton->clicked.Disconnect(this, &ROOT_AchievementsPopupRow::OnClaimButtonClick);
    claimButton->clicked.Connect(this, &ROOT_AchievementsPopupRow::OnClaimButtonClick);
}

void ROOT_AchievementsPopupRow::OnClaimButtonClick() {
    Managers::PlayerProfile()->IncreaseStageRewardTakenOfAchievement(Achievement->AchievementID);
    SetShown(progressSlider, true);
    SetShown(claimButton, false);
    Managers::PlayerProfile()->Save();
}

void ROOT_AchievementsPopupRow::ShowRewardForCurrentStage() {
    SetShown(rewardText, false);
    SetShown(rewardCurrencyImage, false);
}

}  // namespace Root
