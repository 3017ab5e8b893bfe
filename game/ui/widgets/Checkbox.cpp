/*
 * Makes the engine's toggle selectable and dresses its parts, each of which may be missing.
 */
#include "game/ui/widgets/Checkbox.h"

#include "engine/data/Describe.h"
#include "game/ui/selection/SelectableWidgets.h"
#include "game/ui/skins/Skins.h"
#include "game/ui/widgets/Button.h"
#include "game/ui/widgets/Image.h"

namespace Root {

DESCRIBE(Checkbox) {
    FIELDS(background, checkmark, frame);
}

void Checkbox::Created() {
    engine::Toggle::Created();
    SelectableObject::Provide<SelectableCheckbox>(*object);
}

bool Checkbox::IsFullyVisible() const {
    return IsFullyOnScreen(*object);
}

void Checkbox::UISkin(const CheckboxSkin& skin) {
    // Uses the image's own UISkin and not PutOn: a part without a sprite has its image switched
    // off, but its object stays active.
    if (background) background->UISkin(skin.background);
    if (checkmark) checkmark->UISkin(skin.checkmark);
    if (frame) frame->UISkin(skin.frame);
}

}  // namespace Root
