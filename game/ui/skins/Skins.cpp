/*
 * Fills skins by copying looks off model widgets. Each image loader copies one group of values and
 * raises the flag for it, and the image code later applies just the flagged groups. The loaders
 * for whole widgets hand their parts to these image loaders, which skip a missing part. Loads add
 * up: one loader doesn't clear what another has set, so sprites, colours and materials can be
 * taken in any order.
 */
#include "game/ui/skins/Skins.h"

#include "game/ui/widgets/Button.h"
#include "game/ui/widgets/Checkbox.h"
#include "game/ui/widgets/Image.h"
#include "game/ui/widgets/Panel.h"
#include "game/ui/widgets/Scrollbar.h"
#include "game/ui/widgets/Slider.h"
#include "game/ui/widgets/Text.h"

namespace Root {
namespace {

/// The parts of a button with the places where their looks are kept.
template <class Read>
void ForEachPart(ButtonSkin& skin, const Button& button, const Read& read) {
    // The three loaders of ButtonSkin share this list, so an image part added to buttons has to be
    // paired here to be read by them. The text isn't an image and has no place in it.
    read(skin.selectionFrameSettings, button.selectionFrame);
    read(skin.backgroundImageSettings, button.background);
    read(skin.frameSettings, button.frame);
    read(skin.shineSettings, button.shine);
    read(skin.shadowSettings, button.shadow);
    read(skin.highlightSettings, button.highlight);
    read(skin.iconSettings, button.icon);
}

}  // namespace

// A missing image leaves the flag as it was, so on a fresh skin the wearer keeps its own picture.
void ImageSkin::LoadSpriteFromTemplate(const engine::Image* image) {
    if (!image) return;
    // Raised even if the model has no sprite. The empty sprite is then copied to the wearer, and
    // PutOn can hide the part's object for it.
    changeSprite = true;
    sprite = image->sprite;
    type = image->mode;
}

void ImageSkin::LoadColorFromTemplate(const engine::Image* image) {
    if (!image) return;
    changeColor = true;
    color = image->color;
}

// Greyness and fill share one flag: a wearer takes both or neither.
void ImageSkin::LoadMaterialFromTemplate(const engine::Image* image) {
    if (!image) return;
    changeMaterial = true;
    greyness = image->greyness;
    fill = image->fill;
}

// Leaves the material out, so sliders, scrollbars and checkboxes loaded through here don't take
// over the model's greyness and fill.
void ImageSkin::LoadFromTemplate(const engine::Image* image) {
    LoadSpriteFromTemplate(image);
    LoadColorFromTemplate(image);
}

// Without a text nothing is touched, and flags from an earlier load stay.
void TextSkin::LoadFromTemplate(const Text* text) {
    if (!text) return;
    textFont = text->font;
    changeColor = changeSize = changeStyle = true;
    textColor = text->color;
    textSize = text->size;
    isBold = text->bold;
    isItalic = text->italic;
    outlineWidth = text->outline;
    outlineColor = text->outlineColor;
    lowerColor = text->lowerColor;
    runsAcross = text->runsAcross;
    runOffset = text->runOffset;
    shadow = text->shadow;
    shadowColor = text->shadowColor;
}

void ButtonSkin::LoadSpritesFromTemplate(const Button& button) {
    ForEachPart(*this, button,
                [](ImageSkin& skin, const engine::Image* part) { skin.LoadSpriteFromTemplate(part); });
    // Copied even if the model has no background, but Button::UISkin wears them only when the
    // background's changeSprite is set.
    backgroundStates = button.sprites;
}

void ButtonSkin::LoadColorsFromTemplate(const Button& button) {
    // Worn only together with the background's changeColor, which the loop below raises if the
    // model has a background.
    backgroundColorBlock = button.colors;
    ForEachPart(*this, button,
                [](ImageSkin& skin, const engine::Image* part) { skin.LoadColorFromTemplate(part); });
}

void ButtonSkin::LoadMaterialsFromTemplate(const Button& button) {
    ForEachPart(*this, button,
                [](ImageSkin& skin, const engine::Image* part) { skin.LoadMaterialFromTemplate(part); });
}

void PanelSkin::LoadSpritesFromTemplate(const Panel& panel) {
    backgroundImageSettings.LoadSpriteFromTemplate(panel.background);
    frameSettings.LoadSpriteFromTemplate(panel.frame);
}

void PanelSkin::LoadColorsFromTemplate(const Panel& panel) {
    backgroundImageSettings.LoadColorFromTemplate(panel.background);
    frameSettings.LoadColorFromTemplate(panel.frame);
}

void SliderSkin::LoadImagesFromTemplate(const Slider& slider) {
    background.LoadFromTemplate(slider.background);
    foreground.LoadFromTemplate(slider.foreground);
    handle.LoadFromTemplate(slider.HandleImage());
    fill.LoadFromTemplate(slider.FillImage());
}

void SliderSkin::LoadParamsFromTemplate(const Slider& slider) {
    const engine::Image* const image = slider.FillImage();
    // Without a fill image the slider's direction isn't taken either, and changeSliderType keeps
    // its value.
    if (!image) return;
    changeSliderType = true;
    fillFrom = image->fillFrom;
    sliderDirection = slider.direction;
}

void ScrollbarSkin::LoadFromTemplate(const Scrollbar& scrollbar) {
    background.LoadFromTemplate(scrollbar.background);
    handle.LoadFromTemplate(scrollbar.HandleImage());
}

void CheckboxSkin::LoadFromTemplate(const Checkbox& checkbox) {
    background.LoadFromTemplate(checkbox.background);
    frame.LoadFromTemplate(checkbox.frame);
    checkmark.LoadFromTemplate(checkbox.checkmark);
}

}  // namespace Root
