#pragma once

#include <string>
#include <vector>

#include "game/scenery/togglables/Togglable.h"

namespace Root {

/// Changes its state when the side goal of certain levels is reached, or missed.
class ObjectiveDependentTogglable : public Togglable {
    DESCRIBED(ObjectiveDependentTogglable, Togglable)
public:
    enum class ToggleMode { ToggleOnSuccess = 0, ToggleOnFail = 1 };
    struct DependentTogglableBehaviour {
        RECORD(DependentTogglableBehaviour)
        ObjectiveDependentTogglable::ToggleMode toggleMode = ToggleMode::ToggleOnSuccess;
        std::string stateName;
        std::string influencedLevel;
    };

    std::vector<DependentTogglableBehaviour> behaviours;  ///< the first one of a level counts

    void Started() override;
};

}  // namespace Root
