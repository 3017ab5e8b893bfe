#pragma once

#include <string>
#include <vector>

#include "engine/scene/Template.h"

namespace engine {
class Sprite;
}

namespace Root {

class ROOT_LoadingScreen;

/// What a designer decides for all screens. It holds only what is asked for yet.
class ROOT_UIConfig : public engine::Component {
    DESCRIBED(ROOT_UIConfig, engine::Component)
public:
    engine::Template<ROOT_LoadingScreen> LoadingScreenPrefab;
    std::vector<engine::Ref<engine::Sprite>> difficultyStars;  ///< easy, medium, hard
    std::vector<std::string> spendWarningResourcesNames;       ///< spending these is confirmed first
};

}  // namespace Root
