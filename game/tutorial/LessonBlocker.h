#pragma once

#include "game/core/Managers.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

/// Takes all taps while a lesson is shown, but for those on what it lights. None while the whole game is leaving.
inline Ref<ROOT_InputBlocker> LessonBlocker() {
    const Ref<ROOT_InputManager> input = Managers::InputManager();
    return input ? input->inputBlocker : Ref<ROOT_InputBlocker>();
}

}  // namespace Root
