/*
 * Keeps the look of one star in the summary: its diamond mark, its coin label and the pile of
 * coins that flies to the counter. Init finds the popup and ends in a reset, after which the popup
 * sets the star up and its clips bring out the amount. What a star is worth is looked up in the
 * tables for the present level whenever it is needed, not stored. The label's scale is shared by
 * showing, popping up and hiding, so a running tween matters to whoever sets it next.
 */
#include "game/level/summary/SummaryStar.h"

#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/StringExtension.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/level/summary/ROOT_SummaryCurrencyLabel.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_PileAnimator.h"

namespace Root {

DESCRIBE(SummaryStar) {
    FIELDS(diamondMarker, diamondMarkerIcon, rewardLabel, rewardAmount, coinIcon, coinPileObject, CanAnimate);
}

namespace {

/// The coins for a star of the present level; 0 where the tables have none.
int CoinsOfStar(int index) {
    // Missing tables and a failed lookup both give 0, which the callers take as nothing to show or
    // count.
    const ROOT_MainSpreadSheet* const sheets = tables::Main();
    int coins = 0;
    const std::string& level = PlayedContent::Now().LevelID;
    return sheets && sheets->TryGetVirtualCurrencyRewardForIndex(level, index, coins) ? coins : 0;
}

}  // namespace

void SummaryStar::Init() {
    BriefingStar::Init();
    ROOT_SummaryPopup* popup = nullptr;
    Managers::UIManager()->TryGetUIElement(popup);
    _summaryPopupRef = popup;
    // The picture is filled from the bottom, so a partly filled star rises like a level in a
    // glass.
    if (icon) {
        icon->mode = engine::ImageMode::Filled;
        icon->fillFrom = engine::FillFrom::Bottom;
    }
    ResetStar();
}

void SummaryStar::ResetStar() {
    BriefingStar::ResetStar();
    CanAnimate = false;
    // With -1 the popup's AnimateFillStar shows no amount until a reward is assigned again.
    rewardIndex = -1;
    ToggleDiamondMarker(false);
    if (rewardLabel) rewardLabel->SetActive(false);
    if (coinPileObject) coinPileObject->object->SetActive(false);
}

void SummaryStar::ToggleDiamondMarker(bool show) {
    if (diamondMarker) diamondMarker->SetActive(show);
}
// The marker's own active flag is the only record of the diamond; the popup reads it when it
// orders the drops.
bool SummaryStar::HasDiamond() const {
    return diamondMarker && diamondMarker->IsActiveSelf();
}
void SummaryStar::ToggleCoinIcon(bool show) {
    if (coinIcon) coinIcon->SetActive(show);
}
void SummaryStar::SetStarSprite(Sprite* sprite) {
    if (icon) icon->sprite = sprite;
}

void SummaryStar::ShowLabel() {
    if (!rewardLabel) return;
    // A tween still running, such as the one from HideLabel, would go on changing the scale set
    // below.
    engine::KillTweens(*rewardLabel);
    ToggleCoinIcon(true);
    rewardLabel->transform.SetScale(originalScale);
}

void SummaryStar::ShowRewardAmount() {
    const int coins = CoinsOfStar(rewardIndex);
    if (!rewardLabel || coins == 0) return;
    if (rewardAmount) rewardAmount->Set(StringExtension::FromAmount(coins));
    ToggleCoinIcon(true);
    rewardLabel->SetActive(true);
    // Starts from nothing so that the label pops up in 0.3 seconds, going slightly beyond its size
    // before it settles.
    rewardLabel->transform.SetScale(0);
    engine::ScaleTo(*rewardLabel, originalScale, 0.3F).With(engine::Ease::OutBack);
}

// The label is only shrunk to 0 and its object stays active; ResetStar is what switches it off.
void SummaryStar::HideLabel() {
    if (!rewardLabel) return;
    const float seconds = _summaryPopupRef ? _summaryPopupRef->labelHidingDuration : LABEL_DEFAULT_SCALING_DURATION;
    engine::ScaleTo(*rewardLabel, LABEL_SCALE_AFTER_HIDE, seconds);
}

Routine SummaryStar::AnimateCoinsCollect(Vector3 destination, int counter) {
    if (!coinPileObject) co_return;
    coinPileObject->object->SetActive(true);
    if (!_summaryPopupRef) co_return;
    coinPileObject->AnimatePile(destination);
    ToggleCoinIcon(false);

    const int coins = CoinsOfStar(counter);
    const auto* const core = Mechanics::IGameplayCore::Now();
    if (coins == 0 || !core) co_return;
    // Adds up the stars still to follow: for star 0 of three reached, worth 10, 20 and 30, 50 are
    // to come. For the last one it is 0.
    int toCome = 0;
    for (int later = counter + 1; later < static_cast<int>(core->StarsReached()); ++later)
        toCome += CoinsOfStar(later);
    // The counter must not start before the first coin of the pile has reached it.
    co_await Seconds(coinPileObject->FirstArrival());
    if (const Ref<ROOT_SummaryCurrencyLabel> label = _summaryPopupRef->virtualCurrencyLabel)
        co_await label->PlayAnimations(coins, 0, toCome);
}

}  // namespace Root
