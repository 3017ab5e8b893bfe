/*
 * Fills the summary popup, runs its show and leaves by the button that is pressed.
 * ShowSummaryPopup stops any earlier show, keeps the rewards in shown and prepares every part
 * before it opens the popup. The popup's callbacks then lead to FinishShow, which waits for the
 * routines that Run has gathered in show and sets the currency labels right. The buttons all pass
 * through TryToLeave, so one press alone starts Leave or Replay. The best score has to be noted
 * when the level starts, for PrepareScore compares with it.
 */
#include "game/level/summary/ROOT_SummaryManager.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/core/Extensions.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/Report.h"
#include "game/core/StringExtension.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/summary/ROOT_SummaryCurrencyLabel.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/level/summary/SummaryStar.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/counters/ROOT_ResourcesCountersController.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/flying/ROOT_PileAnimator.h"
#include "game/ui/flying/ROOT_RewardManager.h"
#include "game/ui/level/LevelRewardUIData.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Root {

LOCATED_AS(SummaryManager, ROOT_SummaryManager)
DESCRIBE(ROOT_SummaryManager) {
    FIELDS(flyingRewardPrefab, SeenSummary);
}

namespace {

/// What the player has, without what the level has brought.
int AmountBefore(const char* resourceName, ROOT_ResourceId id, const LevelRewardData& rewards) {
    const std::uint32_t now = Managers::ResourcesManager()->GetResourceValueByName(resourceName);
    // With 120 owned and 20 gathered this gives 100. If 15 are left of 20 gathered it gives 0, as
    // the unsigned difference would wrap.
    return static_cast<int>(now - std::min(now, rewards.GetGatheredResource(id)));
}

bool IsLevelOnlyTold() {
    return LevelIds::IsLevelWithoutGameplay(PlayedContent::Now().LevelID);
}

}  // namespace

void ROOT_SummaryManager::Init() {
    ROOT_EventManager& events = *Managers::EventManager();
    events.SummaryPopupClosed.Connect(this, &ROOT_SummaryManager::OnSummaryPopupClosed);
    events.LevelStarted.Connect(this, &ROOT_SummaryManager::RememberBestScore);
}

/// The profile has the new one by the time of the summary.
void ROOT_SummaryManager::RememberBestScore(const std::string& levelId) {
    const ROOT_LevelData* const level = Managers::PlayerProfile()->GetLevelData(levelId);
    // A level the profile doesn't know has 0, which PrepareScore takes as nothing to beat.
    bestScoreBefore = level ? level->bestScore : 0;
}

void ROOT_SummaryManager::ShowSummaryPopup(const LevelRewardData& rewards) {
    // Set before the popup is looked for, so it holds even when there is none to show.
    SeenSummary = true;
    Managers::TimeManager()->TimeScaleGameplayPause(false);  // play is over, whoever had stopped it
    Managers::TimeManager()->TimeScalePopup(false);
    ROOT_SummaryPopup* popup = nullptr;
    // Without a popup there are no buttons to lead on, so the launcher is moved on from here.
    if (!Managers::UIManager()->TryGetUIElement(popup)) {
        Report::Error("Summary popup not loaded!");
        // Once the state that has asked for it is done.
        Extensions::DelayedInvoke(*this, 0, [] { Managers::LevelLauncher()->OnTransition(); });
        return;
    }
    // Routines of an earlier show could still write to the popup while it is filled anew.
    StopShow();
    summaryPopup = popup;
    // Kept beyond this call: the stars, FinishShow and SetCoinBonus all read it, so it has to be
    // set before the preparations.
    shown = rewards;
    popup->ClearRewards();
    PrepareResourcesUI();
    // Set to 0 before the stars and bonus rewards, which count themselves in when newly earned,
    // and handed to Open after them. Two new stars and one new bonus make 3.
    _diamondsToAnimateOnPopup = 0;
    _currentDifficulty = Managers::PlayerProfile()->CurrentDifficulty();
    // Lets the buttons work again; TryToLeave had closed them for the last summary.
    _transitionStarted = false;
    PrepareMainRewards(shown);
    PrepareBonusRewards(shown);
    PrepareAdditionalRewards(shown);
    PrepareAdditionalTexts(shown);
    PrepareScore(shown);
    PrepareHeaderText();
    InitButtons();
    PrepareCurrencyUIForAnimations(shown);

    Managers::UIManager()->FadeIn(0);
    if (ROOT_IngameMenu* const menu = ROOT_IngameMenu::Now()) menu->SetVisibleHUD(false);
    popup->Open(
        _diamondsToAnimateOnPopup, [this] { AnimatePremiumCurrencyLabel(); },
        [this] { OnPopupMainAnimationEndAction(); });
    popup->SetCharactersAnimation(shown.MainRewards);
}

bool ROOT_SummaryManager::UseVirtualCounter() const {
    // This is also the null check for the label: whoever dereferences the virtual one asks here
    // first, or is started by someone who has.
    return summaryPopup->virtualCurrencyLabel && Managers::PlayerProfile()->UseUpgrades();
}

void ROOT_SummaryManager::PrepareResourcesUI() {
    summaryPopup->TogglePremiumCurrencyLabel(true);
    summaryPopup->ToggleVirtualCurrencyLabel(UseVirtualCounter());
}

// Stars

void ROOT_SummaryManager::PrepareMainRewards(const LevelRewardData& rewards) {
    // Filled again by SetUpStar. Entries from the last level would otherwise send out coins as
    // well.
    starsInOrder.clear();
    for (const Ref<SummaryStar>& star : summaryPopup->stars)
        if (star) star->ResetStar();
    // A single reward takes the main star in the middle. No rewards at all go the other way, where
    // the loop has nothing to do.
    if (rewards.MainRewards.size() == 1)
        PrepareMainStar(rewards.MainRewards.front());
    else
        PrepareStarsInOrder(rewards.MainRewards);
}

void ROOT_SummaryManager::PrepareMainStar(const LevelRewardEntity& reward) {
    if (summaryPopup->mainStar)
        SetUpStar(*summaryPopup->mainStar, reward, 0);
    else
        Report::InspectorError("Couldn't get main popup star. Check if level stars amount fits popup stars");
    // The two side stars are emptied, then hidden by the routine below.
    summaryPopup->ResetStar(0);
    summaryPopup->ResetStar(2);
    Start(summaryPopup->WaitAndHideSideStars());  // here: the popup is still closed
}

void ROOT_SummaryManager::PrepareStarsInOrder(const LevelRewardData::Rewards& rewards) {
    for (int i = 0; i < std::ssize(rewards); ++i) {
        SummaryStar* star = nullptr;
        // Two rewards go to the places 0 and 2 and leave the middle free; three go to 0, 1 and 2.
        // A place the popup doesn't have is passed over in silence, while one that is there but
        // empty is reported.
        if (!summaryPopup->TryGetStar(i == 1 && rewards.size() == 2 ? 2 : i, star)) continue;
        if (star)
            SetUpStar(*star, rewards[static_cast<std::size_t>(i)], i);
        else
            Report::InspectorError("Couldn't get star by index - {0}. Check if level stars amount fits popup stars",
                                   i);
    }
    if (rewards.size() != 2) return;
    // Nothing was put in the middle, so it is emptied and hidden.
    if (summaryPopup->mainStar) summaryPopup->mainStar->ResetStar();
    Start(summaryPopup->WaitAndHideMainStar());
}

void ROOT_SummaryManager::SetUpStar(SummaryStar& star, const LevelRewardEntity& reward, int index) {
    star.Init();
    star.ToggleIcon(true);
    // A level that only tells a story has no score to reach, so its stars show no threshold.
    star.ToggleThreshold(!IsLevelOnlyTold());
    // Goes by the number of the reward, not by its place: the second of two stands at place 2 but
    // shows threshold 1. If there is no such threshold the text stays as it is.
    if (int threshold = 0; Managers::ScoreManager()->TryGetStarThresholdByIndex(index, threshold))
        star.SetThresholdText(StringExtension::FromAmount(threshold));
    // Every earned star may be animated, also one from an earlier run. The diamond further down is
    // only for one that is new.
    star.ToggleAnimationAbility(reward.IsEarned);
    if (shown.GetGatheredResource(ROOT_ResourcesIds::Virtual) > 0) star.rewardIndex = index;
    // In the order of the rewards, which is the order in which AnimateCoinsForStarsEarned lets the
    // coins fly.
    starsInOrder.emplace_back(star);
    SetFillStarSpriteType(star, _currentDifficulty);
    if (!reward.IsNewlyEarned) return;
    star.ToggleDiamondMarker(true);
    IncreaseDiamondsToAnimateCounter();
}

void ROOT_SummaryManager::SetFillStarSpriteType(SummaryStar& star, Difficulty difficulty) {
    star.SetStarSprite(Managers::UIManager()->GetDifficultyStarSprite(difficulty, false));
}

// Other rewards

RewardPlaceHolder* ROOT_SummaryManager::TakePlaceholder(const LevelRewardEntity& reward,
                                                        LevelRewardUIData*& data) const {
    const ROOT_UIConfig& looks = *Managers::ConfigManager()->UIConfig;
    ROOT_RewardPlaceholderPool* pool = nullptr;
    // Null means that the id has no looks or no pool. The data may not be filled then, so callers
    // go on to the next reward before they touch it.
    if (!looks.TryGetLevelRewardUIData(reward.ID, data) || !looks.TryGetLevelRewardPool(reward.ID, pool))
        return nullptr;
    return pool->GetFromPool();
}

void ROOT_SummaryManager::PrepareBonusRewards(const LevelRewardData& rewards) {
    summaryPopup->ToggleBonusRewards(!rewards.BonusRewards.IsEmpty());
    for (const auto& [group, list] : rewards.BonusRewards)
        for (const LevelRewardEntity& reward : list) {
            LevelRewardUIData* data = nullptr;
            RewardPlaceHolder* const placeholder = TakePlaceholder(reward, data);
            if (!placeholder) continue;
            summaryPopup->SetupBonusReward(reward, *placeholder, group);
            placeholder->Init();
            PrepareBonusReward(reward, *placeholder);
            placeholder->SetRewardAction(RetrieveRewardAction(*data, *placeholder, reward.Amount));
        }
}

void ROOT_SummaryManager::PrepareBonusReward(const LevelRewardEntity& reward, RewardPlaceHolder& placeholder) {
    // A bonus is shown by its icon alone, unlike the additional rewards, which show their amount.
    placeholder.ToggleAmmountText(false);
    placeholder.ChangeIconSkinOnDifficulty(_currentDifficulty);
    if (!reward.IsNewlyEarned) return;
    // Only for a new one, which also adds a diamond to the number that the popup animates.
    placeholder.ToggleAdditionalRewardMainParent(true);
    IncreaseDiamondsToAnimateCounter();
}

void ROOT_SummaryManager::PrepareAdditionalRewards(const LevelRewardData& rewards) {
    summaryPopup->ToggleAdditionalRewards(!rewards.AdditionalRewards.IsEmpty());
    for (const auto& [group, list] : rewards.AdditionalRewards)
        for (const LevelRewardEntity& reward : list) {
            LevelRewardUIData* data = nullptr;
            RewardPlaceHolder* const placeholder = TakePlaceholder(reward, data);
            if (!placeholder) continue;
            summaryPopup->CreateAdditionalReward(reward, *placeholder, group);
            placeholder->Init();
            placeholder->ToggleIcon(true);
            placeholder->SetAmmountText(StringExtension::FromAmount(reward.Amount));
            placeholder->SetRewardAction(RetrieveRewardAction(*data, *placeholder, reward.Amount));
        }
}

ROOT_SummaryManager::Action ROOT_SummaryManager::RetrieveRewardAction(const LevelRewardUIData& data,
                                                                      const RewardPlaceHolder& placeholder,
                                                                      std::uint32_t count) {
    // An empty action is a valid answer: it comes with a warning if nothing is configured, and
    // silently if the configured type isn't a flight.
    if (!data.rewardAction) {
        Report::Warning("Trying to retrieve reward action from unknown RewardAction of " + data.id +
                        " reward UI Data!");
        return {};
    }
    const bool flies = data.rewardAction->_actionType == RewardAction::ActionType::FlyToResources;
    return flies ? GetFlyToResourcesAction(data.rewardAction->_parameter, placeholder, count) : Action();
}

/// It looks for the places when it flies: now the popup isn't even laid out.
ROOT_SummaryManager::Action ROOT_SummaryManager::GetFlyToResourcesAction(const std::string& resourceName,
                                                                         const RewardPlaceHolder& placeholder,
                                                                         std::uint32_t count) {
    // The action runs long after this call has returned, so the name is copied and the placeholder
    // held by a Ref. The const is cast away only because the Ref needs an object that isn't const.
    return [this, resourceName, placeholder = Ref(const_cast<RewardPlaceHolder*>(&placeholder)), count] {
        FlyingItem item{.prefab = flyingRewardPrefab,
                        .from = placeholder->object->transform.WorldPosition(),
                        .to = CounterPosition(resourceName),
                        .callback = OnFlyEndAction(resourceName),
                        .scaleImage = false};
        if (Sprite* const icon = placeholder->GetIconSprite()) item.sprites = {icon};
        // A reward of 2 sends 2 things flying, a huge one no more than MostFlyingObjects. The sums
        // don't depend on it. Started through Run, so that FinishShow waits for the landing.
        Run(ROOT_RewardManager::PlayRewardAnimation(std::move(item),
                                                    std::min(count, ROOT_RewardManager::MostFlyingObjects), 0.5F));
    };
}

/// The counter on the screen; while that is hidden, the one of the summary.
Vector3 ROOT_SummaryManager::CounterPosition(const std::string& resourceName) const {
    ROOT_ResourcesCountersController* counters = nullptr;
    ROOT_ResourceCounter* counter = nullptr;
    const ROOT_ResourceId id = ROOT_ResourcesIds::ResourceNameToId(resourceName);
    if (Managers::UIManager()->TryGetResourcesCountersController(counters) &&
        counters->TryGetCounter(id, counter) && counter->object->IsActive())
        return counter->Position();
    for (const auto& label : {summaryPopup->premiumCurrencyLabel, summaryPopup->virtualCurrencyLabel})
        if (label && label->object->IsActive() && label->ResourceName == resourceName) return label->Position();
    // Nothing visible was found: a hidden counter still gives a place to fly to, and without one
    // it is the origin.
    return counter ? counter->Position() : Vector3();
}

ROOT_SummaryManager::Action ROOT_SummaryManager::OnFlyEndAction(const std::string& resourceName) {
    // The controller is looked up at the landing and may be gone by then, in which case nothing is
    // animated.
    return [resourceName] {
        ROOT_ResourcesCountersController* counters = nullptr;
        if (Managers::UIManager()->TryGetResourcesCountersController(counters))
            counters->AnimateCounterFor(resourceName);
    };
}

// Texts and buttons

void ROOT_SummaryManager::PrepareAdditionalTexts(const LevelRewardData& rewards) {
    summaryPopup->ToggleAdditionalText(IsGameForTwo());
    summaryPopup->SetAdditionalText(rewards.PlayerName);
}

void ROOT_SummaryManager::PrepareScore(const LevelRewardData& rewards) {
    const bool isForOne = !IsGameForTwo();
    summaryPopup->ToggleScorePanel(rewards.Score != 0 && isForOne);
    summaryPopup->SetScoreText(StringExtension::FromAmount(rewards.Score));
    // With 500 before, 501 is a new best and 500 is not. A first play never counts as one, since
    // there was nothing to beat.
    summaryPopup->ToggleNewBestScore(bestScoreBefore > 0 && rewards.Score > bestScoreBefore);
}

void ROOT_SummaryManager::PrepareHeaderText() {
    summaryPopup->ActivateAndSetLevelText(
        Managers::LangManager()->Item("level") + " " +
        Managers::PlayerProfile()->GetLevelVisibleNumber(PlayedContent::Now().LevelID));
}

void ROOT_SummaryManager::InitButtons() {
    summaryPopup->ActivateContinueButton([this] { OnContinueButtonClicked(); });
    summaryPopup->ActivateReplayButton([this] { OnReplayButtonClicked(); });
    summaryPopup->HandleGoToNextLevelButton([this] { OnGoToNextLevelButtonClicked(); });
}

void ROOT_SummaryManager::PrepareCurrencyUIForAnimations(const LevelRewardData& rewards) {
    // The labels start below what the profile already holds: with 50 owned and 10 gathered it
    // shows 40, and the label itself notes that 10 are to come.
    summaryPopup->SetPremiumCurrencyLabelCount(
        AmountBefore(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, ROOT_ResourcesIds::Premium, rewards));
    if (UseVirtualCounter())
        summaryPopup->SetVirtualCurrencyLabelCount(
            AmountBefore(CONSTANTS::VIRTUAL_CURRENCY_RESOURCE_NAME, ROOT_ResourcesIds::Virtual, rewards));
    for (const auto& label : {summaryPopup->premiumCurrencyLabel, summaryPopup->virtualCurrencyLabel})
        if (label)
            label->ShowGain(rewards.GetGatheredResource(ROOT_ResourcesIds::ResourceNameToId(label->ResourceName)));
}

// After the show

void ROOT_SummaryManager::AnimatePremiumCurrencyLabel() {
    // The summary's own label and the counter on the screen are two things, and both have to move.
    summaryPopup->IncrementCoinCountOnLabel();
    ROOT_ResourcesCountersController* counters = nullptr;
    if (Managers::UIManager()->TryGetResourcesCountersController(counters))
        counters->AnimateCounterFor(ROOT_ResourcesIds::Premium);
}

void ROOT_SummaryManager::OnPopupMainAnimationEndAction() {
    summaryPopup->AnimateLevelComplete();
    // Started directly and not through Run: as a member of show it would wait for its own end and
    // never finish.
    Start(FinishShow());
}

void ROOT_SummaryManager::Run(Routine routine) {
    // Finished routines are thrown out at each start, so the list holds little more than what
    // still runs.
    std::erase_if(show, [](const Running& one) { return one.IsDone(); });
    show.push_back(Start(std::move(routine)));
}

bool ROOT_SummaryManager::IsShowRunning() const {
    return std::ranges::any_of(show, &Running::IsRunning);
}

/// When all has landed, every sum is right, whatever was on its way.
Routine ROOT_SummaryManager::FinishShow() {
    // Put into show before the wait begins. It stays there while it sends out one star after
    // another, so the pauses between them don't look like the end of the show.
    if (shown.GetGatheredResource(ROOT_ResourcesIds::Virtual) > 0 && UseVirtualCounter())
        Run(AnimateCoinsForStarsEarned());
    co_await Until([this] { return !IsShowRunning(); });
    // Looked at again after the wait: the player may have pressed a button, or the popup may be
    // gone.
    if (_transitionStarted || !summaryPopup) co_return;
    summaryPopup->premiumCurrencyLabel->Settle();
    if (UseVirtualCounter()) summaryPopup->virtualCurrencyLabel->Settle();
}

Routine ROOT_SummaryManager::AnimateCoinsForStarsEarned() {
    const auto* const core = Mechanics::IGameplayCore::Now();
    // Without a gameplay core nobody knows how many stars were reached, so no coins fly.
    if (!core) co_return;
    const ROOT_SummaryCurrencyLabel& label = *summaryPopup->virtualCurrencyLabel;
    // The coins fly to the icon if the label has one, else to the label.
    const Object& goal = label.image ? *label.image->object : *label.object;
    const Vector3 destination{goal.transform.WorldPosition(), 0};
    // The core may count more stars than were set up: 3 reached with 2 on the popup gives 2.
    const std::size_t reached = std::min<std::size_t>(core->StarsReached(), starsInOrder.size());
    for (std::size_t i = 0; i < reached; ++i) {
        if (!starsInOrder[i]) continue;
        Run(starsInOrder[i]->AnimateCoinsCollect(destination, static_cast<int>(i)));
        Run(HideStarLabel(starsInOrder[i]));
        // Spaces the stars out and doesn't wait for their coins. Whoever awaits this routine goes
        // on after the last pause, perhaps with coins still in the air.
        co_await Seconds(summaryPopup->flyingStarCoinsDelay);
    }
}

// The star is taken by value, as a reference might not outlive the first wait. It is checked
// afterwards because it may be gone by then.
Routine ROOT_SummaryManager::HideStarLabel(Ref<SummaryStar> star) {
    co_await Seconds(summaryPopup->labelHidingDelay);
    if (star) star->HideLabel();
}

void ROOT_SummaryManager::SetCoinBonus(float multiplier, bool animatePile) {
    const std::string& required = CONSTANTS::COINS_BONUS_REQUIRED_LEVEL;
    // No bonus for a multiplier of 0, or while the required level isn't completed. If none is
    // named, that condition falls away.
    if (multiplier == 0 || (!required.empty() && !Managers::PlayerProfile()->IsLevelCompleted(required))) return;
    const auto gathered = static_cast<float>(shown.GetGatheredResource(ROOT_ResourcesIds::Virtual));
    constexpr auto most = static_cast<float>(std::numeric_limits<int>::max() / 2);
    // 40 gathered with a multiplier of 1.5 bring 20 more, since 60 less 40 is the bonus. A
    // multiplier below 1 gives 0 and not a loss. The upper limit keeps the float within what an
    // int can hold.
    const int bonus = static_cast<int>(std::clamp(std::floor(gathered * multiplier - gathered), 0.0F, most));
    const ResourceEntry entry{CONSTANTS::VIRTUAL_CURRENCY_RESOURCE_NAME, static_cast<std::uint32_t>(bonus),
                              CONSTANTS::AD_WATCH_REWARD_SOURCE, PlayedContent::Now().LevelID};
    // The order matters: the coins are earned first, and the popup is asked for only afterwards. A
    // player without a visible counter still gets them.
    if (bonus > 0 && Managers::ResourcesManager()->TryEarningResource(entry) && summaryPopup && UseVirtualCounter())
        Run(ShowCoinBonus(bonus, animatePile));
}

Routine ROOT_SummaryManager::ShowCoinBonus(int bonus, bool animatePile) {
    if (animatePile) co_await AnimateCoinsForStarsEarned();
    // With the pile the coins have been sent, so nothing is held back and the label counts to the
    // full amount. Without it the bonus is still to come: at 140 owned and a bonus of 40 the label
    // goes to 100.
    co_await summaryPopup->virtualCurrencyLabel->PlayAnimations(bonus, 0, animatePile ? 0 : bonus);
    if (summaryPopup->coinAdPileObject) summaryPopup->coinAdPileObject->object->SetActive(false);
}

void ROOT_SummaryManager::StopShow() {
    StopRoutines();
    // Empties the handles too, so that IsShowRunning is false at once.
    show.clear();
}

// Leaving

void ROOT_SummaryManager::OnContinueButtonClicked() {
    if (TryToLeave()) Start(Leave(false));
}
void ROOT_SummaryManager::OnGoToNextLevelButtonClicked() {
    if (TryToLeave()) Start(Leave(true));
}
void ROOT_SummaryManager::OnReplayButtonClicked() {
    if (TryToLeave()) Start(Replay());
}

/// Only the first wish counts.
bool ROOT_SummaryManager::TryToLeave() {
    // The first press finds false and goes on. Each later one finds true and is turned away, until
    // the next summary resets it.
    if (std::exchange(_transitionStarted, true)) return false;
    // Has to come before the caller starts Leave or Replay, which run on this same object and
    // would be stopped along with the show.
    StopShow();
    Managers::UIManager()->FadeOut(CONSTANTS::FADE_DURATION);
    summaryPopup->FadeAway();
    return true;
}

Routine ROOT_SummaryManager::Leave(bool skipMap) {
    // The popup is closed only when the fade begun in TryToLeave has covered it.
    co_await RealSeconds(CONSTANTS::FADE_DURATION);
    summaryPopup->CloseInstantWithEvent();
    // Set before the transition, so that the launcher finds it when it decides where to go.
    if (skipMap) Managers::LevelLauncher()->SkipMap = true;
    Managers::LevelLauncher()->OnTransition();
}

/// Whoever plays has just heard the story. A level that only tells is played for it.
Routine ROOT_SummaryManager::Replay() {
    co_await RealSeconds(CONSTANTS::FADE_DURATION);
    summaryPopup->Close();
    // Set before the replay begins. LevelClearState keeps it while it clears the other skips, and
    // LevelInitState reads it to pass over the intro.
    Managers::LevelLauncher()->SkipIntro = !IsLevelOnlyTold();
    Managers::Flow()->ReplayContent();
}

}  // namespace Root
