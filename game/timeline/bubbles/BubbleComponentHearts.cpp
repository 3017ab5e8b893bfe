/*
 * Turns the mood into a row of hearts, the last of which is filled only in part. Each update
 * compares the number of hearts with visibleHearts and lets one break when there are fewer.
 * OnMoodUpdate sets that number beforehand, and so decides what the next update compares with.
 */
#include "game/timeline/bubbles/BubbleComponentHearts.h"

#include <cmath>

#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "game/core/Extensions.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"

namespace Root {
namespace {

int HeartsOf(float mood) {
    // A started heart counts as a whole one: 2.3 gives 3, 3 gives 3 and 0 gives none.
    return static_cast<int>(std::ceil(mood));
}

}  // namespace

DESCRIBE(BubbleComponentHearts) {
    NEEDS(heartContainers);
    FIELDS(heartBreakVFX);
}

void BubbleComponentHearts::ComponentSpecificUpdate() {
    const float mood = bubble->Mood();
    const int count = HeartsOf(mood);
    for (int i = 0; i < static_cast<int>(heartContainers.size()); ++i) {
        const BubbleHeartContainer& container = *heartContainers[static_cast<std::size_t>(i)];
        container.object->SetActive(i < count);
        // Every heart is filled again, since an earlier mood may have left another one partly
        // empty.
        container.heart->fillAmount = 1;
    }
    if (BubbleHeartContainer* const last = Last()) {
        // What is left lies above 0 and goes up to 1. A mood of 2.3 shows three hearts and fills
        // the last by about 0.3; a mood of 3 fills it wholly.
        const float left = mood - static_cast<float>(count - 1);
        const bool isNearlyEmpty = left <= HeartMinThreshold;
        last->heart->fillAmount = isNearlyEmpty ? 0 : left;
        if (isNearlyEmpty) Tremble(*last);
        // From 3.2 to 2.9 the count falls from 4 to 3, and the pieces appear at the third heart,
        // the last one still shown.
        if (count < visibleHearts) BreakHeart(last->object->transform.WorldPosition());
    }
    visibleHearts = count;
    // The row of hearts is handed over as room below the words or pictures.
    bubble->SetDefaultSize({}, object->transform.Size());
}

void BubbleComponentHearts::OnMoodUpdate(float value) {
    visibleHearts = HeartsOf(value);
}

BubbleHeartContainer* BubbleComponentHearts::Last() const {
    const int index = HeartsOf(bubble->Mood()) - 1;
    // There is no last heart at a mood of 0, nor when the mood asks for more hearts than there are
    // containers.
    if (index < 0 || index >= static_cast<int>(heartContainers.size())) return nullptr;
    return heartContainers[static_cast<std::size_t>(index)];
}

/// On the canvas, since the bubble may go before the pieces have fallen.
void BubbleComponentHearts::BreakHeart(Vector2 place) const {
    auto* const canvas = object->GetAbove<BubbleCanvas>();
    Object* const pieces = canvas ? heartBreakVFX.Copy(canvas->object) : nullptr;
    if (!pieces) return;
    pieces->transform.SetWorldPosition(place);
    // The pieces are held by a reference that is checked, as they may be gone before the delay
    // ends.
    Extensions::DelayedInvoke(*canvas, 1, [pieces = Ref(pieces)] {
        if (pieces) pieces->Destroy();
    });
}

void BubbleComponentHearts::Tremble(BubbleHeartContainer& container) {
    constexpr float degrees = 2;
    constexpr float seconds = 0.4F;
    // The second punch waits for the first and tilts the other way, so the heart swings to both
    // sides.
    PunchRotation(*container.object, degrees, seconds).Then(&container, [&container] {
        PunchRotation(*container.object, -degrees, seconds);
    });
}

void BubbleComponentHearts::AnimateLastHeart(float animationTime, Vector2 size) {
    const BubbleHeartContainer* const last = Last();
    if (!last) return;
    constexpr int vibrato = 10;
    constexpr float elasticity = 0.5F;
    PunchScale(*last->object, size, animationTime, vibrato, elasticity);
    PunchPosition(*last->object, size, animationTime, vibrato, elasticity);
}

}  // namespace Root
