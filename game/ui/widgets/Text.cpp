/*
 * Copies into the text those parts of a skin whose switch is on; the rest keeps its look.
 */
#include "game/ui/widgets/Text.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Layout.h"
#include "game/ui/skins/Skins.h"

namespace Root {

DESCRIBE(Text) {}

void Text::UISkin(const TextSkin& skin) {
    // An empty font name leaves the font as it is, unless the skin follows the language: then even
    // that is taken over.
    if (skin.followsLanguage || !skin.textFont.empty()) font = skin.textFont;
    if (skin.changeSize) size = skin.textSize;
    if (skin.changeStyle) {
        bold = skin.isBold;
        italic = skin.isItalic;
    }
    if (skin.changeColor) color = skin.textColor;
    if (skin.changeOutline) {
        // A colour that can't be seen takes the width down to 0 as well.
        outline = skin.outlineColor.a > 0 ? skin.outlineWidth : 0;
        outlineColor = skin.outlineColor;
    }
    if (skin.changeGradient) {
        lowerColor = skin.lowerColor;
        runsAcross = skin.runsAcross;
        runOffset = skin.runOffset;
    }
    if (skin.changeShadowColor) {
        shadow = skin.shadow;
        shadowColor = skin.shadowColor;
    }
}

void Text::FitSize() {
    auto* fitter = object->Get<engine::SizeFitter>();
    // A fitter that is already there is used again.
    if (!fitter) fitter = &object->Add<engine::SizeFitter>();
    fitter->fitsHeight = true;
}

}  // namespace Root
