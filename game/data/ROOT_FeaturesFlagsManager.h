#pragma once

#include <functional>
#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class FeatureFlag;
class ROOT_BaseSceneConfig;

/// Lets elements of the screen act only when their flags allow it, so that a designer can switch them off.
class ROOT_FeaturesFlagsManager : public Component {
    DESCRIBED(ROOT_FeaturesFlagsManager, Component)
public:
    using Action = std::function<void()>;

    void Created() override;

    /// Whether the element may act, and then it does. One without a flag always may.
    bool CheckConditions(const std::string& elementName, const Action& action = {}) const;
    bool CheckConditions(const FeatureFlag& flag, const Action& action = {}) const;
    bool TryGetUIConditions(const std::string& elementName, const FeatureFlag*& flag) const;

private:
    Routine FindConfig();

    Ref<ROOT_BaseSceneConfig> baseSceneConfig;
};

}  // namespace Root
