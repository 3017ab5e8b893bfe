#pragma once

#include "engine/draw/Drawable.h"

namespace engine {

/// A sheet for the interface. What lies below it is measured in pixels of a screen that is 1024 high, and is
/// drawn from the first sibling to the last. In the world's drawing order a canvas is one entry.
///
/// On the screen it always fills the cameras' shared view: a wider screen gives more width, not less height.
/// Out in the world, or inside another canvas, it is a rectangle like any other. Either way its objects have
/// places in the world, so that a coin can fly from a table to a counter.
///
/// Switched off, it hides all that it holds, while that goes on living: a popup waits like this.
class Canvas : public DrawableGroup {
    DESCRIBED(Canvas, DrawableGroup)
public:
    static constexpr float Height = 1024;
    static constexpr float LeastWidth = 1365;  ///< narrower screens get more height instead

    bool isOnScreen = true;  ///< of no matter for one inside another
    bool isHit = true;       ///< pointers meet its content

    Canvas();
    /// How many units of the world a pixel of this canvas takes.
    float UnitsPerPixel() const;
    /// Fills the view again, after a camera or the screen has changed. Every frame does it.
    void FitToScreen();

    void Created() override { FitToScreen(); }
    void Draw(Painter& painter) override;

    /// How long a picture's pixel is where this object lives: 1 on a canvas, a hundredth of a unit in the world.
    static float PixelAt(const Object& object);

private:
    bool IsInside() const;
};

}  // namespace engine
