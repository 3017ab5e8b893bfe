#pragma once

#include <algorithm>
#include <array>
#include <bitset>
#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/Rect.h"
#include "engine/draw/Vertex.h"

namespace engine {

class Texture;

/// What goes to the graphics card in one piece: quads of one texture. A pile knows where on the view it lies, so
/// that a picture can join an earlier one of its kind wherever nothing that was drawn since is in the way.
class Pile {
public:
    /// What tells piles apart. Whatever the card needn't do for a pixel is left out, since without such a card that
    /// counts for more than the number of piles does.
    struct Kind {
        const Texture* texture;  ///< none for flat colours
        std::uint32_t fill;      ///< 0 for none
        std::uint8_t greyness;
        bool isOpaque;  ///< nothing shows through, and has to be mixed

        friend bool operator==(const Kind&, const Kind&) = default;
    };

    void Begin(const Kind& newKind, const Rect& newView, float pixelsPerUnit);
    const Kind& GetKind() const { return kind; }

    /// Four corners, to be filled in at once.
    Vertex* AddQuad() {
        if (corners.size() == quads * 4) corners.resize(std::max<std::size_t>(256, corners.size() * 2));
        return &corners[quads++ * 4];
    }
    void TakeBack() { --quads; }
    std::span<const Vertex> Corners() const { return std::span(corners).first(quads * 4); }

    /// Notes when something is shown clearly smaller than it was painted, by one of its sides.
    void Measure(const Vertex& from, const Vertex& to) {
        const Vector2 painted = (to.texel - from.texel) * unitsOfTexture;
        isShrunk |= painted.LengthSquared() > (to.position - from.position).LengthSquared();
    }
    bool IsShrunk() const { return isShrunk; }

    /// Whatever is added lies in the places that were named.
    void AddPlace(const Rect& bounds) { places.push_back(bounds); }
    bool Touches(const Rect& bounds);

private:
    static constexpr int Columns = 256;
    static constexpr int Rows = 128;
    /// Those that a place reaches into.
    struct Cells {
        int bottom;
        int top;
        std::bitset<Columns> columns;
    };
    Cells CellsOf(const Rect& bounds) const;
    using Masks = std::array<std::bitset<Columns>, Columns + 1>;
    static const Masks upTo;

    Kind kind{};
    Vector2 origin;  ///< of the cells
    Vector2 cellsPerUnit;
    Vector2 unitsOfTexture;  ///< its size where it is shown as large as it was painted; 0 if it knows only one size
    bool isShrunk = false;
    std::vector<Vertex> corners;  ///< with room for more
    std::size_t quads = 0;
    std::vector<Rect> places;
    std::size_t marked = 0;  ///< of the places; the others wait until somebody asks
    std::array<std::bitset<Columns>, Rows> cells;
};

}  // namespace engine
