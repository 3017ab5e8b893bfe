/*
 * Turns a row of the balance table into trimmed texts for the three difficulties, keyed by the
 * parameter.
 */
#include "game/data/sheets/BalanceSheet.h"

namespace Root {

std::pair<std::string, BalanceSheetData> BalanceSheet::ParseRow(const SheetRowAccessor& row, bool&) {
    BalanceSheetData data{.parameter = row.At(parameterIx).Trimmed(),
                          .easy = row.At(easyIx).Trimmed(),
                          .medium = row.At(mediumIx).Trimmed(),
                          .hard = row.At(hardIx).Trimmed()};
    // The pair initialises its first member before its second, so the key is copied before the
    // data is moved.
    return {data.parameter, std::move(data)};
}

}  // namespace Root
