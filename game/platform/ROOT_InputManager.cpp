/*
 * Hands a press of Escape on to FUNCTIONS::EscapeContent, but only once there is a main manager
 * and the game is loaded.
 */
#include "game/platform/ROOT_InputManager.h"

#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_MainManager.h"

namespace Root {

LOCATED_AS(InputManager, ROOT_InputManager)
DESCRIBE(ROOT_InputManager) {}

void ROOT_InputManager::Update() {
    const ROOT_MainManager* const game = Managers::MainManager();
    if (game && game->GameLoaded && engine::Input::Of("Escape").wentDown) FUNCTIONS::EscapeContent();
}

}  // namespace Root
