/*
 * Reads each goal's name and display text id into a record keyed by the trimmed name, without
 * turning any row down.
 */
#include "game/data/sheets/ROOT_ObjectiveSheet.h"

#include "engine/data/Describe.h"
#include "game/data/sheets/RowText.h"

namespace Root {

DESCRIBE(ROOT_ObjectiveSheetData) {
    FIELDS(name, displayName);
}

std::string ROOT_ObjectiveSheetData::ToString() const {
    return RowText(*this);
}

std::pair<std::string, ROOT_ObjectiveSheetData> ROOT_ObjectiveSheet::ParseRow(const SheetRowAccessor& row, bool&) {
    ROOT_ObjectiveSheetData data{.name = row.At(nameIx).Trimmed(), .displayName = row.At(displayNameIx).Trimmed()};
    // The key must be copied before the record gives up its strings.
    return {data.name, std::move(data)};
}

}  // namespace Root
