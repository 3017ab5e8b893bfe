#pragma once

#include "game/Forward.h"
#include "game/core/WatchedRoutine.h"

namespace Root {

class ROOT_BaseSceneConfig;
class ROOT_PrefabsToLoad;
class ROOT_PrefabsToLoadCollection;
class SplashScreenConfig;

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
