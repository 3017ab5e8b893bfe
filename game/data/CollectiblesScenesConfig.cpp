/*
 * Looks up the scenes to decorate and checks their setup. TryGetAllCollectiblesSceneNames relies
 * on ValidateConfig and gives no names at all if a single scene is wrong, while TryGetSceneData
 * searches without that check.
 */
#include "game/data/CollectiblesScenesConfig.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Report.h"

namespace Root {

DESCRIBE(CollectiblesScenesConfig::CollectiblesScene) {
    FIELDS(sceneName, requiredLevelToShowButton, isBasedOnSheets);
}
DESCRIBE(CollectiblesScenesConfig) {
    FIELDS(enableCollectibles, sceneData, variantsAlwaysRequirePurchase);
}

const CollectiblesScenesConfig::CollectiblesScene* CollectiblesScenesConfig::TryGetSceneData(
    const std::string& sceneName) const {
    // The first of equal names wins. The result points into sceneData, so it is valid only until
    // that list changes.
    const auto found = std::ranges::find(sceneData, sceneName, &CollectiblesScene::sceneName);
    return found == sceneData.end() ? nullptr : &*found;
}

std::string CollectiblesScenesConfig::ValidateConfig() const {
    const std::string& name = Path();
    if (!enableCollectibles)
        return "You are trying to get data from collectibles scenes " + name +
               " config, but collectibles in the config are disabled.";
    // Has to come before the search below, which starts at the second scene and needs at least one
    // to step over.
    if (sceneData.empty()) return name + " config is not set up. Add collectible scenes to the config.";
    for (const CollectiblesScene& scene : sceneData) {
        if (scene.sceneName.empty()) return name + " config has missing scene name.";
        if (scene.requiredLevelToShowButton.empty())
            return name + " config has empty required level for " + scene.sceneName + " scene.";
    }
    // The first scene is left out because it may be based on sheets. With three scenes the second
    // and third are checked; with one the range is empty and passes.
    if (std::any_of(sceneData.begin() + 1, sceneData.end(),
                    [](const auto& scene) { return scene.isBasedOnSheets; }))
        return "Currently only first collectibles scene is meant to be based on sheets! "
               "Extracting data or creating collectibles tree can go wrong!";
    return "";
}

std::vector<std::string> CollectiblesScenesConfig::TryGetAllCollectiblesSceneNames() const {
    std::vector<std::string> names;
    if (const std::string problem = ValidateConfig(); !problem.empty()) {
        Report::InspectorWarning(problem);
        return names;
    }
    for (const CollectiblesScene& scene : sceneData) names.push_back(scene.sceneName);
    return names;
}

}  // namespace Root
