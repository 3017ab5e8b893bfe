#pragma once

#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

struct NavbarSheetData {
    int rowNumber = 0;
    std::string chapter;
    std::string episode;
    std::vector<std::string> levels;
    std::string title;
};

/// The pages of the map's navigation bar, each with its levels.
class ROOT_NavbarSheet : public ListBasedSheet<NavbarSheetData> {
public:
    std::vector<std::string> Titles;  ///< of the pages

protected:
    NavbarSheetData ParseRow(const SheetRowAccessor& row, bool& isValid) override;
    void AddRowAfterParsing(NavbarSheetData page) override;

private:
    SheetColumn episodeIx{*this, "#episode"};
    SheetColumn chapterIx{*this, "#chapter"};
    SheetColumn levelsIx{*this, "#levels"};
    SheetColumn titleIx{*this, "#navbar_title"};
};

}  // namespace Root
