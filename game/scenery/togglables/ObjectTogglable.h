#pragma once

#include <vector>

#include "game/scenery/togglables/Togglable.h"

namespace Root {

/// Switches other objects on and off, all together. Each level begins with them as the scene has them.
class ObjectTogglable : public Togglable {
    DESCRIBED(ObjectTogglable, Togglable)
public:
    std::vector<Ref<Object>> objectsToToggle;

    /// 1 is on, everything else off.
    void Toggle(const std::string& newState) override;
    std::string TroubleWith(const std::string& newState) const override;
    void Reset() override;

private:
    void RememberScene();

    std::vector<bool> initStates;  ///< of each object; none before the first use
    bool isOn = false;
};

}  // namespace Root
