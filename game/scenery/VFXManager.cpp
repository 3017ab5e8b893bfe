/*
 * Starts scale pulses on an object, or on another one that its ROOT_PulseRedirect names. A null
 * object is ignored.
 */
#include "game/scenery/VFXManager.h"

#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "game/scenery/ROOT_PulseRedirect.h"

namespace Root {

void VFXManager::DoPulse(Object* object, float time, int vibration) {
    if (!object) return;
    // The redirect takes over entirely, so if it has no target, or its own object as target,
    // nothing pulses.
    if (auto* const redirect = object->Get<ROOT_PulseRedirect>()) return redirect->DoPulse(time, vibration);
    engine::PunchScale(*object, {-0.15F, 0.15F}, time, vibration);
}

void VFXManager::DoPulse(Object* object, float time, Vector2 pulse) {
    if (!object) return;
    const auto* const redirect = object->Get<ROOT_PulseRedirect>();
    // Here an object whose redirect has no other target pulses itself.
    if (redirect && redirect->target && redirect->target != object) return DoPulse(redirect->target, time, pulse);
    // A pulse of (0.2, 0.2) over 1 second grows to 1.2 in the first half and goes to 1 in the
    // second, whatever the scale was before.
    engine::Sequence(object)
        .Add(engine::ScaleTo(*object, Vector2{1, 1} + pulse, time / 2).With(engine::Ease::InQuint))
        .Add(engine::ScaleTo(*object, Vector2{1, 1}, time / 2).With(engine::Ease::OutQuint))
        .Start();
}

}  // namespace Root
