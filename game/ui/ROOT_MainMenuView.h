#pragma once

#include "game/ui/ROOT_View.h"

namespace engine {
class Animator;
}

namespace Root {

/// The harbour at dusk, behind the title.
class ROOT_MainMenuView : public ROOT_View {
    DESCRIBED(ROOT_MainMenuView, ROOT_View)
public:
    engine::Ref<engine::Animator> transitionAnimator;  ///< brings the scenery in, and leads over to the map

protected:
    void OnShow() override;
    void OnHide() override {}
};

}  // namespace Root
