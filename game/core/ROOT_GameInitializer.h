#pragma once

#include "engine/data/Asset.h"
#include "engine/scene/Template.h"

namespace Root {

class FeaturesFlagsPack;
class SplashScreenConfig;

/// Templates that are made together, in this order.
class ROOT_PrefabsToLoadCollection : public engine::DataAsset {
    DESCRIBED(ROOT_PrefabsToLoadCollection, engine::DataAsset)
public:
    std::vector<engine::Template<engine::Object>> prefabs;
};

/// Popups by their classes. They are made when they are needed; a later one lies above an earlier one.
class ROOT_PopupsToLoad : public engine::DataAsset {
    DESCRIBED(ROOT_PopupsToLoad, engine::DataAsset)
public:
    engine::OrderedMap<std::string, std::string> popups;
};

/// All objects that live as long as the game: the managers, group by group, the popups, the menus and the tools.
class ROOT_PrefabsToLoad : public engine::DataAsset {
    DESCRIBED(ROOT_PrefabsToLoad, engine::DataAsset)
public:
    std::vector<engine::Ref<ROOT_PrefabsToLoadCollection>> managersToLoad;
    engine::Ref<ROOT_PrefabsToLoadCollection> debugPrefabsToLoad;
    engine::Ref<ROOT_PopupsToLoad> popupsToLoad;
    engine::Ref<ROOT_PrefabsToLoadCollection> menusToLoad;
};

/// Stands in the first configuration scene and says what the game consists of.
class ROOT_BaseSceneConfig : public engine::Component {
    DESCRIBED(ROOT_BaseSceneConfig, engine::Component)
public:
    engine::Ref<ROOT_PrefabsToLoad> prefabsToLoad;
    engine::Ref<SplashScreenConfig> splashScreenConfig;
    engine::Ref<FeaturesFlagsPack> featuresFlagPack;
};

/// The game's first step: it names the run's event log and makes the long-lived objects. The others wait for its
/// flags, which come on in this order and never go off.
class ROOT_GameInitializer : public engine::Component {
    DESCRIBED(ROOT_GameInitializer, engine::Component)
public:
    engine::Ref<engine::Object> managersParent;

    bool ManagersPrefabsLoaded = false;
    bool DebugPrefabsLoaded = false;
    bool PopupsPrefabsLoaded = false;
    bool MenusPrefabsLoaded = false;
    bool PrefabsLoadingDone = false;

    void Started() override;
    Root::SplashScreenConfig* SplashScreenConfig() const;

private:
    engine::Routine Begin();
    void LoadPrefabs(const ROOT_PrefabsToLoad& prefabsToLoad);
    static void LoadPrefabsCollection(engine::Object* parent, const ROOT_PrefabsToLoadCollection* collection);

    engine::Ref<ROOT_BaseSceneConfig> baseSceneConfig;
};

}  // namespace Root
