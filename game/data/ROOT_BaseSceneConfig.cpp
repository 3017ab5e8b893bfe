/*
 * Names the fields of the start-up configuration types for the engine's type description; a field
 * added to one of them is described only if it is also listed here.
 */
#include "game/data/ROOT_BaseSceneConfig.h"

#include "game/data/FeatureFlag.h"
#include "game/ui/SplashScreenConfig.h"

namespace Root {

DESCRIBE(ROOT_PrefabsToLoadCollection) {
    FIELDS(prefabs);
}
DESCRIBE(ROOT_PopupsToLoad) {
    FIELDS(popups);
}
DESCRIBE(ROOT_PrefabsToLoad) {
    FIELDS(managersToLoad, debugPrefabsToLoad, popupsToLoad, menusToLoad);
}
DESCRIBE(ROOT_BaseSceneConfig) {
    FIELDS(prefabsToLoad, splashScreenConfig, featuresFlagPack);
}

}  // namespace Root
