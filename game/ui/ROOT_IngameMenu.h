#pragma once

#include "engine/base/Signal.h"
#include "game/Forward.h"
#include "game/ui/Menu.h"

namespace Root {

class ROOT_Clock;
class ROOT_ObjectivesUI;

/// What lies over a level: the buttons of a scene, the clock, the goals. It can't be seen yet.
class ROOT_IngameMenu : public Menu {
    DESCRIBED(ROOT_IngameMenu, Menu)
public:
    Signal<> OnSkipClick;      ///< the player wants to see no more of the present scene
    Signal<> OnContinueClick;  ///< the player has read what is said
    Ref<ROOT_ObjectivesUI> ingameBriefing;

    /// None in levels without one.
    ROOT_Clock* Clock() const;
    void StartClock();
    void StopClock();
};

}  // namespace Root
