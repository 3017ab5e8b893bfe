#pragma once

#include "engine/base/Rect.h"
#include "engine/base/Ref.h"

namespace engine {

class Bitmap;

/// A picture on the graphics card: a page with many sprites or glyphs, or something that was drawn into.
class Texture : public Referable {
public:
    Texture(int width, int height);
    ~Texture() override;
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return width; }
    int Height() const { return height; }
    /// Puts pixels with their upper left corner at a place counted from the upper left.
    void Write(int left, int top, const Bitmap& pixels);
    Bitmap Read() const;
    unsigned Name() const { return name; }  ///< the graphics card's

private:
    int width;
    int height;
    unsigned name = 0;
};

/// A part of a texture, in shares from 0 to 1; min is the lower left corner as it is seen.
struct TexturePart {
    Texture* texture = nullptr;
    Rect area{{0, 1}, {1, 0}};
};

}  // namespace engine
