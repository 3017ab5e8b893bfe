#pragma once

#include <memory>
#include <vector>

#include "engine/draw/Bitmap.h"
#include "engine/draw/Texture.h"

namespace engine {

/// Packs many small pictures into few textures, so that they can be drawn together. The edge of each is
/// repeated around it, so that nothing of its neighbours shows. A page goes when all that lay on it was given
/// back.
class Pages {
public:
    static constexpr int PageWidth = 2048;
    static constexpr int PageHeight = 1024;

    /// How wide the edges are. They are halved in each smaller copy of a page, and must outlast those in use.
    explicit Pages(int edge = 1) : edge(edge) {}

    /// Pictures wider or higher than half a page get a texture of their own.
    TexturePart Add(const Bitmap& pixels);
    void Remove(const TexturePart& part);
    /// Makes the smaller copies of pages with new pictures, where pictures are shown smaller than they are.
    void MakeCopies();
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
        bool hasNew = false;
    };
    struct Spot {
        Page* page;
        int left;
        int top;
    };
    /// Tightly: without much room above it on its shelf.
    static bool Fits(Page& page, int width, int height, bool isTight, Spot& spot);

    int WithEdge(int length) const;
    Bitmap WithEdge(const Bitmap& pixels) const;

    int edge;
    std::vector<std::unique_ptr<Page>> pages;
};

}  // namespace engine
