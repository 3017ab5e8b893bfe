/*
 * Fills one page of the map with level buttons and handles clicks on them. Init copies the page's
 * data, creates a button on each spot that has a level and may announce the shared location; later
 * changes destroy the buttons and create them again from the stored data. Each button is also
 * registered with the main levels manager, through which other code finds it by level. A click
 * leads through the availability check and the briefing to the map controller.
 */
#include "game/meta/map/ROOT_MapPage.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/level/briefing/ROOT_BriefingManager.h"
#include "game/meta/map/LevelButtonData.h"
#include "game/meta/map/ROOT_LevelButton.h"
#include "game/meta/map/ROOT_LevelsStateManager.h"
#include "game/meta/map/ROOT_MainLevelsManager.h"
#include "game/meta/map/ROOT_MapController.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

DESCRIBE(ROOT_MapPage) {
    FIELDS(levelButtonsSpawnsParent, allLevelsOnSingleLocation, setUpLocationName, Initialized);
}

void ROOT_MapPage::Init(const Root::MapPageData& mapPageData) {
    MapPageData = mapPageData;
    CreateLevelButtons();
    if (allLevelsOnSingleLocation) AnnounceLocation();
    Initialized = true;
}

// Pages are told apart by Index alone, so data with the same index is ignored even if its levels
// differ. The new data must be stored before the buttons are created, as they are built from it.
void ROOT_MapPage::ChangeMapPageData(const Root::MapPageData& mapPageData) {
    if (MapPageData.Index == mapPageData.Index) return;
    MapPageData = mapPageData;
    DestroyLevelButtons();
    CreateLevelButtons();
}

std::vector<Object*> ROOT_MapPage::Spots() const {
    if (levelButtonsSpawnsParent) return levelButtonsSpawnsParent->Children();
    Report::InspectorError("Script: {0} in object: {1} dont have attached {2}!", "ROOT_MapPage", object->Name(),
                           "levelButtonsSpawnsParent");
    return {};
}

// Spots and levels are paired by position, up to the shorter list. With 5 spots and 3 levels the
// last 2 spots stay empty; with 3 spots and 5 levels the last 2 levels get no button.
void ROOT_MapPage::CreateLevelButtons() {
    const std::vector<Object*> spots = Spots();
    const std::vector<std::string>& levels = MapPageData.Levels;
    if (spots.size() != levels.size())
        Report::Warning(
            "Number of level buttons spawns {0} is different than the number of levels {1} for this map page, "
            "redundancy will be skipped.",
            spots.size(), levels.size());
    for (std::size_t i = 0; i < std::min(spots.size(), levels.size()); ++i)
        if (ROOT_LevelButton* const button = CreateLevelButton(levels[i], *spots[i])) {
            levelButtons.emplace_back(button);
            Managers::MainLevelsManager()->SetLevelButton(*button, levels[i]);
        }
}

ROOT_LevelButton* ROOT_MapPage::CreateLevelButton(const std::string& level, Object& spot) const {
    // The click action holds its own copy of the id, since the parameter is only a reference and
    // the click comes much later.
    return Managers::MainLevelsManager()->CreateButton(
        {.LevelName = level, .OnButtonClick = [level] { OnLevelButtonClick(level); }}, &spot);
}

// Raised only if every level shares the location of the first; a single one elsewhere means an
// error report and no event.
void ROOT_MapPage::AnnounceLocation() const {
    const std::vector<std::string>& levels = MapPageData.Levels;
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    if (levels.empty() || !story) return;
    const std::string location = story->GetLevelLocation(levels.front());
    const auto isThere = [&](const std::string& level) { return story->GetLevelLocation(level) == location; };
    if (std::ranges::all_of(levels, isThere))
        setUpLocationName.Raise(location);
    else
        Report::InspectorError("Not all levels on MapPage_{0} are on the same location", MapPageData.Index);
}

void ROOT_MapPage::RefreshLevelButtonsState() {
    for (const Ref<ROOT_LevelButton>& button : levelButtons) {
        if (!button) continue;
        button->RefreshState();
        // Repeated for each button at every refresh, not just once per level.
        Managers::LevelsStateManager()->UnlockLevel(button->levelName);
    }
}

// A page that has no buttons yet gets none here.
void ROOT_MapPage::RecreateButtons() {
    if (!levelButtons.empty()) {
        DestroyLevelButtons();
        CreateLevelButtons();
    }
    RefreshLevelButtonsState();
}

void ROOT_MapPage::DestroyLevelButtons() {
    for (const Ref<ROOT_LevelButton>& button : levelButtons)
        if (button) button->object->Destroy();
    // Creating only appends, so old entries left here would mix with the new ones.
    levelButtons.clear();
}

void ROOT_MapPage::OnLevelButtonClick(const std::string& levelName) {
    if (!Managers::LevelsStateManager()->CheckLevelIsAvailableToPlay(levelName)) return;
    Managers::EventManager()->OnLevelButtonClicked(levelName);
    const auto play = [levelName] {
        // Controller and difficulty are looked up when play is pressed, so a difficulty changed
        // during the briefing counts.
        if (ROOT_MapController* const map = Managers::UIManager()->MapController())
            map->OnPlayClick(levelName, Managers::PlayerProfile()->CurrentDifficulty(), false, false);
    };
    Managers::BriefingManager()->OpenBriefingForLevel(levelName, Managers::PlayerProfile()->CurrentDifficulty(),
                                                      play);
}

// Counts from 0, and -1 means absent: in "a", "b", "c", the level "c" gives 2. HasLevel relies on
// this.
int ROOT_MapPage::IndexOf(const std::string& level) const {
    const auto found = std::ranges::find(MapPageData.Levels, level);
    return found == MapPageData.Levels.end() ? -1 : static_cast<int>(found - MapPageData.Levels.begin());
}

}  // namespace Root
