#include "game/match3/level/M3_SceneLauncher.h"

#include "engine/data/Describe.h"
#include "game/flow/ROOT_MainManager.h"

namespace Match3 {

DESCRIBE(M3_SceneLauncher) {
    FIELDS(characterID);
}

void M3_SceneLauncher::Created() {
    if (IsFirstScene()) {
        Root::ROOT_MainManager::DebugData.CharacterID = characterID;
        Root::ROOT_MainManager::DebugData.OpenBriefingPopup = true;
    }
    ROOT_BaseSceneLauncher::Created();
}

}  // namespace Match3
