#pragma once

#include <functional>

#include "engine/base/Ref.h"
#include "game/Forward.h"

namespace Root {

/// A thing that a lesson waits for the player to use. The thing does what it always does, and then the lesson hears
/// of it, as long as its listener is there.
struct AwaitedUse {
    Object& object;
    engine::Referable& listener;
    std::function<void()> done;
    bool isDoubleClick = false;

    /// In the way of the genre that is played, if it has one. Nothing else is let through meanwhile. False for what
    /// nobody can use.
    bool Await() const;
    /// Buttons, and what else can be clicked in any scene.
    bool AwaitClick() const;
    static void Forget(Object& object);
    /// Before that, nothing should be asked for.
    static bool CanPlayerAct();
};

}  // namespace Root
