/*
 * Sets the picture for one kind of thing and shows how many are missing: 3 gives x3, while 0 or
 * less hides the number and shows the check image instead.
 */
#include "game/minigames/search/ROOT_MinigameChooseProgressData.h"

#include <fmt/format.h>

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace Root {

DESCRIBE(ROOT_MinigameChooseProgressData) {
    NEEDS(counterText, itemImage, checkImage);
}

void ROOT_MinigameChooseProgressData::Init(int count, Sprite* item) const {
    itemImage->sprite = item;
    RefreshCounter(count);
}

void ROOT_MinigameChooseProgressData::RefreshCounter(int count) const {
    counterText->object->SetActive(count > 0);
    checkImage->object->SetActive(count <= 0);
    counterText->Set(fmt::format("x{}", count));
}

}  // namespace Root
