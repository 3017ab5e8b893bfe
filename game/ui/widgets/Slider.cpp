/*
 * Puts a skin on the game's slider and makes it selectable when it is created. UISkin hands each
 * part of the skin to the matching image and passes over parts the slider lacks, so a slider
 * without a handle or a fill can take the same skin.
 */
#include "game/ui/widgets/Slider.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/ui/selection/SelectableWidgets.h"
#include "game/ui/skins/Skins.h"
#include "game/ui/widgets/Button.h"
#include "game/ui/widgets/Image.h"

namespace Root {

DESCRIBE(Slider) {
    FIELDS(background, foreground);
}

void Slider::Created() {
    engine::Slider::Created();
    SelectableObject::Provide<SelectableSlider>(*object);
}

Image* Slider::HandleImage() const {
    return handle ? handle->Get<Image>() : nullptr;
}

Image* Slider::FillImage() const {
    return fill ? fill->Get<Image>() : nullptr;
}

bool Slider::IsFullyVisible() const {
    return IsFullyOnScreen(*object);
}

void Slider::UISkin(const SliderSkin& skin) {
    if (background) background->UISkin(skin.background);
    if (foreground) foreground->UISkin(skin.foreground);
    if (Image* const image = FillImage()) {
        image->UISkin(skin.fill);
        // After the image's own skin, so that the slider's choice of type and side has the last
        // word.
        if (skin.changeSliderType) {
            image->mode = skin.fill.type;
            image->fillFrom = skin.fillFrom;
        }
    }
    if (skin.overrideFillDirection) direction = skin.sliderDirection;
    if (Image* const image = HandleImage()) image->UISkin(skin.handle);
}

}  // namespace Root
