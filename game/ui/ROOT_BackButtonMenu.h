#pragma once

#include "game/Forward.h"
#include "game/ui/Menu.h"

namespace engine {
class Button;
}  // namespace engine

namespace Root {

/// A menu with a way back. While the player is on it, further clicks do nothing.
class ROOT_BackButtonMenu : public Menu {
    DESCRIBED(ROOT_BackButtonMenu, Menu)
public:
    Ref<engine::Button> backButton;

    void Init() override;
    void OnClick();
    void DoClick() { OnClick(); }
    /// The button works again.
    void BackActionFinished() { duringBackAction = false; }

protected:
    /// Goes back, and says so with BackActionFinished.
    virtual void OnBackButtonClick() = 0;

private:
    bool duringBackAction = false;
};

}  // namespace Root
