/*
 * Pairs each row's object name with its trimmed text in this level's column, marking the row
 * invalid when that text is empty.
 */
#include "game/data/sheets/ROOT_LevelSettings.h"

namespace Root {

std::pair<std::string, std::string> ROOT_LevelSettings::ParseRow(const SheetRowAccessor& row, bool& isValid) {
    std::string value = row.At(levelIx).Trimmed();
    isValid = !value.empty();
    return {std::string(row.At(objectIx).Raw()), std::move(value)};
}

}  // namespace Root
