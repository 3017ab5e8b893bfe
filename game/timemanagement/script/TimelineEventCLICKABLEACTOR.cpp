/*
 * Makes somebody in the scene tappable, and sends such a person off along a list of stops. Both
 * rows meet in the person's TM_ClickableActor: the first row adds it where needed and sets it up,
 * the second expects to find it on its first actor. Without it nobody sets out, so CLICKABLE_ACTOR
 * has to be played first.
 */
#include "game/timemanagement/script/TimelineEventCLICKABLEACTOR.h"

#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_PathTarget.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/things/TM_ClickableActor.h"
#include "game/timemanagement/script/Casting.h"
#include "game/timemanagement/script/TM_Timeline.h"

namespace TimeManagement {

void TimelineEventCLICKABLEACTOR::Play() {
    Object* const person = Casting::InScene(actor);
    auto* const place = Casting::Place<Root::ROOT_PathTarget>(home, engine::Seek::Active);
    if (!person) LogTimelineError("Trying to set clickable actor, but actor is not spawned.", actor);
    if (!place) LogTimelineError("Target not found", home);
    if (person) {
        auto* known = person->Get<TM_ClickableActor>();
        // Somebody who has the component already keeps it and is only set up anew.
        if (!known) known = &person->Add<TM_ClickableActor>();
        known->Init(place, ignoreClicksBetweenStops);
        TM_Managers::Timeline()->AddClickableActor(*known);
    }
    Finish();
}

void TimelineEventTRYREACHTARGET::Play() {
    std::vector<Ref<Root::ROOT_Actor>> people;
    for (const std::string& name : actors) {
        const Object* const person = Casting::InScene(name);
        if (!person) LogTimelineError("Trying to call TRY REACH TARGET on actor, but actor is not spawned.", name);
        // A missing actor leaves an empty entry. If it were skipped, the next one would move to
        // the front and be taken for the walker.
        people.emplace_back(person ? person->Get<Root::ROOT_Actor>() : nullptr);
    }
    std::vector<Ref<Root::ROOT_PathTarget>> stops;
    for (const std::string& name : places) {
        stops.emplace_back(Casting::Place<Root::ROOT_PathTarget>(name, engine::Seek::Active));
        if (!stops.back()) LogTimelineError("Target not found", name);
    }
    auto* const walker =
        !people.empty() && people.front() ? people.front()->object->Get<TM_ClickableActor>() : nullptr;
    if (walker) {
        // Stops, company and animation must be in place before TryReachTarget is called.
        walker->Targets = std::move(stops);
        walker->AssociatedActors.assign(people.begin() + 1, people.end());
        walker->WalkAnimationName = walkAnimation.empty() ? "walk" : walkAnimation;
        walker->TryReachTarget();
    }
    // Reached without a walker too, so a missing actor doesn't hold up the script.
    Finish();
}

}  // namespace TimeManagement
