/*
 * Pairs a row's id with its text, and reports an id that Rows already holds without marking the
 * row invalid.
 */
#include "game/data/sheets/DictionarySheet.h"

namespace Root {

std::pair<std::string, std::string> DictionarySheet::ParseRow(const SheetRowAccessor& row, bool&) {
    std::string id(row.At(idIx).Raw());
    if (!id.empty() && Rows.Contains(id)) LogRowColumnError(idIx.Name, "This id stands further up, too:", id);
    return {std::move(id), std::string(row.At(valueIx).Raw())};
}

}  // namespace Root
