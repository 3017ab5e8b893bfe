/*
 * Ties a list of scene objects to one master's movement component, or releases them. Preparation
 * finds the master. The slaves are looked up only in play, so a missing one is warned about and
 * passed over while the rest go on.
 */
#include "game/timeline/events/TimelineEventATTACH.h"

#include "engine/scene/Object.h"
#include "game/timeline/walking/ROOT_Movement.h"

namespace Root {

bool TimelineEventATTACH::TryPrepareForPlay() {
    const Object* const master = _masterName.empty() ? nullptr : engine::FindObject(_masterName);
    _master = master ? master->Get<ROOT_Movement>() : nullptr;
    // Two causes end here: no object of that name, or one without the component.
    if (!_master)
        LogTimelineWarning(
            master ? "Could not find Movement Component in: " : "Could not find Game Object: ", _masterName, Name);
    return _master;
}

void TimelineEventATTACH::Play() {
    for (const std::string& name : _slaveNames) {
        Object* const slave = engine::FindObject(name);
        if (!slave)
            LogTimelineWarning("Could not find Game Object: ", name, Name);
        else if (_attaches)
            ROOT_Movement::Attach(_master, slave);
        else
            ROOT_Movement::Detach(*_master, *slave);
    }
    Finish();
}

}  // namespace Root
