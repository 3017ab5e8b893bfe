#pragma once

#include <string>
#include <vector>

#include "engine/base/Vector.h"
#include "engine/data/Event.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ROOT_LevelButton;

/// The levels that a page of the map shows, by id: the tables may be loaded anew.
struct MapPageData {
    int Index = 0;
    std::vector<std::string> Levels;
};

/// A stretch of the map's road, with a spot and a lantern for each of its levels, and the place that they are
/// about. All of it lies on one picture with the other pages; points on it are counted from its upper left.
class ROOT_MapPage : public Component {
    DESCRIBED(ROOT_MapPage, Component)
public:
    Ref<Object> picture;                     ///< what lies on it, here as large as the whole
    float middle = 0;                        ///< what the screen's middle shows of the picture, if it can
    Ref<Object> levelButtonsSpawnsParent;    ///< its children are the spots, in order
    Ref<Object> lanternsParent;              ///< the same for the lanterns
    Ref<Animator> place;                     ///< with the flags "opening" and "lit"
    std::vector<std::vector<Vector2>> ways;  ///< from each level to the next
    bool allLevelsOnSingleLocation = true;   ///< then the place is announced
    engine::Event<std::string> setUpLocationName;

    bool Initialized = false;
    Root::MapPageData MapPageData;

    void Init(const Root::MapPageData& mapPageData);
    /// Another page has other levels.
    void ChangeMapPageData(const Root::MapPageData& mapPageData);
    void RefreshLevelButtonsState();
    void RecreateButtons();
    void DestroyLevelButtons();

    bool HasLevel(const std::string& level) const { return IndexOf(level) >= 0; }
    /// Lanterns burn where a level is won. The one whose stars are still to be shown stays dark; empty for none.
    void RefreshLanterns(const std::string& stillDark);
    /// Before the player's eyes. False for one that burns already.
    bool LightLantern(const std::string& level);
    /// Where somebody stands beside the level, across from its lantern.
    Vector2 PlaceBeside(const std::string& level) const;
    std::vector<Vector2> WayFrom(const std::string& level) const;

private:
    int IndexOf(const std::string& level) const;
    Animator* Lantern(std::size_t index) const;
    void RefreshPlace() const;
    std::vector<Object*> Spots() const;
    void CreateLevelButtons();
    ROOT_LevelButton* CreateLevelButton(const std::string& level, Object& spot) const;
    void AnnounceLocation() const;
    static void OnLevelButtonClick(const std::string& levelName);

    std::vector<Ref<ROOT_LevelButton>> levelButtons;  ///< in the order of the levels
};

}  // namespace Root
