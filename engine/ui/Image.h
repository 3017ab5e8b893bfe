#pragma once

#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Pointer.h"

namespace engine {

enum class ImageMode { Simple, Sliced, Tiled, Filled };
enum class FillFrom { Left, Right, Bottom, Top, Clockwise, CounterClockwise };  ///< the last two begin at the top

/// A picture on its object's rectangle: whole, with borders that keep their size, repeated, or filled to a
/// share. Without a sprite it is a rectangle of its colour.
class Image : public Drawable, public LayoutElement, public PointerTarget {
    DESCRIBED(Image, Drawable)
public:
    Ref<Sprite> sprite;
    Ref<Sprite> stateSprite;             ///< shown in its place while the state of a widget asks for it
    ImageMode mode = ImageMode::Simple;  ///< a sprite with borders keeps them in any case, unless it's tiled
    bool keepsAspect = false;
    FillFrom fillFrom = FillFrom::Left;
    float fillAmount = 1;
    bool isHit = true;

    /// Gives the object the picture's size.
    void SetNativeSize();

    void Draw(Painter& painter) override;
    Rect WorldBounds() const override;
    Sprite* Picture() const override { return stateSprite ? stateSprite : sprite; }
    Vector2 PreferredSize(float width) const override;
    void Watch(LayoutMark& mark) const override { mark.Add(sprite.Get()); }
    bool IsHitAt(Vector2 worldPoint) const override;

private:
    Rect ShownRect() const;
};

}  // namespace engine
