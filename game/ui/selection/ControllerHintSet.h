#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/ui/input/InputActions.h"

namespace Root {

/// Pictures of one player's buttons. Each is shown beside the thing that its button acts on.
class ControllerHintSet : public Component {
    DESCRIBED(ControllerHintSet, Component)
public:
    Ref<Object> controllerHintUp;
    Ref<Object> controllerHintDown;
    Ref<Object> controllerHintRight;
    Ref<Object> controllerHintLeft;
    Ref<Object> controllerHintAny;

    Object* Show(ActionButtonType button, const Color& color) const;
    void HideAll() const;

private:
    Object* Of(ActionButtonType button) const;
};

}  // namespace Root
