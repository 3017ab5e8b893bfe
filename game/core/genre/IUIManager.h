#pragma once

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/core/LevelTypeFlags.h"

namespace Root {
class ROOT_HUD;
class ROOT_LevelButton;
class ROOT_LevelRow;
}  // namespace Root

namespace Mechanics {

/// What a genre shows outside its levels, and the HUD inside them.
class IUIManager {
public:
    virtual ~IUIManager() = default;
    virtual Template<Root::ROOT_LevelButton> GetLevelButtonPrefab(Root::LevelTypeFlags type) const = 0;
    virtual Template<Root::ROOT_LevelRow> LevelRowPrefab() const = 0;
    virtual Root::ROOT_HUD* CurrentHUD() const = 0;
};

}  // namespace Mechanics
