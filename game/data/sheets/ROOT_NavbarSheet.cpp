/*
 * Reads the pages of the navigation bar, leaving out debug levels and reporting repeated ones.
 */
#include "game/data/sheets/ROOT_NavbarSheet.h"

#include <algorithm>

#include "game/data/LevelIds.h"

namespace Root {

NavbarSheetData ROOT_NavbarSheet::ParseRow(const SheetRowAccessor& row, bool& isValid) {
    NavbarSheetData page;
    page.levels = row.At(levelsIx).AsArrayOfStrings();
    const bool hadDebugLevels = std::erase_if(page.levels, LevelIds::IsDebugLevel) > 0;
    // A page is dropped only if removing debug levels emptied it; one that listed none to begin
    // with stays.
    isValid = !hadDebugLevels || !page.levels.empty();
    if (!isValid) return page;

    // Sorting a copy brings duplicates together while the page keeps its own level order.
    std::vector<std::string> sorted = page.levels;
    std::ranges::sort(sorted);
    if (std::ranges::adjacent_find(sorted) != sorted.end())
        LogRowColumnError(levelsIx.Name, "Some levels occur more than once");
    page.rowNumber = RowNumber;
    page.episode = row.At(episodeIx).Trimmed();
    page.chapter = row.At(chapterIx).Trimmed();
    page.title = row.At(titleIx).Trimmed();
    return page;
}

void ROOT_NavbarSheet::AddRowAfterParsing(NavbarSheetData page) {
    // Filled in step with Rows, so both share an index; the title is copied before the page is
    // moved.
    Titles.push_back(page.title);
    Rows.push_back(std::move(page));
}

}  // namespace Root
