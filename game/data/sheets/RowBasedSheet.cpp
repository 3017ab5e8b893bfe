/*
 * Connects a table's column members to its header row and words its error messages. Each
 * SheetColumn enters itself in the sheet's list when it is constructed; PrepareColumnsIndices
 * later writes the header positions into those columns, and row parsing uses them as cell indices.
 * A required column that stays unmatched marks the sheet invalid, while errors in a row are only
 * reported.
 */
#include "game/data/sheets/RowBasedSheet.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "game/core/Report.h"

namespace Root {

SheetColumn::SheetColumn(RowSheet& sheet, std::string name, Need need) : Name(std::move(name)), Needed(need) {
    // The sheet keeps a bare pointer, so a column must stay at this address while the sheet is in
    // use.
    sheet.columns.push_back(this);
}

std::string RowSheet::LogPrefix() const {
    return engine::Format("{0} | Row: {1} ", SheetName, RowNumber);
}

void RowSheet::LogMissingColumnError(const std::string& columnName) {
    LogError("Missing column", columnName);
}

void RowSheet::LogRowColumnError(const std::string& columnName, const std::string& text, const std::string& value) {
    Report::SheetError(engine::Format("{0} | Column: {1} | Row: {2} ", SheetName, columnName, RowNumber), text,
                       value);
}

void RowSheet::LogRowError(const std::string& text, const std::string& value) {
    Report::SheetError(LogPrefix(), text, value);
}

void RowSheet::PrepareColumnsIndices(const SheetRowAccessor& columnNames) {
    for (int i = 0; i < columnNames.Count(); ++i)
        for (SheetColumn* column : columns)
            if (columnNames.At(i).Raw() == column->Name) column->Index = i;
    for (const SheetColumn* column : columns)
        if (column->Needed == SheetColumn::Required && column->Index < 0) LogMissingColumnError(column->Name);
}

std::vector<int> RowSheet::FindNumberedColumns(const SheetRowAccessor& columnNames,
                                               std::initializer_list<std::string_view> spellings) {
    std::vector<int> found;
    for (;;) {
        std::vector<std::string> names;
        // With two columns found, "#S{0}" becomes "#S3"; a header with 1, 2 and 4 therefore yields
        // two places.
        for (const std::string_view spelling : spellings)
            names.push_back(engine::Format(spelling, found.size() + 1));
        int i = 0;
        while (i < columnNames.Count() && std::ranges::find(names, columnNames.At(i).Raw()) == names.end()) ++i;
        if (i == columnNames.Count()) return found;
        found.push_back(i);
    }
}

}  // namespace Root
