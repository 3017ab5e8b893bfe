#pragma once

#include "engine/ui/Widget.h"

namespace engine {

enum class SlideDirection { Right, Left, Up, Down };

/// A value chosen by sliding a handle. The fill and the handle are moved by their anchors; a fill whose picture
/// is itself filled to a share gets that share instead.
class Slider : public Widget, public DragListener {
    DESCRIBED(Slider, Widget)
public:
    Ref<Object> fill;
    Ref<Object> handle;
    SlideDirection direction = SlideDirection::Right;
    float least = 0;
    float most = 1;
    bool isWhole = false;  ///< whole numbers only
    Event<float> changed;  ///< on a real change, by code too

    float Get() const { return value; }
    void Set(float newValue) { Change(newValue, true); }
    void SetQuietly(float newValue) { Change(newValue, false); }
    float Share() const;  ///< from 0 to 1

    void Created() override { SetQuietly(value); }
    void PointerDown(const PointerEvent& event) override;
    void Dragged(const PointerEvent& event) override;

private:
    void Change(float newValue, bool tells);
    void Show();

    float value = 0;
    float grip = 0;  ///< from the pointer to the handle's middle, as a share
};

/// Shows and moves a place in something longer. Its value is that of the view's position: 1 is the top for a bar
/// that goes up, and the right end for one that goes right.
class ScrollBar : public Widget, public DragListener {
    DESCRIBED(ScrollBar, Widget)
public:
    Ref<Object> handle;
    SlideDirection direction = SlideDirection::Up;
    float handleSize = 0.2F;       ///< its share of the bar
    bool keepsHandleSize = false;  ///< views don't change it
    Event<float> changed;          ///< on a real change, by code too

    float Get() const { return value; }
    void Set(float newValue);
    void SetQuietly(float newValue, float newHandleSize);

    void Created() override { Show(); }
    void PointerDown(const PointerEvent& event) override;
    void Dragged(const PointerEvent& event) override;

private:
    float HandleStart() const { return value * (1 - handleSize); }
    void Show();

    float value = 1;
    float grip = 0;  ///< from the handle's start to the pointer, as a share
};

}  // namespace engine
