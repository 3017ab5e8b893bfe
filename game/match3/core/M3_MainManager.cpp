/*
 * Builds a table from level name to opponent name while the game's spreadsheets load, and answers
 * lookups from it. InitSpreadSheets runs the opponent pass first, then the base class's loading,
 * and announces the end of both through the event manager. The pass can end early and leave the
 * table empty, so a caller of GetOpponentByLevel has to cope with an empty name.
 */
#include "game/match3/core/M3_MainManager.h"

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/ROOT_LevelSettings.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/match3/core/M3_CONSTANTS.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/mechanics/LevelTables.h"

namespace Match3 {

M3_LOCATED_AS(MainManager, M3_MainManager)

DESCRIBE(M3_MainManager) {}

std::string M3_MainManager::GetOpponentByLevel(const std::string& levelName) const {
    const std::string* const opponent = _opponentsByLevel.Find(levelName);
    return opponent ? *opponent : "";
}

Routine M3_MainManager::InitSpreadSheets() {
    co_await LoadOpponentsData();
    co_await BaseMainManager::InitSpreadSheets();
    // Raised last, so that listeners run after the opponent table and the base sheets have been
    // dealt with.
    M3_Managers::EventManager()->ConfigSpreadSheetsLoaded.Raise();
}

/// Briefings show whom the player will meet long before the level's own tables are there.
Routine M3_MainManager::LoadOpponentsData() {
    using namespace Root;
    if (!tables::IsReady()) co_await Until(tables::IsReady);
    // Under another first-launch action the table stays empty and the rest of the start-up goes
    // on.
    if (tables::Config()->firstGameLaunchAction != FirstGameLaunchActionEnum::ChooseCharacter) co_return;
    const std::shared_ptr<LocationsSheet> places = tables::Main()->locationsSheet;
    const std::shared_ptr<ROOT_StoryLevelsSheet> levels = tables::StoryLevels();
    if (!places || !levels) co_return;
    for (const auto& [scene, place] : places->Rows) {
        if (MechanicsConnector::GetMechanicType(place.type) != MechanicKey) continue;
        const Mechanics::LevelTables document(place.gameplayDocument, scene);
        const SheetDataRequest request = document.Ask(M3_MainConfig::Current()->levelSettingsSheetName);
        // One request serves a whole location; it has to finish before the inner loop reads level
        // settings out of it.
        co_await request;
        for (const auto& [level, row] : levels->Rows) {
            std::shared_ptr<ROOT_LevelSettings> settings;
            const bool isThere = LevelIds::GetSceneForContent(level) == scene;
            // The settings sheet is looked up by what follows the first underscore: "a_b_c" gives
            // "b_c". A name without one is used whole, because npos + 1 wraps to 0.
            if (!isThere || !document.TryLoad(request, settings, level.substr(level.find('_') + 1))) continue;
            const std::string* const opponent = settings->Rows.Find(M3_CONSTANTS::LEVEL_SETTINGS_OPPONENT_NAME_KEY);
            if (opponent) _opponentsByLevel[level] = *opponent;
        }
    }
}

}  // namespace Match3
