#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
}  // namespace engine

namespace Root {

class SkinableText;

/// A button of the level's menu, whose look is chosen by the names of its kind and of its state.
class LevelMenuButtonSkin : public Component {
    DESCRIBED(LevelMenuButtonSkin, Component)
public:
    Ref<engine::Image> background;
    Ref<engine::Image> frame;
    Ref<engine::Image> shadow;
    Ref<engine::Image> shine;
    Ref<engine::Image> highlight;
    Ref<engine::Image> icon;
    Ref<SkinableText> text;

    void SetButtonState(const std::string& type, const std::string& state);
    /// For scenes, which hand over one text: "SetButtonState(Play Pressed)".
    void SetButtonState(const std::string& typeAndState);

private:
    static void SetImageFromArray(const std::string& type, const std::string& element, const std::string& state,
                                  engine::Image* image);
};

}  // namespace Root
