#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// The title menu. It is empty yet.
class ROOT_MainMenu : public engine::Component {
    DESCRIBED(ROOT_MainMenu, engine::Component)
public:
    /// The first screen for a new player.
    void OpenProfileCreationPopup(bool firstProfile) { (void)firstProfile; }
};

}  // namespace Root
