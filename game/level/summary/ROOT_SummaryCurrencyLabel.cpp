/*
 * Shows a currency as the player's amount less toCome, the part still flying in. SetCurrencyCount
 * sets the starting value and works out toCome from it, PlayAnimations and Refresh move the shown
 * number up as things arrive, and Settle ends with the full amount.
 */
#include "game/level/summary/ROOT_SummaryCurrencyLabel.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/StringExtension.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

DESCRIBE(ROOT_SummaryCurrencyLabel) {
    FIELDS(currencyCount, gain);
}

void ROOT_SummaryCurrencyLabel::Created() {
    if (currencyCount) text = currencyCount;
    ROOT_AmountResourceCounter::Created();
}

void ROOT_SummaryCurrencyLabel::Toggle(bool show) {
    object->SetActive(show);
}

void ROOT_SummaryCurrencyLabel::SetCurrencyCount(int count) {
    StopCounting();
    SetAmount(static_cast<std::uint32_t>(std::max(count, 0)));
    // With 120 owned and 100 shown, 20 are still to come. If more is shown than owned it is 0,
    // since the unsigned difference would wrap.
    toCome = ResourceAmount() - std::min(Amount(), ResourceAmount());
}

void ROOT_SummaryCurrencyLabel::ShowGain(std::uint32_t amount) {
    if (!gain) return;
    gain->object->Parent()->SetActive(amount > 0);
    gain->Set("+" + StringExtension::FromAmount(amount));
}

Routine ROOT_SummaryCurrencyLabel::PlayAnimations(int, float delay, int diffInResources,
                                                  std::function<void()> callback) {
    // With 120 owned, 100 shown and a difference of 5, it counts to 115. A negative difference is
    // taken as 0, and one above the amount owned is cut down to it.
    toCome = std::min(static_cast<std::uint32_t>(std::max(diffInResources, 0)), ResourceAmount());
    const std::uint32_t arrived = std::max(ResourceAmount() - toCome, Amount());  // it never counts down
    co_await PlayChangingAnimationWithDelayCoroutine(delay, -1, arrived);
    if (callback) callback();
}

void ROOT_SummaryCurrencyLabel::Refresh() {
    SetAmount(std::max(ResourceAmount() - std::min(toCome, ResourceAmount()), Amount()));
}

void ROOT_SummaryCurrencyLabel::Settle() {
    // Before the amount is set, so that a later Refresh holds nothing back.
    toCome = 0;
    StopCounting();
    SetAmount(ResourceAmount());
}

float ROOT_SummaryCurrencyLabel::GetResourceChangeDuration(int change) {
    ROOT_SummaryPopup* popup = nullptr;
    // The popup's timings are fetched at each call; without a popup the label keeps those it has.
    if (Managers::UIManager()->TryGetUIElement(popup)) {
        durationTiers = popup->resourceChangingDurationTiers;
        maxChangeResoucesDuration = popup->maxChangeResoucesDuration;
    }
    return ROOT_AmountResourceCounter::GetResourceChangeDuration(change);
}

}  // namespace Root
