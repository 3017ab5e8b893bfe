/*
 * Keeps a text's letters as textured quads, in the text's own units, and draws them. Paint gets
 * the glyphs and must run before Draw whenever the scale, the way or the glyphs' edition may have
 * changed, since the quads point to textures of that edition. Draw lays all outlines below all
 * fills. A text of one colour goes to the painter in runs of one texture; others go quad by quad,
 * with their own colours and transforms.
 */
#include "engine/draw/PaintedLetters.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "engine/base/Rect.h"
#include "engine/draw/Glyphs.h"
#include "engine/draw/TextBlock.h"

namespace engine {
namespace {

constexpr float greatestLine = 600;  // in real pixels; letters of higher ones are enlarged
constexpr float greatestOutline = 40;
constexpr float greatestBlur = 100;  // in real pixels, for outlines: each takes as long as its width squared

/// The nearest whole number, quicker than by the library's way for any number there is.
int Whole(float value) {
    // The cast cuts towards zero, so half is added away from it: -1.6 becomes -2.1 and then -2.
    return static_cast<int>(value + (value < 0 ? -0.5F : 0.5F));
}

}  // namespace

void PaintedLetters::Paint(const Text& text, const Way& wanted) {
    if (way == wanted && edition == Glyphs::Edition()) return;
    way = wanted;
    edition = Glyphs::Edition();
    for (Quads* const quads : {&fills, &outlines}) {
        quads->pieces.clear();
        quads->origins.clear();
    }
    isPlain = text.style.lowerColor.a <= 0;
    const float outline = std::min(text.style.outline * text.shrink, greatestOutline);

    const TextLetter* before = nullptr;
    Vector2 placeBefore;
    for (std::size_t i = 0; i < text.letters.size(); ++i) {
        const TextLetter& letter = text.letters[i];
        const float own =
            std::min({way.scale, greatestLine / letter.height, greatestBlur / std::max(outline, 1.0F)});
        // Baselines lie on whole pixels and letters on quarters, and so the pixels meet those of the screen.
        const int quarters = Whole(letter.x * own * 4);
        // A place of 10.3 pixels is 41 quarters: column 10 and a shift of 1. Shift and mask also
        // agree below zero, where -1 gives column -1 and a shift of 3.
        const auto column = static_cast<float>(quarters >> 2);
        const Vector2 place{column, static_cast<float>(Whole(letter.baseline * own)) + letter.lift * own};
        const auto add = [&](Quads& quads, const Glyph& glyph) {
            if (!glyph.texture) return;
            // Only a letter at the screen's own scale and on a whole baseline may do without the
            // clear pixels around it.
            const bool isOnPixels = way.isStill && own == way.scale && letter.lift == 0;
            const auto& [area, rect] = isOnPixels ? glyph.piece : glyph.softPiece;
            quads.pieces.push_back({area, {(place + rect.min) / own, (place + rect.max) / own}});
            // A glyph without a texture leaves no quad, so quads and letters don't count alike,
            // and each quad remembers its letter.
            quads.origins.push_back({glyph.texture, i, glyph.isColored});
            isPlain = isPlain && !glyph.isColored && !letter.color;
        };
        Glyphs::Key key{letter.font, letter.glyph, own, quarters & 3};
        add(fills, Glyphs::Get(key));
        if (outline <= 0) continue;
        key.outline = outline;
        // Both places are kept in quarters of a pixel, the unit of the steps in the key, so their
        // differences are whole numbers.
        const Vector2 exact{static_cast<float>(quarters), std::round(place.y * 4)};
        // The letter before counts only on the same line, and only while letters don't move on
        // their own, as the part left out would then show as a gap.
        if (before && !way.isLoose && before->top == letter.top) {
            key.fontBefore = before->font;
            key.glyphBefore = before->glyph;
            key.stepRight = static_cast<int>(exact.x - placeBefore.x);
            key.stepUp = static_cast<int>(exact.y - placeBefore.y);
        }
        add(outlines, Glyphs::Get(key));
        before = &letter;
        placeBefore = exact;
    }
}

void PaintedLetters::Draw(Painter& painter, const Text& text, const Affine& toWorld, const Look& look,
                          const std::vector<Affine>& perCharacter) const {
    // Outlines go first, so that none covers the fill of a neighbour, and flat, so that colours
    // from tags and the gradient stay with the fills.
    Draw(outlines, painter, text, toWorld, {look.outlines, look.paint, true}, perCharacter);
    Draw(fills, painter, text, toWorld, {look.letters, look.paint, look.isFlat}, perCharacter);
}

void PaintedLetters::Draw(const Quads& quads, Painter& painter, const Text& text, const Affine& toWorld,
                          const Ink& ink, const std::vector<Affine>& perCharacter) const {
    const TextStyle& style = text.style;
    const auto& [pieces, origins] = quads;
    if (perCharacter.empty() && (ink.isFlat || isPlain)) {
        engine::Paint paint = ink.paint;
        paint.tint = ink.color * ink.paint.tint;
        for (std::size_t first = 0, next = 0; first < pieces.size(); first = next) {
            const Texture* const texture = origins[first].texture;
            while (next < pieces.size() && origins[next].texture == texture) ++next;
            painter.Draw(texture, std::span(pieces).subspan(first, next - first), toWorld, paint);
        }
        return;
    }
    float left = 0;
    float right = 0;
    if (style.runsAcross && !pieces.empty()) {
        // The gradient runs from the left edge of the quad whose middle is furthest left to the
        // right edge of the one furthest right, over all lines together.
        const auto middle = [](const TexturePiece& piece) { return piece.rect.Center().x; };
        left = std::ranges::min(pieces, {}, middle).rect.min.x;
        right = std::ranges::max(pieces, {}, middle).rect.max.x;
    }
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        const Origin& quad = origins[i];
        const Rect& rect = pieces[i].rect;
        const TextLetter& letter = text.letters[quad.letter];
        // A negative character becomes a huge number here and so gets the text's own transform,
        // like one beyond the end of the list.
        const auto which = static_cast<std::size_t>(letter.character);
        const Affine place = which < perCharacter.size() ? toWorld * perCharacter[which] : toWorld;
        Color upper = ink.color;
        Color lower = ink.color;
        // The first case that holds wins: pictures take neither ink nor gradient, a tag's colour
        // goes before the gradient, and the ink's colour is left for the rest.
        if (!ink.isFlat && quad.isColored) {
            upper = lower = {};
        } else if (!ink.isFlat && letter.color) {
            upper = lower = *letter.color;
        } else if (!ink.isFlat && style.lowerColor.a > 0) {
            const auto at = [&](float share) {
                return Lerp(ink.color, style.lowerColor, Clamp01(share - style.runOffset));
            };
            // Downwards, the share is measured within the line: in one 40 high, a quad from 10 to
            // 30 below the top gets 0.25 above and 0.75 below. Across, the quad's middle gives one
            // colour to all of it.
            upper = at(style.runsAcross ? (rect.Center().x - left) / (right - left)
                                        : (letter.top - rect.max.y) / letter.height);
            lower = style.runsAcross ? upper : at((letter.top - rect.min.y) / letter.height);
        }
        engine::Paint paint = ink.paint;
        paint.tint = upper * ink.paint.tint;
        painter.Draw({quad.texture, pieces[i].area}, rect, place, paint, lower * ink.paint.tint);
    }
}

}  // namespace engine
