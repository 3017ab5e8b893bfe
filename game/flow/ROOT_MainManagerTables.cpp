// ROOT_MainManager: the tables that the whole game reads, and whether they agree.
#include "engine/scene/Object.h"
#include "game/core/DebugReports.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/core/genre/IMainManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/StoryOrder.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/timeline/CutscenesSpreadSheet.h"

namespace Root {
namespace {

/// None for a story without levels: whoever has one may ask it for the first.
std::shared_ptr<ROOT_LevelsHierarchy> ArrangeLevels(const ROOT_MainSpreadSheet& tables) {
    if (!tables.navbarSheet) return nullptr;
    const auto story = std::make_shared<ROOT_LevelsHierarchy>(*tables.navbarSheet);
    return story->Levels().empty() ? nullptr : story;
}

}  // namespace

// Gives the manager's own tables, or a shared empty set while there is no manager, so callers get
// a valid reference either way. A reference taken before the manager exists stays with the empty
// set.
const LoadedTables& LoadedTables::Present() {
    static const LoadedTables none;
    const ROOT_MainManager* const manager = Managers::MainManager();
    return manager ? *manager : none;
}

// The steps depend on each other: the genres' tables complete the levels, the check needs those
// levels, and the cutscenes need the player's profile. Moving one means checking what it reads.
Routine ROOT_MainManager::PrepareSheets() {
    co_await LoadMainSheets();
    co_await Until([] { return MechanicsConnector::AreMechanicsSpreadSheetsLoaded(); });
    levelsHierarchy = ArrangeLevels(*mainSpreadSheet);  // also at places that only a genre's table lists
    // The first callback repeats the check and the second loads the main sheets again, which also
    // rebuilds the levels that the check compares.
    if (!AreSheetsValid())
        co_await Managers::Reports()->ShowCriticalErrorBlocker([this] { return AreSheetsValid(); },
                                                               [this] { return LoadMainSheets(); });
    // This is reported without stopping the start. An empty last level means there is nothing to
    // compare.
    if (!Config->lastLevel.empty() && !StoryOrder::IsLevelStory(Config->lastLevel))
        Report::InspectorError("The last level {0} isn't in the story, which ends with its table.",
                               Config->lastLevel);
    co_await PreparePlayerProfile();
    if (mainSpreadSheet->storyLevelsSheet) mainSpreadSheet->storyLevelsSheet->LoadLevelNumbers();
    co_await LoadCutscenesSpreadSheet();  // writes into the player's slot
    co_await NextFrame();
    // Set last, so whoever waits for it finds the levels, the profile and the cutscenes prepared.
    MainSheetsLoaded = true;
}

Routine ROOT_MainManager::LoadMainSheets() {
    // Online mode changes nothing about the loading below; it just adds a warning and an error.
    if (Config->onlineMode) {
        const std::string message =
            "Online mode is active in " + Config->object->Name() +
            ", but ONLINE_SHEETS_ALLOWED directive is not defined! Game will try to find sheets "
            "on this device.";
        Report::SheetWarning("ALL SHEETS", message);
        Report::Error(message);
    }
    co_await ROOT_LangManager::LoadLangSheets();
    co_await LoadMainSpreadSheet();
}

Routine ROOT_MainManager::LoadMainSpreadSheet() {
    // The new table replaces the old one before it is loaded. During the wait, levelsHierarchy
    // still holds the levels of the earlier table.
    mainSpreadSheet = std::make_shared<ROOT_MainSpreadSheet>(Config->mainSpreadSheetId);
    co_await mainSpreadSheet->Load();
    levelsHierarchy = ArrangeLevels(*mainSpreadSheet);
}

Routine ROOT_MainManager::LoadCutscenesSpreadSheet() {
    std::string id;
    const bool hasCutscenes = mainSpreadSheet->TryGetSpreadSheetId(Config->cutscenesSpreadSheetName, id);
    // Created even without an id, because the questions about intro and outro below need an object
    // to ask. In that case it isn't loaded.
    cutscenesSpreadSheet = std::make_shared<CutscenesSpreadSheet>(id);
    if (hasCutscenes) co_await cutscenesSpreadSheet->Load();
    // What doesn't exist is never offered.
    ROOT_Slot& slot = Managers::PlayerProfile()->SelectedSlot();
    // Just a missing cutscene changes the slot; for one that exists, the player's own mark stays.
    if (!cutscenesSpreadSheet->IsIntroAvailable()) slot.isIntroWatched = CONSTANTS::CUTSCENE_SKIPPED;
    if (!cutscenesSpreadSheet->IsOutroAvailable()) slot.isOutroWatched = CONSTANTS::CUTSCENE_SKIPPED;
}

Routine ROOT_MainManager::ReloadSheets() {
    co_await ROOT_LangManager::LoadLangSheets();
    co_await LoadMainSpreadSheet();
    // Genres without a model or a manager of their own are passed over. The others reload one
    // after another, before the levels are arranged again.
    for (const MechanicsEnum mechanic : MechanicsConnector::AvailableMechanicsKeys()) {
        const auto* const model = MechanicsConnector::PeekMechanicsModel(mechanic);
        if (model && model->MainManager) co_await model->MainManager->ReloadSheets();
    }
    levelsHierarchy = ArrangeLevels(*mainSpreadSheet);  // as at the start
    if (mainSpreadSheet->storyLevelsSheet) mainSpreadSheet->storyLevelsSheet->LoadLevelNumbers();
    // Comes after the levels and their numbers are renewed, so that the slot is updated against
    // the new tables.
    Managers::PlayerProfile()->SelectedSlot().UpdateData();  // there may be new levels
    co_await LoadCutscenesSpreadSheet();
    // Unlike the start, a reload doesn't halt on invalid sheets; it reports them and goes on.
    if (!AreSheetsValid()) Report::InspectorError("Invalid levels sheet.");
}

// Story and map must name the same levels; order and duplicates don't matter. With a and b in the
// story and b and c on the map, a is reported missing from the map and c from the story. A missing
// sheet counts as an empty list, so two missing ones agree. The main table must exist already.
bool ROOT_MainManager::AreSheetsValid() const {
    std::vector<std::string> story;
    std::vector<std::string> map;
    if (mainSpreadSheet->storyLevelsSheet)
        for (const auto& [id, row] : mainSpreadSheet->storyLevelsSheet->Rows) story.push_back(id);
    if (levelsHierarchy)
        for (const ROOT_Level* level : levelsHierarchy->Levels()) map.push_back(level->ID());

    const auto isWithin = [](const std::vector<std::string>& levels, const std::string& name,
                             const std::vector<std::string>& others, const std::string& otherName) {
        std::string missing;
        for (const std::string& level : levels)
            if (std::ranges::find(others, level) == others.end()) missing += level + " ";
        if (missing.empty()) return true;
        Report::InspectorError("Not all levels in " + name + " are in " + otherName);
        Report::InspectorError("Missing levels: " + missing);
        return false;
    };
    // Both directions are worked out before they are combined, so one run reports what is missing
    // on either side.
    const bool isStoryOnMap = isWithin(story, Config->storyLevelsSheetName, map, Config->navbarsSheetName);
    const bool isMapInStory = isWithin(map, Config->navbarsSheetName, story, Config->storyLevelsSheetName);
    if (isStoryOnMap && isMapInStory) return true;
    Report::InspectorError("Levels validation failed. Fix errors and reload sheets.");
    return false;
}

}  // namespace Root
