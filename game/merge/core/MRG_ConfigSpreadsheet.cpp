/*
 * Loads the merge genre's tables and tells whether they suffice for play. LoadSheets lets the base
 * class load first, then reads the tables whose names stand in the main configuration, and last
 * puts empty sheets in place of three that may be missing. Now finds the document through the
 * genre's model.
 */
#include "game/merge/core/MRG_ConfigSpreadsheet.h"

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/MasterValuesSheet.h"
#include "game/data/sheets/ROOT_ObjectiveSheet.h"
#include "game/data/sheets/TutorialsSheet.h"
#include "game/data/sheets/WantedTable.h"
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
    // Null both when the genre has no model yet and when its spreadsheet is missing or of another
    // type.
    return genre ? dynamic_cast<const MRG_ConfigSpreadsheet*>(genre->ConfigSpreadsheet.get()) : nullptr;
}

namespace {

// A sheet that has loaded stays as it is, so this must run only after the loading has been
// awaited.
template <class Sheet>
void MakeEmptyIfMissing(std::shared_ptr<Sheet>& sheet) {
    if (!sheet) sheet = std::make_shared<Sheet>();
}

}  // namespace

/// Without them nothing can lie on a board.
bool MRG_ConfigSpreadsheet::AllowsPlay() const {
    // After a full LoadSheets only PiecesSheet can still be missing here, as the other three have
    // at least an empty sheet. The hierarchies and objectives are not required.
    return PiecesSheet && ProductablePiecesSheet && EnergyOrbSheet && CoinSheet;
}

Routine MRG_ConfigSpreadsheet::LoadSheets() {
    co_await MechanicConfigSpreadsheet::LoadSheets();
    const Ref<MRG_MainConfig> config = MRG_Managers::ConfigManager()->MainConfig;
    // Without the main configuration the table names are unknown. No sheets are filled in then,
    // not even empty ones, so a first load ends with AllowsPlay false.
    if (!config) co_return;
    // Each entry pairs a table's name with the member that receives it.
    co_await LoadTables({{config->masterValuesSheetName, masterValuesSheet},
                         {config->tutorialsSheetName, tutorialsSheet},
                         {config->locationsSheetName, locationsSheet, false},  // levels may come without places
                         {config->piecesSheetName, PiecesSheet},
                         {config->productableSheetName, ProductablePiecesSheet},
                         {config->energyOrbSheetName, EnergyOrbSheet},
                         {config->coinSheetName, CoinSheet},
                         {config->hierarchySheetName, HierarchiesSheet},
                         {config->objectivesSheetName, ObjectiveSheet}});
    // Things that none of them names are only there to be merged.
    MakeEmptyIfMissing(ProductablePiecesSheet);
    MakeEmptyIfMissing(EnergyOrbSheet);
    MakeEmptyIfMissing(CoinSheet);
}

}  // namespace Merge
