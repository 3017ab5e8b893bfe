#pragma once

#include "game/Forward.h"
#include "game/meta/map/ROOT_MainMapView.h"
#include "game/ui/StateWithView.h"

namespace Root {

/// The main map. Back leads to the title.
class MapState : public StateWithView<ROOT_MainMapView> {
    DESCRIBED(MapState, State)
public:
    Routine Init() override;
    void Clear() override;
    void OnResume() override;
    void OnTransition() override;

private:
    static void TellLoaded();
};

}  // namespace Root
