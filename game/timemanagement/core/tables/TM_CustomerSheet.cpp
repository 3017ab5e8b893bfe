/*
 * Reads two optional numbers per guest on top of what the chance table reads, and keeps them by
 * guest name. Only guests with a number of their own get an entry, so the lookups can tell them
 * from the rest.
 */
#include "game/timemanagement/core/tables/TM_CustomerSheet.h"

#include <algorithm>

#include "engine/base/Text.h"

namespace TimeManagement {
namespace {

bool TryGet(const OrderedMap<std::string, float>& values, const std::string& name, float& value) {
    const float* const found = values.Find(name);
    // The value is written in either case. Only the answer tells a guest whose number is 0 from
    // one who has none.
    value = found ? *found : 0;
    return found;
}

}  // namespace

bool TM_CustomerSheet::TryGetSatisfactionDropSpeed(const std::string& customerName, float& speed) const {
    return TryGet(dropSpeeds, customerName, speed);
}

bool TM_CustomerSheet::TryGetThinkingTime(const std::string& customerName, float& seconds) const {
    return TryGet(thinkingTimes, customerName, seconds);
}

void TM_CustomerSheet::ReadValue(const Root::SheetCellAccessor& cell, const std::string& customerName,
                                 Values& values, bool& isValid) {
    std::string text = cell.Trimmed();
    // An empty cell is no error: it leaves the guest without an entry.
    if (text.empty() || customerName.empty()) return;
    // Tables may be written with a decimal comma: "0,5" becomes "0.5" before it is parsed.
    std::ranges::replace(text, ',', '.');
    if (const auto value = engine::text::ToFloat(text)) {
        values[customerName] = *value;
    } else {
        LogRowError("Couldn't parse value " + text + " in Customers Sheet (row with object " + customerName + ")");
        isValid = false;
    }
}

TM_CustomerSheet::Entry TM_CustomerSheet::ParseRow(const Root::SheetRowAccessor& row, bool& isValid) {
    // The base class goes first, because it supplies the name under which both numbers are stored.
    Entry entry = ROOT_ChanceSheet::ParseRow(row, isValid);
    ReadValue(row.AtOrNull(dropSpeedIx), entry.first, dropSpeeds, isValid);
    ReadValue(row.AtOrNull(thinkingTimeIx), entry.first, thinkingTimes, isValid);
    return entry;
}

}  // namespace TimeManagement
