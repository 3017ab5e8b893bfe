/*
 * Sets the flag before it hands over to the level manager, which therefore finds the gameplay
 * marked as started.
 */
#include "game/match3/battle/rpg/RPG_LevelLauncher.h"

#include "engine/data/Describe.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsConnector.h"

namespace RPG {

DESCRIBE(RPG_LevelLauncher) {}

void RPG_LevelLauncher::PlayGameplay() {
    GameplayStarted = true;
    Root::MechanicsConnector::CurrentMechanicsModel()->LevelManager->PrepareGameplay();
}

}  // namespace RPG
