#pragma once

namespace engine {

/// Takes what the window heard since the last frame to where it belongs: players' doings to Input, sizes to
/// the Screen, focus and farewell to the App. While somebody writes, the system may help with its keyboards.
class WindowEvents {
public:
    static void Open();
    static void Collect();
    /// While something else moves the pointer in its place.
    static void LeaveOutMouse(bool on);
};

}  // namespace engine
