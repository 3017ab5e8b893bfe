#pragma once

#include <string>
#include <vector>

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

/// A page of the map, with a spot for each of its levels.
class ROOT_MapPage : public Component {
    DESCRIBED(ROOT_MapPage, Component)
public:
    Ref<Object> levelButtonsSpawnsParent;   ///< its children are the spots, in order
    bool allLevelsOnSingleLocation = true;  ///< then the place is announced
    engine::Event<std::string> setUpLocationName;

    bool Initialized = false;
    Root::MapPageData MapPageData;

    void Init(const Root::MapPageData& mapPageData);
    /// Another page has other levels.
    void ChangeMapPageData(const Root::MapPageData& mapPageData);
    void RefreshLevelButtonsState();
    void RecreateButtons();
    void DestroyLevelButtons();

    /// To the level's briefing, if it can be played.
    static void OnLevelButtonClick(const std::string& levelName);

    bool HasLevel(const std::string& level) const { return IndexOf(level) >= 0; }

protected:
    int IndexOf(const std::string& level) const;
    std::vector<Object*> Spots() const;

private:
    void CreateLevelButtons();
    ROOT_LevelButton* CreateLevelButton(const std::string& level, Object& spot) const;
    void AnnounceLocation() const;

    std::vector<Ref<ROOT_LevelButton>> levelButtons;  ///< in the order of the levels
};

}  // namespace Root
