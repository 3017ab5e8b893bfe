/*
 * Tells what kind of play a level has from its row in the locations sheet. Both queries use
 * LocationOf, which finds the row by the scene of the level's content and gives null while the
 * sheet or the scenes manager is missing.
 */
#include "game/core/ROOT_MainManager.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/data/LocationsSheet.h"
#include "game/data/ROOT_MainSpreadSheet.h"
#include "game/mechanics/MechanicsConnector.h"
#include "game/platform/ROOT_ScenesManager.h"

namespace Root {

LOCATED_AS(MainManager, ROOT_MainManager)
DESCRIBE(ROOT_MainManager) {}

namespace {

const LocationsSheetData* LocationOf(const ROOT_MainSpreadSheet* main, const std::string& levelID) {
    const ROOT_ScenesManager* const scenes = Managers::ScenesManager();
    return main && main->locationsSheet && scenes ? main->locationsSheet->Rows.Find(scenes->GetSceneForContent(levelID))
                                                  : nullptr;
}

}  // namespace

bool ROOT_MainManager::IsLevelWithoutGameplay(const std::string& levelID) const {
    const LocationsSheetData* const location = LocationOf(MainSpreadSheet(), levelID);
    // A level without a row gives false. Blanks count as empty, so a gameplayDocument of two
    // spaces means no gameplay.
    return location && (location->type == CONSTANTS::NO_GAMEPLAY_LEVEL_TYPE ||
                        engine::text::Trim(location->gameplayDocument).empty());
}

std::string ROOT_MainManager::GetLevelType(const std::string& levelName, bool isStoryLevel) const {
    if (levelName.empty()) return "";
    // Asked before isStoryLevel matters, so a level without gameplay gets its type in either case;
    // any other level that isn't a story level ends with an empty key.
    if (IsLevelWithoutGameplay(levelName)) return CONSTANTS::NO_GAMEPLAY_LEVEL_TYPE;
    const LocationsSheetData* const location = isStoryLevel ? LocationOf(MainSpreadSheet(), levelName) : nullptr;
    std::string key;
    if (location) MechanicsConnector::TryGetMechanicKey(MechanicsConnector::GetMechanicType(location->type), key);
    return key;
}

}  // namespace Root
