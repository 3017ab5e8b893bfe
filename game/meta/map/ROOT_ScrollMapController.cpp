#include "game/meta/map/ROOT_ScrollMapController.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/PagingView.h"
#include "engine/ui/Widget.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/meta/map/ROOT_LevelButton.h"
#include "game/meta/map/ROOT_LevelsStateManager.h"
#include "game/meta/map/ROOT_MainLevelsManager.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SetShown.h"

namespace Root {

DESCRIBE(ROOT_ScrollMapController) {
    NEEDS(scrollSnapBase);
    FIELDS(mapPages, wayBack);
}

void ROOT_ScrollMapController::Init() {
    CreatePages();
    OpenRememberedPage();
    scrollSnapBase->pageChanged.Connect(this, &ROOT_ScrollMapController::OnPageChanged);
    Managers::EventManager()->PlayerProfileSelected.Connect(this,
                                                            [this](const auto&) { OnPlayerProfileSelected(); });
}

void ROOT_ScrollMapController::CreatePages() {
    const ROOT_LevelsHierarchy* const levels = tables::Hierarchy();
    if (!levels) return;  // the tables are broken, and said so
    const std::vector<ROOT_LevelsPack*>& packs = levels->Packs();
    if (packs.size() > mapPages.size())
        Report::InspectorError(
            "There is less map pages prefabs attached for script ROOT_ScrollMapController in gameObject: " +
            object->Name() + " than episodes!");
    for (std::size_t i = 0; i < std::min(packs.size(), mapPages.size()); ++i) {
        ROOT_MapPage* const page = mapPages[i].Copy(scrollSnapBase->content);
        if (!page) return;
        pages.emplace_back(page);
        std::vector<std::string> ids;
        for (const ROOT_Level* const level : packs[i]->Levels) ids.push_back(level->ID());
        page->Init({static_cast<int>(i), std::move(ids)});
    }
}

/// Whoever comes back from a level finds it, also if it was opened from the page beside its own.
void ROOT_ScrollMapController::OpenRememberedPage() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    int& page = profile.CurrentMapData.Page;
    if (int played = -1; TryGetPageIndexByLevelId(profile.News.Level, played)) page = played;
    if (page == -1 && !TryGetPageIndexByLevelId(profile.LastUnlockedLevel(), page)) page = 0;
    scrollSnapBase->SetPage(page, true);
    OnPageChanged(scrollSnapBase->Page());  // the story may have fewer pages now, and the menu was there first
}

void ROOT_ScrollMapController::OnPageChanged(int page) {
    Managers::PlayerProfile()->CurrentMapData.Page = page;
    if (ROOT_MapMenu* menu = nullptr; Managers::UIManager()->TryGetUIElement(menu)) menu->UpdateEpisodeLabels();
    RefreshWayBack();
}

/// Who taps on after a scene gets there before seeing the map.
void ROOT_ScrollMapController::RefreshWayBack() const {
    const MapPageData* const page = GetCurrentMapPageData();
    SetShown(wayBack, page && Managers::LevelsStateManager()->LastUnlockedLevelOnList(page->Levels).empty());
}

void ROOT_ScrollMapController::OnPlayerProfileSelected() {
    for (const auto& [level, button] : Managers::MainLevelsManager()->LevelButtons())
        if (button) button->UpdateProfileData();
    OpenRememberedPage();
}

/// Who presses at once wants to go on, and not to play the same level again; and who has played on another page
/// stays there. Two have no way to go, as all is open to them.
const Object* ROOT_ScrollMapController::WhereKeysBegin(const std::string& reached, const std::string& next) const {
    const auto buttonOf = [](const std::string& level) -> const Object* {
        const ROOT_LevelButton* const button = Managers::MainLevelsManager()->GetLevelButton(level);
        return button ? button->object : nullptr;
    };
    if (next.empty() && Managers::PlayerProfile()->IsLevelCompleted(reached)) return FirstThingLeft();
    if (!next.empty() && PageOf(next) == PageOf(reached)) return buttonOf(next);
    // Until the page turns by itself, a press at once turns it.
    if (!next.empty() && scrollSnapBase->nextButton) return scrollSnapBase->nextButton->object;
    const std::string& played = Managers::PlayerProfile()->News.Level;
    const ROOT_MapPage* const playedOn = PageOf(played);
    const MapPageData* const page = GetCurrentMapPageData();
    if (IsGameForTwo() && page && !page->Levels.empty()) return buttonOf(playedOn ? played : page->Levels.front());
    return buttonOf(playedOn && playedOn != PageOf(reached) ? played : reached);
}

/// After the story: the first level that has something left to win, or else the journal. Whoever comes from a level
/// sees on its page what it gave, and stays there.
const Object* ROOT_ScrollMapController::FirstThingLeft() const {
    const ROOT_MapPage* const playedOn = PageOf(Managers::PlayerProfile()->News.Level);
    for (const Ref<ROOT_MapPage>& page : pages) {
        if (playedOn && page != playedOn) continue;
        for (const std::string& level : page->MapPageData.Levels) {
            const ROOT_LevelButton* const button = Managers::MainLevelsManager()->GetLevelButton(level);
            if (button && button->IsAnythingMissing()) return button->object;
        }
    }
    ROOT_MapMenu* menu = nullptr;
    const bool hasJournal = Managers::UIManager()->TryGetUIElement(menu) && menu->storyJournalButton;
    return hasJournal ? menu->storyJournalButton->object : nullptr;
}

/// Whoever left before a new level's page was turned to finds it turned. To two, no level is new.
void ROOT_ScrollMapController::FindUnseenLevel() const {
    if (IsGameForTwo()) return;
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const std::string level = profile.LastUnlockedLevel();
    const ROOT_LevelData* const data = profile.GetLevelData(level);
    int page = -1;
    if (profile.News.Level.empty() && data && !data->unlockAnimationPlayed && TryGetPageIndexByLevelId(level, page))
        scrollSnapBase->SetPage(page, true);
}

void ROOT_ScrollMapController::RefreshMap() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    scrollSnapBase->SetPage(profile.CurrentMapData.Page, true);  // two begin at the first, wherever one was before
    FindUnseenLevel();
    for (const Ref<ROOT_MapPage>& page : pages) page->RefreshLevelButtonsState();
    RefreshWayBack();
    const std::string next = profile.LevelAfterNews();
    const std::string aboutToShow = next.empty() ? "" : profile.News.Level;
    const std::string reached = aboutToShow.empty() ? ReachedLevel() : aboutToShow;
    if (const Object* const first = WhereKeysBegin(reached, next)) ROOT_MainLevelsManager::SetStartSlot(*first);
    // No level follows the last one, but its lantern is new as well.
    ShowProgress(reached, profile.News.IsFirstWin ? profile.News.Level : aboutToShow);
    ShowNews();
}

void ROOT_ScrollMapController::ResetMap() {
    for (const Ref<ROOT_MapPage>& page : pages) page->RecreateButtons();
}

void ROOT_ScrollMapController::TurnPages(int by) {
    const int before = scrollSnapBase->Page();
    scrollSnapBase->SetPage(before + by);
    const MapPageData* const page = GetCurrentMapPageData();
    if (scrollSnapBase->Page() == before || !page || page->Levels.empty()) return;
    const std::string furthest = Managers::LevelsStateManager()->LastUnlockedLevelOnList(page->Levels);
    Managers::MainLevelsManager()->SetStartSlotOnLevelButton(furthest.empty() ? page->Levels.front() : furthest);
}

const MapPageData* ROOT_ScrollMapController::GetCurrentMapPageData() const {
    return GetMapPageData(Managers::PlayerProfile()->CurrentMapData.Page);
}

const MapPageData* ROOT_ScrollMapController::GetMapPageData(int index) const {
    const auto found = std::ranges::find_if(
        pages, [index](const Ref<ROOT_MapPage>& page) { return page && page->MapPageData.Index == index; });
    return found == pages.end() ? nullptr : &(*found)->MapPageData;
}

bool ROOT_ScrollMapController::TryGetPageIndexByLevelId(const std::string& levelId, int& pageIndex) const {
    const ROOT_MapPage* const page = PageOf(levelId);
    pageIndex = page ? page->MapPageData.Index : -1;
    return pageIndex >= 0;
}

std::string ROOT_ScrollMapController::ReachedLevel() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const std::string& current = profile.CurrentLevel();
    const bool isOpen = profile.IsLevelUnlocked(current) && !profile.IsLevelCompleted(current);
    return isOpen ? current : profile.LastUnlockedLevel();
}

ROOT_MapPage* ROOT_ScrollMapController::PageOf(const std::string& level) const {
    const auto found =
        std::ranges::find_if(pages, [&level](const Ref<ROOT_MapPage>& page) { return page->HasLevel(level); });
    return found == pages.end() ? nullptr : found->Get();
}

}  // namespace Root
