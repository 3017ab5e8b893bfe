#pragma once

#include <functional>

#include "engine/base/Ref.h"
#include "game/Forward.h"

namespace Root {

/// A thing that a lesson waits for the player to use. The genre that is played arranges it, in its own way or by
/// AwaitClick: the thing does what it always does, and then the lesson hears of it, as long as its listener is
/// there.
struct AwaitedUse {
    Object& object;
    engine::Referable& listener;
    std::function<void()> done;
    bool isDoubleClick = false;

    /// Buttons, and what else can be clicked in any scene. False for other things.
    bool AwaitClick() const;
};

}  // namespace Root
