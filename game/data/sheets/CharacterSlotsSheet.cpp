/*
 * Reads a row into a record of a character class and its four slots, all trimmed, keyed by the
 * class.
 */
#include "game/data/sheets/CharacterSlotsSheet.h"

namespace Root {

std::pair<std::string, CharacterSlotsSheetData> CharacterSlotsSheet::ParseRow(const SheetRowAccessor& row, bool&) {
    CharacterSlotsSheetData data{.characterClass = row.At(characterClassIx).Trimmed(),
                                 .slot1 = row.At(slot1Ix).Trimmed(),
                                 .slot2 = row.At(slot2Ix).Trimmed(),
                                 .slot3 = row.At(slot3Ix).Trimmed(),
                                 .slot4 = row.At(slot4Ix).Trimmed()};
    // The key is copied before the record is moved, as a pair fills its first member first.
    return {data.characterClass, std::move(data)};
}

}  // namespace Root
