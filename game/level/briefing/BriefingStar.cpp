/*
 * Drives the stars and the bonus mark of a briefing popup. A star can be put back to its first
 * place, emptied, and then given a threshold and an earned look; a layout groups such stars and
 * empties them when it is disabled. The scene parts of a star are optional, and a missing one is
 * skipped.
 */
#include "game/level/briefing/BriefingStar.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Report.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

DESCRIBE(BriefingStar) {
    FIELDS(icon, threshold, thresholdText, diamond, originalScale);
}
DESCRIBE(ROOT_ManualRewardsLayout) {
    FIELDS(rewards);
}
DESCRIBE(BriefingBonus) {
    FIELDS(_icon, _lockedImage, placeForUnlockerIndicator);
}

// Remembers the place from the scene before anything moves the star, so that Init can bring it
// back.
void BriefingStar::Created() {
    _startPosition = object->transform.AnchoredPosition();
}

void BriefingStar::Init() {
    object->SetActive(true);
    object->transform.SetAnchoredPosition(_startPosition);
}

void BriefingStar::ResetStar() {
    ToggleIcon(false);
    ToggleThreshold(false);
    SetThresholdText("");
}

// Passing false shows the diamond but leaves the icon as it is, so a star that is used again needs
// ResetStar first.
void BriefingStar::SetCompleted(bool completed, Difficulty difficulty) {
    if (diamond) diamond->SetActive(!completed);
    if (!completed) return;
    if (icon) icon->sprite = Managers::UIManager()->GetDifficultyStarSprite(difficulty, false);
    ToggleIcon(true);
}

void BriefingStar::ToggleIcon(bool show) {
    if (icon) icon->object->SetActive(show);
}
void BriefingStar::ToggleThreshold(bool show) {
    if (threshold) threshold->SetActive(show);
}
void BriefingStar::SetThresholdText(const std::string& text) {
    if (thresholdText) thresholdText->Set(text);
}

void ROOT_ManualRewardsLayout::SetActive(bool show) {
    object->SetActive(show);
}

void ROOT_ManualRewardsLayout::Started() {
    if (std::ranges::find(rewards, nullptr) != rewards.end())
        Report::InspectorError("Some of the rewards are not defined");
}

// Because the stars are emptied here, a layout has to be filled after it was activated, for each
// showing.
void ROOT_ManualRewardsLayout::Disabled() {
    for (const Ref<BriefingStar>& reward : rewards)
        if (reward) reward->ResetStar();
}

void BriefingBonus::SetUnlockerIndicator(Object& indicator) const {
    // World coordinates put the indicator on the spot whatever its parent is.
    indicator.transform.SetWorldPosition(placeForUnlockerIndicator->transform.WorldPosition());
}

}  // namespace Root
