#pragma once

#include "engine/ui/Pointer.h"
#include "engine/ui/Slider.h"

namespace engine {

/// A window onto something larger that a player pushes along. It swings on after a push, gives at the ends,
/// and always comes back into its range by itself.
class ScrollView : public Component, public DragListener, public WheelListener {
    DESCRIBED(ScrollView, Component)
public:
    Ref<Object> content;
    Ref<Object> viewport;  ///< none: the object's own rectangle
    Ref<ScrollBar> horizontalBar;
    Ref<ScrollBar> verticalBar;
    bool isHorizontal = false;
    bool isVertical = true;
    bool isElastic = true;
    float slowing = 0.135F;  ///< the share of speed that is left after a second
    Event<Vector2> changed;

    /// From 0 to 1 in each direction; 1 is the top and the right end.
    Vector2 Position() const;
    void SetPosition(Vector2 position);
    void ScrollTo(const Object& item, float seconds = 0);  ///< until all of it is seen
    Vector2 Velocity() const { return velocity; }
    void SetVelocity(Vector2 newVelocity) { velocity = newVelocity; }

    void Created() override;
    void LateUpdate() override;
    void Disabled() override;
    void DragBegan(const PointerEvent& event) override;
    void Dragged(const PointerEvent& event) override;
    void DragEnded(const PointerEvent& event) override;
    void WheelTurned(const PointerEvent& event, Vector2 steps) override;

private:
    Vector2 velocity;
    bool isDragged = false;
};

}  // namespace engine
