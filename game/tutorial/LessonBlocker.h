#pragma once

#include "game/core/Managers.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

/// Takes all taps while a lesson is shown, but for those on what it lights.
inline ROOT_InputBlocker& LessonBlocker() {
    return *Managers::InputManager()->inputBlocker;
}

}  // namespace Root
