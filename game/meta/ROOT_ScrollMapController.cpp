#include "game/meta/ROOT_ScrollMapController.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/PagingView.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/core/ROOT_MainManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/meta/ROOT_LevelButton.h"
#include "game/meta/ROOT_LevelsStateManager.h"
#include "game/meta/ROOT_MainLevelsManager.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

DESCRIBE(ROOT_ScrollMapController) {
    FIELDS(scrollSnapBase, mapPages, pictureWidth, stretch);
}

void ROOT_ScrollMapController::Init(bool cameFromGameplay) {
    const std::vector<ROOT_LevelsPack*>& packs = Managers::MainManager()->LevelsHierarchy()->Packs();
    if (packs.size() > mapPages.size())
        Managers::DebugManager()->InspectorError(
            "There is less map pages prefabs attached for script ROOT_ScrollMapController in gameObject: " +
            object->Name() + " than episodes!");
    for (std::size_t i = 0; i < std::min(packs.size(), mapPages.size()); ++i)
        mapPages[i]->Init({static_cast<int>(i), packs[i]->Levels});

    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    int& page = profile.CurrentMapData.Page;
    if (page == -1 && !TryGetPageIndexByLevelId(profile.LastUnlockedLevel(), page)) page = 0;
    ROOT_MapController::Init(cameFromGameplay);
    scrollSnapBase->SetPage(page, true);
    scrollSnapBase->pageChanged.Connect(
        this, [](int newPage) { Managers::PlayerProfile()->CurrentMapData.Page = newPage; });
}

void ROOT_ScrollMapController::LateUpdate() {
    const float width = scrollSnapBase->content->transform.Size().x;
    const float step = std::clamp(pictureWidth - width, 1.0F, stretch);
    scrollSnapBase->spacing = step - width;
    // All spots are places on the one picture.
    for (std::size_t i = 0; i < mapPages.size(); ++i)
        mapPages[i]->levelButtonsSpawnsParent->transform.SetAnchoredPosition({-step * static_cast<float>(i), 0});
}

void ROOT_ScrollMapController::RefreshMap() {
    ROOT_MapController::RefreshMap();
    for (const engine::Ref<ROOT_MapPage>& page : mapPages) page->RefreshLevelButtonsState();
    if (CameFromGameplay && Managers::PlayerProfile()->IsLevelCompleted(DataCameFromGameplay.LastLevelID))
        Managers::LevelsStateManager()->PlayScoreAnimation(DataCameFromGameplay.LastLevelID);
}

const MapPageData* ROOT_ScrollMapController::GetCurrentMapPageData() const {
    const auto page = static_cast<std::size_t>(std::max(Managers::PlayerProfile()->CurrentMapData.Page, 0));
    return page < mapPages.size() ? &mapPages[page]->Data() : nullptr;
}

bool ROOT_ScrollMapController::TryGetPageIndexByLevelId(const std::string& levelId, int& pageIndex) const {
    const auto found = std::ranges::find_if(mapPages, [&levelId](const engine::Ref<ROOT_MapPage>& page) {
        return std::ranges::any_of(page->Data().Levels,
                                   [&levelId](const ROOT_Level* level) { return level->ID() == levelId; });
    });
    pageIndex = found == mapPages.end() ? -1 : (*found)->Data().Index;
    return pageIndex >= 0;
}

bool ROOT_ScrollMapController::IsLastLevelOnPage(const std::string& levelName) const {
    const MapPageData* const page = GetCurrentMapPageData();
    return page && !page->Levels.empty() && page->Levels.back()->ID() == levelName;
}

engine::Routine ROOT_ScrollMapController::OnScoreAnimCallback() {
    const DataForCameFromGameplay data = DataCameFromGameplay;
    if (!CameFromGameplay || !Managers::PlayerProfile()->IsLevelCompleted(data.LastLevelID)) co_return;
    if (IsLastLevelOnPage(data.LastLevelID)) {
        const int page = scrollSnapBase->Page();
        co_await engine::Until([this, page, level = data.LastLevelID] {
            const ROOT_LevelButton* const button = Managers::MainLevelsManager()->GetLevelButton(level);
            return !button || !button->PlayingScoreAnimation || scrollSnapBase->Page() != page;
        });
        if (scrollSnapBase->Page() == page) scrollSnapBase->NextPage();
    }
    Managers::LevelsStateManager()->UnlockLevel(data.NextLevelID);
}

}  // namespace Root
