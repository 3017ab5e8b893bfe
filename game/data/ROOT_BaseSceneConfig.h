#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/data/Asset.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Root {

class FeaturesFlagsPack;
class SplashScreenConfig;

/// Templates that are made together, in this order.
class ROOT_PrefabsToLoadCollection : public engine::DataAsset {
    DESCRIBED(ROOT_PrefabsToLoadCollection, engine::DataAsset)
public:
    std::vector<Template<Object>> prefabs;
};

/// Popups by their classes. They are made when they are needed; a later one lies above an earlier one.
class ROOT_PopupsToLoad : public engine::DataAsset {
    DESCRIBED(ROOT_PopupsToLoad, engine::DataAsset)
public:
    OrderedMap<std::string, std::string> popups;
};

/// All objects that live as long as the game: the managers, group by group, the popups, the menus and the tools.
class ROOT_PrefabsToLoad : public engine::DataAsset {
    DESCRIBED(ROOT_PrefabsToLoad, engine::DataAsset)
public:
    std::vector<Ref<ROOT_PrefabsToLoadCollection>> managersToLoad;
    std::string debugPrefabsToLoad;  ///< the path of a collection: players' games never read it
    Ref<ROOT_PopupsToLoad> popupsToLoad;
    Ref<ROOT_PrefabsToLoadCollection> menusToLoad;
};

/// Stands in the first configuration scene and says what the game consists of.
class ROOT_BaseSceneConfig : public Component {
    DESCRIBED(ROOT_BaseSceneConfig, Component)
public:
    Ref<ROOT_PrefabsToLoad> prefabsToLoad;
    Ref<SplashScreenConfig> splashScreenConfig;
    Ref<FeaturesFlagsPack> featuresFlagPack;
};

}  // namespace Root
