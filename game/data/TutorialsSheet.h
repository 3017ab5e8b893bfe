#pragma once

#include "game/data/RowBasedSheet.h"

namespace Root {

struct TutorialsSheetData {
    std::string uniqueId;
};

/// The steps of the tutorials, by id. Nothing plays them yet, so only the ids are read.
class TutorialsSheet : public DictionaryBasedSheet<std::string, TutorialsSheetData> {
protected:
    std::pair<std::string, TutorialsSheetData> ParseRow(const SheetRowAccessor& row, bool&) override {
        const std::string id = row.At(uniqueIdIx).Trimmed();
        return {id, {id}};
    }

private:
    SheetColumn uniqueIdIx{*this, "#uniqueId"};
};

}  // namespace Root
