#pragma once

#include <span>

#include "engine/base/Rect.h"
#include "engine/draw/Patch.h"

namespace engine {

class Bitmap;

/// A picture on the graphics card: a page with many sprites or letters, or something that was drawn into.
class Texture {
public:
    Texture(int width, int height);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return width; }
    int Height() const { return height; }
    /// Puts pixels with their upper left corner at a place counted from the upper left.
    void Write(int left, int top, const Bitmap& pixels);
    /// Lets the card keep smaller copies of what was written, for pictures that are shown at a fraction of their
    /// size: their pixels would be picked at random otherwise. Both sides must be powers of two.
    void MakeCopies();
    bool HasCopies() const { return hasCopies; }
    /// For what is drawn next. To choose among the copies costs time for every pixel, so it is said when they are
    /// needed.
    void Use(bool isShrunk) const;
    unsigned Name() const { return name; }  ///< the graphics card's

private:
    int width;
    int height;
    unsigned name = 0;
    bool hasCopies = false;
    mutable bool usesCopies = false;
};

/// A part of a texture, in shares of it. `area` names the corners as they are seen: min is the lower left.
struct TexturePart {
    static constexpr Rect Whole{{0, 0}, {1, 1}};

    const Texture* texture = nullptr;
    Rect area{{0, 1}, {1, 0}};
    /// What the texture holds of the picture, in shares of that one. The rest is clear, and needn't be kept.
    Rect held = Whole;
    std::span<const Patch> patches{};  ///< all that there is to see of a large picture; none for a whole one

    /// A part of this part, in shares of the picture.
    TexturePart Cut(const Rect& share) const {
        if (held == Whole) return {texture, area.Part(share)};
        const Rect left = share.Intersection(held);
        if (left.IsEmpty()) return {texture, area, {}};
        return {texture, area.Part(held.ShareOf(left)), share.ShareOf(left)};
    }
};

/// One of several parts of a texture that are drawn side by side: where it lies on that one, and where it goes.
struct TexturePiece {
    Rect area;  ///< in shares of the texture
    Rect rect;
};

}  // namespace engine
