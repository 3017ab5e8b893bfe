#pragma once

#include "game/ui/ROOT_View.h"

namespace Root {

/// The picture of a map, with its controller. The menu lies over it, and players without a pointer move through
/// both.
class ROOT_MapView : public ROOT_View {
    DESCRIBED(ROOT_MapView, ROOT_View)
protected:
    void InnerInit() override;
    void OnShow() override;
    void OnHide() override;
    virtual const char* NoControllerMessage() const = 0;
};

}  // namespace Root
