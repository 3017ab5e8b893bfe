/*
 * Prepares, opens and closes the panel that a won level ends on. A caller places the rewards,
 * stores the button actions and then opens the popup with a number of diamonds and two callbacks.
 * Opening resets labels and frames, keeps the canvas off for a moment and tells the event manager.
 * A click runs whichever action was stored last, and each landing diamond moves the premium label
 * towards its final amount. Reward objects are on loan: two lists hold them until ClearRewards()
 * hands them back, so rewards set up without that call in between add to the old ones.
 */
#include "game/level/summary/ROOT_SummaryPopup.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/GameFlow.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/StoryOrder.h"
#include "game/data/Tables.h"
#include "game/level/summary/ROOT_SummaryCurrencyLabel.h"
#include "game/level/summary/SummaryStar.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SetShown.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/flying/ROOT_PileAnimator.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/RewardPlaceHolder.h"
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
    CALLS(Confirmation, ShowStars, AnimateFillStar, CollectCoin1, CollectCoin2, CollectCoin3, CollectCoin4,
          CollectCoin5, AnimateDiamonds, AnimateBonusRewards, AnimateAdditionalRewards, InvokeRewardsActions,
          OnSingleDiamondEarnedAnimationEnd, OnMainAnimationEnd, OnCoinsAnimationFinish, AnimateLevelComplete);
    CALLS(StarAnimationFinished, PlaySoundStar1, PlaySoundStar2, PlaySoundStar3, PlaySoundLevelComplete,
          PlaySoundBonusReward, PlaySoundCoin);
}
DESCRIBE(ROOT_SummaryRewardsContainer) {
    FIELDS(firstRow, secondRow, thirdRow);
}

namespace {

// Switches the object above the part, so whatever else lies under that parent appears and vanishes
// with it.
template <class Part>
void ToggleParent(const Ref<Part>& part, bool show) {
    if (part) SetShown(part->object->Parent(), show);
}
void Write(const Ref<engine::Text>& text, const std::string& words) {
    if (text) text->Set(words);
}

// An empty requirement counts as met, so a config without a required level holds nobody back.
bool HasCompleted(const std::string& requiredLevel) {
    return requiredLevel.empty() || Managers::PlayerProfile()->IsLevelCompleted(requiredLevel);
}

}  // namespace

// Null comes back for a group without a row here, and also for a row that was never assigned.
// Place() handles both alike.
Object* ROOT_SummaryRewardsContainer::Row(RewardGroup group) const {
    switch (group) {
        case RewardGroup::First: return firstRow;
        case RewardGroup::Second: return secondRow;
        case RewardGroup::Third: return thirdRow;
    }
    return nullptr;
}

// The copy keeps the callable alive while it runs: an action that stores a new one in the same
// member would otherwise destroy itself halfway through. An empty action does nothing.
void ROOT_SummaryPopup::Run(const Action& action) {
    if (const Action copy = action) copy();
}

// A level without gameplay counts as one star, whatever the core says. Otherwise the current core
// decides, and having no core means 0.
std::uint32_t ROOT_SummaryPopup::StarsReached() {
    const bool isOnlyTold = LevelIds::IsLevelWithoutGameplay(PlayedContent::Now().LevelID);
    const auto* const core = Mechanics::IGameplayCore::Now();
    return isOnlyTold ? 1 : core ? core->StarsReached() : 0;
}

void ROOT_SummaryPopup::Created() {
    animator = object->Get<Animator>();
    canvas = object->Get<engine::Canvas>();
    ROOT_Popup::Created();
}

void ROOT_SummaryPopup::Init() {
    ROOT_Popup::Init();
    // The handlers read the member at the moment of the click, so a new action can be stored at
    // any time without connecting again. Continue and replay must be assigned; the button to the
    // next level may be missing.
    buttonSuccContinue->clicked.Connect(this, [this] { Run(onContinue); });
    buttonSuccReplay->clicked.Connect(this, [this] { Run(onReplay); });
    if (buttonGoToNextLevel) buttonGoToNextLevel->clicked.Connect(this, [this] { Run(onNextLevel); });
    InitButtons();
}

// Opening and closing

void ROOT_SummaryPopup::Open(int diamondsToAnimate, Action onSingleDiamondAnimationEnd, Action onMainAnimationEnd) {
    // Count and callbacks are stored before Open(), so whatever the opening sets off finds those
    // of this showing. The landed count must restart too, or the label would split its sum by the
    // diamonds of the last show.
    _diamondsToAnimate = diamondsToAnimate;
    diamondsLanded = 0;
    _onSingleDiamondAnimationEnd = std::move(onSingleDiamondAnimationEnd);
    _onMainAnimationEnd = std::move(onMainAnimationEnd);
    Open();
}

void ROOT_SummaryPopup::Open() {
    for (const Ref<SummaryStar>& star : stars)
        if (star) star->ShowLabel();
    // Decided by the list as it stands now, so bonus rewards have to be set up before opening for
    // their parent to appear.
    ToggleBonusRewards(!_bonusRewards.empty());
    SetShown(scoreParent, true);
    SetShown(levelCompleteTextParent, true);
    SetShown(textUnderLevelComplete, false);
    SetShown(rewardTextParent, false);
    AllowAnimateLevelCompleteText = true;
    startSlot = buttonSuccContinue->object->Get<SelectableObject>();
    ROOT_Popup::Open();
    Start(LagWorkaround());
    for (const Ref<Object>& frame : winFrames) SetShown(frame, StarsReached() > 0);
    Managers::EventManager()->OnSummaryPopupOpen(PlayedContent::Now().LevelID);
    Managers::InputManager()->SetView(*this);
}

/// What is made ready in the first frames isn't seen.
Routine ROOT_SummaryPopup::LagWorkaround() {
    if (!canvas) co_return;
    canvas->SetEnabled(false);
    co_await RealSeconds(0.2F);
    canvas->SetEnabled(true);
}

void ROOT_SummaryPopup::Close() {
    if (animator) animator->SetEnabled(true);
    ROOT_Popup::Close();
    // Cleared before the event goes out, so listeners that look at the flag already find the popup
    // closed.
    PopupOpenAnimationFinished = false;
    Managers::EventManager()->OnSummaryPopupClosed();
}

void ROOT_SummaryPopup::CloseInstantWithEvent() {
    Close(true);
    PopupOpenAnimationFinished = false;
    Managers::EventManager()->OnSummaryPopupClosed();
}

/// The diamonds lie above the curtain, and would fly on in the dark.
void ROOT_SummaryPopup::FadeAway() {
    // The dropping stops first, since it could otherwise send out another diamond after the flying
    // canvas has been emptied.
    dropping.Stop();
    if (ROOT_FlyingCanvas* const flying = Managers::UIManager()->FlyingCanvasOnTop())
        flying->DestroyAllFlyingObjects();
    if (animator) animator->SetTrigger("OutState");
}

void ROOT_SummaryPopup::OnOpenAnimationFinish() {
    if (animator) animator->SetTrigger("Comet");
    Managers::InputManager()->SetView(*this);
    // Set before the base class handles the end of the opening, so code that runs from there
    // already sees it as finished.
    PopupOpenAnimationFinished = true;
    ROOT_Popup::OnOpenAnimationFinish();
}

bool ROOT_SummaryPopup::TryHandlingEscape() {
    // While continue is hidden the key does nothing, yet it still counts as handled.
    if (buttonSuccContinue->object->IsActive()) buttonSuccContinue->Click();
    return true;  // to leave a level that was won isn't to give it up
}

void ROOT_SummaryPopup::Confirmation() {
    Managers::Flow()->LoadMap();
    Close();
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
    SetShown(additionalRewardsParent, show);
}
void ROOT_SummaryPopup::ToggleScorePanel(bool show) {
    // Acts on the parent of the count, whereas Open() shows scoreParent.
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
    // Remembered even without a label, as the base from which IncrementCoinCountOnLabel() works
    // out the next share.
    _premiumCurrencyCountOnLabel = count;
    if (premiumCurrencyLabel) premiumCurrencyLabel->SetCurrencyCount(count);
}
void ROOT_SummaryPopup::SetVirtualCurrencyLabelCount(int count) {
    if (virtualCurrencyLabel) virtualCurrencyLabel->SetCurrencyCount(count);
}

// Splits what is missing over the diamonds still to land, rounding up. With 10 on the label, 17 to
// reach and 3 diamonds, the shares are 3, 2 and 2: the label shows 13, 15 and then 17.
void ROOT_SummaryPopup::IncrementCoinCountOnLabel() {
    if (!premiumCurrencyLabel) return;
    const int toCome = static_cast<int>(premiumCurrencyLabel->ResourceAmount()) - _premiumCurrencyCountOnLabel;
    // There are no more drops than trigger names: with the five default names, 8 diamonds count as
    // 5.
    const int drops = std::min(_diamondsToAnimate, static_cast<int>(coinAnimationsTriggersNamesInOrder.size()));
    // The count before this landing is used, so the first diamond still sees all drops. The lower
    // bound of 1 avoids a division by zero and lets a surplus landing bring everything that
    // remains.
    const int dropsLeft = std::max(drops - diamondsLanded++, 1);
    // The bound of 0 keeps the label from running backwards when it already shows more than the
    // amount.
    SetPremiumCurrencyLabelCount(_premiumCurrencyCountOnLabel + std::max((toCome + dropsLeft - 1) / dropsLeft, 0));
}

void ROOT_SummaryPopup::SetTextUnderLevelComplete(const std::string& text) {
    // Open() hides this text, so it has to be set after opening to stay visible.
    SetShown(textUnderLevelComplete, true);
    Write(textUnderLevelComplete, text);
}

void ROOT_SummaryPopup::ResetLevelCompleteTextAnim() {
    if (animator) animator->SetTrigger("LevelCompleteReset");
}

void ROOT_SummaryPopup::OpenAnimation(int, bool, bool) {
    SetScoreText("0");
}

// Buttons

void ROOT_SummaryPopup::ActivateContinueButton(Action action) {
    onContinue = std::move(action);
}

void ROOT_SummaryPopup::ActivateReplayButton(Action action) {
    buttonSuccReplay->SetInteractable(true);
    // Stored ahead of the cast, because a button without skins returns early below and still needs
    // its action.
    onReplay = std::move(action);
    auto* const button = dynamic_cast<SkinableButton*>(buttonSuccReplay.Get());
    if (!button) return;
    button->SetSkin(ButtonSkinType::cancel);
    if (button->text) button->text->Set(Managers::LangManager()->Item("ui_replay"));
}

void ROOT_SummaryPopup::ToggleReplayButton(bool show) {
    SetShown(buttonSuccReplay, show);
}

void ROOT_SummaryPopup::HandleGoToNextLevelButton(Action action) {
    const ROOT_MainConfig* const config = tables::Config();
    // Leaving here changes neither the button's visibility nor the action stored earlier.
    if (!config || !config->allowSkippingMap || !buttonGoToNextLevel) return;
    const std::string& level = PlayedContent::Now().LevelID;
    const ROOT_LevelsHierarchy* const hierarchy = tables::Hierarchy();
    const std::string next = StoryOrder::GetNextLevel(level, LevelTypeFlags::Story);
    // Two signs of the end: the hierarchy names this level as its last, or the game doesn't have
    // the next one yet. Without a hierarchy the second test decides alone.
    const bool isLast = (hierarchy && hierarchy->LastLevel().ID() == level) ||
                        !Managers::PlayerProfile()->IsLevelAvailableInGame(next);
    // The player must have passed the required level, another level must follow, and this one must
    // be a story level. The action is stored below even if the button stays hidden.
    SetShown(buttonGoToNextLevel, HasCompleted(config->skippingRequiredLevel) && !isLast &&
                                      ROOT_PlayerProfile::IsLevelFlaggedAs(level, LevelTypeFlags::Story));
    onNextLevel = std::move(action);
}

// Rewards

void ROOT_SummaryPopup::SetupBonusReward(const LevelRewardEntity& reward, RewardPlaceHolder& placeholder,
                                         RewardGroup group) {
    Place(placeholder, bonusRewardsParent, group);
    _bonusRewards.push_back({reward, placeholder});
}

void ROOT_SummaryPopup::CreateAdditionalReward(const LevelRewardEntity& reward, RewardPlaceHolder& placeholder,
                                               RewardGroup group) {
    // Open() switches the bonus parent but not this one, so placing a reward here doesn't by
    // itself make it visible.
    Place(placeholder, additionalRewardsParent, group);
    _additionalRewards.push_back({reward, placeholder});
}

void ROOT_SummaryPopup::Place(RewardPlaceHolder& placeholder, Object* rewardsParent, RewardGroup group) {
    const auto* const container = rewardsParent ? rewardsParent->Get<ROOT_SummaryRewardsContainer>() : nullptr;
    Object* const row = container ? container->Row(group) : nullptr;
    // Without a parent, a container on it or a row for the group, the reward goes directly under
    // the popup. Keeping the local transform makes it sit relative to its new parent instead of
    // staying where it was in the world.
    placeholder.object->SetParent(row ? row : object, engine::Keep::Local);
}

void ROOT_SummaryPopup::ClearRewards() {
    const ROOT_UIConfig& config = *Managers::ConfigManager()->UIConfig;
    // The exchange empties each member before the first reward goes back, so no list still refers
    // to an object that its pool may lend out again. The loop runs over the old contents, and a
    // second call finds nothing to return.
    for (Rewards* const rewards : {&_bonusRewards, &_additionalRewards})
        for (const LevelReward& reward : std::exchange(*rewards, {}))
            config.ReturnLevelRewardToPool(reward.RewardData.ID, reward.RewardObj);
    ToggleBonusRewards(false);
    ToggleAdditionalRewards(false);
}

}  // namespace Root
