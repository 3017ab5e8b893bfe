#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace engine {
class Image;
}

namespace Root {

class SkinableText;

/// A button of the level's menu, whose look is chosen by the names of its kind and of its state.
class LevelMenuButtonSkin : public engine::Component {
    DESCRIBED(LevelMenuButtonSkin, engine::Component)
public:
    engine::Ref<engine::Image> background;
    engine::Ref<engine::Image> frame;
    engine::Ref<engine::Image> shadow;
    engine::Ref<engine::Image> shine;
    engine::Ref<engine::Image> highlight;
    engine::Ref<engine::Image> icon;
    engine::Ref<SkinableText> text;

    void SetButtonState(const std::string& type, const std::string& state);

private:
    static void SetImageFromArray(const std::string& type, const std::string& element, const std::string& state,
                                  engine::Image* image);
};

}  // namespace Root
