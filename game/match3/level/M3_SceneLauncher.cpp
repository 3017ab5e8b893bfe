/*
 * Passes the configured character and a request for the briefing to the game flow, before the base
 * launcher starts its work.
 */
#include "game/match3/level/M3_SceneLauncher.h"

#include "engine/data/Describe.h"
#include "game/core/GameFlow.h"

namespace Match3 {

DESCRIBE(M3_SceneLauncher) {
    FIELDS(characterID);
}

void M3_SceneLauncher::Created() {
    if (IsFirstScene()) {
        Root::GameFlow::DebugData.CharacterID = characterID;
        Root::GameFlow::DebugData.OpenBriefingPopup = true;
    }
    ROOT_BaseSceneLauncher::Created();
}

}  // namespace Match3
