#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Button;
}

namespace Root {

/// Beside a button: does something when that is clicked.
class ROOT_ButtonAction : public engine::Component {
    DESCRIBED(ROOT_ButtonAction, engine::Component)
public:
    void Created() override;
    virtual void OnClick() = 0;

protected:
    engine::Ref<engine::Button> button;
};

}  // namespace Root
