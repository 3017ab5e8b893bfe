#pragma once

#include <functional>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class Image;

/// The crown for a goal that was reached, or any other token: it shows itself, flies to its place turning, and
/// hides there.
class ObjectiveSet : public Component {
    DESCRIBED(ObjectiveSet, Component)
public:
    static constexpr const char* SHOW_ANIMATION = "IngameMenu_ObjectiveCompleted_Crown";
    static constexpr const char* ROTATE_TRIGGER = "Rotate";

    float moveSpeed = 20;  ///< units a second
    Ref<engine::Animator> Animator;
    Ref<Object> ObjectiveCompleted;
    Ref<Image> SkinableImage;
    Ref<Object> ObjectivesUI;
    bool StartMoving = false;
    Vector2 Target;

    void Created() override;
    void Disabled() override;
    void Enabled() override { Reset(); }
    void FixedUpdate() override;

    /// Where it shows itself, in place of where it was made.
    void SetStartPosition(Vector2 position);
    /// To a place in the world. One that is on its way starts over.
    void ActivateObjectiveSet(Vector2 target, std::function<void()> onFlyEnd = {});
    /// Ends the flight at once.
    void OnTargetReached();
    void Show();
    void Rotate();

private:
    void Reset();
    Routine FlyAfterShow();

    Vector2 home;  ///< where it shows itself, in its parent: the window may get another shape
    std::function<void()> flyEnd;
    Running flying;
};

}  // namespace Root
