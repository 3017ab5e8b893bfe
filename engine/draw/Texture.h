#pragma once

#include "engine/base/Rect.h"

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
    unsigned Name() const { return name; }  ///< the graphics card's

private:
    int width;
    int height;
    unsigned name = 0;
};

/// A part of a texture, in shares of it. `area` names the corners as they are seen: min is the lower left.
struct TexturePart {
    const Texture* texture = nullptr;
    Rect area{{0, 1}, {1, 0}};

    /// A part of this part, again in shares.
    TexturePart Cut(const Rect& share) const {
        const Vector2 size = area.max - area.min;
        return {texture, {area.min + size * share.min, area.min + size * share.max}};
    }
};

}  // namespace engine
