#pragma once

#include "game/Forward.h"
#include "game/ui/ROOT_ButtonAction.h"

namespace Root {

class ROOT_SubView;

/// Shows a part of the screen that lies over the rest, such as the shop.
class ROOT_SubViewLauncherButton : public ROOT_ButtonAction {
    DESCRIBED(ROOT_SubViewLauncherButton, ROOT_ButtonAction)
public:
    Ref<ROOT_SubView> subView;

    void Started() override;
    void OnClick() override;

private:
    bool Validate() const;

    bool isValid = false;
};

}  // namespace Root
