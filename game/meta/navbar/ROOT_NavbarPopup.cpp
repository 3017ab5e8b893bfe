/*
 * Shows the story's packs as pages of level buttons, with a panel about the page in view. Opening
 * builds the pages anew, turns to one of them and fills in its texts, panel and start slot through
 * ShowPage. Pages and packs share their order, so a page number is also an index into the packs.
 * The page is remembered in the player's CurrentMapData, which OpenAt and OnPageChanged keep up to
 * date. levelButtons finds a level's button by its id and is valid only for the pages built last.
 */
#include "game/meta/navbar/ROOT_NavbarPopup.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/ui/PagingView.h"
#include "engine/ui/Text.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/ROOT_NavbarSheet.h"
#include "game/meta/map/LevelButtonData.h"
#include "game/meta/map/ROOT_LevelButton.h"
#include "game/meta/map/ROOT_LevelsStateManager.h"
#include "game/meta/map/ROOT_MainLevelsManager.h"
#include "game/meta/map/ROOT_MapController.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/meta/map/ROOT_MapPage.h"
#include "game/meta/map/ROOT_SideLevelsButton.h"
#include "game/meta/navbar/ROOT_LocationInfoPanel.h"
#include "game/meta/places/ROOT_LocationMarker.h"
#include "game/meta/places/ROOT_StaticMapController.h"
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
    Managers::EventManager()->LevelUnlockedAnimationEnd.Connect(this, &ROOT_NavbarPopup::OnLevelOpened);
    Managers::EventManager()->LevelsCompletedByDebug.Connect(this, &ROOT_NavbarPopup::SetPageByLevelName);
    // A closed popup needs nothing, since opening it fetches the texts again.
    Managers::EventManager()->LanguageChanged.Connect(this, [this](auto, auto) {
        if (IsOpen) ShowPage();
    });
}

/// Where the player was, but not beyond what has been reached: on other maps one may be further.
void ROOT_NavbarPopup::Open() {
    const int page = Managers::PlayerProfile()->CurrentMapData.Page;
    // A negative page means that none is remembered. Otherwise the lower one counts: remembered 5
    // and reached 3 opens page 3.
    OpenAt(page < 0 ? ReachedPage() : std::min(page, ReachedPage()));
    // Must follow OpenAt, which replaces the buttons.
    for (const auto& [level, data] : Managers::PlayerProfile()->AllLevelsDatas())
        Managers::LevelsStateManager()->UnlockLevel(level);
}

// The order matters: the pages must exist before one can be turned to, and ShowPage reads the page
// from the paging view. What is remembered is the page the view reports, not the one asked for.
void ROOT_NavbarPopup::OpenAt(int page) {
    ROOT_Popup::Open();
    PrepareNavbar();
    horizontalScrollSnap->SetPage(page, true);
    Managers::PlayerProfile()->CurrentMapData.Page = CurrentPage();  // who comes back from a level begins there
    ShowPage();
}

int ROOT_NavbarPopup::CurrentPage() const {
    return horizontalScrollSnap->Page();
}

ROOT_LevelButton* ROOT_NavbarPopup::GetLevelButton(const std::string& level) const {
    const auto button = levelButtons.find(level);
    return button == levelButtons.end() ? nullptr : button->second.Get();
}

void ROOT_NavbarPopup::SetPageByLevelName(const std::string& level) {
    const int page = GetPageFromLevelID(level);
    // While open, the view turns and OnPageChanged remembers the page. While closed, the page is
    // only noted for the next Open.
    if (IsOpen) return horizontalScrollSnap->SetPage(page);
    Managers::PlayerProfile()->CurrentMapData.Page = page;
}

// Gives the index of the first pack that holds the level: 2 for a level in the third pack. An
// unknown level, or a missing story, gives the first page.
int ROOT_NavbarPopup::GetPageFromLevelID(const std::string& level) {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    if (!story) return 0;
    const std::vector<ROOT_LevelsPack*>& packs = story->Packs();
    const auto pack = std::ranges::find_if(
        packs, [&level](const auto* one) { return std::ranges::count(one->Levels, level, &ROOT_Level::ID) > 0; });
    return pack == packs.end() ? 0 : static_cast<int>(pack - packs.begin());
}

int ROOT_NavbarPopup::ReachedPage() {
    return GetPageFromLevelID(Managers::PlayerProfile()->LastUnlockedLevel());
}

// Its pages

/// Anew each time: the player may be another one, or have won something.
void ROOT_NavbarPopup::PrepareNavbar() {
    horizontalScrollSnap->ClearPages();
    // The buttons belong to the pages just cleared, so the map of them must go too.
    levelButtons.clear();
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    if (!story) return;  // the tables are broken, and said so
    for (const ROOT_LevelsPack* const pack : story->Packs()) {
        // The page is copied before its buttons are made, because AddButtons passes the pages on
        // to the makers. If no copy comes back, building stops there.
        if (!pageTemplate.Copy(horizontalScrollSnap->content)) return;
        AddButtons(*pack);
    }
}

namespace {

/// The last ones may wait for the first.
void ShowIfAnyIsOpen(ROOT_SideLevelsButton& fan) {
    const auto isOpen = [](const Ref<ROOT_LevelButton>& button) { return button->IsLevelUnlocked(); };
    // Adding a button sets the fan by that button alone: with the first open and the second locked
    // it is now off. It is turned on again here, and SetUpButton is called because it was skipped
    // while the fan was off.
    if (fan.object->IsActiveSelf() || std::ranges::none_of(fan.LevelsButtons(), isOpen)) return;
    fan.object->SetActive(true);
    fan.SetUpButton();
}

}  // namespace

/// Side levels hang off the way, those that follow the same level of the story in one fan.
void ROOT_NavbarPopup::AddButtons(const ROOT_LevelsPack& pack) {
    constexpr std::size_t mostInFan = 3;
    ROOT_MainLevelsManager& makers = *Managers::MainLevelsManager();
    const auto& pages = horizontalScrollSnap->content->Children();
    ROOT_SideLevelsButton* fan = nullptr;
    const ROOT_LevelButton* last = nullptr;
    for (const ROOT_Level* const level : pack.Levels) {
        const std::string& id = level->ID();
        // The callbacks hold their own copy of the id, as they are called long after this loop.
        const LevelButtonData data{
            .LevelName = id,
            .OnButtonClick = [this, id] { OnLevelButtonClick(id); },
            .OnScoreAnimEnd = [id] { Managers::EventManager()->OnNavbarScoreAnimationEnd(id); }};
        if (!ROOT_PlayerProfile::IsLevelFlaggedAs(id, LevelTypeFlags::Side)) {
            ROOT_LevelButton* const button = makers.CreateButton(pack, pages, data);
            levelButtons[id] = button;
            last = button;
            // The next side level follows another story level and so needs a fan of its own.
            fan = nullptr;
            continue;
        }
        if (!fan) {
            fan = makers.CreateMainSideButton(pack, pages);
            // Side levels ahead of the pack's first story level have nothing to hang off, so their
            // fan stays where it was made.
            if (fan && last) fan->object->SetParent(last->object, engine::Keep::Local);
        }
        // A fourth side level in a row, or one whose fan could not be made, gets no button and no
        // entry in levelButtons.
        if (fan && fan->SideButtonsCount() < mostInFan) {
            // May store null, when the level can have no button. Whoever goes through levelButtons
            // must check for it.
            levelButtons[id] = fan->CreateAndAddButtonToSides(data);
            ShowIfAnyIsOpen(*fan);
        } else {
            Report::Warning("It is possible to only have 3 side levels per side button. Omitting " + id);
        }
    }
}

/// Not while the player is shown something.
void ROOT_NavbarPopup::OnLevelButtonClick(const std::string& level) const {
    // One button that still plays its score animation blocks clicks on all of them.
    const auto isBusy = [](const auto& entry) { return entry.second && entry.second->PlayingScoreAnimation; };
    if (std::ranges::none_of(levelButtons, isBusy)) ROOT_MapPage::OnLevelButtonClick(level);
}

void ROOT_NavbarPopup::OnPageChanged(int page) {
    Managers::PlayerProfile()->CurrentMapData.Page = page;
    ShowPage();
}

void ROOT_NavbarPopup::TurnPages(int by) {
    horizontalScrollSnap->SetPage(CurrentPage() + by);
}

const ROOT_LevelsPack* ROOT_NavbarPopup::CurrentPack() const {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    // A negative page becomes a huge number in the cast, so the one comparison turns away both
    // ends of the range.
    const auto page = static_cast<std::size_t>(CurrentPage());
    return story && page < story->Packs().size() ? story->Packs()[page] : nullptr;
}

void ROOT_NavbarPopup::ShowPage() {
    const ROOT_LevelsPack* const pack = CurrentPack();
    if (!pack) return;
    const auto* const map = dynamic_cast<ROOT_StaticMapController*>(Managers::UIManager()->MapController());
    // Only a map with places has markers. On other maps the panel gets none, and so no picture of
    // the place.
    SetLocationInfoPanel(map ? map->GetLocationMarkerByLevelPack(*pack) : nullptr);
    if (header) header->Set(Managers::LangManager()->Item(StoryOrder::GetEpisodeTitleId(pack->Episode.ID())));

    std::vector<std::string> levels;
    for (const ROOT_Level* const level : pack->Levels) levels.push_back(level->ID());
    const std::string reached = Managers::LevelsStateManager()->LastUnlockedLevelOnList(levels);
    // Players begin at the last unlocked level of the page, or at its first level if none is
    // unlocked yet.
    StartAt(reached.empty() ? levels.front() : reached);
}

/// The map's menu leads through the bar too.
void ROOT_NavbarPopup::StartAt(const std::string& level) {
    // The buttons are made anew at each opening, so the menu is offered those that exist now.
    // Without a menu only the start slot is set.
    if (ROOT_MapMenu* menu = nullptr; Managers::UIManager()->TryGetUIElement(menu))
        for (SelectableObject* const one : object->GetAllBelow<SelectableObject>()) menu->Offer(*one);
    Managers::MainLevelsManager()->SetStartSlotOnLevelButton(level);
}

void ROOT_NavbarPopup::SetLocationInfoPanel(const ROOT_LocationMarker* marker) const {
    const ROOT_LevelsPack* const pack = CurrentPack();
    if (!pack) return;
    const auto row = std::ranges::find(tables::Main()->navbarSheet->Rows, pack->ID, &NavbarSheetData::rowNumber);
    // Starts as a place without gameplay; the loop clears that at the first level that can be
    // played, and later levels cannot set it again.
    LocationInfo info{.title = row->title,
                      .episode = pack->Episode.ID(),
                      .picture = marker ? marker->locationPreviewSprite : nullptr,
                      .isWithoutGameplay = true,
                      .page = CurrentPage()};
    for (const ROOT_Level* const level : pack->Levels) {
        info.isWithoutGameplay &= LevelIds::IsLevelWithoutGameplay(level->ID());
        const ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(level->ID());
        // A level without saved data adds to neither star count, but it has already had its say on
        // gameplay.
        if (!data) continue;
        info.mostStars += static_cast<int>(data->stars.size());
        // An entry of 0 or more is a star won, a negative one is not: entries 0, 2 and -1 add 2 to
        // the stars and 3 to the most there can be.
        info.stars += static_cast<int>(std::ranges::count_if(data->stars, [](int star) { return star >= 0; }));
    }
    locationInfoPanel->Init(info);
}

}  // namespace Root
