#pragma once

#include "game/ui/InputView.h"

namespace Root {

/// Shows all animations of an actor side by side. There are no actors yet.
class AnimationViewer : public InputView {
    DESCRIBED(AnimationViewer, InputView)
public:
    void Show();
    void Hide();
};

}  // namespace Root
