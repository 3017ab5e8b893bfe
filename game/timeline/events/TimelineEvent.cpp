/*
 * Runs the common course of a script's step. TryPlaying sets the flags, tells the event manager,
 * and lets TryPrepareForPlay choose between Play and NotPlay. Skipping and leaving out go past
 * these and straight to Finish. The lookups and checks for derived events only report trouble
 * through the timeline; what to do about it is up to the caller.
 */
#include "game/timeline/events/TimelineEvent.h"

#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/Stage.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/events/TimelinePlace.h"

namespace Root {

void TimelineEvent::Init(std::string name, ROOT_Timeline& timeline, float delay, int sourceRow) {
    Name = std::move(name);
    Timeline = timeline;
    Delay = delay;
    SourceRow = sourceRow;
}

void TimelineEvent::TryPlaying() {
    // Reset before anything else, so that the event can be played again and a Play that finishes
    // at once isn't undone.
    Finished = false;
    Started = true;
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnTimelineEventStarted(this);
    if (TryPrepareForPlay())
        Play();
    else
        NotPlay();
}

void TimelineEvent::PlayEmpty() {
    ForceFinish();
}

void TimelineEvent::Skip() {
    ForceFinish();
}

void TimelineEvent::ForceFinish() {
    // An event may be ended before its turn; it then counts as started too.
    Started = true;
    Finish();
}

ROOT_Actor* TimelineEvent::FindSpawnedActor(const std::string& name) const {
    // Three things can be missing, each with its own message: the name, the object behind it, or
    // its actor component. All three return null.
    const Ref<Object>* const found = Stage::Now()->SpawnedActors.Find(name);
    const Object* const object = found ? found->Get() : nullptr;
    ROOT_Actor* const actor = object ? object->Get<ROOT_Actor>() : nullptr;
    if (!actor)
        LogTimelineError(!found    ? "Actor not spawned"
                         : !object ? "Actor is not in the scene"
                                   : "Actor hasn't actor component",
                         name, Name);
    return actor;
}

void TimelineEvent::CheckPlace(const TimelinePlace& place) const {
    if (const std::string trouble(place.Trouble()); !trouble.empty()) LogTimelineError(trouble, place.name, Name);
}

bool TimelineEvent::CheckAnimation(const ROOT_Actor& actor, const std::string& animation) const {
    const bool isKnown = actor.Knows(animation);
    if (!isKnown) LogTimelineError(actor.object->Name() + " has no such animation", animation, Name);
    return isKnown;
}

void TimelineEvent::LogTimelineError(const std::string& message, const std::string& value,
                                     const std::string& eventName) const {
    // Before Init, or once the timeline is gone, messages are dropped.
    if (Timeline) Timeline->LogTimelineError(message, value, eventName);
}

void TimelineEvent::LogTimelineWarning(const std::string& message, const std::string& value,
                                       const std::string& eventName) const {
    if (Timeline) Timeline->LogTimelineWarning(message, value, eventName);
}

}  // namespace Root
