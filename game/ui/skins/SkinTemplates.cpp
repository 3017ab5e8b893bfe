/*
 * Copies the look of model widgets into the skins of a ROOT_UIConfig. Each Init hides its model,
 * reads the widget on the same object and fills the skin that MakeSkin gives for each listed key,
 * with flags choosing the parts in several kinds. Text and image models do their reading in
 * Refresh, so it can be repeated later; the other kinds read only in Init.
 */
#include "game/ui/skins/SkinTemplates.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LanguageManager.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/widgets/Button.h"
#include "game/ui/widgets/Checkbox.h"
#include "game/ui/widgets/Image.h"
#include "game/ui/widgets/Panel.h"
#include "game/ui/widgets/Scrollbar.h"
#include "game/ui/widgets/Slider.h"
#include "game/ui/widgets/Text.h"

namespace Root {

DESCRIBE(SkinTemplate) {}
DESCRIBE(ButtonSkinTemplate) {
    FIELDS(changeSprite, changeColor, changeText, changeMaterial, buttonSkinTypes);
}
DESCRIBE(TextSkinTemplate::LanguageFontVariant) {
    FIELDS(language, size, bold, italic);
}
DESCRIBE(TextSkinTemplate) {
    FIELDS(textSkinTypes, languageDependent, changeGradient, changeShadowColor, changeOutline, languageVariants);
}
DESCRIBE(ImageSkinTemplate) {
    FIELDS(changeSprite, changeColor, imageSkinTypes);
}
DESCRIBE(PanelSkinTemplate) {
    FIELDS(changeSprite, changeColor, changeText, panelSkinTypes);
}
DESCRIBE(SliderSkinTemplate) {
    FIELDS(changeSliderType, overrideFillDirection, sliderSkinTypes);
}
DESCRIBE(ScrollbarSkinTemplate) {
    FIELDS(scrollbarSkinTypes);
}
DESCRIBE(CheckboxSkinTemplate) {
    FIELDS(checkboxSkinTypes);
}
DESCRIBE(AnimationSkinTemplate) {
    FIELDS(animationSkinTypes);
}

// The step shared by all models: the overrides here call it first, so a model is hidden even when
// its widget turns out to be missing.
void SkinTemplate::Init(ROOT_UIConfig&) {
    object->SetActive(false);
}

void ButtonSkinTemplate::Init(ROOT_UIConfig& skins) {
    SkinTemplate::Init(skins);
    const Button* const button = object->Get<Button>();
    // Leaving before the loop means that no skin is made for the keys, so a model without its
    // widget adds no entries.
    if (!button) return;
    for (const ButtonSkinType key : buttonSkinTypes) {
        ButtonSkin& skin = skins.MakeSkin(key);
        if (changeSprite) skin.LoadSpritesFromTemplate(*button);
        if (changeColor) skin.LoadColorsFromTemplate(*button);
        if (changeMaterial) skin.LoadMaterialsFromTemplate(*button);
        // The label's look goes into the text skin nested in the button's skin, not into one with
        // a TextSkinType key.
        if (changeText) skin.buttonText.LoadFromTemplate(button->text);
    }
}

void TextSkinTemplate::Init(ROOT_UIConfig& skins) {
    SkinTemplate::Init(skins);
    Refresh(skins);
}

void TextSkinTemplate::Refresh(ROOT_UIConfig& skins) {
    const Text* const text = object->Get<Text>();
    for (const TextSkinType key : textSkinTypes) {
        TextSkin& skin = skins.MakeSkin(key);
        // Loaded first, so that the flags and the language's values below have the last word over
        // what the model gives.
        skin.LoadFromTemplate(text);
        // These flags are only ever raised: a model with a flag off does not clear one already set
        // on the skin.
        skin.changeGradient |= changeGradient;
        skin.changeShadowColor |= changeShadowColor;
        skin.changeOutline |= changeOutline;
        skin.followsLanguage |= languageDependent;
        if (!languageDependent) continue;
        for (const LanguageFontVariant& variant : languageVariants) {
            if (variant.language != CONSTANTS::LANGUAGE()) continue;
            const std::string& font = Managers::LanguageManager()->LanguageFont;
            // An empty font name leaves the font as it is, while size and style are still taken
            // from the variant.
            if (!font.empty()) skin.textFont = font;
            skin.changeSize = true;
            skin.textSize = static_cast<float>(variant.size);
            skin.isBold = variant.bold;
            // Both styles are assigned outright, so a variant can also switch them off. One with
            // size 28, bold set and italic not gives 28, bold and upright, whatever the model
            // shows.
            skin.isItalic = variant.italic;
        }
    }
}

void ImageSkinTemplate::Init(ROOT_UIConfig& skins) {
    SkinTemplate::Init(skins);
    Refresh(skins);
}

void ImageSkinTemplate::Refresh(ROOT_UIConfig& skins) {
    const Image* const image = object->Get<Image>();
    for (const ImageSkinType key : imageSkinTypes) {
        // MakeSkin is called under each flag, so with both off no skin is made for the key. Button
        // and panel models make theirs regardless of flags.
        if (changeColor) skins.MakeSkin(key).LoadColorFromTemplate(image);
        if (changeSprite) skins.MakeSkin(key).LoadSpriteFromTemplate(image);
    }
}

void PanelSkinTemplate::Init(ROOT_UIConfig& skins) {
    SkinTemplate::Init(skins);
    const Panel* const panel = object->Get<Panel>();
    if (!panel) return;
    for (const PanelSkinType key : panelSkinTypes) {
        PanelSkin& skin = skins.MakeSkin(key);
        if (changeSprite) skin.LoadSpritesFromTemplate(*panel);
        if (changeColor) skin.LoadColorsFromTemplate(*panel);
        // A panel's text look is kept in its skin's buttonText, the same member name that button
        // skins use.
        if (changeText) skin.buttonText.LoadFromTemplate(panel->text);
    }
}

void SliderSkinTemplate::Init(ROOT_UIConfig& skins) {
    SkinTemplate::Init(skins);
    const Slider* const slider = object->Get<Slider>();
    if (!slider) return;
    for (const SliderSkinType key : sliderSkinTypes) {
        SliderSkin& skin = skins.MakeSkin(key);
        // The images are taken whatever the flags say; only the parameters and the direction are
        // optional.
        skin.LoadImagesFromTemplate(*slider);
        if (changeSliderType) skin.LoadParamsFromTemplate(*slider);
        if (!overrideFillDirection) continue;
        // The skin carries the flag along with the direction, so that its direction can be told
        // from one that no model has set.
        skin.overrideFillDirection = true;
        skin.sliderDirection = slider->direction;
    }
}

void ScrollbarSkinTemplate::Init(ROOT_UIConfig& skins) {
    SkinTemplate::Init(skins);
    const Scrollbar* const scrollbar = object->Get<Scrollbar>();
    if (!scrollbar) return;
    // No flags here: the scrollbar's look is taken as a whole for each key.
    for (const ScrollbarSkinType key : scrollbarSkinTypes) skins.MakeSkin(key).LoadFromTemplate(*scrollbar);
}

void CheckboxSkinTemplate::Init(ROOT_UIConfig& skins) {
    SkinTemplate::Init(skins);
    const Checkbox* const checkbox = object->Get<Checkbox>();
    if (!checkbox) return;
    // As with scrollbars, one checkbox can serve several keys, and each key's skin is loaded from
    // it separately.
    for (const CheckboxSkinType key : checkboxSkinTypes) skins.MakeSkin(key).LoadFromTemplate(*checkbox);
}

void AnimationSkinTemplate::Init(ROOT_UIConfig& skins) {
    SkinTemplate::Init(skins);
    AnimationSkin frames;
    for (const Object* const child : object->Children()) {
        const Image* const image = child->Get<Image>();
        // A child without an image still takes its place as a null frame, which keeps frame
        // numbers equal to child positions. Three children of which the second has no image give
        // sprite, null, sprite.
        frames.push_back(image ? image->sprite : nullptr);
    }
    // Assignment replaces frames that the key had before, and each key gets its own copy of the
    // list. A model without children therefore leaves its keys with an empty list.
    for (const AnimationSkinType key : animationSkinTypes) skins.MakeSkin(key) = frames;
}

}  // namespace Root
