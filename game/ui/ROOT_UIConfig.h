#pragma once

#include <string>
#include <vector>

#include "engine/scene/Template.h"

namespace Root {

class ROOT_LoadingScreen;

/// What a designer decides for all screens. It holds only what is asked for yet.
class ROOT_UIConfig : public engine::Component {
    DESCRIBED(ROOT_UIConfig, engine::Component)
public:
    engine::Template<ROOT_LoadingScreen> LoadingScreenPrefab;
    std::vector<std::string> spendWarningResourcesNames;  ///< spending these is confirmed first
};

}  // namespace Root
