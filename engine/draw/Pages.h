#pragma once

#include <memory>
#include <vector>

#include "engine/draw/Bitmap.h"
#include "engine/draw/Texture.h"

namespace engine {

/// Packs many small pictures into few textures, so that they can be drawn together. The edge of each is
/// repeated around it, so that nothing of its neighbours shows. A page is used anew when all that lay on it
/// was given back.
class Pages {
public:
    static constexpr int PageSize = 2048;

    /// Pictures larger than half a page get a texture of their own.
    TexturePart Add(const Bitmap& pixels);
    void Remove(const TexturePart& part);
    int Count() const { return static_cast<int>(pages.size()); }
    void Clear() { pages.clear(); }

private:
    /// A row on a page, as high as the first picture on it.
    struct Shelf {
        int top;
        int height;
        int used;
    };
    struct Page {
        std::unique_ptr<Texture> texture;
        std::vector<Shelf> shelves;
        int count = 0;
    };
    struct Spot {
        Page* page;
        int left;
        int top;
    };
    static bool Fits(Page& page, int width, int height, Spot& spot);

    std::vector<std::unique_ptr<Page>> pages;
};

}  // namespace engine
