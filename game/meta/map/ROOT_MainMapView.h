#pragma once

#include "game/meta/map/ROOT_MapView.h"

namespace Root {

/// The main map.
class ROOT_MainMapView : public ROOT_MapView {
    DESCRIBED(ROOT_MainMapView, ROOT_MapView)
protected:
    const char* NoControllerMessage() const override;
};

}  // namespace Root
