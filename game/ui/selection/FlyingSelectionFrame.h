#pragma once

#include "engine/base/Color.h"
#include "engine/base/Rect.h"
#include "engine/scene/Object.h"

namespace engine {
class Image;
}

namespace Root {

class SelectableObject;

/// Lies around what a player has selected, and flies to the next. It follows what moves, in real time, and stays
/// away while input is blocked.
class FlyingSelectionFrame : public engine::Component {
    DESCRIBED(FlyingSelectionFrame, engine::Component)
public:
    static constexpr float moveSpeed = 60;  ///< units a second
    float margin = 10;                      ///< pixels between what is selected and the frame's inside

    void Init();
    void TurnFrameOn() { isOn = true; }
    void TurnFrameOff();
    void SetTarget(SelectableObject* target) { currTarget = target; }
    void SetColor(const engine::Color& color);
    /// Forgets the target.
    void ResetPosition();

    bool IsCursorVisible() const;
    engine::Vector2 CurrentFramePosition() const { return object->transform.WorldPosition(); }
    engine::Vector2 CurrentFrameSize() const { return object->transform.SizeDelta(); }

    void Created() override;
    void LateUpdate() override;

private:
    bool MayBeSeen() const;

    engine::Ref<engine::Image> image;
    engine::Ref<SelectableObject> currTarget;
    engine::Vector2 originalPosition;
    bool isOn = false;
};

}  // namespace Root
