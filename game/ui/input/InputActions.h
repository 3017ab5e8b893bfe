#pragma once

// What players can do without a pointer, whatever device they hold.

namespace Root {

enum class ActionButtonType { None = 0, ButtonDown = 1, ButtonRight = 2, ButtonLeft = 3, ButtonUp = 4 };
enum class ActionButtonEventType { None = 0, ButtonDown = 1, ButtonUp = 2, ButtonHold = 3, ButtonDoubleClick = 4 };
/// Clockwise.
enum class AxisDirection { None = 0, N = 1, NE = 2, E = 3, SE = 4, S = 5, SW = 6, W = 7, NW = 8 };
/// The buttons of a gamepad by their place, for pictures of them.
enum class PlatformControllerButton {
    None = 0,
    Left = 1,
    Up = 2,
    Right = 3,
    Down = 4,
    ActionLeft = 5,
    ActionUp = 6,
    ActionRight = 7,
    ActionDown = 8,
    LeftBumper = 9,
    RightBumper = 10,
    Menu = 11
};

}  // namespace Root
