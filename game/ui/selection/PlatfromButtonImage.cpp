/*
 * Fills an image with the sprite that a PlatformImageGetter has for one gamepad button, in Init
 * and again at each ControlsUpdated.
 */
#include "game/ui/selection/PlatfromButtonImage.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"

namespace Root {

DESCRIBE(PlatformImageGetter) {}
DESCRIBE(PlatfromButtonImage) {
    FIELDS(button);
}

void PlatfromButtonImage::Init() {
    image = object->Get<engine::Image>();
    DisplayImage();
    Managers::EventManager()->ControlsUpdated.Connect(this, &PlatfromButtonImage::DisplayImage);
}

void PlatfromButtonImage::DisplayImage() {
    if (!image) return;
    const auto* const pictures = engine::Find<PlatformImageGetter>(engine::Seek::All);
    image->sprite = pictures ? pictures->GetSprite(button) : nullptr;
    // Without a getter or a sprite the whole object is hidden; a later call that finds one shows
    // it again.
    object->SetActive(image->sprite);
}

}  // namespace Root
