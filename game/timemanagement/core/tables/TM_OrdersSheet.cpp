/*
 * Adds to the chance table what an item is worth and whether it is new in the level. The header
 * row is examined first to find where the fixed columns end, since the test for new goods depends
 * on that position.
 */
#include "game/timemanagement/core/tables/TM_OrdersSheet.h"

#include <algorithm>

#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"

namespace TimeManagement {

int TM_OrdersSheet::GetPointsForItem(const std::string& itemName) const {
    const int* const own = points.Find(itemName);
    // An item whose cell says 0 is worth 0. The general value is only for those without an entry.
    return own ? *own : Root::Managers::BalanceManager()->GetValueInt(TM_MasterValuesNames::SCORE_PER_ITEM, 0);
}

void TM_OrdersSheet::PrepareColumnsIndices(const Root::SheetRowAccessor& columnNames) {
    ROOT_ChanceSheet::PrepareColumnsIndices(columnNames);
    // The fixed columns may stand in any order, so the rightmost one counts.
    lastHeaderIx = std::max({itemIx.Index, pointsIx.Index, argIx.Index, newItemIx.Index});
}

/// In the first level that has it. A mark in the last column before the levels says that it never was.
bool TM_OrdersSheet::IsNew(const Root::SheetRowAccessor& row) const {
    if (LevelColumnIx() < 2) return false;
    // If the last fixed column is 3 and the level's is 6, columns 3, 4 and 5 must be empty. Raw
    // text is compared, so even a space counts as a mark.
    for (int column = lastHeaderIx; column < LevelColumnIx(); ++column)
        if (!row.At(column).Raw().empty()) return false;
    return true;
}

TM_OrdersSheet::Entry TM_OrdersSheet::ParseRow(const Root::SheetRowAccessor& row, bool& isValid) {
    Entry entry = ROOT_ChanceSheet::ParseRow(row, isValid);
    const std::string& item = entry.first;
    if (IsNew(row)) NewItems.Add(item);
    const Root::SheetCellAccessor cell = row.AtOrNull(pointsIx);
    if (item.empty() || cell.IsBlank()) return entry;
    if (const auto value = cell.Int()) {
        points[item] = *value;
    } else {
        LogRowError("Couldn't parse value " + cell.Trimmed() + " in Orders Sheet (row with object " + item + ")");
        isValid = false;
    }
    return entry;
}

}  // namespace TimeManagement
