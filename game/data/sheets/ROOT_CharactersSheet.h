#pragma once

#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// Somebody whom the player can play as.
struct CharactersSheetData {
    std::string id;
    std::string displayName;  ///< a text id, as the description
    std::string description;
    std::string gender;
    std::string spineModel;  ///< the figure
    std::string animationStart;
    std::string characterClass;
    std::vector<std::string> toggleItems;
};

class ROOT_CharactersSheet : public DictionaryBasedSheet<std::string, CharactersSheetData> {
public:
    /// Each class once, in the order of the table.
    std::vector<std::string> GetAllCharacterClasses() const;

protected:
    std::pair<std::string, CharactersSheetData> ParseRow(const SheetRowAccessor& row, bool& isValid) override;

private:
    SheetColumn idIx{*this, "#id"};
    SheetColumn displayNameIx{*this, "#displayName"};
    SheetColumn descriptionIx{*this, "#description"};
    SheetColumn genderIx{*this, "#gender"};
    SheetColumn spineModelIx{*this, "#spineModel"};
    SheetColumn animationStartIx{*this, "#animationStart"};
    SheetColumn characterClassIx{*this, "#characterClass"};
    SheetColumn toggleItemsIx{*this, "#toggleItems"};
};

}  // namespace Root
