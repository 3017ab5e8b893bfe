/*
 * Describes the fields of drawables and lets groups measure and draw the list of what they hold.
 */
#include "engine/draw/Drawable.h"

#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"

namespace engine {

DESCRIBE(Drawable) {
    FIELDS(color, fill, fillOpacity, greyness, sortingLayer, order);
}
DESCRIBE(DrawableGroup) {
    FIELDS(hasOwnPlace);
}
DESCRIBE(OrderGroup) {}

void Drawable::Enabled() {
    if (Sprite* const shown = Picture()) shown->Need();
}

Rect DrawableGroup::WorldBounds() const {
    Rect all;
    // An outdated list may point to drawables that are gone.
    if (!content.IsCurrent()) return all;
    for (const DrawList::Entry& entry : content.Entries()) {
        const Rect bounds = entry.drawable->WorldBounds();
        // Empty bounds are left out, so that they can't stretch the union.
        if (!bounds.IsEmpty()) all = all.IsEmpty() ? bounds : all.Union(bounds);
    }
    return all;
}

void OrderGroup::Draw(Painter& painter) {
    // Layer, order and depth can change while the tree stays the same, so the keys are checked at
    // each drawing.
    content.Sort();
    content.Draw(painter);
}

}  // namespace engine
