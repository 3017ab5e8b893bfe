#pragma once

#include "engine/base/Ref.h"
#include "engine/draw/Bitmap.h"
#include "engine/draw/Texture.h"

namespace engine {

/// A picture to draw into: a minigame in its popup, a portrait, the screen of a run without a window.
class RenderTarget : public Referable {
public:
    RenderTarget(int width, int height);
    ~RenderTarget() override;

    int Width() const { return picture.Width(); }
    int Height() const { return picture.Height(); }
    /// What was drawn, to be shown elsewhere. It stands the other way up than painted pictures.
    TexturePart Part() const { return {&picture, {{0, 0}, {1, 1}}}; }
    Bitmap Read() const;
    unsigned Name() const { return name; }  ///< the graphics card's

private:
    Texture picture;
    unsigned name = 0;
};

}  // namespace engine
