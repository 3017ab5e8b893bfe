#pragma once

#include "engine/draw/Drawable.h"

namespace engine {

/// A sheet for the interface. Everything below it is measured in pixels of a screen that is 1024 high, and is
/// drawn from the first sibling to the last. In the world's drawing order a canvas is one entry.
///
/// On the screen it always fills the cameras' shared view: wider screens get more width, never less height.
/// Out in the world it is a rectangle like any other, scaled to the world's units. Either way its objects
/// have places in the world, so that a coin can fly from a table to a counter.
class Canvas : public Drawable {
    DESCRIBED(Canvas, Drawable)
public:
    static constexpr float Height = 1024;

    bool isOnScreen = true;
    bool isHit = true;  ///< its content takes pointers

    /// How many units of the world a pixel of this canvas takes.
    float UnitsPerPixel() const;
    /// A point of the world on this canvas, from its middle, and back.
    Vector2 FromWorld(Vector2 point) const;
    Vector2 ToWorld(Vector2 point) const;

    void Draw(Painter& painter) override;
    Rect WorldBounds() const override;
    void Enabled() override;
    void Disabled() override;
};

}  // namespace engine
