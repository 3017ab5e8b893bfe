/*
 * Puts somebody to work as a TM_Operative in a free slot of the floor, taking them from the scene
 * or else making them from a prefab. The constructor splits the script's text into the name and a
 * switch for the idle animation. TryPrepareForPlay finds the person, has Employ fill the slot if
 * they don't work yet, and sets them idle.
 */
#include "game/timemanagement/script/TimelineEventINITPC.h"

#include <algorithm>

#include "engine/scene/Search.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/TimelineParams.h"
#include "game/timemanagement/core/TM_CONSTANTS.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/script/Casting.h"

namespace TimeManagement {

namespace {

// The name itself is filed under the key "actorName", where NameOf looks it up.
Root::TimelineParams Parameters(const std::string& actorWithParams) {
    return Root::GetTimelineParams(actorWithParams, "actorName");
}

}  // namespace

TimelineEventINITPC::TimelineEventINITPC(const std::string& actorWithParams)
    : actor(NameOf(actorWithParams)),
      ignoreIdleAnimation(Parameters(actorWithParams).Contains(TM_CONSTANTS::IDLE_ANIMATION_IGNORE)) {}

std::string TimelineEventINITPC::NameOf(const std::string& actorWithParams) {
    const auto params = Parameters(actorWithParams);
    const std::string* const name = params.Find("actorName");
    return name ? *name : "";
}

bool TimelineEventINITPC::TryPrepareForPlay() {
    auto& slots = Floor::Now()->operatives;
    const auto slot = std::ranges::find_if(slots, [](const Ref<TM_Operative>& worker) { return !worker; });
    // Tested before anybody is made, so that a full floor doesn't leave a new person without work
    // in the scene.
    if (slot == slots.end()) {
        LogTimelineError("Could not spawn another operative, because all 4 operatives are already spawned", actor);
        return false;
    }
    Object* person = Casting::InScene(actor);
    if (!person) person = Casting::MakeFor(*Timeline, actor);
    if (!person) {
        LogTimelineError("Could not find actor's prefab", actor);
        return false;
    }
    // Who already is an operative keeps their slot and role.
    if (!person->Get<TM_Operative>()) Employ(*person, *slot, static_cast<int>(slot - slots.begin()));
    // Read again, since Employ gives no component when it finds no spawn node; the event fails
    // then.
    auto* const worker = person->Get<TM_Operative>();
    if (worker) worker->Idle("");
    return worker;
}

void TimelineEventINITPC::Employ(Object& person, Ref<TM_Operative>& slot, int role) const {
    Casting::Node* node = nullptr;
    std::string problem;
    if (!Casting::TryGetSpawnNode(actor, node, problem)) return LogTimelineError(problem);
    auto& worker = Casting::Give<TM_Operative>(person, engine::FindObject("Operatives"), node);
    worker.ignoreIdleAnimation = ignoreIdleAnimation;
    worker.RoleType = static_cast<OperativeRole>(role);
    worker.Init();
    // This writes into the floor's own list, and comes last so that a failed lookup leaves the
    // slot free.
    slot = &worker;
}

}  // namespace TimeManagement
