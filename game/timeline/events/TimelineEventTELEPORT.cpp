/*
 * Puts a spawned actor in another place, sets or clears its animation and finishes at once. Play
 * uses the actor without a check, so it relies on the preparation, which fails when nobody is
 * found.
 */
#include "game/timeline/events/TimelineEventTELEPORT.h"

#include "engine/scene/Object.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_PathWalker.h"

namespace Root {

bool TimelineEventTELEPORT::TryPrepareForPlay() {
    _found = FindSpawnedActor(_actor);
    CheckPlace(_place);
    if (_found) CheckAnimation(*_found, _animationName);
    return _found;
}

void TimelineEventTELEPORT::Play() {
    _place.Put(*_found);
    std::deque<std::string> animations{_animationName};
    if (_animationName.empty())
        _found->ClearAnimation();
    else
        _found->PlaySequence(animations, true);
    _place.Seat(*_found);
    if (auto* const walker = _found->object->Get<ROOT_PathWalker>()) walker->TakeUpWay();
    Finish();
}

}  // namespace Root
