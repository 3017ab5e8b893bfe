/*
 * Draws a sprite where its object is, and tells which part of the world it takes.
 */
#include "engine/draw/SpriteRenderer.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace engine {

DESCRIBE(SpriteRenderer) {
    FIELDS(sprite, flipX, flipY);
}

Rect SpriteRenderer::LocalBounds() const {
    if (object->transform.IsRect()) return object->transform.LocalRect();
    return sprite ? sprite->Bounds() : Rect{};
}

void SpriteRenderer::Draw(Painter& painter) {
    Sprite* const shown = sprite;
    if (!shown) return;
    // A picture that isn't there yet is asked for and left out of this frame.
    if (!shown->IsReady()) return shown->Need();
    const Transform& transform = object->transform;
    Affine toWorld = transform.ToWorld();
    // Mirrors around the object's origin: what reached from -0.2 to 1 is shown from -1 to 0.2.
    if (flipX) toWorld.right = -toWorld.right;
    if (flipY) toWorld.up = -toWorld.up;
    const Rect place = transform.IsRect() ? transform.LocalRect() : shown->Bounds();
    DrawRimmed(toWorld,
               [&](const Affine& at, const Paint& paint) { painter.Draw(shown->Part(), place, at, paint); });
}

Rect SpriteRenderer::WorldBounds() const {
    return BoundsOf(LocalBounds(), object->transform.ToWorld());
}

}  // namespace engine
