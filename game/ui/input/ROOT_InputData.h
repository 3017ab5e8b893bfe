#pragma once

#include <string>

#include "engine/base/Vector.h"
#include "game/Forward.h"
#include "game/ui/input/InputActions.h"

namespace Root {

/// What one player does in the present frame, and what that was when it was last acted upon. So a new press can be
/// told from a held one.
struct ROOT_InputData {
    explicit ROOT_InputData(int player) : InputPlayer(player) {}

    int InputPlayer;  ///< 0 is the first one
    Root::ActionButtonEventType ActionButtonEventType = ActionButtonEventType::None;
    Root::ActionButtonType ButtonType = ActionButtonType::None;  ///< none when only the mouse acts
    Vector2 AxisVector;
    Root::AxisDirection AxisDirection = AxisDirection::None;
    Vector2 MousePosition;  ///< in the world
    bool MouseButtonClicked = false;
    bool Escape = false;
    float DeltaTime = 0;

    Root::ActionButtonEventType PreviousEventType = ActionButtonEventType::None;
    Root::ActionButtonType PreviousButtonType = ActionButtonType::None;
    Root::AxisDirection PreviousDirection = AxisDirection::None;

    void Refresh();
    void SavePrevInput();
    /// Only the mouse, whatever buttons are held.
    void ReadMouse();

    /// The name under which the settings bind it; empty for none.
    static std::string ActionButtonTypeToName(Root::ActionButtonType type);

private:
    void ReadButton();
};

}  // namespace Root
