/*
 * Registers the genre's UI manager in the model, then waits for the genre's menu, through which
 * the current HUD is reached, and chooses the prefabs for level buttons.
 */
#include "game/mechanics/GenreUIManager.h"

#include "game/core/genre/MechanicsModel.h"
#include "game/level/briefing/ROOT_LevelRow.h"
#include "game/meta/map/ROOT_LevelButton.h"

namespace Mechanics {

DESCRIBE(GenreUIManager) {
    FIELDS(levelButtonPrefab, sideLevelButtonPrefab, levelRowPrefab);
}

void GenreUIManager::Started() {
    Model().UIManager = this;
    Start(Init());
}

Routine GenreUIManager::Init() {
    if (!Model().IngameMenu) co_await Until([this] { return Model().IngameMenu; });
    inGameMenu = Model().IngameMenu;
}

// The type must equal Side exactly: Side combined with another flag gets the ordinary button, as
// does Side when no prefab of its own is set.
Template<Root::ROOT_LevelButton> GenreUIManager::GetLevelButtonPrefab(Root::LevelTypeFlags type) const {
    return type == Root::LevelTypeFlags::Side && sideLevelButtonPrefab ? sideLevelButtonPrefab : levelButtonPrefab;
}

Template<Root::ROOT_LevelRow> GenreUIManager::LevelRowPrefab() const {
    return levelRowPrefab;
}

Root::ROOT_HUD* GenreUIManager::CurrentHUD() const {
    return inGameMenu->VisibleHUD();
}

}  // namespace Mechanics
