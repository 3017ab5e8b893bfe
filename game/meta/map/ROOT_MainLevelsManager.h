#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Root {

class LevelData;
class ROOT_LevelButton;
class ROOT_LevelsPack;
class ROOT_SideLevelsButton;
struct LevelButtonData;

/// Makes the buttons of levels for every kind of map, and knows them by level.
class ROOT_MainLevelsManager : public Component {
    DESCRIBED(ROOT_MainLevelsManager, Component)
public:
    using Buttons = std::unordered_map<std::string, Ref<ROOT_LevelButton>>;
    using Pages = std::vector<Object*>;  ///< of the navigation bar, one for each pack

    static constexpr std::size_t LargeLevelsButtonCapOnPage = 6;
    static constexpr float SmallButtonSize = 0.8F;  ///< on pages with more than that

    Template<ROOT_LevelButton> levelButtonPrefab;            ///< while its genre has none of its own
    Template<ROOT_LevelButton> noGameplayLevelButtonPrefab;  ///< none: the same
    Template<ROOT_SideLevelsButton> sideLevelsButtonPrefab;
    float activeLvlButtonIncreaseScaleValue = 1.3F;  ///< on the navigation bar: of the current level
    float lockedLvlButtonDecreaseScaleValue = 0.7F;

    // Buttons by level
    const Buttons& LevelButtons() const { return levelButtons; }
    /// None without a word: a level may have no button on this map.
    ROOT_LevelButton* GetLevelButton(const std::string& levelName) const;
    /// Instead of the one that is known; a level without one stays so.
    void SetLevelButton(ROOT_LevelButton& levelButton, const std::string& levelName);
    /// Forgets them. They stay where they are.
    void ClearButtons() { levelButtons.clear(); }
    /// Says why there is none.
    bool CheckLevelButtonByLevelName(const std::string& levelName) const;

    // Making them. None for a level that the player's slot doesn't know, or without a template. As long as it
    // lives, the first button of a level is the one that is known.
    /// On a map.
    ROOT_LevelButton* CreateButton(const LevelButtonData& data, Object* parent = nullptr);
    /// On its pack's page of the navigation bar; none if there is no such page.
    ROOT_LevelButton* CreateButton(const ROOT_LevelsPack& levelsPack, const Pages& pages,
                                   const LevelButtonData& data);
    ROOT_SideLevelsButton* CreateMainSideButton(const ROOT_LevelsPack& levelsPack, const Pages& pages) const;
    /// With other actions, and as the level is now.
    void ReinitButton(const LevelButtonData& data);

    /// -1 for none.
    static int GetLevelPackIndex(const ROOT_LevelsPack& pack);
    static std::size_t GetStarsAmount(const LevelData& levelData);
    /// Where the player plays in this pack.
    static std::string GetLocationNameFromLevelPack(const ROOT_LevelsPack& pack);
    /// Players without a pointer begin here.
    void SetStartSlotOnLevelButton(const std::string& levelName) const;
    static void SetStartSlot(const Object& button);  ///< of the map

private:
    static Object* PageOf(const ROOT_LevelsPack& levelsPack, const Pages& pages);
    ROOT_LevelButton* Make(const LevelButtonData& data, Object* parent) const;
    void Remember(ROOT_LevelButton& button);

    Buttons levelButtons;
};

}  // namespace Root
