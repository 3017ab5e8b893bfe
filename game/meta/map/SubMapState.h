#pragma once

#include <string>

#include "game/Forward.h"
#include "game/meta/map/ROOT_SubMapView.h"
#include "game/ui/StateWithView.h"

namespace Root {

/// A smaller map that opens from the main one, in a scene of its own. Whoever opens it leaves the scene's name as
/// "submapToLaunch".
class SubMapState : public StateWithView<ROOT_SubMapView> {
    DESCRIBED(SubMapState, State)
public:
    Routine Init() override;
    void Clear() override;
    void OnResume() override;
    void OnTransition() override;

private:
    std::string _subMapSceneName;
};

}  // namespace Root
