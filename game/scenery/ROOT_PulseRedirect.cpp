/*
 * Passes a pulse on to the target through VFXManager, which follows a redirect on that target in
 * turn.
 */
#include "game/scenery/ROOT_PulseRedirect.h"

#include "engine/data/Describe.h"
#include "game/scenery/VFXManager.h"

namespace Root {

DESCRIBE(ROOT_PulseRedirect) {
    FIELDS(target);
    // DoPulse is overloaded, so the cast picks the one without arguments.
    fields.AddCall("DoPulse", static_cast<void (ROOT_PulseRedirect::*)()>(&ROOT_PulseRedirect::DoPulse));
}

void ROOT_PulseRedirect::DoPulse(float time, int vibration) {
    // With itself as target, VFXManager would find this redirect again and the two would call each
    // other without end.
    if (target != object) VFXManager::DoPulse(target, time, vibration);
}

}  // namespace Root
