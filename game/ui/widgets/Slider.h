#pragma once

#include "engine/ui/Slider.h"
#include "game/Forward.h"

namespace Root {

class Image;
struct SliderSkin;

/// The game's slider; files that say "Slider" mean this one.
class Slider : public engine::Slider {
    DESCRIBED(Slider, engine::Slider)
public:
    Ref<Image> background;
    Ref<Image> foreground;

    Image* HandleImage() const;
    Image* FillImage() const;
    void Created() override;
    bool IsFullyVisible() const;
    virtual void UISkin(const SliderSkin& skin);
};

}  // namespace Root
