/*
 * Draws the carried goods at the figure's "tray" joint, one sprite for each slot that has a spot.
 * Created notes the spots' offsets, LateUpdate adds them to the hand's position, and PlaceOf
 * searches the sprites shown last.
 */
#include "game/timemanagement/floor/service/ServingTray.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/OperativeInventory.h"

namespace TimeManagement {

DESCRIBE(ServingTray) {
    NEEDS(figure);
    FIELDS(spots);
}

void ServingTray::Created() {
    // Must come first: places[i] belongs to spots[i], and a null spot has no offset to read.
    std::erase(spots, nullptr);
    for (const Ref<engine::SpriteRenderer>& spot : spots) places.push_back(spot->object->transform.Position());
}

void ServingTray::LateUpdate() {
    const auto* const worker = object->Get<OperativeInventory>();
    const std::optional<Vector2> hand = worker ? figure->JointOf("tray") : std::nullopt;
    // Without a worker or a joint this is 0, which clears the spots.
    const int carried = hand ? worker->InventoryCount() : 0;
    for (std::size_t i = 0; i < spots.size(); ++i) {
        const Item* const good =
            std::cmp_less(i, carried) ? worker->GetItemData(static_cast<int>(i)).item : nullptr;
        spots[i]->sprite = good ? good->InventorySprite() : nullptr;
        if (good) spots[i]->object->transform.SetWorldPosition(*hand + places[i]);
    }
}

Vector2 ServingTray::PlaceOf(const Item& item) const {
    // Compares pictures, so of two equal goods the first spot answers.
    const auto spot =
        std::ranges::find(spots, item.InventorySprite(), [](const auto& shown) { return shown->sprite.Get(); });
    return (spot == spots.end() ? object : (*spot)->object)->transform.WorldPosition();
}

}  // namespace TimeManagement
