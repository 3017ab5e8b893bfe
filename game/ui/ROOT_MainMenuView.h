#pragma once

#include "game/ui/ROOT_View.h"

namespace Root {

/// The harbour at dusk, behind the title.
class ROOT_MainMenuView : public ROOT_View {
    DESCRIBED(ROOT_MainMenuView, ROOT_View)
protected:
    void OnShow() override {}
    void OnHide() override {}
};

}  // namespace Root
