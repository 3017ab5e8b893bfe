#pragma once

#include "game/core/genre/IIngameMenu.h"
#include "game/core/genre/IUIManager.h"
#include "game/core/genre/MechanicComponent.h"

namespace Mechanics {

/// What the UI managers of all genres share: the buttons of their levels on the map, and the menu in a level. A
/// genre derives BaseUIManager, which also knows the class of its menu.
class GenreUIManager : public MechanicComponent, public IUIManager {
    DESCRIBED(GenreUIManager, MechanicComponent)
public:
    Template<Root::ROOT_LevelButton> levelButtonPrefab;
    Template<Root::ROOT_LevelButton> sideLevelButtonPrefab;  ///< none: as the others
    Template<Root::ROOT_LevelRow> levelRowPrefab;

    void Started() override;

    Template<Root::ROOT_LevelButton> GetLevelButtonPrefab(Root::LevelTypeFlags type) const final;
    Template<Root::ROOT_LevelRow> LevelRowPrefab() const final;
    /// Once the genre's menu is there.
    Root::ROOT_HUD* CurrentHUD() const final;

protected:
    /// Waits for the genre's menu.
    virtual Routine Init();

    Ref<IIngameMenu> inGameMenu;
};

}  // namespace Mechanics
