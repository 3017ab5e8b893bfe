#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// What a player sees while a place is loaded. It has no picture yet.
class ROOT_LoadingMenu : public engine::Component {
    DESCRIBED(ROOT_LoadingMenu, engine::Component)
public:
    bool Initialized = true;
    void ShowLoadingVisuals() {}
    void HideLoadingVisuals() {}
};

}  // namespace Root
