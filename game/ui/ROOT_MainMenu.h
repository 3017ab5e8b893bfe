#pragma once

#include "game/ui/Menu.h"

namespace Root {

/// The title menu. It is empty yet.
class ROOT_MainMenu : public Menu {
    DESCRIBED(ROOT_MainMenu, Menu)
public:
    /// The first screen for a new player.
    void OpenProfileCreationPopup(bool firstProfile) { (void)firstProfile; }
};

}  // namespace Root
