#pragma once

#include "game/Forward.h"
#include "game/data/sheets/SpreadSheet.h"

namespace Root {

class DictionarySheet;
class LocationsSheet;
class MasterValuesSheet;
class ROOT_CharactersSheet;
class ROOT_CollectiblesSheet;
class ROOT_NavbarSheet;
class ROOT_ResourcesSheet;
class ROOT_StoryLevelsSheet;
class TutorialsSheet;

/// The game's main document. Each table is none until it has loaded, and stays none when it can't be used.
class ROOT_MainSpreadSheet : public SpreadSheet {
public:
    using SpreadSheet::SpreadSheet;

    std::shared_ptr<DictionarySheet> sheetsHash;  ///< the ids of the other documents
    std::shared_ptr<LocationsSheet> locationsSheet;
    std::shared_ptr<ROOT_NavbarSheet> navbarSheet;
    std::shared_ptr<ROOT_StoryLevelsSheet> storyLevelsSheet;
    std::shared_ptr<MasterValuesSheet> gameMasterValuesSheet;
    std::shared_ptr<TutorialsSheet> tutorialsSheet;
    std::shared_ptr<ROOT_CollectiblesSheet> collectiblesSheet;  ///< only in a game with collectibles
    std::shared_ptr<ROOT_ResourcesSheet> resourcesSheet;
    std::shared_ptr<ROOT_CharactersSheet> charactersSheet;  ///< only in a game where the player chooses one

    std::string Name() const override;
    /// The id of another document by its key, such as "Cutscenes" or "TM_Config".
    bool TryGetSpreadSheetId(const std::string& key, std::string& id) const;
    /// The coins for a star of a level, from 0 on: the level's own, else those that all levels share.
    bool TryGetVirtualCurrencyRewardForIndex(const std::string& levelID, int index, int& reward) const;
    void SheetCouldNotBeLoadedError(const std::string& spreadSheetName) const;

protected:
    Routine LoadSheets() override;
};

}  // namespace Root
