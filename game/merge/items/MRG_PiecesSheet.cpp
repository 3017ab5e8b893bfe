/*
 * Reads the table of pieces and answers what a piece turns into. Rows are parsed one by one, and
 * links between them are checked once all are there. The lookups return pointers into Rows, or
 * null, so they hold only as long as the rows do. A merge follows exceptionalMerge first and the
 * next level of the same type and hierarchy otherwise.
 */
#include "game/merge/items/MRG_PiecesSheet.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/merge/items/MRG_NodeData.h"

namespace Merge {

DESCRIBE(MRG_PiecesSheetData) {
    FIELDS(id, name, description, type, hierarchy, hierarchyLvl, exceptionalMerge, softFailPrice);
}

// Waits for the whole table, since a row may name one that comes after it.
void MRG_PiecesSheet::OnParsingCellsFinished() {
    for (auto& [id, piece] : Rows) {
        if (piece.exceptionalMerge.empty() || Rows.Contains(piece.exceptionalMerge)) continue;
        Root::Report::SheetError(SheetName, "Three of " + id + " can't become what isn't in the table",
                                 piece.exceptionalMerge);
        // With the name cleared, GetMergeResult falls back to the next level instead of finding
        // nothing.
        piece.exceptionalMerge.clear();
    }
}

std::pair<std::string, MRG_PiecesSheetData> MRG_PiecesSheet::ParseRow(const Root::SheetRowAccessor& row, bool&) {
    const Root::SheetCellAccessor level = row.At(hierarchyLvlIx);
    // A blank level is allowed and becomes 0 silently; other text that is no whole number is
    // logged, and becomes 0 too.
    if (!level.IsBlank() && !level.Int())
        LogRowColumnError(hierarchyLvlIx.Name, "This is no whole number", level.Trimmed());
    MRG_PiecesSheetData data{.id = row.At(idIx).Trimmed(),
                             .name = row.At(nameIx).Trimmed(),
                             .description = row.At(descriptionIx).Trimmed(),
                             .type = row.At(typeIx).Trimmed(),
                             .hierarchy = row.At(hierarchyIx).Trimmed(),
                             .hierarchyLvl = level.Int().value_or(DEFAULT_HIERARCHY_LEVEL),
                             .exceptionalMerge = row.At(exceptionalMergeIx).Trimmed(),
                             .softFailPrice = row.At(softFailPriceIx).Trimmed()};
    // The pair builds its first member before its second, so the id is copied before data is moved
    // from.
    return {data.id, std::move(data)};
}

// Goes through the rows until one matches in all three; if several do, the first in the order of
// Rows wins.
const MRG_PiecesSheetData* MRG_PiecesSheet::GetMergePiecesSheetDataByTypeAndHierarchy(std::string_view type,
                                                                                      std::string_view hierarchy,
                                                                                      int level) const {
    for (const auto& [id, piece] : Rows)
        if (piece.hierarchyLvl == level && engine::text::EqualIgnoringCase(piece.hierarchy, hierarchy) &&
            engine::text::EqualIgnoringCase(piece.type, type))
            return &piece;
    return nullptr;
}

// Looks at levels only and ignores exceptionalMerge, unlike GetMergeResult. Null comes back only
// if the given level has no row either.
const MRG_PiecesSheetData* MRG_PiecesSheet::GetNextPieceInHierarchy(std::string_view type,
                                                                    std::string_view hierarchy, int level) const {
    const MRG_PiecesSheetData* const next = GetMergePiecesSheetDataByTypeAndHierarchy(type, hierarchy, level + 1);
    return next ? next : GetMergePiecesSheetDataByTypeAndHierarchy(type, hierarchy, level);
}

const MRG_PiecesSheetData* MRG_PiecesSheet::GetMergeResult(const MRG_PiecesSheetData& piece) const {
    if (!piece.exceptionalMerge.empty()) return GetMergePiecesSheetDataById(piece.exceptionalMerge);
    return GetMergePiecesSheetDataByTypeAndHierarchy(piece.type, piece.hierarchy, piece.hierarchyLvl + 1);
}

// Starts at the first row of the hierarchy, in the order of Rows, that merges into something, and
// follows GetMergeResult from there. The type isn't compared for the start. Empty if nothing in
// the hierarchy merges.
std::vector<const MRG_PiecesSheetData*> MRG_PiecesSheet::GetGrowth(std::string_view hierarchy) const {
    std::vector<const MRG_PiecesSheetData*> steps;
    const auto begins = [&](const auto& row) {
        return engine::text::EqualIgnoringCase(row.second.hierarchy, hierarchy) && GetMergeResult(row.second);
    };
    const auto first = std::ranges::find_if(Rows, begins);
    const MRG_PiecesSheetData* step = first == Rows.end() ? nullptr : &first->second;
    // An exceptional merge may lead back to an earlier piece; the search in steps ends such a
    // ring. With A to B and B to A the result is A, B.
    for (; step && std::ranges::find(steps, step) == steps.end(); step = GetMergeResult(*step))
        steps.push_back(step);
    return steps;
}

// With levels 1 to 5, level 5 is the last because there is no 6, and level 4 isn't. An exceptional
// merge doesn't count here.
bool MRG_PiecesSheet::IsLastInHierarchy(std::string_view type, std::string_view hierarchy, int level) const {
    return level != 0 && !GetMergePiecesSheetDataByTypeAndHierarchy(type, hierarchy, level + 1);
}

// A thing without a row, such as a plain empty cell, is never the last.
bool MRG_PiecesSheet::IsLastInHierarchy(const MRG_NodeData& item) const {
    const MRG_PiecesSheetData* const piece = item.MergePieceData();
    return piece && IsLastInHierarchy(piece->type, piece->hierarchy, piece->hierarchyLvl);
}

}  // namespace Merge
