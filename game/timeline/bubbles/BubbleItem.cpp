/*
 * Shows a picture sized after its sprite, and crossfades it with a check mark.
 */
#include "game/timeline/bubbles/BubbleItem.h"

#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"

namespace Root {

DESCRIBE(BubbleItem) {
    NEEDS(picture, checkMarker);
}

Sprite* BubbleItem::ItemSprite() const {
    return picture->sprite;
}

void BubbleItem::SetSprite(Sprite* sprite, float scale) {
    picture->sprite = sprite;
    // Without a sprite the picture is off and the object keeps its last size.
    picture->SetEnabled(sprite);
    if (sprite) object->transform.SetSize(sprite->Size() * scale);
}

void BubbleItem::Check() {
    constexpr float seconds = 0.1F;
    // Read before either fade starts: with alphas 1 and 0, the picture fades to 0 and the mark to
    // 1.
    const float shown = picture->color.a;
    FadeTo(*picture->object, checkMarker->color.a, seconds).Unscaled();
    FadeTo(*checkMarker->object, shown, seconds).Unscaled();
}

}  // namespace Root
