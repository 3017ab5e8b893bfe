#pragma once

#include <functional>
#include <string>

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timeline/bubbles/BubbleKinds.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Root {

class BubbleSpeaker;

/// One bubble: what somebody says, as words or as a picture. It is as large as that needs, and stands over its
/// speaker.
class Bubble : public Component {
    DESCRIBED(Bubble, Component)
public:
    using BubbleType = Root::BubbleType;
    using TipType = Root::TipType;
    using TipPlace = Root::TipPlace;

    Ref<engine::Text> text;
    Ref<engine::Image> picture;
    Ref<Object> tip;
    Ref<BubbleSpeaker> speaker;
    std::function<void()> BubbleHiddenCallback;  ///< once, when it begins to hide

    void SetText(const std::string& words);
    void SetPicture(const Ref<Sprite>& shown);
    /// Over its speaker, but inside the canvas; the tip stays with the speaker.
    void Align(const Object& canvas);
    void Hide();
    void Destroyed() override;
};

}  // namespace Root
