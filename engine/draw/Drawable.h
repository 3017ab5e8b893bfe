#pragma once

#include "engine/draw/DrawList.h"
#include "engine/draw/Painter.h"
#include "engine/scene/Component.h"

namespace engine {

class Sprite;

/// Anything that is seen. Out in the world the smaller sorting layer is drawn first, then the smaller
/// order, then the greater depth, then the earlier in the tree.
class Drawable : public Component {
    DESCRIBED(Drawable, Component)
public:
    Color color;             ///< multiplies the picture's own
    Color tint;              ///< multiplies too: the state of the widget that it belongs to
    Color fill{1, 1, 1, 0};  ///< drawn over it by its opacity
    float fillOpacity = 1;   ///< of a whole fill: through a soft one the picture is still seen
    Color rim{1, 1, 1, 0};   ///< a line around the shape of a sprite or figure, by its opacity
    float greyness = 0;
    std::int16_t sortingLayer = 0;
    std::int16_t order = 0;

    virtual void Draw(Painter& painter) = 0;
    /// What it covers in the world; an empty rectangle when it draws nothing.
    virtual Rect WorldBounds() const = 0;
    /// The picture that it shows, if it is one.
    virtual Sprite* Picture() const { return nullptr; }

    void Enabled() override;

protected:
    Paint GetPaint() const { return {color * tint, {fill.r, fill.g, fill.b, fill.a * fillOpacity}, greyness}; }
    /// Calls `draw(toWorld, paint)` for the shape; before it, for its rim, all around it in that one colour.
    template <class Shape>
    void DrawRimmed(const Affine& toWorld, const Shape& draw) const;
};

template <class Shape>
void Drawable::DrawRimmed(const Affine& toWorld, const Shape& draw) const {
    constexpr float width = 0.035F;
    constexpr Vector2 around[] = {{width, width}, {-width, width}, {-width, -width}, {width, -width}};
    if (rim.a > 0)
        for (const Vector2 aside : around)
            draw(Affine{toWorld.right, toWorld.up, toWorld.origin + aside},
                 Paint{{1, 1, 1, rim.a}, {rim.r, rim.g, rim.b, 1}});
    draw(toWorld, GetPaint());
}

/// A drawable that draws everything on its object and below itself, and so is one entry in the order around it.
/// Switched off, it hides them all.
class DrawableGroup : public Drawable {
    DESCRIBED(DrawableGroup, Drawable)
public:
    /// Inside a canvas or another group too it goes by its own layer and order among all of the world.
    bool hasOwnPlace = false;

    const DrawList& Content() const { return content; }
    Rect WorldBounds() const override;

protected:
    friend class DrawList;
    DrawList content;
};

/// Keeps everything below its object together in the drawing order, so that nothing of the world comes in
/// between: a piece with its effects, a figure with its hat.
class OrderGroup : public DrawableGroup {
    DESCRIBED(OrderGroup, DrawableGroup)
public:
    void Draw(Painter& painter) override;
};

}  // namespace engine
