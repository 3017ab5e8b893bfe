/*
 * Copies the flagged groups of a skin onto an image. The two ways in differ in what follows when
 * no sprite is left.
 */
#include "game/ui/widgets/Image.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/ui/skins/Skins.h"

namespace Root {
namespace {

void Apply(const ImageSkin& skin, Image& image) {
    if (skin.changeSprite) {
        image.sprite = skin.sprite;
        image.mode = skin.type;
    }
    if (skin.changeColor) image.color = skin.color;
    if (skin.changeMaterial) {
        image.greyness = skin.greyness;
        image.fill = skin.fill;
    }
}

}  // namespace

DESCRIBE(Image) {}

void Image::UISkin(const ImageSkin& skin) {
    Apply(skin, *this);
    // Switches off only the image, and never on again.
    if (!sprite) SetEnabled(false);
}

void PutOn(const ImageSkin& skin, Image* part, bool influenceObjectActivity) {
    if (!part) return;
    Apply(skin, *part);
    // Works both ways: a part hidden by an earlier skin comes back when it has a sprite.
    if (influenceObjectActivity) part->object->SetActive(part->sprite);
}

}  // namespace Root
