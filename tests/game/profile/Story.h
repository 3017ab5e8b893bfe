/*
 * Builds the world in which the profile tests run. The constructor empties the save folder, fills
 * the tables in memory instead of reading them, registers the currencies and then uses Restart to
 * obtain a selected profile. Tests call Restart again to see what survives in the saves. The
 * profile and the table configuration are reached through static access, so the destructor takes
 * both back.
 */
#pragma once

#include <gmock/gmock.h>

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/storage/FileWriter.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/ROOT_NavbarSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/flow/ROOT_GameInitializer.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "tests/Mistakes.h"

namespace Root {

/// A small game with a folder of its own: a teahouse and a pier in two episodes, coins and gems, and nobody who has
/// played yet.
class StoryTest : public testing::Test {
protected:
    StoryTest() {
        // The folder is emptied before anything is loaded; in the other order, data of an earlier
        // test could reach this one.
        std::filesystem::remove_all(engine::Folders::Persistent());
        engine::Preferences::Load();
        initializer.SetEnabled(false);  // nothing of the start but its waits
        LoadedTables::Config = config;
        main.mainSpreadSheet = std::make_shared<ROOT_MainSpreadSheet>("main");
        auto& locations = *(main.mainSpreadSheet->locationsSheet = std::make_shared<LocationsSheet>(true));
        // Naming the type of the first entry is enough, as the bare braces after it take it over.
        for (const auto& [number, name, type] :
             {std::tuple{1, "1_teahouse", "TM"}, {2, "2_pier", "M3"}, {3, "3_gate", "NG"}}) {
            locations.Rows[name] = {name, type, "doc", "doc"};
            // The rows are keyed by name, so the way from a number to a name has to be filled in
            // separately.
            locations.LocationIdToLocationName[number] = name;
        }
        // These are the same levels, in the same order, as in the two pages below; 3_1 stands
        // before 2_2, so the order doesn't follow the ids.
        LoadLevels({"1_1", "1_1_s", "1_2", "1_3", "2_1", "3_1", "2_2"});
        ROOT_NavbarSheet pages;
        pages.Rows = {{2, "chapter_1", "episode_1", {"1_1", "1_1_s", "1_2", "1_3"}, "Tea"},
                      {3, "chapter_1", "episode_2", {"2_1", "3_1", "2_2"}, "Fish"}};
        main.levelsHierarchy = std::make_shared<ROOT_LevelsHierarchy>(pages);
        const auto source = std::make_shared<ResourcesSource>();
        source->Entries = {{"virtual_currency", "coins", 10, {"currency"}},
                           {"premium_currency", "gems", 0, {"currency", "rare"}}};
        resources.AddResourcesSource(source);
        Restart();
        // By now the currencies are registered and a profile is selected.
        resources.Init();
    }
    // This runs before the members are destroyed, so the profile goes while the managers still
    // exist.
    ~StoryTest() override {
        Managers::SetPlayerProfile(nullptr);
        LoadedTables::Config = nullptr;
    }

    // Replaces the whole sheet, so levels that aren't in the list disappear. The hierarchy isn't
    // rebuilt.
    void LoadLevels(const std::vector<std::string>& ids) {
        const auto sheet = std::make_shared<ROOT_StoryLevelsSheet>();
        for (const std::string& id : ids) {
            StoryLevelSheetData& row = sheet->Rows[id];
            row.level = id;
            row.number = "No " + id;
            row.StarsCount = 3;
        }
        main.mainSpreadSheet->storyLevelsSheet = sheet;
    }

    /// The game is closed and started again.
    void Restart() {
        // Only the profile is new; the managers and tables stay as they are.
        Managers::SetPlayerProfile(std::make_unique<ROOT_PlayerProfile>());
        initializer.Start(Profile().PreparePlayerProfile());
        const std::string last = Profile().GetLastSelectedProfileName();
        std::pair<int, ROOT_PlayerProfile::Slot> place;
        // The choice is made for its effect: the last profile by name if its slot can be found,
        // otherwise whatever SelectLastProfile picks.
        Profile().TryGetProfileSlotByName(last, place) ? Profile().SelectProfile(last)
                                                       : Profile().SelectLastProfile();
    }
    // Fetched anew at each call, because a reference kept across Restart would point to the
    // destroyed profile.
    static ROOT_PlayerProfile& Profile() { return *Managers::PlayerProfile(); }
    std::uint32_t Coins() { return resources.GetResourceValueByName("coins"); }

    template <class Manager>
    static Manager& Make() {
        return engine::Object::Create("manager").Add<Manager>();
    }

    // Declared first, so it exists before the members below are made and is destroyed after them.
    engine::World world;
    engine::Mistakes mistakes;
    ROOT_GameInitializer& initializer = Make<ROOT_GameInitializer>();
    ROOT_EventManager& events = Make<ROOT_EventManager>();
    ROOT_MainConfig& config = Make<ROOT_MainConfig>();
    ROOT_MainManager& main = Make<ROOT_MainManager>();
    ROOT_ScenesManager& scenes = Make<ROOT_ScenesManager>();
    ROOT_ResourcesManager& resources = Make<ROOT_ResourcesManager>();
};

}  // namespace Root
