/*
 * Lets a pile of objects pop up one by one and fly to one place. Created notes their positions,
 * AnimatePile puts them back there before each run, and Disabled stops their tweens and shrinks
 * them to nothing.
 */
#include "game/ui/flying/ROOT_PileAnimator.h"

#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"

namespace Root {

DESCRIBE(ROOT_PileAnimator) {
    FIELDS(pileChildren, initialScale, flyingDuration);
}

void ROOT_PileAnimator::Created() {
    // Removed first, so that _initialPos gets the same indices as the list.
    std::erase(pileChildren, nullptr);
    for (const Ref<Object>& child : pileChildren) _initialPos.push_back(child->transform.Position());
}

/// What is still flying would go on in the next pile.
void ROOT_PileAnimator::Disabled() {
    for (const Ref<Object>& child : pileChildren) {
        if (!child) continue;
        engine::KillTweens(*child);
        child->transform.SetScale(0);
    }
}

void ROOT_PileAnimator::ResetPositions() {
    for (std::size_t i = 0; i < pileChildren.size(); ++i)
        if (pileChildren[i]) pileChildren[i]->transform.SetPosition(_initialPos[i]);
}

void ROOT_PileAnimator::AnimatePile(const Vector3& destination) {
    ResetPositions();
    float delay = 0;
    for (const Ref<Object>& child : pileChildren) {
        if (!child) continue;
        using engine::Ease;
        // Each child starts 0.1 seconds after the one before, the third at 0.2. Its shrinking
        // begins SCALE_DOWN_DELAY after its growth did, as the 0.3 seconds of growing are taken
        // off.
        engine::ScaleTo(*child, initialScale, 0.3F).After(delay).With(Ease::OutBack).Then(child.Get(), [child] {
            engine::ScaleTo(*child, 0, 0.3F).After(SCALE_DOWN_DELAY - 0.3F).With(Ease::InBack);
        });
        engine::MoveTo(*child, destination, flyingDuration).After(delay + ADDED_DURATION).With(Ease::InBack);
        engine::TurnTo(*child, 0, 0.3F).After(delay + ADDED_DURATION);
        delay += 0.1F;
    }
}

}  // namespace Root
