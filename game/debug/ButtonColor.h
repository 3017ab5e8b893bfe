#pragma once

#include "engine/ui/Widget.h"
#include "game/Forward.h"

namespace Root {

/// How a button of the tools looks while it can be used: its colour tells how something stands. A locked one keeps
/// its look.
inline void ChangeColor(engine::Widget& button, const Color& color) {
    button.colors.normal = button.colors.highlighted = button.colors.pressed = color;
}

}  // namespace Root
