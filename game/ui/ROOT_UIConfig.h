#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"

namespace Root {

/// What a designer decides for all screens. It holds only what is asked for yet.
class ROOT_UIConfig : public engine::Component {
    DESCRIBED(ROOT_UIConfig, engine::Component)
public:
    std::vector<std::string> spendWarningResourcesNames;  ///< spending these is confirmed first
};

}  // namespace Root
