#include "game/data/sheets/DictionarySheet.h"

namespace Root {

std::pair<std::string, std::string> DictionarySheet::ParseRow(const SheetRowAccessor& row, bool&) {
    return {std::string(row.At(idIx).Raw()), std::string(row.At(valueIx).Raw())};
}

}  // namespace Root
