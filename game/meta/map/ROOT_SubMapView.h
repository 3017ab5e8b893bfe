#pragma once

#include "game/meta/map/ROOT_MapView.h"

namespace Root {

/// A smaller map that opens from the main one.
class ROOT_SubMapView : public ROOT_MapView {
    DESCRIBED(ROOT_SubMapView, ROOT_MapView)
protected:
    const char* NoControllerMessage() const override;
};

}  // namespace Root
