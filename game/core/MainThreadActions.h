#pragma once

#include <deque>
#include <functional>
#include <mutex>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Takes work from other threads to the main one, where the game's objects may be touched. It runs in the order
/// in which it was handed in.
class MainThreadActions : public Component {
    DESCRIBED(MainThreadActions, Component)
public:
    /// From any thread.
    void EnqueueMainThreadAction(std::function<void()> action);

    void Update() override;

private:
    std::mutex lock;
    std::deque<std::function<void()>> mainThreadActions;
};

}  // namespace Root
