#pragma once

#include "engine/ui/Image.h"

namespace Root {

struct ImageSkin;

/// The game's picture: it can put on another look.
class Image : public engine::Image {
    DESCRIBED(Image, engine::Image)
public:
    /// A look without a picture switches it off, and none ever switches it on.
    virtual void UISkin(const ImageSkin& skin);
};

/// What parts of a widget do: their whole object goes where the look has no picture for them.
void PutOn(const ImageSkin& skin, Image* part, bool influenceObjectActivity);

}  // namespace Root
