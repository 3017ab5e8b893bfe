#pragma once

#include <functional>

#include "game/core/MainThreadActions.h"

namespace vxsdk {

/// Takes what the publisher's library has to say to the main thread. It is there from the library's start to the
/// end of the game.
class Dispatcher : public Root::MainThreadActions {
    DESCRIBED(Dispatcher, Root::MainThreadActions)
public:
    void Created() override;
    void Destroyed() override;

    /// From any thread; false while there is no dispatcher. An action that fails leaves the next ones alone.
    static bool enqueueAction(std::function<void()> action);

private:
    static engine::Routine Run(std::function<void()> action);
};

}  // namespace vxsdk
