#pragma once

#include "game/data/sheets/RowBasedSheet.h"
#include "game/match3/battle/ManasConfig.h"

namespace Match3 {

/// What somebody in a duel can cast.
struct M3_SpellsSheetData {
    std::string id;
    std::string name;  ///< a text id, as the description
    std::string description;
    Manas cost;
    std::string spellTypeId;  ///< says what it does, with its arguments and tags
    std::vector<std::string> args;
    std::vector<std::string> tags;
    bool passive = false;  ///< it works by itself
};

class M3_SpellsSheet : public Root::DictionaryBasedSheet<std::string, M3_SpellsSheetData> {
protected:
    std::pair<std::string, M3_SpellsSheetData> ParseRow(const Root::SheetRowAccessor& row, bool& isValid) override;

private:
    Root::SheetColumn idIx{*this, "#id"};
    Root::SheetColumn nameIx{*this, "#name"};
    Root::SheetColumn descriptionIx{*this, "#description"};
    Root::SheetColumn spellTypeIdIx{*this, "#spellTypeId"};
    Root::SheetColumn costIx{*this, "#cost"};
    Root::SheetColumn argsIx{*this, "#args"};
    Root::SheetColumn tagsIx{*this, "#tags"};
    Root::SheetColumn passiveIx{*this, "#passive"};
};

}  // namespace Match3
