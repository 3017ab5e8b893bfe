/*
 * Makes an actor a story customer at a named place and gives them companions. The first name in
 * the list is the guest and the others become followers, each taken from the scene or else made
 * from a prefab. The guest is entered in the timeline's SpawnedCustomers, and guest and followers
 * are linked both ways.
 */
#include "game/timemanagement/script/TimelineEventINITSC.h"

#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/Follower.h"
#include "game/timemanagement/floor/guests/TM_CustomerTarget.h"
#include "game/timemanagement/floor/guests/TM_FollowerTarget.h"
#include "game/timemanagement/floor/guests/TM_StoryCustomer.h"
#include "game/timemanagement/script/Casting.h"
#include "game/timemanagement/script/TM_Timeline.h"

namespace TimeManagement {

void TimelineEventINITSC::Skip() {
    TryPlaying();
    Finish();
}

Object* TimelineEventINITSC::Find(const std::string& name) const {
    Object* person = Casting::InScene(name);
    if (!person) person = Casting::MakeFor(*Timeline, name);
    if (!person) LogTimelineError("Could not find actor's prefab", name);
    return person;
}

bool TimelineEventINITSC::TryPrepareForPlay() {
    if (actors.empty()) LogTimelineError("INIT_SC Actor cannot be empty");
    Object* const person = actors.empty() ? nullptr : Find(actors.front());
    if (!person) return false;
    if (person->Get<TM_StoryCustomer>()) LogTimelineError("Actor already is a story customer: " + actors.front());
    auto* const seat = Casting::Place<Root::ROOT_PathTarget>(place, engine::Seek::All);
    if (!seat) {
        LogTimelineError("Place not found!", place);
        return false;
    }
    // An entry for the customer component they have so far goes first; the new one is added below,
    // and the person would otherwise be listed twice.
    std::erase(TM_Managers::Timeline()->SpawnedCustomers, person->Get<TM_Customer>());
    auto& guest = Casting::Give<TM_StoryCustomer>(*person, nullptr, seat->node);
    if (seat->node) Casting::Put(guest, seat->node);
    guest.Init();
    if (auto* const speaker = person->Get<Root::BubbleSpeaker>()) speaker->Init();
    TM_Managers::Timeline()->SpawnedCustomers.push_back(&guest);

    // Only a TM_CustomerTarget has spots for company; at any other place the list stays empty.
    const auto* const held = seat->object->Get<TM_CustomerTarget>();
    const auto spots = held ? held->FollowerTargets() : std::vector<TM_FollowerTarget*>();
    // Index 0 is the guest. With three actors and one spot, actor 1 takes spots[0], while actor 2
    // gets no node and isn't moved, but follows the guest all the same.
    for (std::size_t i = 1; i < actors.size(); ++i) {
        Object* const companion = Find(actors[i]);
        if (!companion) continue;
        Casting::Node* const spot = i <= spots.size() ? spots[i - 1]->node.Get() : nullptr;
        auto& follower = Casting::Give<Follower>(*companion, nullptr, spot);
        if (spot) Casting::Put(follower, spot);
        follower.customer = guest;
        guest.Followers.push_back(&follower);
    }
    return true;
}

}  // namespace TimeManagement
