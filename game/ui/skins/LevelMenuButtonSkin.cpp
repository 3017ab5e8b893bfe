/*
 * Dresses a menu button by two names, its type and its state. Each picture is looked up in the UI
 * manager by type, element and state, and the text's skin by a key name put together from both.
 * The form with one text splits it and calls the other.
 */
#include "game/ui/skins/LevelMenuButtonSkin.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(LevelMenuButtonSkin) {
    FIELDS(background, frame, shadow, shine, highlight, icon, text);
    // The cast picks the overload with one text; the bare name would be ambiguous.
    fields.AddCall("SetButtonState", static_cast<void (LevelMenuButtonSkin::*)(const std::string&)>(
                                         &LevelMenuButtonSkin::SetButtonState));
}

void LevelMenuButtonSkin::SetButtonState(const std::string& typeAndState) {
    // Without a blank, find gives npos, which min turns into the length, so the second substr
    // yields an empty state and does not throw. "Play Pressed" is cut at 4 into "Play" and
    // "Pressed".
    const std::size_t blank = std::min(typeAndState.find(' '), typeAndState.size());
    SetButtonState(typeAndState.substr(0, blank), std::string(engine::text::Trim(typeAndState.substr(blank))));
}

void LevelMenuButtonSkin::SetButtonState(const std::string& type, const std::string& state) {
    SetImageFromArray(type, "Background", state, background);
    SetImageFromArray(type, "Frame", state, frame);
    SetImageFromArray(type, "Shadow", state, shadow);
    SetImageFromArray(type, "Shine", state, shine);
    SetImageFromArray(type, "Highlight", state, highlight);
    SetImageFromArray(type, "Icon", state, icon);
    // "Play" and "Pressed" ask for the key "PlayTextPressed"; a name that the enum lacks gives
    // None.
    if (text) text->SetSkin(engine::EnumFrom<TextSkinType>(type + "Text" + state).value_or(TextSkinType::None));
}

void LevelMenuButtonSkin::SetImageFromArray(const std::string& type, const std::string& element,
                                            const std::string& state, engine::Image* image) {
    if (!image) return;
    bool changeSprite = false;
    bool changeColor = false;
    Sprite* const sprite = Managers::UIManager()->GetButtonSprites(type, element, state, changeSprite);
    const Color color = Managers::UIManager()->GetButtonColors(type, element, state, changeColor);
    if (changeColor) image->color = color;
    // The new sprite may be null, which hides the image below. Without a change the old sprite
    // stays and the image is still resized and shown.
    if (changeSprite) image->sprite = sprite;
    if (image->sprite) image->SetNativeSize();
    image->SetEnabled(image->sprite);
}

}  // namespace Root
