#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include <pango/pangocairo.h>

#include "engine/base/Affine.h"
#include "engine/base/Color.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Texture.h"

namespace engine {

struct TextStyle;

/// One letter of a text, and where it lies from the text's upper left corner.
struct TextLetter {
    float x;
    float baseline;
    float lift;  ///< above the baseline, as accents have it
    PangoFont* font;
    std::uint32_t glyph;
    int character;
    std::optional<Color> color;
    float top;  ///< of its line
    float height;
};

/// The letters of a text as pictures: found once for a size of the screen, and drawn in every frame from then on.
class PaintedLetters {
public:
    struct Text {
        const std::vector<TextLetter>& letters;
        const TextStyle& style;
        float shrink;  ///< how much smaller than the style has them
    };
    struct Way {
        float scale = 0;       ///< from the text's pixels to those of the screen
        bool isLoose = false;  ///< each letter moves on its own
        bool isStill = false;  ///< pixel on pixel, and so without clear edges

        friend bool operator==(const Way&, const Way&) = default;
    };
    /// Costs nothing when they are there already.
    void Paint(const Text& text, const Way& wanted);
    /// The text is another one.
    void Forget() { way = {}; }

    struct Look {
        Color letters;
        Color outlines;
        const engine::Paint& paint;
        bool isFlat = false;  ///< without colours from tags or a gradient
    };
    /// The transforms, one for each character, may be left out.
    void Draw(Painter& painter, const Text& text, const Affine& toWorld, const Look& look,
              const std::vector<Affine>& perCharacter) const;

private:
    struct Origin {
        const Texture* texture;
        std::size_t letter;
        bool isColored;
    };
    struct Quads {
        std::vector<TexturePiece> pieces;
        std::vector<Origin> origins;  ///< one for each
    };
    struct Ink {
        Color color;
        const engine::Paint& paint;
        bool isFlat;
    };
    void Draw(const Quads& quads, Painter& painter, const Text& text, const Affine& toWorld, const Ink& ink,
              const std::vector<Affine>& perCharacter) const;

    Way way;
    int edition = 0;  ///< of the glyphs
    Quads fills;
    Quads outlines;
    bool isPlain = true;  ///< all fills have one colour
};

}  // namespace engine
