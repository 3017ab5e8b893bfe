#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/Affine.h"
#include "engine/base/Color.h"
#include "engine/base/Rect.h"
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
    std::uint32_t greyness = 0;
};

/// Gathers what is drawn and hands it to the graphics card in as few pieces as the textures allow. There is
/// one shader and one vertex format.
class Painter {
public:
    /// Everything until End is seen through this view of the world: into a target, or onto the screen.
    void Begin(const Rect& view, RenderTarget* target = nullptr);
    void End();
    /// Fills the target, or the screen, that Begin has chosen.
    void Clear(const Color& color);

    /// A part of a texture on a rectangle, which the transform brings into the world. Without a texture the
    /// rectangle has the paint's colours.
    void Draw(const TexturePart& part, const Rect& rect, const Affine& toWorld, const Paint& paint);
    /// Triangles: three indices each.
    void Draw(Texture* texture, std::span<const Vertex> vertices, std::span<const std::uint16_t> indices);

    /// Until the matching PopClip nothing is drawn outside the rectangle. Turned ones clip just as well, and
    /// clips lie inside one another.
    void PushClip(const Rect& rect, const Affine& toWorld);
    void PopClip();

    /// Multiplies the opacity of all that is drawn until the matching PopAlpha.
    void PushAlpha(float alpha);
    void PopAlpha();

    const Rect& View() const { return view; }
    /// How many pixels one unit of the world takes, for what is painted to measure, such as texts.
    float PixelsPerUnit() const { return pixelsPerUnit; }
    /// Since the last frame began.
    int DrawCalls() const { return drawCalls; }

private:
    struct ClipArea {
        std::array<Vector2, 4> corners;
    };

    void Use(Texture* texture);
    void Flush();

    Rect view;
    float pixelsPerUnit = 100;
    int drawCalls = 0;
    std::vector<Vertex> vertices;
    std::vector<std::uint16_t> indices;
    std::vector<ClipArea> clips;
    std::vector<float> alphas{1};
    Texture* texture = nullptr;
};

}  // namespace engine
