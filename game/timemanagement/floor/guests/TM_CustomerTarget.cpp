/*
 * Gives a guest's place its default behaviour. Whoever arrives, guest or follower, is only set
 * idle, and the finish callback is not called. Reserve fills the Customer reference that
 * IsReserved tests and TryRelease clears.
 */
#include "game/timemanagement/floor/guests/TM_CustomerTarget.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/ROOT_MaterialManager.h"
#include "game/timemanagement/floor/guests/Follower.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_FollowerTarget.h"
#include "game/timemanagement/floor/service/Item.h"

namespace TimeManagement {

DESCRIBE(TM_CustomerTarget) {
    FIELDS(key);
}

// Replaces an earlier holder without a check, so IsReserved has to be asked beforehand.
void TM_CustomerTarget::Reserve(TM_Customer& customer) {
    Customer = customer;
}

void TM_CustomerTarget::Interact(Root::ROOT_PathWalker& walker, std::function<void()>) {
    walker.Idle("");
}

void TM_CustomerTarget::FollowerInteract(Follower& follower, const TM_FollowerTarget&) {
    follower.Idle("");
}

std::vector<TM_FollowerTarget*> TM_CustomerTarget::FollowerTargets() const {
    return object->GetAll<TM_FollowerTarget>();
}

Color TM_CustomerTarget::DebugMaterial() const {
    return Root::ROOT_MaterialManager::WHITE;
}

}  // namespace TimeManagement
