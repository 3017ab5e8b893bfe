#pragma once

#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"

namespace engine {

/// Shows a sprite at its object's place, in the sprite's own size, or stretched to the object's rectangle
/// if that has one.
class SpriteRenderer : public Drawable {
    DESCRIBED(SpriteRenderer, Drawable)
public:
    Ref<Sprite> sprite;
    bool flipX = false;
    bool flipY = false;

    void Draw(Painter& painter) override;
    Rect WorldBounds() const override;
    Sprite* Picture() const override { return sprite; }

private:
    Rect LocalBounds() const;
};

}  // namespace engine
