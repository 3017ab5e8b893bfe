#pragma once

#include "engine/data/Asset.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/core/WatchedRoutine.h"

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

/// The game's first step: it names the run's event log and makes the long-lived objects. The others wait for its
/// flags, which come on in this order and never go off.
class ROOT_GameInitializer : public Component {
    DESCRIBED(ROOT_GameInitializer, Component)
public:
    Ref<Object> managersParent;

    bool ManagersPrefabsLoaded = false;
    bool DebugPrefabsLoaded = false;
    bool PopupsPrefabsLoaded = false;
    bool MenusPrefabsLoaded = false;
    bool PrefabsLoadingDone = false;

    void Started() override;
    void Update() override;
    Root::SplashScreenConfig* SplashScreenConfig() const;

private:
    Routine Begin();
    void LoadPrefabs(const ROOT_PrefabsToLoad& prefabsToLoad);
    static void LoadPrefabsCollection(Object* parent, const ROOT_PrefabsToLoadCollection* collection);

    Ref<ROOT_BaseSceneConfig> baseSceneConfig;
    WatchedRoutine beginning;
};

}  // namespace Root
