#pragma once

#include "game/mechanics/GenreUIManager.h"

namespace Mechanics {

/// The base of a genre's UI manager, by the class of its menu in a level, which knows the class of the HUD.
template <class TInGameMenuType>
class BaseUIManager : public GenreUIManager {
public:
    /// None until it is there.
    TInGameMenuType* InGameMenu() const { return dynamic_cast<TInGameMenuType*>(inGameMenu.Get()); }
};

}  // namespace Mechanics
