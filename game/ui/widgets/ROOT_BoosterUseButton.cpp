/*
 * Fills a button with a booster's sprite and id.
 */
#include "game/ui/widgets/ROOT_BoosterUseButton.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace Root {

DESCRIBE(ROOT_BoosterResSO) {
    FIELDS(id, sprite);
}
DESCRIBE(ROOT_BoosterUseButton) {
    FIELDS(image, text, conditions);
}

// Needs a booster, an image and a text. The booster is kept for derived classes.
void ROOT_BoosterUseButton::Init(ROOT_BoosterResSO* booster) {
    boosterRef = booster;
    image->sprite = booster->sprite;
    text->Set(booster->id);
}

}  // namespace Root
