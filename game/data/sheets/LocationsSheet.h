#pragma once

#include "game/Forward.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// A place of the map with its documents.
struct LocationsSheetData {
    std::string scene;  ///< its scene, which names the place: "1_teahouse"
    std::string type;   ///< the genre played there: "TM", "M3", "MRG"; "NG" for none
    std::string gameplayDocument;
    std::string storyDocument;
};

/// The places of the game or of one genre, by name.
class LocationsSheet : public DictionaryBasedSheet<std::string, LocationsSheetData> {
public:
    /// The main document tells the genres of its places; the genres' own documents don't.
    explicit LocationsSheet(bool loadWithType = false);

    OrderedMap<int, std::string> LocationIdToLocationName;  ///< by the number that the name begins with

    /// Empty for an unknown place.
    std::string GetGameplaySheet(const std::string& location) const;
    bool TryGetStorySheet(const std::string& location, std::string& storySheet) const;

protected:
    std::pair<std::string, LocationsSheetData> ParseRow(const SheetRowAccessor& row, bool& isValid) override;

private:
    SheetColumn sceneIx{*this, "#scene"};
    SheetColumn gameplayDocumentIx{*this, "#gameplayDocument"};
    SheetColumn storyDocumentIx{*this, "#storyDocument"};
    SheetColumn typeIx;
    const bool loadWithType;
};

}  // namespace Root
