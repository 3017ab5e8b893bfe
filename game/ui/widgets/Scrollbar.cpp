/*
 * Hands the two halves of a scrollbar skin to the background and the handle's image, skipping
 * whichever is missing. The handle's image is looked up afresh at each call.
 */
#include "game/ui/widgets/Scrollbar.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/ui/skins/Skins.h"
#include "game/ui/widgets/Image.h"

namespace Root {

DESCRIBE(Scrollbar) {
    FIELDS(background);
}

Image* Scrollbar::HandleImage() const {
    return handle ? handle->Get<Image>() : nullptr;
}

void Scrollbar::UISkin(const ScrollbarSkin& skin) {
    if (background) background->UISkin(skin.background);
    if (Image* const image = HandleImage()) image->UISkin(skin.handle);
}

}  // namespace Root
