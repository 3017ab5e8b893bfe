/*
 * Runs the popup that ends a level: stars, score, rewards, currency labels and the buttons that
 * lead on. The caller hands over rewards, texts and button actions, and Open shows the popup. From
 * there animation clips set the pace by calling methods that set triggers, play sounds or start
 * routines for diamonds and rewards. The reward lists are shared by the setup, these routines and
 * ClearRewards. Time may be sped up while the popup is open, and the ways of closing it set that
 * back.
 */
#include "game/level/ROOT_SummaryPopup.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/MechanicsConnector.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_ConfigManager.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/data/LevelIds.h"
#include "game/data/LevelTypeFlags.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/StoryOrder.h"
#include "game/data/Tables.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/ROOT_SummaryCurrencyLabel.h"
#include "game/level/RewardPlaceHolder.h"
#include "game/level/SummaryStar.h"
#include "game/mechanics/IGameplayCore.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/ROOT_InputManager.h"
#include "game/platform/SoundMarkers.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/SetShown.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/flying/ROOT_PileAnimator.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_SummaryPopup) {
    FIELDS(stars, mainStar, bonusRewardsParent, additionalRewardsParent, scoreParent, scoreCount, newBestScore,
           additionalText, buttonSuccContinue, buttonSuccReplay, buttonGoToNextLevel, rewardBonusButton, winFrames,
           premiumCurrencyLabel, virtualCurrencyLabel, coinAdPileObject, levelCompleteTextParent,
           textUnderLevelComplete, rewardTextParent, fillTriggers);
    FIELDS(flyingStarCoinsDelay, labelHidingDelay, labelHidingDuration, resourceChangingDurationTiers,
           maxChangeResoucesDuration, coinAnimationsTriggersNamesInOrder, diamondFlyingTime,
           PopupOpenAnimationFinished);
    CALLS(Confirmation, Hurry, ShowStars, AnimateFillStar, CollectCoin1, CollectCoin2, CollectCoin3, CollectCoin4,
          CollectCoin5, AnimateDiamonds, AnimateBonusRewards, AnimateAdditionalRewards, InvokeRewardsActions,
          OnSingleDiamondEarnedAnimationEnd, OnMainAnimationEnd, OnCoinsAnimationFinish, AnimateLevelComplete);
    CALLS(StarAnimationFinished, PlaySoundStar1, PlaySoundStar2, PlaySoundStar3, PlaySoundLevelComplete,
          PlaySoundBonusReward, PlaySoundCoin);
}
DESCRIBE(ROOT_SummaryRewardsContainer) {
    FIELDS(firstRow, secondRow, thirdRow);
}

namespace {

template <class Part>
void ToggleParent(const Ref<Part>& part, bool show) {
    // Switches the parent, so that whatever surrounds the part, such as a frame or a caption, goes
    // with it.
    if (part) SetShown(part->object->Parent(), show);
}
void Write(const Ref<engine::Text>& text, const std::string& words) {
    if (text) text->Set(words);
}
void Run(const ROOT_SummaryPopup::Action& action) {
    // Works on a copy, because the action may replace or clear the very member it is stored in
    // while it runs. An empty action is passed over.
    if (const ROOT_SummaryPopup::Action copy = action) copy();
}

bool HasCompleted(const std::string& requiredLevel) {
    // An empty id means that no level is required.
    return requiredLevel.empty() || Managers::PlayerProfile()->IsLevelCompleted(requiredLevel);
}

std::uint32_t StarsReached() {
    const bool isOnlyTold = LevelIds::IsLevelWithoutGameplay(PlayedContent::Now().LevelID);
    const auto* const genre = MechanicsConnector::CurrentMechanicsModel();
    // A level that is only told counts as one star, since it has no gameplay core to ask.
    // Otherwise the core's count is used, or 0 without a core.
    return isOnlyTold ? 1 : genre && genre->GameplayCore ? genre->GameplayCore->StarsReached() : 0;
}

}  // namespace

Object* ROOT_SummaryRewardsContainer::Row(RewardGroup group) const {
    switch (group) {
        case RewardGroup::First: return firstRow;
        case RewardGroup::Second: return secondRow;
        case RewardGroup::Third: return thirdRow;
    }
    // Reached by a value outside the three groups. Place then uses the popup itself as the parent.
    return nullptr;
}

void ROOT_SummaryPopup::Created() {
    animator = object->Get<Animator>();
    canvas = object->Get<engine::Canvas>();
    ROOT_Popup::Created();
}

void ROOT_SummaryPopup::Init() {
    ROOT_Popup::Init();
    // The handlers look up the stored action at the click, so the Activate methods can set or
    // change it later without connecting again.
    buttonSuccContinue->clicked.Connect(this, [this] { Run(onContinue); });
    buttonSuccReplay->clicked.Connect(this, [this] { Run(onReplay); });
    if (buttonGoToNextLevel) buttonGoToNextLevel->clicked.Connect(this, [this] { Run(onNextLevel); });
    InitButtons();
}

// Opening and closing

void ROOT_SummaryPopup::Open(int diamondsToAnimate, Action onSingleDiamondAnimationEnd, Action onMainAnimationEnd) {
    // Has to be set before the popup opens, because clips may then ask for the diamonds. The
    // landed count starts anew, as IncrementCoinCountOnLabel shares out the coins by it.
    _diamondsToAnimate = diamondsToAnimate;
    diamondsLanded = 0;
    _onSingleDiamondAnimationEnd = std::move(onSingleDiamondAnimationEnd);
    _onMainAnimationEnd = std::move(onMainAnimationEnd);
    Open();
}

void ROOT_SummaryPopup::Open() {
    for (const Ref<SummaryStar>& star : stars)
        if (star) star->ShowLabel();
    // Bonus rewards have to be set up before opening: their parent is shown here if the list isn't
    // empty.
    ToggleBonusRewards(!_bonusRewards.empty());
    SetShown(scoreParent, true);
    SetShown(levelCompleteTextParent, true);
    SetShown(textUnderLevelComplete, false);
    SetShown(rewardTextParent, false);
    AllowAnimateLevelCompleteText = true;
    startSlot = buttonSuccContinue->object->Get<SelectableObject>();
    ROOT_Popup::Open();
    Start(LagWorkaround());
    // The frames need at least one star, which a level without gameplay has by definition.
    for (const Ref<Object>& frame : winFrames) SetShown(frame, StarsReached() > 0);
    Managers::EventManager()->OnSummaryPopupOpen(PlayedContent::Now().LevelID);
    Managers::InputManager()->SetView(*this);
}

/// What is made ready in the first frames isn't seen.
Routine ROOT_SummaryPopup::LagWorkaround() {
    if (!canvas) co_return;
    // Only the canvas is switched off, not the object, so the popup goes on getting ready while
    // nothing of it is drawn.
    canvas->SetEnabled(false);
    co_await RealSeconds(0.2F);
    canvas->SetEnabled(true);
}

void ROOT_SummaryPopup::Close() {
    if (animator) animator->SetEnabled(true);
    ROOT_Popup::Close();
    // Without this the game would go on at the hurried speed after the popup has closed.
    StopHurrying();
    PopupOpenAnimationFinished = false;
    Managers::EventManager()->OnSummaryPopupClosed();
}

// Neither raises the closed event nor lowers PopupOpenAnimationFinished; CloseInstantWithEvent
// adds both for callers whose listeners must know.
void ROOT_SummaryPopup::Close(bool instant) {
    if (instant) StopHurrying();
    ROOT_Popup::Close(instant);
}

void ROOT_SummaryPopup::CloseInstantWithEvent() {
    Close(true);
    PopupOpenAnimationFinished = false;
    Managers::EventManager()->OnSummaryPopupClosed();
}

void ROOT_SummaryPopup::FadeAway() {
    StopHurrying();
    // Only starts the clip: Close isn't called here, and no closed event is raised.
    if (animator) animator->SetTrigger("OutState");
}

void ROOT_SummaryPopup::OnOpenAnimationFinish() {
    if (animator) animator->SetTrigger("Comet");
    Managers::InputManager()->SetView(*this);
    // Set before the base class is called, so that anything it sets off already finds the popup
    // fully open.
    PopupOpenAnimationFinished = true;
    ROOT_Popup::OnOpenAnimationFinish();
}

bool ROOT_SummaryPopup::TryHandlingEscape() {
    // Escape stands for the continue button once that is visible. Before that it speeds up the
    // show.
    if (buttonSuccContinue->object->IsActive())
        buttonSuccContinue->Click();
    else
        Hurry();
    return true;  // to leave a level that was won isn't to give it up
}

void ROOT_SummaryPopup::Confirmation() {
    Managers::MainManager()->LoadMap();
    Close();
}

void ROOT_SummaryPopup::Hurry() {
    // A call that comes after closing must not speed up the game, as nothing here would slow it
    // down again.
    if (IsOpen) Managers::TimeManager()->TimeScaleHurry(true);
}
void ROOT_SummaryPopup::StopHurrying() {
    if (ROOT_TimeManager* const time = Managers::TimeManager()) time->TimeScaleHurry(false);
}

// What it shows

void ROOT_SummaryPopup::ActivateAndSetLevelText(const std::string& text) {
    SetShown(header, true);
    Write(header, text);
}

void ROOT_SummaryPopup::ToggleBonusRewards(bool show) {
    SetShown(bonusRewardsParent, show);
}
void ROOT_SummaryPopup::ToggleAdditionalRewards(bool show) {
    // Open decides about the bonus rewards itself but leaves this parent as it is, so the caller
    // has to switch it.
    SetShown(additionalRewardsParent, show);
}
void ROOT_SummaryPopup::ToggleScorePanel(bool show) {
    ToggleParent(scoreCount, show);
}
void ROOT_SummaryPopup::SetScoreText(const std::string& text) {
    Write(scoreCount, text);
}
void ROOT_SummaryPopup::ToggleNewBestScore(bool show) {
    SetShown(newBestScore, show);
}
void ROOT_SummaryPopup::ToggleAdditionalText(bool show) {
    ToggleParent(additionalText, show);
}
void ROOT_SummaryPopup::SetAdditionalText(const std::string& text) {
    Write(additionalText, text);
}

void ROOT_SummaryPopup::TogglePremiumCurrencyLabel(bool show) {
    if (premiumCurrencyLabel) premiumCurrencyLabel->Toggle(show);
}
void ROOT_SummaryPopup::ToggleVirtualCurrencyLabel(bool show) {
    if (virtualCurrencyLabel) virtualCurrencyLabel->Toggle(show);
}

void ROOT_SummaryPopup::SetPremiumCurrencyLabelCount(int count) {
    // Remembered even without a label, as the starting point for IncrementCoinCountOnLabel.
    _premiumCurrencyCountOnLabel = count;
    if (premiumCurrencyLabel) premiumCurrencyLabel->SetCurrencyCount(count);
}
void ROOT_SummaryPopup::SetVirtualCurrencyLabelCount(int count) {
    if (virtualCurrencyLabel) virtualCurrencyLabel->SetCurrencyCount(count);
}

void ROOT_SummaryPopup::IncrementCoinCountOnLabel() {
    if (!premiumCurrencyLabel) return;
    // What is still missing is shared among the drops still to land, rounded up, so that the last
    // one reaches the full amount. From 4 to 11 with three drops: 7 over 3 gives 3, then 4 over 2
    // gives 2, then the last 2, so the label shows 7, 9 and 11.
    const int toCome = static_cast<int>(premiumCurrencyLabel->ResourceAmount()) - _premiumCurrencyCountOnLabel;
    // The same limit as in DropDiamonds: there are no more drops than trigger names.
    const int drops = std::min(_diamondsToAnimate, static_cast<int>(coinAnimationsTriggersNamesInOrder.size()));
    // At least 1, so that a landing beyond the expected number doesn't divide by zero.
    const int dropsLeft = std::max(drops - diamondsLanded++, 1);
    // The lower bound of 0 keeps the label from counting down when it already shows more than the
    // amount.
    SetPremiumCurrencyLabelCount(_premiumCurrencyCountOnLabel + std::max((toCome + dropsLeft - 1) / dropsLeft, 0));
}

void ROOT_SummaryPopup::SetTextUnderLevelComplete(const std::string& text) {
    // Open hides this text, so it has to be set after opening to be seen.
    SetShown(textUnderLevelComplete, true);
    Write(textUnderLevelComplete, text);
}

void ROOT_SummaryPopup::ResetLevelCompleteTextAnim() {
    if (animator) animator->SetTrigger("LevelCompleteReset");
}

void ROOT_SummaryPopup::OpenAnimation(int, bool, bool) {
    // The arguments go unused; the score is just put back to zero.
    SetScoreText("0");
}

// Buttons

void ROOT_SummaryPopup::ActivateContinueButton(Action action) {
    onContinue = std::move(action);
}

void ROOT_SummaryPopup::ActivateReplayButton(Action action) {
    buttonSuccReplay->SetInteractable(true);
    onReplay = std::move(action);
    auto* const button = dynamic_cast<SkinableButton*>(buttonSuccReplay.Get());
    // A button of another kind keeps its look and text, but its action is already set.
    if (!button) return;
    button->SetSkin(ButtonSkinType::cancel);
    if (button->text) button->text->Set(Managers::LangManager()->Item("ui_replay"));
}

void ROOT_SummaryPopup::ToggleReplayButton(bool show) {
    SetShown(buttonSuccReplay, show);
}

void ROOT_SummaryPopup::HandleGoToNextLevelButton(Action action) {
    const ROOT_MainConfig* const config = tables::Config();
    // Leaves the button's visibility and its action as they were when skipping the map isn't
    // allowed.
    if (!config || !config->allowSkippingMap || !buttonGoToNextLevel) return;
    const std::string& level = PlayedContent::Now().LevelID;
    const ROOT_LevelsHierarchy* const hierarchy = tables::Hierarchy();
    const std::string next = StoryOrder::GetNextLevel(level, LevelTypeFlags::Story);
    // A level is also the last when the one after it isn't available in the game, even if the
    // hierarchy goes on.
    const bool isLast = (hierarchy && hierarchy->LastLevel().ID() == level) ||
                        !Managers::PlayerProfile()->IsLevelAvailableInGame(next);
    // Needs three things: the required level is completed, another level follows, and this one
    // belongs to the story.
    SetShown(buttonGoToNextLevel, HasCompleted(config->skippingRequiredLevel) && !isLast &&
                                      ROOT_PlayerProfile::IsLevelFlaggedAs(level, LevelTypeFlags::Story));
    // Stored even when the button stays hidden.
    onNextLevel = std::move(action);
}

// Rewards

void ROOT_SummaryPopup::SetupBonusReward(const LevelRewardEntity& reward, RewardPlaceHolder& placeholder,
                                         RewardGroup group) {
    Place(placeholder, bonusRewardsParent, group);
    // The order of these calls matters: DiamondDrops gives the first bonus reward the first
    // trigger after those of the stars.
    _bonusRewards.push_back({reward, placeholder});
}

void ROOT_SummaryPopup::CreateAdditionalReward(const LevelRewardEntity& reward, RewardPlaceHolder& placeholder,
                                               RewardGroup group) {
    Place(placeholder, additionalRewardsParent, group);
    _additionalRewards.push_back({reward, placeholder});
}

void ROOT_SummaryPopup::Place(RewardPlaceHolder& placeholder, Object* rewardsParent, RewardGroup group) {
    const auto* const container = rewardsParent ? rewardsParent->Get<ROOT_SummaryRewardsContainer>() : nullptr;
    Object* const row = container ? container->Row(group) : nullptr;
    // Without a parent, container or row the placeholder goes directly under the popup, so it
    // isn't left without a place.
    placeholder.object->SetParent(row ? row : object, engine::Keep::Local);
}

void ROOT_SummaryPopup::ClearRewards() {
    const ROOT_UIConfig& config = *Managers::ConfigManager()->UIConfig;
    // Each list is emptied before its placeholders go back to the pool, so the popup no longer
    // holds objects that may be handed out again.
    for (Rewards* const rewards : {&_bonusRewards, &_additionalRewards})
        for (const LevelReward& reward : std::exchange(*rewards, {}))
            config.ReturnLevelRewardToPool(reward.RewardData.ID, reward.RewardObj);
    ToggleBonusRewards(false);
    ToggleAdditionalRewards(false);
}

// Stars

bool ROOT_SummaryPopup::TryGetStar(int index, SummaryStar*& star) const {
    const bool isThere = index >= 0 && index < std::ssize(stars);
    star = isThere ? stars[static_cast<std::size_t>(index)].Get() : nullptr;
    // True says that the index is in range; the star itself may still be null, which is why
    // callers test both.
    return isThere;
}

void ROOT_SummaryPopup::ResetStar(int index) {
    if (SummaryStar* star = nullptr; TryGetStar(index, star) && star) star->ResetStar();
}

void ROOT_SummaryPopup::HideSideStars() {
    Start(WaitAndHideSideStars());
}
void ROOT_SummaryPopup::HideMainStar() {
    Start(WaitAndHideMainStar());
}

Routine ROOT_SummaryPopup::WaitAndHideSideStars() {
    const int left = animator->Layer("Star1");
    const int right = animator->Layer("Star3");
    // Waits for both side stars to be in Show at the same check, and only then hides them
    // together.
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

void ROOT_SummaryPopup::SetCharactersAnimation(const std::vector<LevelRewardEntity>& mainRewards) {
    // Counts the earned rewards before the first unearned one: earned, unearned, earned gives 1.
    // An empty list gives 0 and starts nothing.
    const std::size_t earned = static_cast<std::size_t>(
        std::ranges::find(mainRewards, false, &LevelRewardEntity::IsEarned) - mainRewards.begin());
    if (earned == 0 || mainRewards.size() > 3) return;
    const bool isAll = earned == mainRewards.size();
    // A full set has its own state whatever its size: one of one plays Characters3, while two of
    // three play Characters2.
    Start(AnimateCharacters(isAll ? "Characters3" : earned == 2 ? "Characters2" : "Characters1"));
}

/// They join in when the show is nearly over.
Routine ROOT_SummaryPopup::AnimateCharacters(std::string state) {
    // The state's name is taken by value, because the routine outlives the call that started it.
    // The animator is tested on each check, so a missing one just keeps it waiting.
    co_await Until([this] { return animator && animator->IsIn("MenuIn") && animator->Progress() > 0.9F; });
    // Characters2 is the layer here, whichever of the three states is played in it.
    animator->PlayIn(animator->Layer("Characters2"), state);
}

std::string ROOT_SummaryPopup::GetFillTrigger(const std::string& starName, float progress) const {
    std::string result;
    for (const std::string& trigger : fillTriggers) {
        const auto parts = engine::text::Split(trigger, '_');
        if (parts.size() < 2) break;
        if (parts.front() != starName || parts.size() < 3) continue;
        // The third part of a name is a percentage: at a progress of 0.6, Star1_fill_50 fits Star1
        // and Star1_fill_75 doesn't. The last fit wins, so the list has to go from low to high. A
        // part that isn't a number counts as 0.
        if (progress * 100 >= static_cast<float>(engine::text::ToInteger(parts[2]).value_or(0))) result = trigger;
    }
    return result;
}

// Called by the clips

void ROOT_SummaryPopup::ShowStars() {
    // Trigger names count from 1, while the star indices used elsewhere count from 0.
    for (std::size_t number = 1; number <= stars.size(); ++number)
        animator->SetTrigger(engine::Format("Star{0}_show", number));
}

void ROOT_SummaryPopup::AnimateFillStar(int index) {
    SummaryStar* star = nullptr;
    if (!TryGetStar(index, star) || !star) return;
    const std::string name = engine::Format("Star{0}", index + 1);
    // A star that can't be filled gets the trigger for a progress of 0, if the list has one;
    // otherwise none is set.
    const std::string trigger = star->CanAnimate ? name + "_fill_full" : GetFillTrigger(name, 0);
    if (!trigger.empty()) animator->SetTrigger(trigger);
    // A reward index of 1 belongs to the second star, so it needs two stars reached. A negative
    // index stands for no coins.
    const bool bringsCoins = star->rewardIndex >= 0 && star->rewardIndex < static_cast<int>(StarsReached());
    if (bringsCoins && virtualCurrencyLabel && virtualCurrencyLabel->object->IsActiveSelf())
        star->ShowRewardAmount();
}

void ROOT_SummaryPopup::CollectCoin(int number) {
    animator->SetTrigger(engine::Format("CollectCoin{0}", number));
}

void ROOT_SummaryPopup::AnimateDiamonds(float delay) {
    Start(DropDiamonds(delay));
}
void ROOT_SummaryPopup::AnimateBonusRewards(float delay) {
    Start(ShowRewards(_bonusRewards, delay));
}
void ROOT_SummaryPopup::AnimateAdditionalRewards(float delay) {
    Start(ShowRewards(_additionalRewards, delay));
}

void ROOT_SummaryPopup::InvokeRewardsActions(float delay) {
    // The routine gets its own copy, bonus rewards first, so clearing the lists meanwhile doesn't
    // disturb its loop.
    Rewards all = _bonusRewards;
    all.insert(all.end(), _additionalRewards.begin(), _additionalRewards.end());
    Start(RunRewardActions(std::move(all), delay));
}

Routine ROOT_SummaryPopup::DropDiamonds(float delay) {
    const std::vector<DiamondDrop> drops = DiamondDrops();
    // A negative number is raised to 0 before the conversion, which would otherwise make it a huge
    // unsigned one.
    const auto count = std::min(static_cast<std::size_t>(std::max(_diamondsToAnimate, 0)), drops.size());
    for (std::size_t i = 0; i < count; ++i) {
        // Without a source nothing flies, but the trigger is still set, so the number of drops
        // stays as asked.
        if (drops[i].source) FlyDiamond(*drops[i].source);
        animator->SetTrigger(drops[i].trigger);
        co_await Seconds(delay);
    }
}

/// The first three belong to the stars, the others to the bonus rewards: those that bring a diamond come first.
std::vector<ROOT_SummaryPopup::DiamondDrop> ROOT_SummaryPopup::DiamondDrops() const {
    std::vector<DiamondDrop> drops;
    std::vector<DiamondDrop> others;
    for (std::size_t i = 0; i < coinAnimationsTriggersNamesInOrder.size(); ++i) {
        DiamondDrop drop{coinAnimationsTriggersNamesInOrder[i], nullptr};
        // With three stars and five names, names 0 to 2 belong to stars and 3 and 4 to bonus
        // rewards 0 and 1. If just star 1 and bonus reward 0 bring a diamond, the order becomes 1,
        // 3, 0, 2, 4, so a count of two plays exactly those. The subtraction below can't wrap, as
        // the index has passed the stars by then.
        if (i < stars.size()) {
            if (stars[i] && stars[i]->HasDiamond()) drop.source = stars[i]->diamondMarker;
        } else if (const std::size_t bonus = i - stars.size(); bonus < _bonusRewards.size()) {
            const LevelReward& reward = _bonusRewards[bonus];
            // A reward earned in an earlier play brings no new diamond.
            if (reward.RewardData.IsNewlyEarned && reward.RewardObj) drop.source = reward.RewardObj->object;
        }
        (drop.source ? drops : others).push_back(std::move(drop));
    }
    drops.insert(drops.end(), others.begin(), others.end());
    return drops;
}

void ROOT_SummaryPopup::FlyDiamond(const Object& source) const {
    ROOT_FlyingCanvas* const canvasOnTop = Managers::UIManager()->FlyingCanvasOnTop();
    // The flight is an extra: without the canvas or the icon it is left out, and DropDiamonds goes
    // on with its trigger.
    if (!canvasOnTop || !premiumCurrencyLabel || !premiumCurrencyLabel->image) return;
    // Target, picture and size come from the label's icon, so the flying item matches it on
    // arrival.
    const engine::Image& icon = *premiumCurrencyLabel->image;
    canvasOnTop->FlyItem({.from = source.transform.WorldPosition(),
                          .to = icon.object->transform.WorldPosition(),
                          .sprites = {icon.sprite},
                          .type = FlyingObjectType::Coin,
                          .size = icon.object->transform.Size(),
                          .flyingTime = diamondFlyingTime});
}

Routine ROOT_SummaryPopup::ShowRewards(Rewards rewards, float delay) {
    for (const LevelReward& reward : rewards) {
        // An unearned reward isn't shown but still takes its delay, so three rewards at 0.5
        // seconds last 1.5 seconds however many were earned.
        if (reward.RewardData.IsEarned && reward.RewardObj) reward.RewardObj->SetAnimationTrigger("Show");
        co_await Seconds(delay);
    }
}

Routine ROOT_SummaryPopup::RunRewardActions(Rewards rewards, float delay) {
    for (const LevelReward& reward : rewards) {
        // Unlike in ShowRewards, a skipped reward takes no time here, so the actions follow one
        // another without gaps.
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

void ROOT_SummaryPopup::AnimateLevelComplete() {
    // A clip may still call this after closing. The flag lets others hold the text back for one
    // showing, as Open raises it again.
    if (IsOpen && AllowAnimateLevelCompleteText) animator->SetTrigger("LevelComplete");
}

void ROOT_SummaryPopup::StarAnimationFinished(const std::string& name) {
    Managers::DebugManager()->Log("----------------------------------" + name);
}

void ROOT_SummaryPopup::PlaySound(UISoundMarker marker) {
    // Without an audio manager the popup stays silent but works on.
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

Routine ROOT_SummaryPopup::WaitForPremiumCurrencyAnimation(std::string animationName, float overTime) {
    animator->SetTrigger(animationName);
    // Waits for the given time, not for the clip itself, so the caller has to pass one that covers
    // the animation.
    co_await RealSeconds(overTime);
}

}  // namespace Root
