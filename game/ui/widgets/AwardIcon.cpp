/*
 * Sets, shows and lights the picture of an award. Showing and hiding go through the object's
 * group, while being lit depends on the picture alone, so the two states are independent.
 */
#include "game/ui/widgets/AwardIcon.h"

#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_AudioManager.h"

namespace Root {

DESCRIBE(AwardIcon) {
    FIELDS(iconImage);
}

void AwardIcon::Init(Sprite* sprite) {
    if (iconImage) iconImage->sprite = sprite;
}

void AwardIcon::SetActive(bool on) {
    // Looked up on first use and then kept. Without a group the call does nothing.
    if (!group) group = object->Get<engine::Group>();
    if (!group) return;
    on ? Extensions::Show(*group) : Extensions::Hide(*group);
}

bool AwardIcon::IsLit() const {
    return iconImage->IsEnabled() && iconImage->color.a > 0;
}

void AwardIcon::Light(UISoundMarker sound) const {
    Object& picture = *iconImage->object;
    iconImage->SetEnabled(true);
    // Starts at 2.4 times its size and shrinks to 1, slowly at first and then faster. The colour
    // isn't touched, so a picture with alpha 0 still doesn't count as lit.
    picture.transform.SetScale(2.4F);
    engine::ScaleTo(picture, 1, 0.4F).With(engine::Ease::InQuad);
    if (const auto audio = Managers::AudioManager()) audio->PlaySound(sound);
}

}  // namespace Root
