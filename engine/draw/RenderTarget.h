#pragma once

#include "engine/draw/Texture.h"

namespace engine {

class Bitmap;

/// A picture to draw into: a minigame in its popup, a portrait, the screen of a run without a window.
class RenderTarget : public Referable {
public:
    RenderTarget(int width, int height);
    ~RenderTarget() override;

    Texture& Picture() { return picture; }
    int Width() const { return picture.Width(); }
    int Height() const { return picture.Height(); }
    Bitmap Read() const;
    unsigned Name() const { return name; }  ///< the graphics card's

private:
    Texture picture;
    unsigned name = 0;
};

}  // namespace engine
