#pragma once

#include <string>
#include <vector>

#include "engine/base/Vector.h"
#include "engine/data/Event.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Text;
}  // namespace engine

namespace Root {

/// A panel that springs up to tell something, and flies to where the thing is that it told of.
class TutorialDynamicObject : public Component {
    DESCRIBED(TutorialDynamicObject, Component)
public:
    Ref<Object> exitTarget;
    Vector3 startPosition;
    Vector3 targetExitScale;
    Ref<engine::Text> messageText;
    float animationsTime = 0.4F;
    std::vector<std::string> showAnimationTriggers;
    Ref<Animator> animator;
    Signal<> OnNextHide;  ///< once

    void Show(const std::string& textId);
    void Hide();
    void SetExitTarget(Object* target) { exitTarget = target; }

private:
    void OnShown() const;
    void OnHidden();

    bool isHiding = false;
};

}  // namespace Root
