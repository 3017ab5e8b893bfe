/*
 * Loads the genre's tables under the names that the current main configuration gives them. The
 * base's sheets come first, then the genre's own in one call, and last the items are checked
 * against the spells. A main configuration must be registered by then, or none of the genre's own
 * tables is loaded.
 */
#include "game/match3/core/M3_ConfigSpreadSheet.h"

#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/MasterValuesSheet.h"
#include "game/data/sheets/ROOT_ObjectiveSheet.h"
#include "game/data/sheets/TutorialsSheet.h"
#include "game/data/sheets/WantedTable.h"
#include "game/match3/battle/M3_CharactersSheet.h"
#include "game/match3/battle/M3_InventoryItemsSheet.h"
#include "game/match3/battle/M3_OpponentsSheet.h"
#include "game/match3/battle/M3_SpellsSheet.h"
#include "game/match3/core/M3_MainConfig.h"

namespace Match3 {

DESCRIBE(M3_ConfigSpreadSheet) {}

M3_ConfigSpreadSheet* M3_ConfigSpreadSheet::Loaded() {
    // The result is null while the genre has no model, and also when its spreadsheet is of another
    // class, as the cast then fails.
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
    // One answer for all four duel tables: they are flagged true only if the game's first launch
    // action is to choose a character.
    const bool areDuelsNeeded =
        Root::tables::Config()->firstGameLaunchAction == Root::FirstGameLaunchActionEnum::ChooseCharacter;
    co_await LoadTables({{config->masterValuesSheetName, masterValuesSheet},
                         {config->tutorialsSheetName, tutorialsSheet},
                         {config->objectivesSheetName, ObjectiveSheet},
                         {config->locationsSheetName, locationsSheet, false},
                         {config->spellsSheetName, SpellsSheet, areDuelsNeeded},
                         {config->charactersSheetName, CharactersSheet, areDuelsNeeded},
                         {config->opponentsSheetName, OpponentsSheet, areDuelsNeeded},
                         {config->inventoryItemsSheetName, InventoryItemsSheet, areDuelsNeeded}});
    // Has to stay behind the await above, which fills both sheets. The items may be missing, and
    // then there is nothing to check.
    if (InventoryItemsSheet) InventoryItemsSheet->ValidateAgainst(SpellsSheet.get());
}

}  // namespace Match3
