#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/Affine.h"
#include "engine/base/Color.h"
#include "engine/draw/Texture.h"

namespace engine {

class RenderTarget;

/// How something is coloured: its own colours times the tint, then towards a flat colour by that one's
/// opacity, then towards grey.
struct Paint {
    Color tint;
    Color fill{1, 1, 1, 0};
    float greyness = 0;
};

/// One corner of what is drawn. Everything has this form, so that everything goes in one batch.
struct Vertex {
    Vector2 position;  ///< in the world
    Vector2 texel;     ///< in shares of the texture
    std::uint32_t tint = 0xFFFFFFFF;
    std::uint32_t fill = 0;
    std::uint8_t greyness = 0;
    std::uint8_t texture = 0;  ///< filled in by the painter
    std::uint16_t unused = 0;
};

/// Gathers what is drawn and hands it to the graphics card in as few pieces as possible: one vertex format,
/// one shader, several textures at a time.
class Painter {
public:
    Painter();
    ~Painter();
    Painter(const Painter&) = delete;
    Painter& operator=(const Painter&) = delete;

    /// Everything until End is seen through this view of the world, into the target, or onto the window.
    void Begin(const Rect& view, const RenderTarget* target, std::uint32_t layers = 0xFFFFFFFF);
    void End();
    void Clear(const Color& color);

    /// A part of a texture on a rectangle, which the transform brings into the world. Without a texture the
    /// rectangle has the paint's colours. The tint can run to another one at the foot.
    void Draw(const TexturePart& part, const Rect& rect, const Affine& toWorld, const Paint& paint) {
        Draw(part, rect, toWorld, paint, paint.tint);
    }
    void Draw(const TexturePart& part, const Rect& rect, const Affine& toWorld, const Paint& paint,
              const Color& lowerTint);
    /// Triangles: three indices each.
    void Draw(const Texture* texture, std::span<const Vertex> corners, std::span<const std::uint16_t> triangles);

    /// Until the matching PopClip nothing is drawn outside the rectangle. Turned ones clip just as well, and
    /// clips lie inside one another. It costs no draw call.
    void PushClip(const Rect& rect, const Affine& toWorld);
    void PopClip() { clips.pop_back(); }

    /// Multiplies the opacity of all that is drawn until the matching PopAlpha.
    void PushAlpha(float alpha) { alphas.push_back(alphas.back() * alpha); }
    void PopAlpha() { alphas.pop_back(); }
    float Alpha() const { return alphas.back(); }

    const Rect& View() const { return view; }
    bool Sees(int layer) const { return layers >> static_cast<unsigned>(layer) & 1U; }
    /// How many pixels one unit of the world takes, for what is painted to measure, such as letters.
    float PixelsPerUnit() const { return pixelsPerUnit; }
    int DrawCalls() const { return drawCalls; }  ///< since the last Begin
    int VertexCount() const { return vertexCount; }

private:
    static constexpr std::size_t MostTextures = 8;

    /// The inner sides of a clip's four edges, and the clip itself when it stands upright.
    struct ClipArea {
        std::array<Vector2, 4> corners;
        Rect bounds;
        bool isUpright;
    };

    std::uint8_t Use(const Texture* texture);
    void AddQuad(const std::array<Vertex, 4>& corners);
    void AddTriangle(const Vertex& a, const Vertex& b, const Vertex& c);
    void AddPolygon(std::span<const Vertex> corners);
    bool IsInsideClips(const Rect& bounds) const;
    void Flush();

    Rect view;
    float pixelsPerUnit = 100;
    std::uint32_t layers = 0xFFFFFFFF;
    int drawCalls = 0;
    int vertexCount = 0;

    std::vector<Vertex> vertices;
    std::vector<std::uint16_t> indices;
    std::vector<const Texture*> textures;
    std::vector<ClipArea> clips;
    std::vector<float> alphas{1};

    Texture white{1, 1};
    unsigned program = 0;
    unsigned buffers[2] = {0, 0};
    int viewPlace = 0;
};

}  // namespace engine
