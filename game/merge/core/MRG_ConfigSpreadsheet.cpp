#include "game/merge/core/MRG_ConfigSpreadsheet.h"

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/MasterValuesSheet.h"
#include "game/data/sheets/ROOT_ObjectiveSheet.h"
#include "game/data/sheets/SheetReader.h"
#include "game/data/sheets/TutorialsSheet.h"
#include "game/merge/core/MRG_ConfigManager.h"
#include "game/merge/core/MRG_MainConfig.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_CoinSheet.h"
#include "game/merge/items/MRG_EnergyOrbSheet.h"
#include "game/merge/items/MRG_HierarchiesSheet.h"
#include "game/merge/items/MRG_PiecesSheet.h"
#include "game/merge/items/MRG_ProductablePiecesSheet.h"

namespace Merge {

DESCRIBE(MRG_ConfigSpreadsheet) {}

const MRG_ConfigSpreadsheet* MRG_ConfigSpreadsheet::Now() {
    const auto* const genre = Root::MechanicsConnector::PeekMechanicsModel(Root::MechanicsEnum::MERGE);
    return genre ? dynamic_cast<const MRG_ConfigSpreadsheet*>(genre->ConfigSpreadsheet.get()) : nullptr;
}

/// Without them nothing can lie on a board.
bool MRG_ConfigSpreadsheet::AllowsPlay() const {
    return PiecesSheet && ProductablePiecesSheet && EnergyOrbSheet && CoinSheet;
}

Routine MRG_ConfigSpreadsheet::LoadSheets() {
    co_await MechanicConfigSpreadsheet::LoadSheets();
    const Ref<MRG_MainConfig> config = MRG_Managers::ConfigManager()->MainConfig;
    if (!config) co_return;

    // All of them are on their way before the first is waited for.
    struct Table {
        std::string name;
        std::function<bool(const Root::SheetDataRequest&)> load;
        Root::SheetDataRequest request;
    };
    std::vector<Table> tables;
    const auto ask = [&](const std::string& name, auto& sheet) {
        const auto load = [&sheet](const auto& request) { return Root::SheetReader::TryLoad(request, sheet); };
        tables.push_back({name, load, GetSheet(name)});
    };
    ask(config->masterValuesSheetName, masterValuesSheet);
    ask(config->tutorialsSheetName, tutorialsSheet);
    ask(config->locationsSheetName, locationsSheet);
    ask(config->piecesSheetName, PiecesSheet);
    ask(config->productableSheetName, ProductablePiecesSheet);
    ask(config->energyOrbSheetName, EnergyOrbSheet);
    ask(config->coinSheetName, CoinSheet);
    ask(config->hierarchySheetName, HierarchiesSheet);
    ask(config->objectivesSheetName, ObjectiveSheet);
    for (const Table& table : tables) co_await table.request;
    for (const Table& table : tables)
        if (!table.load(table.request) &&
            table.name != config->locationsSheetName)  // levels may come without places
            CouldntLoadSheetWarning(table.name);
}

}  // namespace Merge
