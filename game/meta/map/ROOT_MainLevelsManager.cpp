/*
 * Copies a button template for a level, sets it up and files it by level name, so that other code
 * can find it without knowing which map made it. Both CreateButton methods take the same path:
 * Make picks the template, Init fills the button, Remember files it. They differ in parent and
 * scales, and the navigation bar first looks up the page by the pack's index. The rest answers
 * questions about packs and puts the selection on a level's button.
 */
#include "game/meta/map/ROOT_MainLevelsManager.h"

#include <algorithm>

#include "game/core/LevelTypeFlags.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/core/genre/IUIManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/meta/map/LevelButtonData.h"
#include "game/meta/map/ROOT_LevelButton.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/meta/map/ROOT_SideLevelsButton.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

LOCATED_AS(MainLevelsManager, ROOT_MainLevelsManager)
DESCRIBE(ROOT_MainLevelsManager) {
    FIELDS(levelButtonPrefab, noGameplayLevelButtonPrefab, sideLevelsButtonPrefab,
           activeLvlButtonIncreaseScaleValue, lockedLvlButtonDecreaseScaleValue);
}

namespace {

/// On maps the current level is larger, and locked ones are told by their look alone.
constexpr float currentScaleOnMap = 1.3F;
// Goes to Init as the decrease value, where the navigation bar passes 0.7 by default.
constexpr float lockedScaleOnMap = 1.1F;

}  // namespace

// Buttons by level

ROOT_LevelButton* ROOT_MainLevelsManager::GetLevelButton(const std::string& levelName) const {
    // Null has two causes: the level has no entry, or its entry no longer refers to a button.
    // CheckLevelButtonByLevelName tells them apart.
    const auto found = levelButtons.find(levelName);
    return found == levelButtons.end() ? nullptr : found->second.Get();
}

void ROOT_MainLevelsManager::SetLevelButton(ROOT_LevelButton& levelButton, const std::string& levelName) {
    // Unlike Remember, this replaces a button that still lives, and never adds an entry.
    if (const auto found = levelButtons.find(levelName); found != levelButtons.end()) found->second = levelButton;
}

bool ROOT_MainLevelsManager::CheckLevelButtonByLevelName(const std::string& levelName) const {
    if (GetLevelButton(levelName)) return true;
    // An entry without a button is an error, since one was made for this level; no entry at all is
    // merely logged.
    levelButtons.contains(levelName) ? Report::Error("Cant find level button for " + levelName)
                                     : Report::Log("Cant find " + levelName + " in buttons");
    return false;
}

// Making them

namespace {

// Goes from the level's type to its mechanic and asks that genre for its side or story button. The
// result is empty if the genre or its UIManager is absent, and Make then falls back on the common
// template.
Template<ROOT_LevelButton> ButtonOfGenre(const std::string& level) {
    const std::string key = LevelIds::GetLevelType(level, true);
    const auto* const genre = MechanicsConnector::PeekMechanicsModel(MechanicsConnector::GetMechanicType(key));
    if (!genre || !genre->UIManager) return {};
    const bool isSide = ROOT_PlayerProfile::IsLevelFlaggedAs(level, LevelTypeFlags::Side);
    return genre->UIManager->GetLevelButtonPrefab(isSide ? LevelTypeFlags::Side : LevelTypeFlags::Story);
}

}  // namespace

// Neither sets the button up nor files it; both are left to the caller.
ROOT_LevelButton* ROOT_MainLevelsManager::Make(const LevelButtonData& data, Object* parent) const {
    const std::string& level = data.LevelName;
    if (!Managers::PlayerProfile()->GetAllLevelData(level)) {
        Report::SheetError(tables::Config()->mainSpreadSheetName,
                           "Missing level " + level + " in MainSheet/Levels");
        return nullptr;
    }
    // The template is part of the test, so a level without gameplay falls through to the genre's
    // button, then to the common one, when no special template is set.
    const bool isOnlyTold = noGameplayLevelButtonPrefab && LevelIds::IsLevelWithoutGameplay(level);
    const Template<ROOT_LevelButton> own = ButtonOfGenre(level);
    ROOT_LevelButton* const button = (isOnlyTold ? noGameplayLevelButtonPrefab
                                      : own      ? own
                                                 : levelButtonPrefab)
                                         .Copy(parent);
    if (button)
        button->object->SetName(level);
    else
        Report::InspectorError("Mechanic: " + LevelIds::GetLevelType(level, true) +
                               " doesn't have LevelButton connected to UIManager!");
    return button;
}

ROOT_LevelButton* ROOT_MainLevelsManager::CreateButton(const LevelButtonData& data, Object* parent) {
    ROOT_LevelButton* const button = Make(data, parent);
    if (!button) return nullptr;
    // Comes before Remember, which files the button under its levelName; Make has named just the
    // object.
    button->Init(data, currentScaleOnMap, lockedScaleOnMap);
    Remember(*button);
    return button;
}

ROOT_LevelButton* ROOT_MainLevelsManager::CreateButton(const ROOT_LevelsPack& levelsPack, const Pages& pages,
                                                       const LevelButtonData& data) {
    Object* const page = PageOf(levelsPack, pages);
    ROOT_LevelButton* const button = page ? Make(data, page) : nullptr;
    if (!button) return nullptr;
    const auto isInRow = [](const ROOT_Level* level) {
        return !ROOT_PlayerProfile::IsLevelFlaggedAs(level->ID(), LevelTypeFlags::Side);
    };
    // Side levels don't count: six others and three side levels keep the full size, a seventh
    // other level brings 0.8. The size is set before Init so that it is in place when the button
    // is set up.
    if (std::cmp_greater(std::ranges::count_if(levelsPack.Levels, isInRow), LargeLevelsButtonCapOnPage))
        button->sizeInRow = SmallButtonSize;
    button->Init(data, activeLvlButtonIncreaseScaleValue, lockedLvlButtonDecreaseScaleValue);
    Remember(*button);
    return button;
}

void ROOT_MainLevelsManager::Remember(ROOT_LevelButton& button) {
    // The lookup adds an empty entry for a new level, and an empty or dead one takes the button.
    // If a level gets a second button while the first lives, the second works but isn't found by
    // name.
    Ref<ROOT_LevelButton>& known = levelButtons[button.levelName];
    if (!known) known = button;
}

ROOT_SideLevelsButton* ROOT_MainLevelsManager::CreateMainSideButton(const ROOT_LevelsPack& levelsPack,
                                                                    const Pages& pages) const {
    Object* const page = PageOf(levelsPack, pages);
    return page ? sideLevelsButtonPrefab.Copy(page) : nullptr;
}

void ROOT_MainLevelsManager::ReinitButton(const LevelButtonData& data) {
    ROOT_LevelButton* const button = GetLevelButton(data.LevelName);
    // Sets up the known button again in place: no copy is made and the entry stays as it is.
    if (button) button->Init(data, activeLvlButtonIncreaseScaleValue, lockedLvlButtonDecreaseScaleValue);
}

Object* ROOT_MainLevelsManager::PageOf(const ROOT_LevelsPack& levelsPack, const Pages& pages) {
    const int index = GetLevelPackIndex(levelsPack);
    // Packs and pages share their order, so the pack at index 2 lies on pages[2]. An unknown pack
    // (-1), or one beyond the last page, has none.
    return index >= 0 && static_cast<std::size_t>(index) < pages.size() ? pages[static_cast<std::size_t>(index)]
                                                                        : nullptr;
}

// What is asked about them

int ROOT_MainLevelsManager::GetLevelPackIndex(const ROOT_LevelsPack& pack) {
    const ROOT_LevelsHierarchy* const levels = tables::Hierarchy();
    if (!levels) return -1;
    const std::vector<ROOT_LevelsPack*>& packs = levels->Packs();
    // Compares addresses, so the pack must be the hierarchy's own object; a copy with the same
    // levels gives -1.
    const auto found = std::ranges::find(packs, &pack);
    return found == packs.end() ? -1 : static_cast<int>(found - packs.begin());
}

std::size_t ROOT_MainLevelsManager::GetStarsAmount(const LevelData& levelData) {
    return levelData.RootData().stars.size();
}

std::string ROOT_MainLevelsManager::GetLocationNameFromLevelPack(const ROOT_LevelsPack& pack) {
    if (pack.Levels.empty()) return "";
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const std::string& current = profile.CurrentLevel();
    const ROOT_Level* played = pack.Levels.front();
    // The current level wins at once if it is in the pack. Otherwise the last unlocked one counts:
    // with a and b unlocked in {a, b, c} that is b. With none unlocked it stays the first, which
    // is why an empty pack has to leave earlier.
    for (const ROOT_Level* const level : pack.Levels) {
        if (level->ID() == current) return LevelIds::GetSceneForContent(current);
        if (profile.IsLevelUnlocked(*level)) played = level;
    }
    return LevelIds::GetSceneForContent(played->ID());
}

void ROOT_MainLevelsManager::SetStartSlotOnLevelButton(const std::string& levelName) const {
    const ROOT_LevelButton* const button = GetLevelButton(levelName);
    if (button) SetStartSlot(*button->object);
}

void ROOT_MainLevelsManager::SetStartSlot(const Object& button) {
    auto* const slot = button.Get<SelectableObject>();
    if (!slot) return;
    InputView* const view = Managers::InputManager()->CurrentView();
    // The selection moves now just if the view in use holds this slot. The map menu is given it as
    // its start in either case.
    if (view && view->HasSelectableObject(*slot)) Managers::InputManager()->SetSelectableObject(slot);
    ROOT_MapMenu* menu = nullptr;
    if (Managers::UIManager()->TryGetUIElement(menu)) menu->OverrideStartSlot(slot);
}

}  // namespace Root
