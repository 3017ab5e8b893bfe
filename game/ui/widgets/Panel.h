#pragma once

#include "engine/scene/Component.h"

namespace Root {

class Image;
class Text;
struct PanelSkin;

/// What things lie on: a sheet with its frame and perhaps a text.
class Panel : public engine::Component {
    DESCRIBED(Panel, engine::Component)
public:
    engine::Ref<Image> background;
    engine::Ref<Image> frame;
    engine::Ref<Text> text;

    virtual void UISkin(const PanelSkin& skin);
};

}  // namespace Root
