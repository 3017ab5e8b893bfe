#pragma once

#include "game/core/StateWithView.h"
#include "game/meta/ROOT_MainMapView.h"

namespace Root {

/// The main map. Back leads to the title.
class MapState : public StateWithView<ROOT_MainMapView> {
    DESCRIBED(MapState, State)
public:
    engine::Routine Init() override;
    void Clear() override;
    void OnResume() override;
    void OnTransition() override;

private:
    static void TellLoaded();
};

}  // namespace Root
