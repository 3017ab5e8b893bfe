#include "game/ui/widgets/AwardIcon.h"

#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/core/Extensions.h"

namespace Root {

DESCRIBE(AwardIcon) {
    FIELDS(iconImage);
}

void AwardIcon::Init(Sprite* sprite) {
    if (iconImage) iconImage->sprite = sprite;
}

void AwardIcon::SetActive(bool on) {
    if (!group) group = object->Get<engine::Group>();
    if (!group) return;
    on ? Extensions::Show(*group) : Extensions::Hide(*group);
}

}  // namespace Root
