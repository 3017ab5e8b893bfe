/*
 * Joins each plain widget with the Skinable template, which is given the widget and the enum of
 * its skin types. The classes declare nothing of their own beyond their description; behaviour
 * comes from the two template arguments and Skinable.
 */
#pragma once

#include "game/ui/skins/Skinable.h"
#include "game/ui/widgets/Button.h"
#include "game/ui/widgets/Checkbox.h"
#include "game/ui/widgets/Image.h"
#include "game/ui/widgets/Panel.h"
#include "game/ui/widgets/Scrollbar.h"
#include "game/ui/widgets/Slider.h"
#include "game/ui/widgets/Text.h"

// The widgets with skins. Code that only clicks a button or writes a text needs none of these.

namespace Root {

class SkinableButton : public Skinable<Button, ButtonSkinType> {
    // The description names Button as the base and passes over Skinable, so the inherited skinType
    // has to be listed in each widget's own DESCRIBE.
    DESCRIBED(SkinableButton, Button)
};

class SkinableCheckbox : public Skinable<Checkbox, CheckboxSkinType> {
    DESCRIBED(SkinableCheckbox, Checkbox)
};

class SkinableImage : public Skinable<Image, ImageSkinType> {
    DESCRIBED(SkinableImage, Image)
};

class SkinablePanel : public Skinable<Panel, PanelSkinType> {
    DESCRIBED(SkinablePanel, Panel)
};

class SkinableSlider : public Skinable<Slider, SliderSkinType> {
    DESCRIBED(SkinableSlider, Slider)
};

class SkinableScrollbar : public Skinable<Scrollbar, ScrollbarSkinType> {
    DESCRIBED(SkinableScrollbar, Scrollbar)
};

class SkinableText : public Skinable<Text, TextSkinType> {
    DESCRIBED(SkinableText, Text)
};

}  // namespace Root
