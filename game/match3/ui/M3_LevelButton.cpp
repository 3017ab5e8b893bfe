/*
 * Finds the sheet row of a level off the story by way of the location its name belongs to, and
 * gives null for a story level, an unknown location or a missing row.
 */
#include "game/match3/ui/M3_LevelButton.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/data/LevelIds.h"
#include "game/data/sheets/ROOT_LevelsSheet.h"
#include "game/match3/core/M3_MainManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Match3 {

DESCRIBE(M3_LevelButton) {}

const Root::ROOT_LevelSheetData* M3_LevelButton::Level() const {
    if (Root::Managers::PlayerProfile()->IsLevelStory(levelName)) return nullptr;
    const auto& places = M3_Managers::MainManager()->LocationsLevels();
    const auto* const levels = places.Find(Root::LevelIds::GetSceneForContent(levelName));
    return levels ? (*levels)->Rows.Find(levelName) : nullptr;
}

}  // namespace Match3
