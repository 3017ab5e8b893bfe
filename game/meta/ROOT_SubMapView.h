#pragma once

#include "game/ui/ROOT_View.h"

namespace Root {

/// The picture of a sub-map, with its controller.
class ROOT_SubMapView : public ROOT_View {
    DESCRIBED(ROOT_SubMapView, ROOT_View)
protected:
    void InnerInit(bool cameFromGameplay) override;
    void OnShow() override;
    void OnHide() override {}
};

}  // namespace Root
