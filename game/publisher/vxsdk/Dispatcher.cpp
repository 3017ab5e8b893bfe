/*
 * Lets any thread hand work to the one present dispatcher, which runs it on the main thread;
 * presentLock guards the pointer to it.
 */
#include "game/publisher/vxsdk/Dispatcher.h"

#include <mutex>

#include "engine/data/Describe.h"
#include "engine/scene/Scenes.h"

namespace vxsdk {
namespace {

std::mutex presentLock;
Dispatcher* present = nullptr;  // other threads can't ask a Ref whether its target is gone

}  // namespace

DESCRIBE(Dispatcher) {}

void Dispatcher::Created() {
    object->MoveTo(engine::Scenes::Lasting());
    const std::lock_guard guard(presentLock);
    present = this;
}

void Dispatcher::Destroyed() {
    const std::lock_guard guard(presentLock);
    // An older dispatcher that goes away must not clear a newer one.
    if (present == this) present = nullptr;
}

bool Dispatcher::enqueueAction(std::function<void()> action) {
    // Held until the action is queued, so that Destroyed can't come between the check and the use.
    const std::lock_guard guard(presentLock);
    if (!present) return false;
    present->EnqueueMainThreadAction(
        [dispatcher = present, action = std::move(action)] { dispatcher->Start(Run(action)); });
    return true;
}

// Takes the action by value, so the routine owns its copy.
engine::Routine Dispatcher::Run(std::function<void()> action) {
    action();
    co_return;
}

}  // namespace vxsdk
