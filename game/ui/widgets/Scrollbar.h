#pragma once

#include "engine/ui/Slider.h"

namespace Root {

class Image;
struct ScrollbarSkin;

/// The game's scroll bar.
class Scrollbar : public engine::ScrollBar {
    DESCRIBED(Scrollbar, engine::ScrollBar)
public:
    engine::Ref<Image> background;

    Image* HandleImage() const;
    virtual void UISkin(const ScrollbarSkin& skin);
};

}  // namespace Root
