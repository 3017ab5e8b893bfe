/*
 * Dresses a panel's parts. PutOn skips missing images and hides the objects of those without a
 * sprite; the text needs its own check.
 */
#include "game/ui/widgets/Panel.h"

#include "engine/data/Describe.h"
#include "game/ui/skins/Skins.h"
#include "game/ui/widgets/Image.h"
#include "game/ui/widgets/Text.h"

namespace Root {

DESCRIBE(Panel) {
    FIELDS(background, frame, text);
}

void Panel::UISkin(const PanelSkin& skin) {
    PutOn(skin.backgroundImageSettings, background, true);
    PutOn(skin.frameSettings, frame, true);
    if (text) text->UISkin(skin.buttonText);
}

}  // namespace Root
