#pragma once

#include <functional>
#include <string>

#include "engine/scene/Component.h"
#include "game/core/CONSTANTS.h"

namespace Root {

/// Loads the actors and pictures of what is played next. Nothing needs them yet. Letters come with the device.
class ROOT_AssetsManager : public engine::Component {
    DESCRIBED(ROOT_AssetsManager, engine::Component)
public:
    engine::Routine PrepareAssetsForContent(std::string contentId);
    /// Hands over the font of a language, empty for the one that all texts have.
    engine::Routine LoadLanguageFont(CONSTANTS::SupportedLanguages language,
                                     std::function<void(const std::string& font)> setFont);
    void ClearAssets() {}
    void UnloadAssetBundles() {}
};

}  // namespace Root
