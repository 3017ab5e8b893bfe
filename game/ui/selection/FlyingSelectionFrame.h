#pragma once

#include "engine/base/Color.h"
#include "engine/base/Rect.h"
#include "engine/scene/Object.h"
#include "game/Forward.h"

namespace engine {
class Image;
}  // namespace engine

namespace Root {

class SelectableObject;

/// Lies around what a player has selected, and flies to the next. It follows what moves, in real time, and stays
/// away while input is blocked.
class FlyingSelectionFrame : public Component {
    DESCRIBED(FlyingSelectionFrame, Component)
public:
    static constexpr float moveSpeed = 60;  ///< units a second
    float margin = 10;                      ///< pixels between what is selected and the frame's inside

    void Init();
    void TurnFrameOn() { isOn = true; }
    void TurnFrameOff();
    void SetTarget(SelectableObject* target) { currTarget = target; }
    void SetColor(const Color& color);
    /// Forgets the target.
    void ResetPosition();

    bool IsCursorVisible() const;
    Vector2 CurrentFramePosition() const { return object->transform.WorldPosition(); }
    Vector2 CurrentFrameSize() const { return object->transform.SizeDelta(); }

    void Created() override;
    void LateUpdate() override;

private:
    bool MayBeSeen() const;

    Ref<engine::Image> image;
    Ref<SelectableObject> currTarget;
    Vector2 originalPosition;
    bool isOn = false;
};

}  // namespace Root
