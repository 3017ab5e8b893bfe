#pragma once

#include <vector>

#include "engine/data/Described.h"
#include "game/Forward.h"
#include "game/data/sheets/SpreadSheet.h"

namespace Root {
class BalanceSheet;
class CharacterSlotsSheet;
class LocationsSheet;
class MasterValuesSheet;
class ROOT_UpgradesSheet;
class TutorialsSheet;
}  // namespace Root

namespace Mechanics {

struct WantedTable;

/// A genre's own document, which the main document names by the genre's key: "TM_Config". Each table is none until
/// it has loaded. Genres load those that they have, after the ones that are loaded here.
class MechanicConfigSpreadsheet : public engine::Described, public Root::SpreadSheet {
    DESCRIBED(MechanicConfigSpreadsheet, engine::Described)
public:
    static std::string GetSheetsKey(const std::string& mechanicKey) { return mechanicKey + "_Config"; }

    /// Whether there are all tables without which none of the genre's levels can be played.
    virtual bool AllowsPlay() const { return true; }

    std::shared_ptr<Root::MasterValuesSheet> masterValuesSheet;
    std::shared_ptr<Root::BalanceSheet> balanceSheet;  ///< loaded here
    std::shared_ptr<Root::TutorialsSheet> tutorialsSheet;
    std::shared_ptr<Root::LocationsSheet> locationsSheet;
    std::shared_ptr<Root::CharacterSlotsSheet> characterSlotsSheet;  ///< loaded here, when players choose one
    std::shared_ptr<Root::ROOT_UpgradesSheet> itemUpgradesSheet;
    std::shared_ptr<Root::ROOT_UpgradesSheet> shopUpgradesSheet;

protected:
    Routine LoadSheets() override;
    /// All are on their way before the first is waited for.
    Routine LoadTables(std::vector<WantedTable> tables);
};

}  // namespace Mechanics
