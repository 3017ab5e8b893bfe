/*
 * Keeps track of which parts of the view a pile covers, on a coarse grid with one row of bits for
 * each strip of the view. Begin readies a pile for reuse, and Touches first marks the places added
 * since it was last asked, then tests the new bounds. Cells are coarser than rectangles, so near
 * neighbours may count as touching.
 */
#include "engine/draw/Pile.h"

#include "engine/base/Math.h"
#include "engine/draw/Texture.h"

namespace engine {

/// Columns up to each one, since to shift so many bits takes long.
const Pile::Masks Pile::upTo = [] {
    Masks masks;
    for (std::size_t i = 0; i < Columns; ++i) masks[i + 1] = masks[i] << 1U | std::bitset<Columns>(1);
    return masks;
}();

void Pile::Begin(const Kind& newKind, const Rect& view, float pixelsPerUnit) {
    kind = newKind;
    origin = view.min;
    cellsPerUnit = Vector2{Columns, Rows} / view.Size();
    constexpr float slightly = 1.4F;  // smaller: the shaders sharpen that away
    unitsOfTexture = {};
    // With 280 texels at 100 pixels per unit this is 2 units, so a picture shown narrower than
    // that counts as shrunk. Left at 0, Measure never finds one.
    if (kind.texture && kind.texture->HasCopies())
        unitsOfTexture =
            Vector2{static_cast<float>(kind.texture->Width()), static_cast<float>(kind.texture->Height())} /
            (pixelsPerUnit * slightly);
    isShrunk = false;
    quads = 0;
    places.clear();
    // Untouched cells are still empty, which spares clearing them.
    if (std::exchange(marked, 0) > 0) cells = {};
}

Pile::Cells Pile::CellsOf(const Rect& bounds) const {
    const Vector2 low = (bounds.min - origin) * cellsPerUnit;
    const Vector2 high = (bounds.max - origin) * cellsPerUnit;
    const auto left = static_cast<std::size_t>(WholeBetween(0, Columns - 1, low.x));
    const auto right = static_cast<std::size_t>(WholeBetween(0, Columns - 1, high.x));
    // The XOR leaves the columns from left to right: for 2 to 4, 11111 ^ 00011 = 11100.
    return {WholeBetween(0, Rows - 1, low.y), WholeBetween(0, Rows - 1, high.y), upTo[right + 1] ^ upTo[left]};
}

bool Pile::Touches(const Rect& bounds) {
    for (; marked < places.size(); ++marked) {
        const Cells covered = CellsOf(places[marked]);
        for (int row = covered.bottom; row <= covered.top; ++row)
            cells[static_cast<std::size_t>(row)] |= covered.columns;
    }
    const Cells wanted = CellsOf(bounds);
    for (int row = wanted.bottom; row <= wanted.top; ++row)
        if ((cells[static_cast<std::size_t>(row)] & wanted.columns).any()) return true;
    return false;
}

}  // namespace engine
