/*
 * Adds a background image to the engine's scroll bar, along with access to the handle's image and
 * a way to put on a skin.
 */
#pragma once

#include "engine/ui/Slider.h"
#include "game/Forward.h"

namespace Root {

class Image;
struct ScrollbarSkin;

/// The game's scroll bar.
class Scrollbar : public engine::ScrollBar {
    DESCRIBED(Scrollbar, engine::ScrollBar)
public:
    Ref<Image> background;

    Image* HandleImage() const;
    virtual void UISkin(const ScrollbarSkin& skin);
};

}  // namespace Root
