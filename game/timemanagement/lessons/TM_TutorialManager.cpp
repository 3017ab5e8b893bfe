/*
 * Adds the floor's triggers, one kind of tutorial and the floor's tappable things to the common
 * tutorial manager.
 */
#include "game/timemanagement/lessons/TM_TutorialManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_ActionOperativeTarget.h"
#include "game/timemanagement/floor/service/TM_PlayerController.h"
#include "game/timemanagement/floor/things/Critter.h"
#include "game/timemanagement/lessons/FloorTutorialTriggers.h"
#include "game/tutorial/AwaitedUse.h"
#include "game/tutorial/kinds/TutorialWithAssignedObjects.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace TimeManagement {

DESCRIBE(TM_TutorialManager) {}

Root::ROOT_TutorialTriggerEvent::Listen TM_TutorialManager::TutorialTrigger(std::string_view name) const {
    return FindFloorTutorialTrigger(name);
}

std::shared_ptr<Root::ROOT_Tutorial> TM_TutorialManager::GetTutorialInstanceByID(std::string_view kind) {
    // Any other kind gives null.
    return kind == "tut_ShowElementOnOrder" ? std::make_shared<Root::TutorialWithAssignedObjects>() : nullptr;
}

bool TM_TutorialManager::HandleObjectAction(const Root::AwaitedUse& use) {
    OperativeTarget* const place = TM_PlayerController::PlaceOf(use.object);
    const bool isTapped = place || use.object.Get<Critter>() || use.object.Get<TM_ActionOperativeTarget>();
    // Things that are neither a place, a critter nor an action target are left to the base class.
    if (!isTapped) return BaseTutorialManager::HandleObjectAction(use);
    // The callback runs later than this call, so it holds its own copies instead of the reference
    // to `use`, and it checks that the listener is still there before calling done.
    const auto finish = [listener = Ref(use.listener), done = use.done] {
        if (listener) done();
    };
    // For a place, the tap is let through to the place's own object, which needn't be the one that
    // the lesson named.
    Root::Managers::InputManager()->inputBlocker->LetThrough(place ? *place->object : use.object, finish);
    return true;
}

}  // namespace TimeManagement
