#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace Root {

/// Loads the actors and pictures of what is played next. Nothing needs them yet.
class ROOT_AssetsManager : public engine::Component {
    DESCRIBED(ROOT_AssetsManager, engine::Component)
public:
    engine::Routine PrepareAssetsForContent(std::string contentId);
    void ClearAssets() {}
    void UnloadAssetBundles() {}
};

}  // namespace Root
