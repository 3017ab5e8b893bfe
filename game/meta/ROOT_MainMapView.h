#pragma once

#include "game/ui/ROOT_View.h"

namespace Root {

/// The picture of the main map, with its controller.
class ROOT_MainMapView : public ROOT_View {
    DESCRIBED(ROOT_MainMapView, ROOT_View)
protected:
    void InnerInit(bool cameFromGameplay) override;
    void OnShow() override;
    void OnHide() override {}
};

}  // namespace Root
