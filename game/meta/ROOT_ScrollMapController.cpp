/*
 * Lays the packs of levels out as pages of one paging view, keeps the open page in the player's
 * profile, and leads from a won level to the next. Init has to make the pages before it opens one,
 * because finding a level's page searches the pages made. RefreshMap marks the next level,
 * refreshes the buttons and places the heroine; after a win, OnScoreAnimCallback waits for the
 * score animation, turns the page if needed and unlocks the next level. LateUpdate works apart
 * from this and fits the spacing to the width of the view.
 */
#include "game/meta/ROOT_ScrollMapController.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/motion/Figure.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/ui/PagingView.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_ConfigManager.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/meta/ROOT_LevelButton.h"
#include "game/meta/ROOT_LevelsStateManager.h"
#include "game/meta/ROOT_MainLevelsManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIConfig.h"

namespace Root {

DESCRIBE(ROOT_ScrollMapController) {
    FIELDS(scrollSnapBase, mapPages, heroine, besideLevel, pictureWidth, stretch);
}

void ROOT_ScrollMapController::Init(bool cameFromGameplay) {
    ROOT_MapController::Init(cameFromGameplay);
    CreatePages();
    OpenRememberedPage();
    if (heroine) heroine->ended.Connect(this, &ROOT_ScrollMapController::WaveNowAndThen);
    // Connected after the first page is set. That page needs no signal to be kept, as
    // OpenRememberedPage writes it straight into the profile.
    scrollSnapBase->pageChanged.Connect(this,
                                        [](int page) { Managers::PlayerProfile()->CurrentMapData.Page = page; });
    Managers::EventManager()->PlayerProfileSelected.Connect(this,
                                                            [this](const auto&) { OnPlayerProfileSelected(); });
}

void ROOT_ScrollMapController::CreatePages() {
    const ROOT_LevelsHierarchy* const levels = Managers::MainManager()->LevelsHierarchy();
    if (!levels) return;  // the tables are broken, and said so
    const std::vector<ROOT_LevelsPack*>& packs = levels->Packs();
    // Too few prefabs are reported but do not stop the map: 5 packs with 3 prefabs give pages 0 to
    // 2, and the last two packs get no page.
    if (packs.size() > mapPages.size())
        Managers::DebugManager()->InspectorError(
            "There is less map pages prefabs attached for script ROOT_ScrollMapController in gameObject: " +
            object->Name() + " than episodes!");
    for (std::size_t i = 0; i < std::min(packs.size(), mapPages.size()); ++i) {
        ROOT_MapPage* const page = mapPages[i].Copy(scrollSnapBase->content);
        if (!page) return;
        pages.emplace_back(page);
        // The index is the pack's place in the hierarchy, and the page lookups below search by it.
        page->Init({static_cast<int>(i), packs[i]->Levels});
    }
}

void ROOT_ScrollMapController::OpenRememberedPage() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    int& page = profile.CurrentMapData.Page;
    // Here -1 stands for no page remembered. The page of the last unlocked level is taken then,
    // and page 0 if no page holds that level. As page is a reference into the profile, the lookup
    // stores its answer there, and its -1 on failure has to be replaced before SetPage.
    if (page == -1 && !TryGetPageIndexByLevelId(profile.LastUnlockedLevel(), page)) page = 0;
    scrollSnapBase->SetPage(page, true);
}

void ROOT_ScrollMapController::OnPlayerProfileSelected() {
    for (const auto& [level, button] : Managers::MainLevelsManager()->LevelButtons())
        if (button) button->UpdateProfileData();
    // The page now comes from the profile just selected, which may have none remembered.
    OpenRememberedPage();
}

void ROOT_ScrollMapController::LateUpdate() {
    const float width = scrollSnapBase->content->transform.Size().x;
    const float hidden = pictureWidth - width;
    const bool areThereArrows = hidden > 40;  // the widest screens see it all
    // Step is how far the picture moves from one page to the next, never more than what is hidden.
    // With a picture of 2400, a width of 2000 and a stretch of 300, 400 is hidden and the step is
    // 300. Without arrows the step is 1, so the pages lie almost on top of each other.
    const float step = areThereArrows ? std::min(hidden, stretch) : 1;
    for (const Ref<engine::Button>& arrow : {scrollSnapBase->previousButton, scrollSnapBase->nextButton})
        if (arrow) arrow->object->SetActive(areThereArrows);
    // The spacing is negative when the step is less than the width, so pages as wide as the view
    // overlap: 300 - 2000 = -1700. Page 2 then starts at 600, and moving its buttons' parent by
    // -600 brings them back to the picture's own origin.
    scrollSnapBase->spacing = step - width;
    // All spots are places on the one picture.
    for (std::size_t i = 0; i < pages.size(); ++i)
        pages[i]->levelButtonsSpawnsParent->transform.SetAnchoredPosition({-step * static_cast<float>(i), 0});
}

void ROOT_ScrollMapController::RefreshMap() {
    ROOT_MapController::RefreshMap();
    const bool isWon = IsBackFromWonLevel();
    const std::string& next = DataCameFromGameplay.NextLevelID;
    // The mark is set before the pages refresh their buttons below. It is given only after a win,
    // and only while the unlock animation of that level has not been played.
    if (ROOT_LevelButton* const button = Managers::MainLevelsManager()->GetLevelButton(next))
        button->IsNextLevel = isWon && !Managers::PlayerProfile()->GetLevelData(next)->unlockAnimationPlayed;

    for (const Ref<ROOT_MapPage>& page : pages) page->RefreshLevelButtonsState();
    const std::string& reached =
        isWon ? DataCameFromGameplay.LastLevelID : Managers::PlayerProfile()->CurrentLevel();
    Managers::MainLevelsManager()->SetStartSlotOnLevelButton(reached);
    // With 0 seconds she is placed at once; the walk to the next level comes later, in
    // OnScoreAnimCallback.
    BringHeroineTo(reached, 0);
    if (!isWon) return;
    // A level without a button has no score animation to wait for, so the unlocking is started
    // directly.
    if (Managers::MainLevelsManager()->GetLevelButton(DataCameFromGameplay.LastLevelID))
        Managers::LevelsStateManager()->PlayScoreAnimation(DataCameFromGameplay.LastLevelID);
    else
        Start(OnScoreAnimCallback());
}

void ROOT_ScrollMapController::ResetMap() {
    for (const Ref<ROOT_MapPage>& page : pages) page->RecreateButtons();
}

const MapPageData* ROOT_ScrollMapController::GetCurrentMapPageData() const {
    return GetMapPageData(Managers::PlayerProfile()->CurrentMapData.Page);
}

// Null when no page has this index, as for -1. Otherwise the pointer leads into the page itself
// and is good only as long as that page lives.
const MapPageData* ROOT_ScrollMapController::GetMapPageData(int index) const {
    const auto found = std::ranges::find_if(
        pages, [index](const Ref<ROOT_MapPage>& page) { return page->MapPageData.Index == index; });
    return found == pages.end() ? nullptr : &(*found)->MapPageData;
}

bool ROOT_ScrollMapController::TryGetPageIndexByLevelId(const std::string& levelId, int& pageIndex) const {
    const auto found = std::ranges::find_if(pages, [&levelId](const Ref<ROOT_MapPage>& page) {
        return std::ranges::any_of(page->MapPageData.Levels,
                                   [&levelId](const ROOT_Level* level) { return level->ID() == levelId; });
    });
    // The output is overwritten on failure too, with -1, so callers can't rely on its former
    // value.
    pageIndex = found == pages.end() ? -1 : (*found)->MapPageData.Index;
    return pageIndex >= 0;
}

bool ROOT_ScrollMapController::IsLastLevelOnPage(const std::string& levelName, int page) const {
    const MapPageData* const data = GetMapPageData(page);
    // An unknown page or one without levels gives false; back() on an empty list would be
    // undefined.
    return data && !data->Levels.empty() && data->Levels.back()->ID() == levelName;
}

bool ROOT_ScrollMapController::IsBackFromWonLevel() const {
    return CameFromGameplay && Managers::PlayerProfile()->IsLevelCompleted(DataCameFromGameplay.LastLevelID);
}

Routine ROOT_ScrollMapController::OnScoreAnimCallback() {
    if (!IsBackFromWonLevel()) co_return;
    // A copy, since the routine is suspended below and the member may have changed by the time it
    // goes on.
    const DataForCameFromGameplay data = DataCameFromGameplay;
    const int page = scrollSnapBase->Page();
    // The wait ends when the animation is over, the button is gone or the player turns the page.
    // The button is looked up anew at each check, because ResetMap can recreate the buttons in the
    // meantime.
    co_await Until([this, page, level = data.LastLevelID] {
        const ROOT_LevelButton* const button = Managers::MainLevelsManager()->GetLevelButton(level);
        return !button || !button->PlayingScoreAnimation || scrollSnapBase->Page() != page;
    });
    // The page turns only if the player is still on the one where the wait began. The unlocking
    // below happens either way.
    if (scrollSnapBase->Page() == page && IsLastLevelOnPage(data.LastLevelID, page)) scrollSnapBase->NextPage();

    if (ROOT_LevelButton* const next = Managers::MainLevelsManager()->GetLevelButton(data.NextLevelID))
        next->IsNextLevel = false;
    Managers::LevelsStateManager()->UnlockLevel(data.NextLevelID);
    BringHeroineTo(data.NextLevelID, 1.2F);
}

void ROOT_ScrollMapController::BringHeroineTo(const std::string& level, float seconds) {
    const ROOT_LevelButton* const button = Managers::MainLevelsManager()->GetLevelButton(level);
    if (!heroine || !button) return;
    Object& person = *heroine->object;
    // Keeping the world position leaves her where she stands when the parent changes, so that the
    // walk starts from there and not from a jump.
    person.SetParent(button->object->Parent(), engine::Keep::World);
    const ROOT_UIConfig& config = *Managers::ConfigManager()->UIConfig;
    heroine->Play(seconds > 0 ? config.animationWalk : config.animationIdle);
    engine::MoveAnchoredTo(person, besideLevel, seconds)
        .With(engine::Ease::InOutSine)
        .Then(heroine.Get(), [&her = *heroine, &config] { her.Play(config.animationIdle); });
}

void ROOT_ScrollMapController::WaveNowAndThen(const std::string& endedAnimation) {
    constexpr int roundsBetween = 4;
    const ROOT_UIConfig& config = *Managers::ConfigManager()->UIConfig;
    // Only finished idle rounds are counted, because another animation's name ends the test before
    // the increment. She waves after rounds 4, 8, 12 and so on, then goes back to idle through the
    // queue.
    if (endedAnimation != config.animationIdle || ++idleRounds % roundsBetween != 0) return;
    heroine->Play(config.animationAmbient, false);
    heroine->Queue(config.animationIdle);
}

}  // namespace Root
