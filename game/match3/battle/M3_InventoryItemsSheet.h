#pragma once

#include "game/data/sheets/RowBasedSheet.h"

namespace Match3 {

class M3_SpellsSheet;

/// Something that a player can carry into a duel for the sake of its spells.
struct M3_InventoryItemsSheetData {
    std::string id;                        ///< also of the resource that it is
    std::string itemType;                  ///< where it is carried
    std::vector<std::string> toggleItems;  ///< parts of a figure: what is seen of it on its owner
    std::vector<std::string> spellsNames;
    bool twoHanded = false;
    bool staff = false;
    std::uint32_t incompatibleItemPrice = 0;  ///< in experience, for those whom it doesn't suit
    /// By class of character: the level that brings it, with an "x" behind it where it doesn't suit.
    OrderedMap<std::string, std::string> charactersPerLevel;

    bool Suits(const std::string& characterClass) const;
};

class M3_InventoryItemsSheet : public Root::DictionaryBasedSheet<std::string, M3_InventoryItemsSheetData> {
public:
    /// No item may have two spells of a sort.
    void ValidateAgainst(const M3_SpellsSheet* spellsSheet);
    /// Items are resources.
    void OnParsingCellsFinished() override;

protected:
    void PrepareColumnsIndices(const Root::SheetRowAccessor& columnNames) override;
    std::pair<std::string, M3_InventoryItemsSheetData> ParseRow(const Root::SheetRowAccessor& row,
                                                                bool& isValid) override;

private:
    Root::SheetColumn idIx{*this, "#id"};
    Root::SheetColumn itemTypeIx{*this, "#itemType"};
    Root::SheetColumn toggleItemsIx{*this, "#toggleItems"};
    Root::SheetColumn spellNameIx{*this, "#spellName"};
    Root::SheetColumn rangedIx{*this, "#ranged"};
    Root::SheetColumn staffIx{*this, "#staff"};
    Root::SheetColumn incompatibleItemPriceIx{*this, "#incompatibleItemPrice"};
    std::vector<std::pair<int, std::string>> classColumns;
};

}  // namespace Match3
