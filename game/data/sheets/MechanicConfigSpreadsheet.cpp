/*
 * Loads the tables of a genre's document that genres have in common. LoadSheets lists the wanted
 * tables, and LoadTables requests them together, waits for all and then fills them in the order of
 * the list.
 */
#include "game/data/sheets/MechanicConfigSpreadsheet.h"

#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/BalanceSheet.h"
#include "game/data/sheets/CharacterSlotsSheet.h"
#include "game/data/sheets/WantedTable.h"

namespace Mechanics {

DESCRIBE(MechanicConfigSpreadsheet) {}

Routine MechanicConfigSpreadsheet::LoadSheets() {
    const Root::ROOT_MainConfig& config = *Root::tables::Config();
    std::vector<WantedTable> tables{{config.balanceSheetName, balanceSheet}};
    if (config.firstGameLaunchAction == Root::FirstGameLaunchActionEnum::ChooseCharacter)
        tables.emplace_back(config.characterSlotsSheetName, characterSlotsSheet);
    return LoadTables(std::move(tables));
}

// The list is taken by value so that it lives in the coroutine across its waits.
Routine MechanicConfigSpreadsheet::LoadTables(std::vector<WantedTable> tables) {
    std::vector<Root::SheetDataRequest> requests;
    for (const WantedTable& table : tables) requests.push_back(GetSheet(table.name));
    for (const Root::SheetDataRequest& request : requests) co_await request;
    for (std::size_t i = 0; i < tables.size(); ++i) {
        const auto& [name, load, isNeeded] = tables[i];
        // A table that isn't needed is reported only if its request succeeded but its contents
        // didn't load; a needed one is reported either way.
        if (!load(requests[i]) && (isNeeded || requests[i].IsSuccess()))
            Root::Report::SheetWarning(name, "Couldn't load " + name + " sheet!");
    }
}

}  // namespace Mechanics
