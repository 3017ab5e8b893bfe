/*
 * Shows served items as sprites on the spots of a place and lets each one slide there from the
 * tray. A spot is free as long as it has no sprite, so Clear makes room by taking the sprites
 * away.
 */
#include "game/timemanagement/floor/guests/ServedGoods.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ServingTray.h"

namespace TimeManagement {

DESCRIBE(ServedGoods) {
    FIELDS(spots);
}

void ServedGoods::Add(const std::vector<Ref<Item>>& items) {
    for (const Ref<Item>& item : items) {
        // Searched anew for each item, because the one before has filled its spot.
        const auto free = std::ranges::find_if(spots, [](const auto& spot) { return spot && !spot->sprite; });
        if (free == spots.end()) return;
        if (!item || item->IsDoneOnTheSpot()) continue;
        (*free)->sprite = item->InventorySprite();
        TakeFromTray(*item, *(*free)->object);
    }
}

void ServedGoods::TakeFromTray(const Item& item, Object& spot) {
    constexpr float seconds = 0.3F;
    const auto* const tray = engine::Find<ServingTray>();
    // Without a tray the good simply appears on its spot.
    if (!tray) return;
    // The resting position is stored on first use and kept. Read again during a slide, it would be
    // some point halfway, and the spot would end up there.
    const Vector2 place = places.try_emplace(&spot, spot.transform.Position()).first->second;
    spot.transform.SetWorldPosition(tray->PlaceOf(item));
    MoveLocallyTo(spot, place, seconds);
}

void ServedGoods::Clear() {
    for (const Ref<engine::SpriteRenderer>& spot : spots)
        if (spot) spot->sprite = nullptr;
}

}  // namespace TimeManagement
