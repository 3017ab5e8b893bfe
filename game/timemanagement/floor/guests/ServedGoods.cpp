#include "game/timemanagement/floor/guests/ServedGoods.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "game/timemanagement/floor/service/Item.h"

namespace TimeManagement {

DESCRIBE(ServedGoods) {
    FIELDS(spots);
}

void ServedGoods::Add(const std::vector<Ref<Item>>& items) {
    for (const Ref<Item>& item : items) {
        const auto free = std::ranges::find_if(spots, [](const auto& spot) { return spot && !spot->sprite; });
        if (free == spots.end()) return;
        if (item) (*free)->sprite = item->InventorySprite();
    }
}

void ServedGoods::Clear() {
    for (const Ref<engine::SpriteRenderer>& spot : spots)
        if (spot) spot->sprite = nullptr;
}

}  // namespace TimeManagement
