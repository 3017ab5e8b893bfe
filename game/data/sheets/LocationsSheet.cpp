/*
 * Reads places with their documents, keyed by scene, and fills a second index from the number in
 * front of the scene's name. The getters look a place up in Rows and give empty text for an
 * unknown one.
 */
#include "game/data/sheets/LocationsSheet.h"

namespace Root {

// The type column is required only where types are read, so documents without it can load as well.
LocationsSheet::LocationsSheet(bool loadWithType)
    : typeIx(*this, "#type", loadWithType ? SheetColumn::Required : SheetColumn::Optional),
      loadWithType(loadWithType) {}

std::pair<std::string, LocationsSheetData> LocationsSheet::ParseRow(const SheetRowAccessor& row, bool& isValid) {
    LocationsSheetData data;
    data.scene = row.At(sceneIx).Trimmed();
    data.gameplayDocument = row.At(gameplayDocumentIx).Trimmed();
    data.storyDocument = row.At(storyDocumentIx).Trimmed();
    if (loadWithType) data.type = row.At(typeIx).Trimmed();
    isValid = !data.scene.empty();
    const std::string_view number = std::string_view(data.scene).substr(0, data.scene.find('_'));
    // "1_teahouse" is entered under 1. A name that doesn't begin with a number gets no entry, and
    // a later place with the same number replaces the earlier.
    if (const std::optional<int> id = SheetCellAccessor(number).Int()) LocationIdToLocationName[*id] = data.scene;
    return {data.scene, std::move(data)};
}

std::string LocationsSheet::GetGameplaySheet(const std::string& location) const {
    const LocationsSheetData* const data = Rows.Find(location);
    return data ? data->gameplayDocument : "";
}

bool LocationsSheet::TryGetStorySheet(const std::string& location, std::string& storySheet) const {
    const LocationsSheetData* const data = Rows.Find(location);
    storySheet = data ? data->storyDocument : "";
    // False both for an unknown place and for one without a story document.
    return !storySheet.empty();
}

}  // namespace Root
