#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class Image;
class Text;
struct PanelSkin;

/// What things lie on: a sheet with its frame and perhaps a text.
class Panel : public Component {
    DESCRIBED(Panel, Component)
public:
    Ref<Image> background;
    Ref<Image> frame;
    Ref<Text> text;

    virtual void UISkin(const PanelSkin& skin);
};

}  // namespace Root
