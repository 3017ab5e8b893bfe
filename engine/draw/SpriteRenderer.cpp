#include "engine/draw/SpriteRenderer.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace engine {

DESCRIBE(SpriteRenderer) {
    FIELDS(sprite, flipX, flipY);
}

Rect SpriteRenderer::LocalBounds() const {
    if (object->transform.IsRect()) return object->transform.LocalRect();
    const Sprite* shown = sprite;
    if (!shown) return {};
    const Vector2 size = shown->Size() / Sprite::PixelsPerUnit;
    return Rect::At(-(size * shown->Pivot()), size);
}

void SpriteRenderer::Draw(Painter& painter) {
    const Sprite* shown = sprite;
    if (!shown || !shown->IsReady()) return;
    Affine toWorld = object->transform.ToWorld();
    if (flipX) toWorld.right = -toWorld.right;
    if (flipY) toWorld.up = -toWorld.up;
    painter.Draw(shown->Part(), LocalBounds(), toWorld, GetPaint());
}

Rect SpriteRenderer::WorldBounds() const {
    return BoundsOf(LocalBounds(), object->transform.ToWorld());
}

}  // namespace engine
