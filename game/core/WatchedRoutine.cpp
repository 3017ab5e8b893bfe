/*
 * Runs the given work inside a second routine, which sets a shared flag only once the work has
 * returned, so after an exception the flag stays false.
 */
#include "game/core/WatchedRoutine.h"

#include <utility>

#include "engine/scene/Component.h"

namespace Root {

void WatchedRoutine::Start(Component& owner, Routine work) {
    Stop();
    // Each start gets a flag of its own, so an earlier routine can't mark the new one as ended.
    hasEnded = std::make_shared<bool>(false);
    owner.Start(Watch(std::move(work), hasEnded), running);
}

void WatchedRoutine::Stop() {
    hasEnded = nullptr;
    running.Stop();
}

Routine WatchedRoutine::Watch(Routine work, std::shared_ptr<bool> hasEnded) {
    co_await std::move(work);
    *hasEnded = true;
}

}  // namespace Root
