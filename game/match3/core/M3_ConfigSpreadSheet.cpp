#include "game/match3/core/M3_ConfigSpreadSheet.h"

#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/MasterValuesSheet.h"
#include "game/data/sheets/ROOT_ObjectiveSheet.h"
#include "game/data/sheets/SheetReader.h"
#include "game/data/sheets/TutorialsSheet.h"
#include "game/match3/battle/M3_CharactersSheet.h"
#include "game/match3/battle/M3_InventoryItemsSheet.h"
#include "game/match3/battle/M3_OpponentsSheet.h"
#include "game/match3/battle/M3_SpellsSheet.h"
#include "game/match3/core/M3_MainConfig.h"

namespace Match3 {

DESCRIBE(M3_ConfigSpreadSheet) {}

M3_ConfigSpreadSheet* M3_ConfigSpreadSheet::Loaded() {
    const auto* const genre = Root::MechanicsConnector::PeekMechanicsModel(Root::MechanicsEnum::MATCH_3);
    return genre ? dynamic_cast<M3_ConfigSpreadSheet*>(genre->ConfigSpreadsheet.get()) : nullptr;
}

Routine M3_ConfigSpreadSheet::LoadSheets() {
    co_await MechanicConfigSpreadsheet::LoadSheets();
    const Ref<M3_MainConfig> config = M3_MainConfig::Current();
    if (!config) {
        Root::Report::Error("Failed to load M3 sheets. Main config of m3 is null!");
        co_return;
    }
    const Root::SheetDataRequest values = GetSheet(config->masterValuesSheetName);
    const Root::SheetDataRequest tutorials = GetSheet(config->tutorialsSheetName);
    const Root::SheetDataRequest locations = GetSheet(config->locationsSheetName);
    const Root::SheetDataRequest goals = GetSheet(config->objectivesSheetName);
    co_await values;
    co_await tutorials;
    co_await locations;
    co_await goals;
    const auto load = [](const Root::SheetDataRequest& request, const std::string& name, auto& sheet) {
        if (!Root::SheetReader::TryLoad(request, sheet)) CouldntLoadSheetWarning(name);
    };
    load(values, config->masterValuesSheetName, masterValuesSheet);
    load(tutorials, config->tutorialsSheetName, tutorialsSheet);
    load(goals, config->objectivesSheetName, ObjectiveSheet);
    Root::SheetReader::TryLoad(locations, locationsSheet);
    co_await LoadDuelSheets(config);
}

Routine M3_ConfigSpreadSheet::LoadDuelSheets(Ref<M3_MainConfig> config) {
    const Root::SheetDataRequest spells = GetSheet(config->spellsSheetName);
    const Root::SheetDataRequest characters = GetSheet(config->charactersSheetName);
    const Root::SheetDataRequest opponents = GetSheet(config->opponentsSheetName);
    const Root::SheetDataRequest items = GetSheet(config->inventoryItemsSheetName);
    co_await spells;
    co_await characters;
    co_await opponents;
    co_await items;
    const bool areNeeded =
        Root::tables::Config()->firstGameLaunchAction == Root::FirstGameLaunchActionEnum::ChooseCharacter;
    const auto load = [areNeeded](const Root::SheetDataRequest& request, const std::string& name, auto& sheet) {
        const bool isThere = areNeeded || request.IsSuccess();
        if (isThere && !Root::SheetReader::TryLoad(request, sheet)) CouldntLoadSheetWarning(name);
    };
    load(spells, config->spellsSheetName, SpellsSheet);
    load(characters, config->charactersSheetName, CharactersSheet);
    load(opponents, config->opponentsSheetName, OpponentsSheet);
    load(items, config->inventoryItemsSheetName, InventoryItemsSheet);
    if (InventoryItemsSheet) InventoryItemsSheet->ValidateAgainst(SpellsSheet.get());
}

}  // namespace Match3
