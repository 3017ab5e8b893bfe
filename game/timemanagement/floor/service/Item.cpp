/*
 * Ties a good to the sprite that shows it in the scene. Created has to run first: it finds the
 * renderer and remembers the sprite the good began with, and without a renderer a later change of
 * sprite does nothing. A new sprite is compared with that first one, not with the one before it.
 */
#include "game/timemanagement/floor/service/Item.h"

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "engine/sound/SoundClip.h"
#include "game/core/Report.h"

namespace TimeManagement {

DESCRIBE(Item) {
    fields.Add("type", &Item::Type);
    FIELDS(newItemPopupPosition, inventorySprite, consumeAnimation, overrideOnItemPickedSound, onItemPickedSound);
}

void Item::Created() {
    _spriteRenderer = object->Get<engine::SpriteRenderer>();
    if (_spriteRenderer) _sprite = _spriteRenderer->sprite;
    if (_spriteRenderer && !_sprite)
        Root::Report::InspectorError("Item {0} has no sprite connected to SpriteRenderer!", object->Name());
}

// Reads the renderer at the time of the call, so a good without an inventory sprite shows its
// upgraded look.
Sprite* Item::InventorySprite() const {
    if (inventorySprite) return inventorySprite;
    return _spriteRenderer ? _spriteRenderer->sprite.Get() : nullptr;
}

void Item::ChangeItemSprite(Sprite* sprite) {
    if (!_spriteRenderer) return;
    _spriteRenderer->sprite = sprite;
    ComparePivots();
}

/// One with another pivot would jump aside.
void Item::ComparePivots() const {
    const Sprite* const now = _spriteRenderer->sprite;
    if (!_sprite || !now) return;
    const Vector2 change = now->Pivot() - _sprite->Pivot();
    // Compares squared lengths, so pivots closer than 0.00001 pass. From (0.5, 0.5) to (0.5, 0.6)
    // gives about 0.01 and a warning, but the new sprite stays.
    if (change.x * change.x + change.y * change.y < 1e-10F) return;
    const auto pivotOf = [](const Sprite& sprite) {
        return engine::Format("({0}, {1})", sprite.Pivot().x, sprite.Pivot().y);
    };
    Root::Report::InspectorWarning(
        "New sprite have different pivot than original item pivot, \n original sprite: {0} original pivot: {1} \n "
        "new sprite: {2} new sprite pivot: {3} \n on object: {4}, \n difference may cause the sprite to be "
        "displaced on scene.",
        _sprite->ReferenceName(), pivotOf(*_sprite), now->ReferenceName(), pivotOf(*now), object->Name());
}

}  // namespace TimeManagement
