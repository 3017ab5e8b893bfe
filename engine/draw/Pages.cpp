/*
 * Finds places for small pictures on shared textures and tells where they lie. Add widens a
 * picture by its repeated edge, lets Fits claim a spot on a shelf, and writes it there. Each page
 * counts its pictures, and Remove drops the page with the last of them; until then the room of a
 * removed picture isn't used again.
 */
#include "engine/draw/Pages.h"

#include <algorithm>

namespace engine {
namespace {

TexturePart PartOf(const Texture& texture, int left, int top, int width, int height) {
    const Vector2 all{static_cast<float>(texture.Width()), static_cast<float>(texture.Height())};
    const auto share = [all](int x, int y) {
        return Vector2{static_cast<float>(x) / all.x, static_cast<float>(y) / all.y};
    };
    // Rows of pixels count downwards, while a rectangle's min is its lower corner, so min takes
    // the bottom row and max the top one.
    return {&texture, {share(left, top + height), share(left + width, top)}};
}

}  // namespace

/// The edges also fill the picture up to whole steps, so that no pixel of a smaller copy mixes neighbours.
int Pages::WithEdge(int length) const {
    // With an edge of 4, a length of 10 is filled up to 12 and becomes 20: 4 before the picture, 6
    // after it.
    return (length + edge - 1) / edge * edge + 2 * edge;
}

Bitmap Pages::WithEdge(const Bitmap& pixels) const {
    Bitmap wide(WithEdge(pixels.Width()), WithEdge(pixels.Height()));
    for (int y = 0; y < wide.Height(); ++y) {
        const std::uint32_t* from = pixels.Row(std::clamp(y - edge, 0, pixels.Height() - 1));
        std::uint32_t* to = wide.Row(y);
        std::fill_n(to, edge, from[0]);
        std::copy_n(from, pixels.Width(), to + edge);
        std::fill(to + edge + pixels.Width(), to + wide.Width(), from[pixels.Width() - 1]);
    }
    return wide;
}

bool Pages::Fits(Page& page, int width, int height, bool isTight, Spot& spot) {
    Shelf* best = nullptr;
    for (Shelf& shelf : page.shelves) {
        // A tight search for a height of 20 takes shelves up to 34 high, so that low pictures
        // don't use up high shelves.
        const bool fits = shelf.height >= height && shelf.used + width <= PageWidth &&
                          (!isTight || shelf.height <= height * 3 / 2 + 4);
        if (fits && (!best || shelf.height < best->height)) best = &shelf;
    }
    if (!best) {
        const int top = page.shelves.empty() ? 0 : page.shelves.back().top + page.shelves.back().height;
        if (top + height > PageHeight) return false;
        best = &page.shelves.emplace_back(top, height, 0);
    }
    // Success already claims the place, so the caller must write there and ask no other page.
    spot = {&page, best->used, best->top};
    best->used += width;
    return true;
}

TexturePart Pages::Add(const Bitmap& pixels) {
    if (pixels.IsEmpty()) return {};
    if (WithEdge(pixels.Width()) > PageWidth / 2 || WithEdge(pixels.Height()) > PageHeight / 2) {
        Page& page = *pages.emplace_back(std::make_unique<Page>());
        page.texture = std::make_unique<Texture>(pixels.Width(), pixels.Height());
        page.texture->Write(0, 0, pixels);
        // With its width used up and no height left below, this shelf makes Fits refuse the page
        // for other pictures.
        page.shelves.emplace_back(0, PageHeight, PageWidth);  // full
        page.count = 1;
        return PartOf(*page.texture, 0, 0, pixels.Width(), pixels.Height());
    }
    const Bitmap wide = WithEdge(pixels);
    Spot spot{};
    const auto isFound = [&](bool isTight) {
        return std::ranges::any_of(
            pages, [&](auto& page) { return Fits(*page, wide.Width(), wide.Height(), isTight, spot); });
    };
    // The tight search may open new shelves on any page; only when that fails are much higher
    // shelves taken, and then a new page.
    if (!isFound(true) && !isFound(false)) {
        Page& page = *pages.emplace_back(std::make_unique<Page>());
        page.texture = std::make_unique<Texture>(PageWidth, PageHeight);
        // This can't fail, since the picture takes at most half of an empty page each way.
        Fits(page, wide.Width(), wide.Height(), true, spot);
    }
    spot.page->texture->Write(spot.left, spot.top, wide);
    ++spot.page->count;
    spot.page->hasNew = true;
    return PartOf(*spot.page->texture, spot.left + edge, spot.top + edge, pixels.Width(), pixels.Height());
}

void Pages::Remove(const TexturePart& part) {
    const auto page = std::ranges::find(pages, part.texture, [](const auto& one) { return one->texture.get(); });
    if (page != pages.end() && --(*page)->count == 0) pages.erase(page);
}

void Pages::MakeCopies() {
    for (const auto& page : pages)
        if (std::exchange(page->hasNew, false)) page->texture->MakeCopies();
}

}  // namespace engine
