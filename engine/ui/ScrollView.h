#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Slider.h"

namespace engine {

class Transform;

/// A window onto something larger that a player pushes along. It swings on after a push, gives at the ends,
/// and always comes back into its range by itself. It follows real time, as popups do.
class ScrollView : public Component, public DragListener, public WheelListener {
    DESCRIBED(ScrollView, Component)
public:
    Ref<Object> content;
    Ref<Object> viewport;  ///< what the content hangs in; none: the object itself
    Ref<ScrollBar> horizontalBar;
    Ref<ScrollBar> verticalBar;
    bool isHorizontal = false;
    bool isVertical = true;
    bool isElastic = true;
    bool isEndless = false;  ///< no range: whoever owns the content brings it round
    float slowing = 0.135F;  ///< the share of speed that is left after a second
    Event<Vector2> changed;  ///< the position, from whatever cause, once a frame

    /// From 0 to 1 in each direction; 1 is the top and the right end.
    Vector2 Position() const;
    void SetPosition(Vector2 position);
    void ScrollTo(const Object& item, float seconds = 0);  ///< until all of it is seen
    Vector2 Velocity() const { return velocity; }
    void SetVelocity(Vector2 newVelocity) { velocity = newVelocity; }

    void Created() override;
    void LateUpdate() override;
    void Disabled() override;
    void DragMayFollow(const PointerEvent& event) override;
    void DragBegan(const PointerEvent& event) override;
    void Dragged(const PointerEvent& event) override;
    void DragEnded(const PointerEvent& event) override;
    void WheelTurned(const PointerEvent& event, Vector2 steps) override;

private:
    Transform& Port() const;
    Rect ContentRect() const;
    Vector2 Outside() const;
    Vector2 Along(Vector2 way) const;
    void Place(Vector2 place);
    void Swing(float seconds);
    void ShowBars();

    Vector2 velocity;  ///< all places are the content's, in the viewport
    Vector2 lastPlace;
    int draggedBy = nobody;
    Vector2 placeAtPress;
    Tween glide;
    Vector2 told{0, 1};
    std::uint32_t structure = 0;  ///< that the layout was settled for
    static constexpr int nobody = -1;
};

}  // namespace engine
