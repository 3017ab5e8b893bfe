#pragma once

#include <string>
#include <vector>

#include "engine/data/Asset.h"

namespace Root {

/// The scenes that the player decorates, and how that is paid for.
class CollectiblesScenesConfig : public engine::DataAsset {
    DESCRIBED(CollectiblesScenesConfig, engine::DataAsset)
public:
    struct CollectiblesScene {
        RECORD(CollectiblesScene)
        std::string sceneName;  ///< also of what the player has there
        std::string requiredLevelToShowButton;
        bool isBasedOnSheets = false;  ///< the Collectibles table lists what there is to be had
    };

    bool enableCollectibles = false;
    std::vector<CollectiblesScene> sceneData;
    bool variantsAlwaysRequirePurchase = false;  ///< another look costs something, once

    const CollectiblesScene* TryGetSceneData(const std::string& sceneName) const;
    /// The first thing that is wrong; empty when the scenes can be used.
    std::string ValidateConfig() const;
    /// None, with a warning, when something is wrong.
    std::vector<std::string> TryGetAllCollectiblesSceneNames() const;
};

}  // namespace Root
