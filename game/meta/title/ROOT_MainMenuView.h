#pragma once

#include "game/Forward.h"
#include "game/ui/ROOT_View.h"

namespace Root {

/// The harbour at dusk, behind the title.
class ROOT_MainMenuView : public ROOT_View {
    DESCRIBED(ROOT_MainMenuView, ROOT_View)
public:
    Ref<Animator> transitionAnimator;  ///< brings the scenery in, and leads over to the map

protected:
    void OnShow() override;
    void OnHide() override {}
};

}  // namespace Root
