/*
 * Loads a document's tables as a coroutine, and leaves IsLoaded false when the id is blank.
 */
#include "game/data/sheets/SpreadSheet.h"

#include "game/core/Report.h"
#include "game/data/sheets/SheetReader.h"

namespace Root {

Routine SpreadSheet::Load() {
    // Lives in the coroutine's frame, so a shared document can't be destroyed while it waits for
    // its tables.
    const std::shared_ptr<SpreadSheet> self = weak_from_this().lock();
    if (SheetCellAccessor(spreadsheetId).IsBlank()) {
        Report::SheetError(Name(), "SpreadSheet ID not set.");
        co_return;
    }
    co_await LoadSheets();
    IsLoaded = true;
}

SheetDataRequest SpreadSheet::GetSheet(const std::string& sheetName) const {
    return SheetReader::GetSheet(spreadsheetId, sheetName, Name());
}

}  // namespace Root
