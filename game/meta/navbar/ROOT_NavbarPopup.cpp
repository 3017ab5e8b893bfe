#include "game/meta/navbar/ROOT_NavbarPopup.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/ui/PagingView.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainSpreadSheet.h"
#include "game/data/ROOT_NavbarSheet.h"
#include "game/data/Tables.h"
#include "game/meta/LevelButtonData.h"
#include "game/meta/ROOT_LevelButton.h"
#include "game/meta/ROOT_LevelsStateManager.h"
#include "game/meta/ROOT_MainLevelsManager.h"
#include "game/meta/ROOT_MapController.h"
#include "game/meta/ROOT_MapPage.h"
#include "game/meta/navbar/ROOT_LocationInfoPanel.h"
#include "game/platform/ROOT_InputManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

DESCRIBE(ROOT_NavbarPopup) {
    NEEDS(locationInfoPanel, horizontalScrollSnap);
    FIELDS(pageTemplate);
}

void ROOT_NavbarPopup::Init() {
    ROOT_Popup::Init();
    horizontalScrollSnap->pageChanged.Connect(this, &ROOT_NavbarPopup::OnPageChanged);
}

void ROOT_NavbarPopup::Open() {
    ROOT_Popup::Open();
    PrepareNavbar();
    horizontalScrollSnap->SetPage(std::max(Managers::PlayerProfile()->CurrentMapData.Page, 0), true);
    ShowPage();
}

int ROOT_NavbarPopup::CurrentPage() const {
    return horizontalScrollSnap->Page();
}

ROOT_LevelButton* ROOT_NavbarPopup::GetLevelButton(const std::string& level) const {
    const auto button = levelButtons.find(level);
    return button == levelButtons.end() ? nullptr : button->second.Get();
}

// Its pages

/// Anew each time: the player may be another one, or have won something.
void ROOT_NavbarPopup::PrepareNavbar() {
    horizontalScrollSnap->ClearPages();
    levelButtons.clear();
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    if (!story) return;  // the tables are broken, and said so
    for (const ROOT_LevelsPack* const pack : story->Packs()) {
        if (!pageTemplate.Copy(horizontalScrollSnap->content)) return;
        AddButtons(*pack);
    }
}

void ROOT_NavbarPopup::AddButtons(const ROOT_LevelsPack& pack) {
    for (const ROOT_Level* const level : pack.Levels)
        levelButtons[level->ID()] = Managers::MainLevelsManager()->CreateButton(
            pack, horizontalScrollSnap->content->Children(),
            {.LevelName = level->ID(),
             .OnButtonClick = [id = level->ID()] { ROOT_MapPage::OnLevelButtonClick(id); }});
}

void ROOT_NavbarPopup::OnPageChanged(int page) {
    int& shownByMap = Managers::PlayerProfile()->CurrentMapData.Page;
    if (ROOT_MapController* const map = Managers::UIManager()->MapController()) map->TurnPages(page - shownByMap);
    shownByMap = page;
    ShowPage();
}

void ROOT_NavbarPopup::TurnPages(int by) {
    horizontalScrollSnap->SetPage(CurrentPage() + by);
    Managers::InputManager()->SetSelectableObject(startSlot);
}

void ROOT_NavbarPopup::ShowPage() {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    const auto page = static_cast<std::size_t>(CurrentPage());
    if (!story || page >= story->Packs().size()) return;
    const ROOT_LevelsPack& pack = *story->Packs()[page];
    LocationInfo info{.title = tables::Main()->navbarSheet->Titles[page],
                      .episode = pack.Episode.ID(),
                      .isWithoutGameplay = true,
                      .page = CurrentPage()};
    std::vector<std::string> levels;
    for (const ROOT_Level* const level : pack.Levels) {
        levels.push_back(level->ID());
        info.isWithoutGameplay &= LevelIds::IsLevelWithoutGameplay(level->ID());
        const ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(level->ID());
        if (!data) continue;
        info.mostStars += static_cast<int>(data->stars.size());
        info.stars += static_cast<int>(std::ranges::count_if(data->stars, [](int star) { return star >= 0; }));
    }
    locationInfoPanel->Init(info);
    if (header) header->Set(Managers::LangManager()->Item(info.episode));

    // Players without a pointer go on at the latest level that they can play.
    const std::string reached = Managers::LevelsStateManager()->LastUnlockedLevelOnList(levels);
    const ROOT_LevelButton* const button = GetLevelButton(reached.empty() ? levels.front() : reached);
    if (button) OverrideStartSlot(button->object->Get<SelectableObject>());
}

}  // namespace Root
