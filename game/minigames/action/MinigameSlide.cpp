/*
 * Counts how often a slider reaches its two ends in turn, shows how many are left, and finishes
 * the minigame at zero.
 */
#include "game/minigames/action/MinigameSlide.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"

namespace Root {

DESCRIBE(MinigameSlide) {
    FIELDS(requiredSlides, counterDisplay, slidesLeft);
}

void MinigameSlide::OnStart(Action onFinish) {
    slidesLeft = requiredSlides;
    previousExtremumIsMax = false;
    if (auto* const slider = object->GetBelow<engine::Slider>(engine::Seek::All)) slider->SetQuietly(slider->least);
    ROOT_Minigame::OnStart(std::move(onFinish));
    UpdateDisplay();
}

/// Only the end that it wasn't at last.
void MinigameSlide::Count(bool isMax) {
    // The exchange stands last, so an end reached while paused or won isn't remembered. A run
    // starts as if at the minimum: with requiredSlides 2, maximum and then minimum finish it.
    if (!IsRunning() || IsWon() || IsPaused() || std::exchange(previousExtremumIsMax, isMax) == isMax) return;
    --slidesLeft;
    OnClick(object);
    UpdateDisplay();
    if (slidesLeft < 1) FinishWithDelay();
}

void MinigameSlide::UpdateDisplay() const {
    if (counterDisplay) counterDisplay->Set("x " + std::to_string(std::max(slidesLeft, 0)));
}

}  // namespace Root
