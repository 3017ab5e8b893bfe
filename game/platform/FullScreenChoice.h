#pragma once

namespace Root {

/// Whether the game fills the screen. The choice belongs to the device, whoever plays, and holds from the first
/// frame on.
class FullScreenChoice {
public:
    static bool IsOn();
    static void Set(bool on);
    /// As it was chosen in an earlier run.
    static void Restore();
};

}  // namespace Root
