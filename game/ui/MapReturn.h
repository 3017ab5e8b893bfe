#pragma once

#include <functional>
#include <string>

namespace Root {

class StateManager;

/// The ways back from the screens that open over the map. One that has taken the map's place leads there too.
class MapReturn {
public:
    /// With a fade, if the Back key was pressed.
    static void CloseOnEscape(StateManager& states, const std::function<void()>& inTheDark = {});
    /// At once, from a screen that can't be shown: nobody is left in the dark, with the input blocked.
    static void GiveUp(StateManager& states, const std::string& reason);
};

}  // namespace Root
