#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"

namespace Root {

class ROOT_Level;
class ROOT_LevelButton;

/// The levels that a page of the map shows.
struct MapPageData {
    int Index = 0;
    std::vector<ROOT_Level*> Levels;
};

/// A stretch of the map's way, with a spot for each of its levels.
class ROOT_MapPage : public engine::Component {
    DESCRIBED(ROOT_MapPage, engine::Component)
public:
    engine::Ref<engine::Object> levelButtonsSpawnsParent;  ///< its children are the spots, in order

    void Init(const MapPageData& mapPageData);
    void RefreshLevelButtonsState();
    const MapPageData& Data() const { return data; }

private:
    void CreateLevelButtons();
    static void OnLevelButtonClick(const std::string& levelName);

    MapPageData data;
};

}  // namespace Root
