/*
 * Reads the table of families and finds a family by name in any case. Rows are stored under the
 * name as written, trimmed, and isValid is left as the caller set it.
 */
#include "game/merge/items/MRG_HierarchiesSheet.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"

namespace Merge {

DESCRIBE(MRG_HierarchiesSheetData) {
    FIELDS(hierarchy, displayName, labelColor, art);
}

std::pair<std::string, MRG_HierarchiesSheetData> MRG_HierarchiesSheet::ParseRow(const Root::SheetRowAccessor& row,
                                                                                bool&) {
    MRG_HierarchiesSheetData data{.hierarchy = row.At(hierarchyIx).Trimmed(),
                                  .displayName = row.At(displayNameIx).Trimmed(),
                                  .labelColor = row.At(labelColorIx).Trimmed(),
                                  .art = row.At(artIx).Trimmed()};
    // The key is copied before the record is moved, as a pair builds its first member first.
    return {data.hierarchy, std::move(data)};
}

const MRG_HierarchiesSheetData* MRG_HierarchiesSheet::GetPieceByHierarchy(std::string_view hierarchy) const {
    // Goes through the rows, since the keys keep their case; the first match wins.
    for (const auto& [name, family] : Rows)
        if (engine::text::EqualIgnoringCase(name, hierarchy)) return &family;
    return nullptr;
}

}  // namespace Merge
