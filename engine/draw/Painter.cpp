#include "engine/draw/Painter.h"

#include <algorithm>
#include <cmath>

#include <GLES2/gl2.h>

#include "engine/draw/RenderTarget.h"
#include "engine/draw/Screen.h"

namespace engine {
namespace {

constexpr float largeShare = 0.02F;  // of the view: larger pictures are drawn by themselves

}  // namespace

Painter::Painter() {
    // Everything goes as quads, so that the card keeps one list of indices for good.
    std::vector<std::uint16_t> indices;
    indices.reserve(MostQuads * 6);
    for (unsigned first = 0; first < MostQuads * 4; first += 4)
        for (const unsigned corner : {0, 1, 2, 0, 2, 3})
            indices.push_back(static_cast<std::uint16_t>(first + corner));
    glGenBuffers(2, buffers);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * 2), indices.data(),
                 GL_STATIC_DRAW);
    vertices.resize(MostQuads * 4);
}

Painter::~Painter() {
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
    pixelsPerUnit = view.Height() > 0 ? pixels.y / view.Height() : 1;

    glBindFramebuffer(GL_FRAMEBUFFER, target ? target->Name() : 0);
    glViewport(0, 0, static_cast<int>(pixels.x), static_cast<int>(pixels.y));
    const Vector2 factor{2 / std::max(view.Width(), 1e-6F), 2 / std::max(view.Height(), 1e-6F)};
    shaders.SetView(factor, -(view.Center() * factor));
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);

    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    Shaders::DescribeVertices();
}

void Painter::End() {
    BeginBatch();
    alphas.assign(1, 1);
    atWork = nullptr;
}

void Painter::FinishWaiting() {
    if (atWork) atWork->Flush();
}

void Painter::Clear(const Color& color) {
    Flush();
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Painter::BeginBatch() {
    Flush();
    textureCount = 0;
    hasLarge = hasFlat = hasEffects = hidesAll = false;
}

std::uint8_t Painter::Use(const Texture* texture, const Rect& bounds, bool withEffects, bool isOpaque) {
    std::size_t place = texture ? textureCount : 0;
    while (place > 0 && textures[place - 1] != texture->Name()) --place;
    const bool isNew = texture && place == 0;
    // Whatever covers many pixels mustn't pay, in each of them, for the textures and effects of others.
    const bool isLarge = bounds.Width() * bounds.Height() > view.Width() * view.Height() * largeShare;
    const bool hasOthers =
        textureCount > (place > 0 ? 1U : 0U) || (texture && hasFlat) || (hasEffects && !withEffects);
    const bool bringsMore = isNew || (!texture && !hasFlat) || (withEffects && !hasEffects);
    const bool hides = isLarge && isOpaque;
    if ((isLarge && hasOthers) || (hasLarge && bringsMore) || (isNew && textureCount == textures.size()) ||
        hides != hidesAll) {
        BeginBatch();
        place = 0;
    }
    hasLarge |= isLarge;
    hasFlat |= !texture;
    hasEffects |= withEffects;
    hidesAll = hides;
    if (!texture || place > 0) return static_cast<std::uint8_t>(place);
    textures[textureCount] = texture->Name();
    return static_cast<std::uint8_t>(++textureCount);
}

void Painter::Draw(const TexturePart& part, const Rect& rect, const Affine& toWorld, const Paint& paint,
                   const Color& lowerTint) {
    if (part.held != TexturePart::Whole) {
        if (part.held.IsEmpty()) return;
        return Draw({part.texture, part.area}, rect.Part(part.held), toWorld, paint, lowerTint);
    }
    const Corners corners = CornersOf(rect, toWorld);
    const Rect bounds = BoundsOf(corners);
    if (!clips.Sees(bounds)) return;

    Look look;
    look.tint = paint.tint.WithAlpha(paint.tint.a * Alpha()).ToBytes();
    look.foot = lowerTint == paint.tint ? look.tint : lowerTint.WithAlpha(lowerTint.a * Alpha()).ToBytes();
    look.fill = paint.fill.a > 0 ? paint.fill.ToBytes() : 0;
    look.greyness = paint.GreynessByte();
    look.hasEffects = look.fill >> 24U || look.greyness;
    look.isOpaque = (look.tint & look.foot) >> 24U == 0xFF;
    // Turned patches would show gaps where the corner of one lies on the edge of another.
    const bool isUpright = toWorld.right.y == 0 && toWorld.up.x == 0;
    if (!part.patches.empty() && isUpright && look.foot == look.tint)
        return DrawPatches(part, rect, toWorld, bounds, look);
    look.texture = Use(part.texture, bounds, look.hasEffects, look.isOpaque && !part.texture);
    AddPicture(part.area, corners, bounds, look);
}

/// Those that hide all behind them come together.
void Painter::DrawPatches(const TexturePart& part, const Rect& rect, const Affine& toWorld, const Rect& bounds,
                          Look look) {
    for (const bool areOpaque : {true, false}) {
        look.texture = Use(part.texture, bounds, look.hasEffects, look.isOpaque && areOpaque);
        for (const Patch& patch : part.patches) {
            if (patch.isOpaque != areOpaque) continue;
            const Corners corners = CornersOf(rect.Part(patch.share), toWorld);
            const Rect own = BoundsOf(corners);
            if (clips.Sees(own)) AddPicture(part.area.Part(patch.share), corners, own, look);
        }
    }
}

/// Each corner from its own numbers alone, so that neighbours with a common edge leave no gap.
Painter::Corners Painter::CornersOf(const Rect& rect, const Affine& toWorld) {
    const Vector2 left = toWorld.right * rect.min.x;
    const Vector2 right = toWorld.right * rect.max.x;
    const Vector2 lower = toWorld.up * rect.min.y + toWorld.origin;
    const Vector2 upper = toWorld.up * rect.max.y + toWorld.origin;
    return {left + lower, left + upper, right + upper, right + lower};
}

void Painter::AddPicture(const Rect& area, const Corners& corners, const Rect& bounds, const Look& look) {
    Vertex* const quad = AddQuad();
    quad[0] = {corners[0], area.min, look.foot, look.fill, look.greyness, look.texture};
    quad[1] = {corners[1], {area.min.x, area.max.y}, look.tint, look.fill, look.greyness, look.texture};
    quad[2] = {corners[2], area.max, look.tint, look.fill, look.greyness, look.texture};
    quad[3] = {corners[3], {area.max.x, area.min.y}, look.foot, look.fill, look.greyness, look.texture};
    if (!clips.Cuts(bounds)) return;
    --quads;
    AddCut({quad, 4});
}

void Painter::Draw(const Texture* texture, std::span<const Vertex> corners,
                   std::span<const std::uint16_t> triangles) {
    if (corners.empty()) return;
    Rect all{corners.front().position, corners.front().position};
    bool withEffects = false;
    for (const Vertex& corner : corners) {
        all = all.Union({corner.position, corner.position});
        withEffects |= corner.fill >> 24U || corner.greyness;
    }
    const std::uint8_t place = Use(texture, all, withEffects, false);
    const auto at = [&](std::size_t index) {
        Vertex vertex = corners[triangles[index]];
        vertex.texture = place;
        if (Alpha() < 1) {
            const auto alpha = static_cast<float>(vertex.tint >> 24U) * Alpha();
            vertex.tint = (vertex.tint & 0xFFFFFFU) | static_cast<std::uint32_t>(alpha + 0.5F) << 24U;
        }
        return vertex;
    };
    for (std::size_t i = 0; i + 2 < triangles.size(); i += 3) {
        const std::array triangle{at(i), at(i + 1), at(i + 2)};
        const Rect bounds = BoundsOf(std::array{triangle[0].position, triangle[1].position, triangle[2].position});
        if (!clips.Sees(bounds)) continue;
        if (clips.Cuts(bounds))
            AddCut(triangle);
        else
            AddShape(triangle);
    }
}

Vertex* Painter::AddQuad() {
    if (quads == MostQuads) Flush();
    return &vertices[quads++ * 4];
}

/// Without dents. It becomes a fan of quads; the last one may be a triangle with a corner named twice.
void Painter::AddShape(std::span<const Vertex> corners) {
    for (std::size_t i = 1; i + 1 < corners.size(); i += 2) {
        Vertex* const quad = AddQuad();
        quad[0] = corners[0];
        quad[1] = corners[i];
        quad[2] = corners[i + 1];
        quad[3] = corners[std::min(i + 2, corners.size() - 1)];
    }
}

void Painter::AddCut(std::span<const Vertex> corners) {
    Clips::Shape shape;
    shape.count = corners.size();
    std::ranges::copy(corners, shape.corners.begin());
    clips.Cut(shape);
    AddShape({shape.corners.data(), shape.count});
}

void Painter::Flush() {
    if (quads == 0) return;
    for (std::size_t i = 0; i < textureCount; ++i) {
        glActiveTexture(GL_TEXTURE0 + static_cast<unsigned>(i));
        glBindTexture(GL_TEXTURE_2D, textures[i]);
    }
    glActiveTexture(GL_TEXTURE0);
    shaders.Use(textureCount, hasFlat, hasEffects);
    hidesAll ? glDisable(GL_BLEND) : glEnable(GL_BLEND);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(quads * 4 * sizeof(Vertex)), vertices.data(),
                 GL_STREAM_DRAW);
    glDrawElements(GL_TRIANGLES, static_cast<int>(quads * 6), GL_UNSIGNED_SHORT, nullptr);
    ++drawCalls;
    vertexCount += static_cast<int>(quads * 4);
    quads = 0;
}

}  // namespace engine
