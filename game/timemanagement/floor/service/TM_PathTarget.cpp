/*
 * Chooses what blinks and what gets a rim at a place of the floor. Figures, sprites and shapes are
 * asked for separately, and each answer is put together afresh from the objects below the place.
 * Where there is nothing special to show, the sprites fall back on the base class.
 */
#include "game/timemanagement/floor/service/TM_PathTarget.h"

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"

namespace TimeManagement {

DESCRIBE(TM_PathTarget) {}

/// Where guests are served, they know that somebody comes.
std::vector<engine::Drawable*> TM_PathTarget::MeshRenderersToBlink() const {
    const auto* const place = object->Get<TM_OrderTarget>();
    // If this object is itself the order target, passing the question on would only lead back to
    // it, so it goes on to its own figures.
    if (place && place != this) return place->MeshRenderersToBlink();
    const auto figures = object->GetAllBelow<engine::Figure>();
    return {figures.begin(), figures.end()};
}

std::vector<engine::SpriteRenderer*> TM_PathTarget::SpriteRenderersToBlink() const {
    const auto goods = object->GetAllBelow<Item>();
    if (forceSpriteToBlink || goods.empty()) return ROOT_PathTarget::SpriteRenderersToBlink();
    std::vector<engine::SpriteRenderer*> sprites;
    // Goods that are cookers, or have no sprite, are skipped. If that leaves none, the list stays
    // empty and the base class isn't asked.
    for (const Item* const good : goods)
        if (auto* const sprite = good->object->Get<engine::SpriteRenderer>();
            sprite && !good->object->Get<ItemCooker>())
            sprites.push_back(sprite);
    return sprites;
}

/// Dirt too, while there is some.
std::vector<engine::Drawable*> TM_PathTarget::ShapesToRim() const {
    std::vector<engine::Drawable*> shapes = ROOT_PathTarget::ShapesToRim();
    const auto* const place = object->Get<TM_OrderTarget>();
    if (place && place->dirtySpriteRenderer) shapes.push_back(place->dirtySpriteRenderer);
    return shapes;
}

}  // namespace TimeManagement
