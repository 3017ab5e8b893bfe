/*
 * Reads the characters, keyed by id, with their texts trimmed and their toggle items as a list.
 * The list of classes is gathered from the rows anew at each call, so it needs no upkeep when rows
 * change.
 */
#include "game/data/sheets/ROOT_CharactersSheet.h"

#include <algorithm>

namespace Root {

std::vector<std::string> ROOT_CharactersSheet::GetAllCharacterClasses() const {
    // A vector is searched instead of using a sorted set, which would lose the table's order:
    // classes B, A, B give B, A.
    std::vector<std::string> classes;
    for (const auto& [id, character] : Rows)
        if (std::ranges::find(classes, character.characterClass) == classes.end())
            classes.push_back(character.characterClass);
    return classes;
}

std::pair<std::string, CharactersSheetData> ROOT_CharactersSheet::ParseRow(const SheetRowAccessor& row, bool&) {
    CharactersSheetData data{.id = row.At(idIx).Trimmed(),
                             .displayName = row.At(displayNameIx).Trimmed(),
                             .description = row.At(descriptionIx).Trimmed(),
                             .gender = row.At(genderIx).Trimmed(),
                             .spineModel = row.At(spineModelIx).Trimmed(),
                             .animationStart = row.At(animationStartIx).Trimmed(),
                             .characterClass = row.At(characterClassIx).Trimmed(),
                             .toggleItems = row.At(toggleItemsIx).AsArrayOfStrings()};
    return {data.id, std::move(data)};
}

}  // namespace Root
