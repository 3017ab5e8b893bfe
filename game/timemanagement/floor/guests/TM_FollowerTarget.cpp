/*
 * Lets a follower who arrives stand idle, without calling the finish callback, and marks the place
 * grey where a guest's own is white.
 */
#include "game/timemanagement/floor/guests/TM_FollowerTarget.h"

#include "engine/data/Describe.h"
#include "game/core/ROOT_MaterialManager.h"
#include "game/timeline/walking/ROOT_PathWalker.h"

namespace TimeManagement {

DESCRIBE(TM_FollowerTarget) {}

void TM_FollowerTarget::Interact(Root::ROOT_PathWalker& walker, std::function<void()>) {
    walker.Idle("");
}

Color TM_FollowerTarget::DebugMaterial() const {
    return Root::ROOT_MaterialManager::GREY;
}

}  // namespace TimeManagement
