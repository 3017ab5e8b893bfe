#pragma once

namespace engine {

/// Ends of the application that nobody asked it about. A closed terminal ends it as a closed window does; without a
/// display it can't go on for another frame, but everything is saved before it is gone.
class Farewell {
public:
    /// Once the window is open.
    static void Prepare();
    static bool IsTerminalClosed();
};

}  // namespace engine
