#pragma once

#include "game/Forward.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace Root {

/// Tables that were changed while the game runs, and the map that shows them.
class TableReloads {
public:
    Routine ReloadMainSheets();
    Routine ToggleOnlineMode(Ref<engine::Button> button);
    void UpdateOnlineToggleLabel(const engine::Button& button);
    /// For another state of the player.
    static void ReloadMap();

private:
    static void GoToMapAnew();
    static Routine WaitAndLoadMap();

    Ref<engine::Text> _onlineToggleText;
};

}  // namespace Root
