#pragma once

#include "engine/ui/Widget.h"

namespace engine {

enum class SlideDirection { Right, Left, Up, Down };

/// A value chosen by sliding a handle. The fill and the handle are moved by their anchors.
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
    void Set(float newValue);
    void SetQuietly(float newValue);
    float Share() const;  ///< from 0 to 1

    void Created() override;
    void PointerDown(const PointerEvent& event) override;
    void Dragged(const PointerEvent& event) override;

private:
    void Follow(const PointerEvent& event);
    void Show();
    float value = 0;
};

/// Shows and moves a place in something longer: 1 is the top or the left end of what is scrolled.
class ScrollBar : public Widget, public DragListener {
    DESCRIBED(ScrollBar, Widget)
public:
    Ref<Object> handle;
    SlideDirection direction = SlideDirection::Up;
    float handleSize = 0.2F;       ///< its share of the bar
    bool keepsHandleSize = false;  ///< views don't change it
    Event<float> changed;

    float Get() const { return value; }
    void Set(float newValue);
    void SetQuietly(float newValue, float newHandleSize);

    void Created() override;
    void PointerDown(const PointerEvent& event) override;
    void Dragged(const PointerEvent& event) override;

private:
    void Show();
    float value = 1;
};

}  // namespace engine
