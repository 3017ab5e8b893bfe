/*
 * Sets up one choice in the list of looks: its click handler, picture, frame and price tag.
 */
#include "game/meta/collectibles/ROOT_CollectibleVariantButton.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/ui/SetShown.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_CollectibleVariantButton) {
    NEEDS(priceParent, priceText);
    FIELDS(selectionFrame);
}

void ROOT_CollectibleVariantButton::Init(std::function<void()> onClick, Sprite* sprite, std::uint32_t price) {
    auto& button = object->Need<SkinableButton>();
    button.clicked.Connect(this, std::move(onClick));
    button.icon->sprite = sprite;
    button.icon->object->SetActive(true);
    // Starts without a frame; whoever makes the button marks the current look afterwards.
    ToggleSelected(false);
    priceText->Set(std::to_string(price));
    // A price of 0 shows no tag. The selector overrules this right after Init, once it knows what
    // was paid for.
    TogglePriceTag(price > 0);
}

void ROOT_CollectibleVariantButton::ToggleSelected(bool on) {
    SetShown(selectionFrame, on);
}

void ROOT_CollectibleVariantButton::TogglePriceTag(bool on) {
    priceParent->SetActive(on);
}

}  // namespace Root
