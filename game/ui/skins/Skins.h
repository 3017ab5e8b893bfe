#pragma once

#include <string>
#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Widget.h"
#include "game/Forward.h"

namespace Root {

class Button;
class Checkbox;
class Panel;
class Scrollbar;
class Slider;
class Text;

// Looks that widgets put on. Each is read off a widget that stands as a model; what isn't flagged leaves the
// wearer as it was made.

/// A picture, or one part of a larger widget.
struct ImageSkin {
    bool changeSprite = false;
    Ref<Sprite> sprite;
    engine::ImageMode type = engine::ImageMode::Simple;
    bool changeColor = false;
    Color color;
    bool changeMaterial = false;  ///< what else it is drawn with
    float greyness = 0;
    Color fill{1, 1, 1, 0};

    void LoadSpriteFromTemplate(const engine::Image* image);
    void LoadColorFromTemplate(const engine::Image* image);
    void LoadMaterialFromTemplate(const engine::Image* image);
    void LoadFromTemplate(const engine::Image* image);
};

struct TextSkin {
    std::string textFont;          ///< put on whenever there is one
    bool followsLanguage = false;  ///< then the usual letters come back, too
    bool changeColor = false;
    Color textColor;
    bool changeSize = false;
    float textSize = 0;
    bool changeStyle = false;
    bool isBold = false;
    bool isItalic = false;
    bool changeOutline = false;
    float outlineWidth = 0;
    Color outlineColor;
    bool changeGradient = false;
    Color lowerColor;
    bool runsAcross = false;
    float runOffset = 0;
    bool changeShadowColor = false;
    Vector2 shadow;
    Color shadowColor;

    void LoadFromTemplate(const Text* text);
};

struct ButtonSkin {
    ImageSkin backgroundImageSettings;
    engine::WidgetColors backgroundColorBlock;
    engine::WidgetSprites backgroundStates;  ///< come with the background's picture
    ImageSkin selectionFrameSettings;
    ImageSkin frameSettings;
    ImageSkin shineSettings;
    ImageSkin shadowSettings;
    ImageSkin highlightSettings;
    ImageSkin iconSettings;
    TextSkin buttonText;

    void LoadSpritesFromTemplate(const Button& button);
    void LoadColorsFromTemplate(const Button& button);
    void LoadMaterialsFromTemplate(const Button& button);
};

struct PanelSkin {
    ImageSkin backgroundImageSettings;
    ImageSkin frameSettings;
    TextSkin buttonText;

    void LoadSpritesFromTemplate(const Panel& panel);
    void LoadColorsFromTemplate(const Panel& panel);
};

struct SliderSkin {
    bool changeSliderType = false;
    engine::FillFrom fillFrom = engine::FillFrom::Left;
    bool overrideFillDirection = false;
    engine::SlideDirection sliderDirection = engine::SlideDirection::Right;
    ImageSkin background;
    ImageSkin foreground;
    ImageSkin handle;
    ImageSkin fill;

    void LoadImagesFromTemplate(const Slider& slider);
    void LoadParamsFromTemplate(const Slider& slider);
};

struct ScrollbarSkin {
    ImageSkin background;
    ImageSkin handle;

    void LoadFromTemplate(const Scrollbar& scrollbar);
};

struct CheckboxSkin {
    ImageSkin background;
    ImageSkin frame;
    ImageSkin checkmark;

    void LoadFromTemplate(const Checkbox& checkbox);
};

/// Frames in order; one may be empty.
using AnimationSkin = std::vector<Ref<Sprite>>;

}  // namespace Root
