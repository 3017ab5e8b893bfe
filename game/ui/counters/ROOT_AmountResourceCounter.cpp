/*
 * Shows an amount and lets it run to a new one when the resource changes. A change signal or a
 * showing leads through CheckBlockedAnimation to CountTo, whose tween writes the passing numbers
 * with SetAmount and ends in Refresh, which reads the true amount. The number on display is kept
 * in _amount, and it is the start of the next count. The tween is shared state: a new count or a
 * refresh kills the one under way.
 */
#include "game/ui/counters/ROOT_AmountResourceCounter.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/StringExtension.h"

namespace Root {

DESCRIBE(ROOT_AmountResourceCounter::ResourceChangingDurationTier) {
    FIELDS(maxResourceAmountToChange, changeDuration);
}
DESCRIBE(ROOT_AmountResourceCounter) {
    FIELDS(durationTiers, maxChangeResoucesDuration);
}
DESCRIBE(ROOT_PremiumResourceCounter) {}
DESCRIBE(ROOT_VirtualResourceCounter) {}

namespace {

float UsualDuration(int change) {
    constexpr std::array DEFAULT_RESOURCE_CHANGE_DURATIONS{0.4F, 0.7F, 1.0F, 2.0F};
    // Widened first, since the absolute value of the smallest int doesn't fit into an int. Changes
    // of 3, 10, 99 and 100 take 0.4, 0.7, 1 and 2 seconds.
    const std::int64_t size = std::abs(std::int64_t{change});
    return DEFAULT_RESOURCE_CHANGE_DURATIONS[size <= 3 ? 0 : size <= 10 ? 1 : size < 100 ? 2 : 3];
}

}  // namespace

void ROOT_AmountResourceCounter::Created() {
    ROOT_ResourceCounter::Created();
    Managers::EventManager()->ResourceChangedId.Connect(
        this, [this](ROOT_ResourceId changed, int) { OnResourceChanged(changed); });
}

void ROOT_AmountResourceCounter::Init(const std::string& resourceName, ROOT_ResourceId resourceId,
                                      std::uint32_t amount, Sprite* icon) {
    // Set before the common Init, so that ResourceId already answers with it there.
    _resourceId = resourceId;
    Init(resourceName, amount, icon);
}

void ROOT_AmountResourceCounter::SetAmount(std::uint32_t amount) {
    SetText(StringExtension::FromAmount(amount));
}

void ROOT_AmountResourceCounter::SetText(const std::string& newText) {
    ROOT_ResourceCounter::SetText(newText);
    // The number is read back from the text, so SetAmount and SetText keep the same record.
    // FromAmount and ToAmount have to agree, or the counter would believe that it shows another
    // amount. Text that isn't a number counts as 0.
    _amount = StringExtension::ToAmount(newText).value_or(0);
}

void ROOT_AmountResourceCounter::Refresh() {
    if (engine::text::Trim(ResourceName).empty()) return;
    // Otherwise the next step of the tween would write over the true amount.
    StopCounting();
    SetAmount(ResourceAmount());
}

void ROOT_AmountResourceCounter::OnResourceChanged(ROOT_ResourceId changed) {
    // Ids are compared by bits, so one signal can concern several counters: 3 reaches those with 1
    // and with 2. A hidden counter skips it and catches up in OnShow.
    if (IsVisible && (changed.Value() & ResourceId().Value()) != 0) CheckBlockedAnimation();
}

void ROOT_AmountResourceCounter::CheckBlockedAnimation() {
    // Reading the block also lifts it, so one BlockAnimationPlaying holds back one call and no
    // more.
    if (!std::exchange(_animationPlayingBlocked, false)) PlayChangingAnimation();
}

void ROOT_AmountResourceCounter::PlayChangingAnimation() {
    if (_amount != ResourceAmount()) CountTo(_amount, ResourceAmount());
}

Routine ROOT_AmountResourceCounter::PlayChangingAnimationWithDelayCoroutine(float delay, std::int64_t currentValue,
                                                                            std::int64_t targetValue) {
    co_await Seconds(delay);
    // Values below 0 are looked up here, after the delay, so they include what changed during the
    // wait.
    const std::uint32_t from = currentValue < 0 ? _amount : static_cast<std::uint32_t>(currentValue);
    const std::uint32_t to = targetValue < 0 ? ResourceAmount() : static_cast<std::uint32_t>(targetValue);
    if (from != to) co_await CountTo(from, to);
}

/// It goes on while the counter is hidden, and shows the true number at its end.
engine::Tween ROOT_AmountResourceCounter::CountTo(std::uint32_t from, std::uint32_t to) {
    // Two tweens would write different numbers by turns.
    counting.Kill();
    constexpr std::int64_t most = std::numeric_limits<int>::max();
    const std::int64_t change = std::int64_t{to} - from;
    // The difference of two unsigned amounts can be beyond an int on either side. The lower bound
    // is -most, one above the smallest int, so its sign can be turned.
    const float duration = GetResourceChangeDuration(static_cast<int>(std::clamp(change, -most, most)));
    // By its share: a float can't tell large amounts apart.
    counting = engine::Change(*this, 0, 1, duration, [this, from, change](float share) {
        // From 10 to 4 the change is -6; at half the way that gives 10 - 3 = 7.
        SetAmount(static_cast<std::uint32_t>(from + std::llround(static_cast<double>(change) * share)));
    });
    // The target may be out of date by then, or may have been given by the caller, so the end
    // reads the amount anew.
    counting.Then([this] { Refresh(); });
    return counting;
}

float ROOT_AmountResourceCounter::GetResourceChangeDuration(int change) {
    const auto covers = [change](const ResourceChangingDurationTier& tier) {
        return std::abs(std::int64_t{change}) < tier.maxResourceAmountToChange;
    };
    // The first tier that covers the change is taken, so they should stand in ascending order. A
    // limit itself isn't covered: with limits 10 and 100, a change of 10 belongs to the second.
    const auto tier = std::ranges::find_if(durationTiers, covers);
    if (tier != durationTiers.end()) return tier->changeDuration;
    const bool isAbove = !durationTiers.empty() && change > durationTiers.back().maxResourceAmountToChange;
    return isAbove ? maxChangeResoucesDuration : UsualDuration(change);
}

void ROOT_AmountResourceCounter::AnimateCounterIcon() {
    PlayIconAnimation("currencies_Counter");
}

void ROOT_AmountResourceCounter::PlayIconAnimation(const char* state) {
    // A state that is already playing isn't started again, so quick repeats don't make it jump
    // back.
    if (animator && !animator->IsIn(state)) animator->Play(state);
}

void ROOT_PremiumResourceCounter::Animate() {
    if (animator) animator->Play("CounterPop");
    const auto shown = text ? StringExtension::ToAmount(text->Get()) : std::nullopt;
    // A text that isn't a number compares as less than any amount, and the next line leaves it
    // alone. With 5 shown and 7 owned, two calls reach 7 and a third adds nothing.
    const bool isComplete = !ResourceName.empty() && shown >= ResourceAmount();  // it has counted by itself
    if (shown && !isComplete) SetAmount(*shown + 1);
}

void ROOT_VirtualResourceCounter::OnShow() {
    ROOT_AmountResourceCounter::OnShow();
    // Puts the icon back to full size at each showing during the map, whatever scale it had
    // before.
    if (image && Managers::Flow()->IsDuringMap()) image->object->transform.SetScale(1);
}

}  // namespace Root
