/*
 * Reads one level's column into pairs of item and macros; a row whose cell is blank there counts
 * as invalid.
 */
#include "game/merge/board/MRG_LevelSoftFailsSheet.h"

namespace Merge {

std::pair<std::string, std::string> MRG_LevelSoftFailsSheet::ParseRow(const Root::SheetRowAccessor& row,
                                                                      bool& isValid) {
    std::string value(row.At(macrosIx).Trimmed());
    isValid = !value.empty();
    return {std::string(row.At(objectIx).Raw()), std::move(value)};
}

}  // namespace Merge
