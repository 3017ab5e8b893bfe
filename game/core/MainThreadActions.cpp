#include "game/core/MainThreadActions.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(MainThreadActions) {}

void MainThreadActions::EnqueueMainThreadAction(std::function<void()> action) {
    const std::lock_guard guard(lock);
    mainThreadActions.push_back(std::move(action));
}

void MainThreadActions::Update() {
    for (;;) {
        std::function<void()> action;
        {
            const std::lock_guard guard(lock);
            if (mainThreadActions.empty()) return;
            action = std::move(mainThreadActions.front());
            mainThreadActions.pop_front();
        }
        action();  // it may hand in more; one that fails ends this frame's work
    }
}

}  // namespace Root
