/*
 * Loads the goods and the order places for a location that is seen outside its own levels.
 * LoadSheets first settles which level to imitate, then fetches both tables and reads that level's
 * column from each. A table that can't be loaded is reported and doesn't keep the other from being
 * read.
 */
#include "game/timemanagement/core/tables/TM_AdditionalLocationSpreadSheet.h"

#include <algorithm>

#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/data/sheets/SheetReader.h"
#include "game/timemanagement/core/tables/TM_OrderTargetsSheet.h"
#include "game/timemanagement/core/tables/TM_OrdersSheet.h"

namespace TimeManagement {

using Root::Managers;
using Root::SheetReader;

Routine TM_AdditionalLocationSpreadSheet::LoadSheets() {
    const std::string level = Root::LevelIds::LevelNameOf(LatestLevel());
    // Both tables are requested before either is awaited, so the second request needn't wait for
    // the first to finish.
    const Root::SheetDataRequest orders = GetSheet("Orders");
    const Root::SheetDataRequest orderTargets = GetSheet("OrderTargets");
    co_await orders;
    co_await orderTargets;
    const auto load = [&level](const Root::SheetDataRequest& request, auto& sheet) {
        const auto make = [&level] {
            // The type to make comes from the shared pointer passed in, so one lambda serves both
            // tables.
            return std::make_shared<typename std::remove_reference_t<decltype(sheet)>::element_type>(level);
        };
        if (!SheetReader::TryLoad(request, make, sheet))
            Root::Report::SheetWarning(request.SpreadsheetName, "Could not be loaded.", level);
    };
    load(orders, OrdersSheet);
    load(orderTargets, OrderTargetsSheet);
}

/// One of the game's own scenes stands in no row of levels.
std::string TM_AdditionalLocationSpreadSheet::LatestLevel() const {
    const Root::ROOT_LevelsHierarchy* const story = Root::tables::Hierarchy();
    if (!story) return "";
    const std::string& played = Root::PlayedContent::Now().LevelID;
    Root::ROOT_Level* level = nullptr;
    // With no level being played, the player's last unlocked one here counts. Otherwise it must
    // come before the played one, so that a replay of an early level doesn't show later progress.
    const bool isFound = played.empty()
                             ? story->TryGetLastUnlockedLevelOnLocation(Location(), level)
                             : story->TryGetLastUnlockedLevelOnLocationBeforeGiven(Location(), played, level);
    if (isFound) return level->ID();
    // When nothing here is unlocked, the location's first level in story order stands in. A
    // location without levels gives an empty id.
    const auto first = std::ranges::find(story->Levels(), Location(), &Root::ROOT_Level::Location);
    return first == story->Levels().end() ? "" : (*first)->ID();
}

}  // namespace TimeManagement
