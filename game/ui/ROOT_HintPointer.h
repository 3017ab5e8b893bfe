#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// The hand that points at something in a level.
class ROOT_HintPointer : public Component {
    DESCRIBED(ROOT_HintPointer, Component)
public:
    /// Above the thing. Without one, or when it isn't seen, there is no hand; nor while the game plays by itself.
    void ShowHint(Object* target);
    void Hide();
    bool IsActive() const;
    Object* CurrentHintTarget() const { return target; }

private:
    Ref<Object> target;
};

}  // namespace Root
