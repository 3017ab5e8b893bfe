/*
 * Makes somebody who is already in the scene an ActionOperative and enters them in a free slot of
 * the floor. TryPrepareForPlay finds the slot and the person, and Employ looks up the home and the
 * spawn node and sets up the component. All the work is done while preparing, so Play only has to
 * finish.
 */
#include "game/timemanagement/script/TimelineEventINITAO.h"

#include <algorithm>

#include "engine/scene/Search.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/service/ActionOperative.h"
#include "game/timemanagement/floor/service/TM_ActionOperativeTarget.h"
#include "game/timemanagement/floor/service/TM_PlayerController.h"
#include "game/timemanagement/script/Casting.h"
#include "game/timemanagement/script/TimelineEventINITPC.h"

namespace TimeManagement {

TimelineEventINITAO::TimelineEventINITAO(const std::string& actorWithParams, std::string place)
    : actor(TimelineEventINITPC::NameOf(actorWithParams)), place(std::move(place)) {}

bool TimelineEventINITAO::TryPrepareForPlay() {
    auto& slots = Floor::Now()->actionOperatives.all;
    // The index of the first empty slot becomes the role: with 0 and 1 taken, the next one gets
    // role 2. So the order in which these rows play decides the roles.
    const auto slot = std::ranges::find(slots, nullptr);
    if (slot == slots.end()) {
        LogTimelineError("Could not spawn another operative, because all 4 operatives are already spawned", actor);
        return false;
    }
    Object* const person = Casting::InScene(actor);
    if (!person)
        LogTimelineError("Could not find actor on the scene: " + actor);
    else if (person->Get<ActionOperative>())
        LogTimelineError(actor + " is already an action operative!");
    else
        Employ(*person, static_cast<std::size_t>(slot - slots.begin()));
    return true;
}

/// Who stands on no node yet begins at their spawn point, as workers do.
void TimelineEventINITAO::Employ(Object& person, std::size_t role) const {
    // Home and spawn node are both looked up before the component is given, so a failed lookup
    // leaves the person and the slot as they were.
    auto* const home = Casting::Place<TM_ActionOperativeTarget>(place, engine::Seek::Active);
    if (!home) return LogTimelineError("Place not found!", place);
    Casting::Node* node = nullptr;
    std::string problem;
    if (!Casting::TryGetSpawnNode(actor, node, problem)) return LogTimelineError(problem);
    auto& worker = Casting::Give<ActionOperative>(person, engine::FindObject("Operatives"), node);
    worker.role = static_cast<OperativeRole>(role);
    worker.Init(*home);
    Floor::Now()->actionOperatives.all[role] = &worker;
    if (const auto play = TM_Managers::GameplayCore()) TM_PlayerController::AddFloorTo(*play);
}

}  // namespace TimeManagement
