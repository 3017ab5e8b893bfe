#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Button;
}  // namespace engine

namespace Root {

/// Beside a button: does something when that is clicked.
class ROOT_ButtonAction : public Component {
    DESCRIBED(ROOT_ButtonAction, Component)
public:
    void Created() override;
    virtual void OnClick() = 0;

protected:
    Ref<engine::Button> button;
};

}  // namespace Root
