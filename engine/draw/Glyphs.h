#pragma once

#include <cstdint>

#include <pango/pangocairo.h>

#include "engine/base/Rect.h"
#include "engine/draw/Texture.h"

namespace engine {

/// One painted letter: where its pixels are, and where they go, from the letter's place on the line.
struct Glyph {
    const Texture* texture = nullptr;
    TexturePiece piece;      ///< in real pixels
    TexturePiece softPiece;  ///< with clear pixels around, for letters that lie between those of the screen
    bool isColored = false;  ///< a picture such as an emoji, unlike a letter, which is white
};

/// Letters painted once, for every font, size and outline in use, on pages that all texts share.
class Glyphs {
public:
    /// What is painted, and how.
    struct Key {
        PangoFont* font;
        std::uint32_t glyph;
        float scale;        ///< from the font's size to real pixels
        int shift = 0;      ///< to the right, in quarters of a pixel, so that letters keep their distances
        float outline = 0;  ///< the letter's surroundings up to this width, in place of itself

        /// An outline leaves out what that of the letter before covers, so that they can be seen through.
        PangoFont* fontBefore = nullptr;
        std::uint32_t glyphBefore = 0;
        int stepRight = 0;  ///< from that letter to this one, in quarters of a pixel
        int stepUp = 0;

        friend bool operator==(const Key&, const Key&) = default;
    };
    static const Glyph& Get(const Key& key);

    /// Changes when all letters are painted anew: what was got before is gone.
    static int Edition();
    /// Starts over with empty pages when letters of former texts have filled them. Only between two pictures,
    /// since one that is being drawn needs its pages.
    static void MakeRoom();
    static void Close();
};

}  // namespace engine
