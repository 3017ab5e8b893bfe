/*
 * Gathers quads in piles of one texture, fill, greyness and opacity, and sends them to the card
 * pile by pile. Begin sets the view, the target and the GL state that the drawing calls rely on;
 * End sends the rest. In between, each Draw brings its corners into the world, drops what the
 * clips hide, cuts what they cross and asks PileFor for a pile. Flush empties the piles from the
 * bottom up, which keeps the order wherever things overlap.
 */
#include "engine/draw/Painter.h"

#include <algorithm>
#include <cmath>

#include <GLES2/gl2.h>

#include "engine/draw/RenderTarget.h"
#include "engine/draw/Screen.h"

namespace engine {

/// Each corner from its own numbers alone, so that neighbours with a common edge leave no gap.
inline Painter::Corners Painter::CornersOf(const Rect& rect, const Affine& toWorld) {
    const Vector2 left = toWorld.right * rect.min.x;
    const Vector2 right = toWorld.right * rect.max.x;
    const Vector2 lower = toWorld.up * rect.min.y + toWorld.origin;
    const Vector2 upper = toWorld.up * rect.max.y + toWorld.origin;
    // From the lower left over the top to the lower right. AddPicture counts on this order for the
    // picture's area and for the foot's tint at the first and last corner.
    return {left + lower, left + upper, right + upper, right + lower};
}

/// What every picture goes through is spared a call, and what few do is kept out of its way.
[[gnu::always_inline]] inline void Painter::AddPicture(Pile& pile, const Rect& area, const Corners& corners,
                                                       bool isCut, const Look& look) const {
    Vertex* const quad = pile.AddQuad();
    quad[0] = {corners[0], area.min, look.foot};
    quad[1] = {corners[1], {area.min.x, area.max.y}, look.tint};
    quad[2] = {corners[2], area.max, look.tint};
    quad[3] = {corners[3], {area.max.x, area.min.y}, look.foot};
    // Only textures with smaller copies need measuring. Two sides that meet are enough, since the
    // opposite ones are as long.
    if (const Texture* const texture = pile.GetKind().texture; texture && texture->HasCopies()) {
        pile.Measure(quad[0], quad[1]);
        pile.Measure(quad[0], quad[3]);
    }
    if (!isCut) return;
    // The quad is taken back before its cut form goes in. AddCut copies the corners before it adds
    // anything, so their place may be written over.
    pile.TakeBack();
    AddCut(pile, {quad, 4});
}

Painter::Painter() {
    // Everything goes as quads, so that the card keeps one list of indices for good.
    std::vector<std::uint16_t> indices;
    indices.reserve(MostQuads * 6);
    // The second quad gets 4, 5, 6, 4, 6, 7. Indices have 16 bits, so a single call can't reach
    // further than this list, and Flush divides larger piles.
    for (unsigned first = 0; first < MostQuads * 4; first += 4)
        for (const unsigned corner : {0, 1, 2, 0, 2, 3})
            indices.push_back(static_cast<std::uint16_t>(first + corner));
    glGenBuffers(2, buffers);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * 2), indices.data(),
                 GL_STATIC_DRAW);
}

Painter::~Painter() {
    // Deleting needs a GL context, so it is left out once the screen is closed.
    if (!Screen::IsOpen()) return;
    glDeleteBuffers(2, buffers);
}

void Painter::Begin(const Rect& newView, const RenderTarget* target, std::uint32_t newLayers) {
    atWork = this;
    view = newView;
    layers = newLayers;
    clips.Begin(view);
    drawCalls = vertexCount = 0;
    const Vector2 pixels = target
                               ? Vector2{static_cast<float>(target->Width()), static_cast<float>(target->Height())}
                               : Screen::Size();
    // A view 10 units high on 1080 pixels gives 108; a view without height gives 1 instead of a
    // division by zero.
    pixelsPerUnit = view.Height() > 0 ? pixels.y / view.Height() : 1;

    glBindFramebuffer(GL_FRAMEBUFFER, target ? target->Name() : 0);
    const int left = target ? 0 : static_cast<int>(Screen::Margin());
    glViewport(left, 0, static_cast<int>(pixels.x), static_cast<int>(pixels.y));
    // The box only takes effect in Clear, which switches the test on: glClear keeps to the scissor
    // box but not to the viewport.
    glScissor(left, 0, static_cast<int>(pixels.x), static_cast<int>(pixels.y));
    // Brings the view to GL's range from -1 to 1. With a height of 10 around 3, the factor is 0.2,
    // and the upper edge at 8 becomes 1.6 - 0.6 = 1.
    const Vector2 factor{2 / std::max(view.Width(), 1e-6F), 2 / std::max(view.Height(), 1e-6F)};
    shaders.SetView(factor, -(view.Center() * factor));
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);

    // Flush fills and draws from whatever is bound, so both buffers must stay bound until End. The
    // vertices are described afterwards, since GL ties their layout to the array buffer bound at
    // that moment.
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    Shaders::DescribeVertices();
}

void Painter::End() {
    Flush();
    // Starts the next picture without any fade left over from this one.
    alphas.assign(1, 1);
    atWork = nullptr;
}

void Painter::FinishWaiting() {
    // Does nothing outside Begin and End, when no painter is at work.
    if (atWork) atWork->Flush();
}

void Painter::Clear(const Color& color) {
    // What waits was drawn before the clearing, so it must reach the target first; otherwise it
    // would appear on top of the new colour.
    Flush();
    // Colour is multiplied by alpha, as the blending set in Begin expects of what it adds.
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glEnable(GL_SCISSOR_TEST);
    glClear(GL_COLOR_BUFFER_BIT);
    glDisable(GL_SCISSOR_TEST);
}

Pile& Painter::PileFor(const Texture* texture, const Paint& paint, bool isOpaque, const Rect& bounds) {
    const Pile::Kind kind{texture, paint.fill.a > 0 ? paint.fill.ToBytes() : 0,
                          static_cast<std::uint8_t>(paint.greyness > 0 ? Clamp01(paint.greyness) * 255 : 0),
                          isOpaque};
    // The place needn't be noted here, because the search below never asks the first pile whether
    // it touches anything.
    if (pileCount == 1 && piles.front().GetKind() == kind) return piles.front();  // below which nothing goes
    constexpr std::size_t reach = 16;  // further back hardly anything is found
    Pile* found = nullptr;
    // Searches from the newest pile back. A picture may join an older pile only if it touches none
    // of the newer ones, or it would slip beneath them: after piles A and B, another A joins the
    // first one only where it is clear of B.
    for (std::size_t i = pileCount; !found && i > 0 && i + reach > pileCount; --i) {
        Pile& pile = piles[i - 1];
        if (pile.GetKind() == kind)
            found = &pile;
        else if (i == 1 || pile.Touches(bounds))
            break;
    }
    if (!found) {
        constexpr std::size_t most = 200;  // each takes some memory
        // Flush sets the count to 0, so the new pile becomes the first. Piles stay in the list for
        // use in later rounds. The one returned holds only until the next call, which may flush
        // them or move the list.
        if (pileCount == most) Flush();
        if (pileCount == piles.size()) piles.emplace_back();
        found = &piles[pileCount++];
        found->Begin(kind, view, pixelsPerUnit);
    }
    found->AddPlace(bounds);
    return *found;
}

Painter::Look Painter::LookOf(const Paint& paint, const Color& lowerTint) const {
    Look look;
    look.tint = paint.tint.WithAlpha(paint.tint.a * Alpha()).ToBytes();
    // Equal tints give equal bytes, by which Draw knows a picture without a gradient.
    look.foot = lowerTint == paint.tint ? look.tint : lowerTint.WithAlpha(lowerTint.a * Alpha()).ToBytes();
    return look;
}

void Painter::Draw(const TexturePart& part, const Rect& rect, const Affine& toWorld, const Paint& paint,
                   const Color& lowerTint) {
    if (part.held != TexturePart::Whole) {
        if (part.held.IsEmpty()) return;
        // Only the share that holds something is drawn, on the matching share of the rectangle.
        return Draw({part.texture, part.area}, rect.Part(part.held), toWorld, paint, lowerTint);
    }
    const Corners corners = CornersOf(rect, toWorld);
    const Rect bounds = BoundsOf(corners);
    if (!clips.Sees(bounds)) return;

    const Look look = LookOf(paint, lowerTint);
    // Turned patches would show gaps where the corner of one lies on the edge of another.
    const bool isUpright = toWorld.right.y == 0 && toWorld.up.x == 0;
    // Patches get one tint for all corners, so a picture with a gradient is drawn whole.
    if (!part.patches.empty() && isUpright && look.foot == look.tint)
        return DrawPatches(part, rect, toWorld, bounds, paint);
    // A texture may have clear pixels, so here only plain colour without transparency goes to the
    // piles drawn without blending.
    Pile& pile = PileFor(part.texture, paint, !part.texture && look.IsOpaque(), bounds);
    AddPicture(pile, part.area, corners, clips.Cuts(bounds), look);
}

/// Those that hide all behind them come together.
void Painter::DrawPatches(const TexturePart& part, const Rect& rect, const Affine& toWorld, const Rect& bounds,
                          const Paint& paint) {
    const Look look = LookOf(paint, paint.tint);
    for (const bool areOpaque : {true, false}) {
        // Asking for a pile would create it even with nothing to put in, so a kind of patch that
        // doesn't occur is passed over.
        if (std::ranges::find(part.patches, areOpaque, &Patch::isOpaque) == part.patches.end()) continue;
        Pile& pile = PileFor(part.texture, paint, look.IsOpaque() && areOpaque, bounds);
        for (const Patch& patch : part.patches) {
            if (patch.isOpaque != areOpaque) continue;
            const Corners corners = CornersOf(rect.Part(patch.share), toWorld);
            const Rect own = BoundsOf(corners);
            if (clips.Sees(own)) AddPicture(pile, part.area.Part(patch.share), corners, clips.Cuts(own), look);
        }
    }
}

void Painter::Draw(const Texture* texture, std::span<const TexturePiece> pieces, const Affine& toWorld,
                   const Paint& paint) {
    if (pieces.empty()) return;
    Rect all = pieces.front().rect;
    for (const TexturePiece& piece : pieces) all = all.Union(piece.rect);
    const Rect bounds = BoundsOf(all, toWorld);
    if (!clips.Sees(bounds)) return;
    const Look look = LookOf(paint, paint.tint);
    Pile& pile = PileFor(texture, paint, !texture && look.IsOpaque(), bounds);
    // Asked once for all pieces: where the clips don't cut the whole, they cut none of its pieces.
    const bool isCut = clips.Cuts(bounds);
    for (const TexturePiece& piece : pieces)
        AddPicture(pile, piece.area, CornersOf(piece.rect, toWorld), isCut, look);
}

// The corners are already in the world and carry their tint. Of the paint only fill and greyness
// count here; the caller must have worked its tint into the corners, as MeshRenderer does.
void Painter::Draw(const Texture* texture, std::span<const Vertex> corners,
                   std::span<const std::uint16_t> triangles, const Paint& paint) {
    if (corners.empty()) return;
    Rect all{corners.front().position, corners.front().position};
    for (const Vertex& corner : corners) all = all.Union({corner.position, corner.position});
    if (!clips.Sees(all)) return;
    Pile& pile = PileFor(texture, paint, false, all);
    const auto at = [&](std::size_t index) {
        Vertex vertex = corners[triangles[index]];
        if (Alpha() < 1) {
            // Only the top byte, the alpha, fades: 200 under an alpha of 0.5 becomes 100, and
            // adding 0.5 rounds it.
            const auto alpha = static_cast<float>(vertex.tint >> 24U) * Alpha();
            vertex.tint = (vertex.tint & 0xFFFFFFU) | static_cast<std::uint32_t>(alpha + 0.5F) << 24U;
        }
        return vertex;
    };
    for (std::size_t i = 0; i + 2 < triangles.size(); i += 3) {
        const std::array triangle{at(i), at(i + 1), at(i + 2)};
        const Rect bounds = BoundsOf(std::array{triangle[0].position, triangle[1].position, triangle[2].position});
        if (!clips.Sees(bounds)) continue;
        // Measured before cutting, while the sides still have their full length.
        for (const std::size_t side : {0, 1, 2}) pile.Measure(triangle[side], triangle[(side + 1) % 3]);
        if (clips.Cuts(bounds))
            AddCut(pile, triangle);
        else
            AddShape(pile, triangle);
    }
}

/// Without dents. It becomes a fan of quads; the last one may be a triangle with a corner named twice.
void Painter::AddShape(Pile& pile, std::span<const Vertex> corners) {
    // Five corners give the quads 0, 1, 2, 3 and 0, 3, 4, 4; a triangle gives 0, 1, 2, 2, whose
    // second half has no area. Fewer than three corners, as may be left after a cut, add nothing.
    for (std::size_t i = 1; i + 1 < corners.size(); i += 2) {
        Vertex* const quad = pile.AddQuad();
        quad[0] = corners[0];
        quad[1] = corners[i];
        quad[2] = corners[i + 1];
        quad[3] = corners[std::min(i + 2, corners.size() - 1)];
    }
}

[[gnu::noinline]] void Painter::AddCut(Pile& pile, std::span<const Vertex> corners) const {
    Clips::Shape shape;
    shape.count = corners.size();
    std::ranges::copy(corners, shape.corners.begin());
    // Changes corners and count in place, so the shape is read only afterwards.
    clips.Cut(shape);
    AddShape(pile, {shape.corners.data(), shape.count});
}

void Painter::Flush() {
    // The count is reset at once, but the piles keep their contents for this loop; Begin makes one
    // ready again when PileFor next hands it out.
    for (const Pile& pile : std::span(piles).first(std::exchange(pileCount, 0))) {
        const Pile::Kind& kind = pile.GetKind();
        if (kind.texture) kind.texture->Use(pile.IsShrunk());
        shaders.Use(kind.texture != nullptr, kind.fill, kind.greyness);
        kind.isOpaque ? glDisable(GL_BLEND) : glEnable(GL_BLEND);
        std::span<const Vertex> left = pile.Corners();
        while (!left.empty()) {
            // The limit is a multiple of four, so no quad is torn apart. Each portion replaces the
            // buffer's contents and starts again at index 0.
            const std::span<const Vertex> some = left.first(std::min(left.size(), MostQuads * 4));
            glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(some.size_bytes()), some.data(), GL_STREAM_DRAW);
            // Six indices for every four corners: 8 corners make 2 quads and 12 indices.
            glDrawElements(GL_TRIANGLES, static_cast<int>(some.size() / 4 * 6), GL_UNSIGNED_SHORT, nullptr);
            ++drawCalls;
            vertexCount += static_cast<int>(some.size());
            left = left.subspan(some.size());
        }
    }
}

}  // namespace engine
