/*
 * Declares the table of slots by character class, in which each column member ties a header of the
 * table to the field that ParseRow fills from it.
 */
#pragma once

#include <array>

#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// What a class of characters can carry, in four places.
struct CharacterSlotsSheetData {
    std::string characterClass;
    std::string slot1;
    std::string slot2;
    std::string slot3;
    std::string slot4;

    // Copies in slot order and keeps empty slots, so an index is the slot's number less one: [2]
    // is slot3.
    std::array<std::string, 4> GetSlots() const { return {slot1, slot2, slot3, slot4}; }
};

class CharacterSlotsSheet : public DictionaryBasedSheet<std::string, CharacterSlotsSheetData> {
protected:
    std::pair<std::string, CharacterSlotsSheetData> ParseRow(const SheetRowAccessor& row, bool& isValid) override;

private:
    SheetColumn characterClassIx{*this, "#characterClass"};
    SheetColumn slot1Ix{*this, "#slot1"};
    SheetColumn slot2Ix{*this, "#slot2"};
    SheetColumn slot3Ix{*this, "#slot3"};
    SheetColumn slot4Ix{*this, "#slot4"};
};

}  // namespace Root
