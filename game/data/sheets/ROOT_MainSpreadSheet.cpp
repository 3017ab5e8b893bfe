/*
 * Loads the game's main document and answers lookups that span its tables. LoadSheets requests the
 * tables named in the config, waits for them, then parses each into its own shared pointer. A
 * table that fails is reported by name and the others still load, so the lookups test each pointer
 * before use. The characters table comes last, in a second wait, and only if the config asks for
 * it.
 */
#include "game/data/sheets/ROOT_MainSpreadSheet.h"

#include "game/core/Report.h"
#include "game/data/CollectiblesScenesConfig.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/MasterValuesSheet.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/data/sheets/ROOT_CollectiblesSheet.h"
#include "game/data/sheets/ROOT_NavbarSheet.h"
#include "game/data/sheets/ROOT_ResourcesSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/data/sheets/SheetReader.h"
#include "game/data/sheets/TutorialsSheet.h"

namespace Root {

std::string ROOT_MainSpreadSheet::Name() const {
    // Without a config the name is empty, and LoadSheets likewise ends without loading or
    // reporting anything.
    const ROOT_MainConfig* const config = tables::Config();
    return config ? config->mainSpreadSheetName : "";
}

Routine ROOT_MainSpreadSheet::LoadSheets() {
    // Held in a Ref, not a bare pointer, because the config is read again after the waits below.
    const Ref<const ROOT_MainConfig> config = tables::Config();
    if (!config) co_return;
    // The order must match the names unpacked below: the third request is bound to locations, so
    // swapping two entries would parse the wrong table.
    const std::array requests{GetSheet(config->spreadsheetsSheetName), GetSheet(config->resourcesSheetName),
                              GetSheet(config->locationsSheetName),    GetSheet(config->navbarsSheetName),
                              GetSheet(config->storyLevelsSheetName),  GetSheet(config->masterValuesSheetName),
                              GetSheet(config->tutorialsSheetName),    GetSheet(config->collectiblesSheetName)};
    for (const SheetDataRequest& request : requests) co_await request;
    const auto& [directory, resources, locations, navbars, storyLevels, masterValues, tutorials, collectibles] =
        requests;

    const auto check = [this](bool isLoaded, const SheetDataRequest& request) {
        if (!isLoaded) SheetCouldNotBeLoadedError(request.SpreadsheetName);
    };
    check(SheetReader::TryLoad(directory, sheetsHash), directory);
    // LocationsSheet is built with an argument, so this call passes a factory.
    check(SheetReader::TryLoad(
              locations, [] { return std::make_shared<LocationsSheet>(true); }, locationsSheet),
          locations);
    check(SheetReader::TryLoad(navbars, navbarSheet), navbars);
    check(SheetReader::TryLoad(storyLevels, storyLevelsSheet), storyLevels);
    check(SheetReader::TryLoad(masterValues, gameMasterValuesSheet), masterValues);
    check(SheetReader::TryLoad(resources, resourcesSheet), resources);
    SheetReader::TryLoad(tutorials, tutorialsSheet);  // a game may do without
    // The request was awaited above in either case; only parsing and the error report depend on
    // the config.
    if (config->collectibleScenesConfig) check(SheetReader::TryLoad(collectibles, collectiblesSheet), collectibles);

    if (config->firstGameLaunchAction != FirstGameLaunchActionEnum::ChooseCharacter) co_return;
    const SheetDataRequest characters = GetSheet(config->charactersSheetName);
    co_await characters;
    check(SheetReader::TryLoad(characters, charactersSheet), characters);
}

bool ROOT_MainSpreadSheet::TryGetSpreadSheetId(const std::string& key, std::string& id) const {
    // While the directory isn't loaded, each key counts as unknown and the id comes back empty.
    const std::string* const found = sheetsHash ? sheetsHash->Rows.Find(key) : nullptr;
    id = found ? *found : "";
    return found;
}

bool ROOT_MainSpreadSheet::TryGetVirtualCurrencyRewardForIndex(const std::string& levelID, int index,
                                                               int& reward) const {
    reward = 0;
    // The fallback works per star: if a level has two rewards of its own, indexes 0 and 1 use them
    // and index 2 goes to the shared values.
    return (storyLevelsSheet && storyLevelsSheet->TryGetVirtualCurrencyReward(levelID, index, reward)) ||
           (gameMasterValuesSheet && gameMasterValuesSheet->TryGetStarCurrencyReward(index, reward));
}

void ROOT_MainSpreadSheet::SheetCouldNotBeLoadedError(const std::string& spreadSheetName) const {
    Report::SheetError(spreadSheetName, "Could not be loaded!");
}

}  // namespace Root
