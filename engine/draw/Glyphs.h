#pragma once

#include <cstdint>

#include <pango/pangocairo.h>

#include "engine/base/Rect.h"
#include "engine/draw/Texture.h"

namespace engine {

/// One painted letter: where its pixels are, and where they go, from the letter's place on the line.
struct Glyph {
    TexturePart part;
    Rect rect;  ///< in pixels of a screen that is 1024 high
};

/// Letters painted once, white, for every font, size and outline in use, on pages that all texts share.
class Glyphs {
public:
    /// `scale` brings the font's size to real pixels.
    static const Glyph& Get(PangoFont* font, std::uint32_t glyph, float scale, float outline);
    /// Changes when the pages were full and all letters are painted anew: what was got before is gone.
    static int Edition();
    static void Close();
};

}  // namespace engine
