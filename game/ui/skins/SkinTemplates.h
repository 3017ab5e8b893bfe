#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/CONSTANTS.h"
#include "game/ui/skins/SkinTypes.h"

namespace Root {

class ROOT_UIConfig;

/// A model among the configuration's objects: an ordinary widget that shows how all widgets of some keys look. It
/// is read once, at the start, and hidden. Each kind of widget has its kind of model.
class SkinTemplate : public Component {
    DESCRIBED(SkinTemplate, Component)
public:
    /// Hides the model and has its look taken down.
    virtual void Init(ROOT_UIConfig& skins);
    /// Once more, when the letters of another language were loaded.
    virtual void Refresh(ROOT_UIConfig& skins) { (void)skins; }
};

class ButtonSkinTemplate : public SkinTemplate {
    DESCRIBED(ButtonSkinTemplate, SkinTemplate)
public:
    bool changeSprite = false;
    bool changeColor = false;
    bool changeText = false;
    bool changeMaterial = false;
    std::vector<ButtonSkinType> buttonSkinTypes;

    void Init(ROOT_UIConfig& skins) override;
};

class TextSkinTemplate : public SkinTemplate {
    DESCRIBED(TextSkinTemplate, SkinTemplate)
public:
    struct LanguageFontVariant {
        RECORD(LanguageFontVariant)
        CONSTANTS::SupportedLanguages language{};
        int size = 0;
        bool bold = false;
        bool italic = false;
    };

    std::vector<TextSkinType> textSkinTypes;
    bool languageDependent = false;
    bool changeGradient = false;
    bool changeShadowColor = false;
    bool changeOutline = false;
    std::vector<LanguageFontVariant> languageVariants;  ///< of several for one language the last counts

    void Init(ROOT_UIConfig& skins) override;
    void Refresh(ROOT_UIConfig& skins) override;
};

class ImageSkinTemplate : public SkinTemplate {
    DESCRIBED(ImageSkinTemplate, SkinTemplate)
public:
    bool changeSprite = false;
    bool changeColor = false;
    std::vector<ImageSkinType> imageSkinTypes;

    void Init(ROOT_UIConfig& skins) override;
    void Refresh(ROOT_UIConfig& skins) override;
};

class PanelSkinTemplate : public SkinTemplate {
    DESCRIBED(PanelSkinTemplate, SkinTemplate)
public:
    bool changeSprite = false;
    bool changeColor = false;
    bool changeText = false;
    std::vector<PanelSkinType> panelSkinTypes;

    void Init(ROOT_UIConfig& skins) override;
};

class SliderSkinTemplate : public SkinTemplate {
    DESCRIBED(SliderSkinTemplate, SkinTemplate)
public:
    bool changeSliderType = false;
    bool overrideFillDirection = false;  ///< sliders run the way this one does
    std::vector<SliderSkinType> sliderSkinTypes;

    void Init(ROOT_UIConfig& skins) override;
};

class ScrollbarSkinTemplate : public SkinTemplate {
    DESCRIBED(ScrollbarSkinTemplate, SkinTemplate)
public:
    std::vector<ScrollbarSkinType> scrollbarSkinTypes;

    void Init(ROOT_UIConfig& skins) override;
};

class CheckboxSkinTemplate : public SkinTemplate {
    DESCRIBED(CheckboxSkinTemplate, SkinTemplate)
public:
    std::vector<CheckboxSkinType> checkboxSkinTypes;

    void Init(ROOT_UIConfig& skins) override;
};

/// The frames are the pictures of its object's children, in their order.
class AnimationSkinTemplate : public SkinTemplate {
    DESCRIBED(AnimationSkinTemplate, SkinTemplate)
public:
    std::vector<AnimationSkinType> animationSkinTypes;

    void Init(ROOT_UIConfig& skins) override;
};

}  // namespace Root
