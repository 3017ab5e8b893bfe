#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/Affine.h"
#include "engine/base/Color.h"
#include "engine/draw/Clips.h"
#include "engine/draw/Pile.h"
#include "engine/draw/Shaders.h"
#include "engine/draw/Texture.h"
#include "engine/draw/Vertex.h"

namespace engine {

class RenderTarget;

/// How something is coloured: its own colours times the tint, then towards a flat colour by that one's
/// opacity, then towards grey.
struct Paint {
    Color tint;
    Color fill{1, 1, 1, 0};
    float greyness = 0;
};

/// Gathers what is drawn and hands it to the graphics card in few pieces: all that has the same texture goes
/// together as long as nothing in between lies on or under it.
class Painter {
public:
    Painter();
    ~Painter();
    Painter(const Painter&) = delete;
    Painter& operator=(const Painter&) = delete;

    /// Everything until End is seen through this view of the world, into the target, or onto the window.
    void Begin(const Rect& view, const RenderTarget* target, std::uint32_t layers = 0xFFFFFFFF);
    void End();
    /// Draws what waits, before a texture that it may need goes away.
    static void FinishWaiting();
    void Clear(const Color& color);

    /// A part of a texture on a rectangle, which the transform brings into the world. Without a texture the
    /// rectangle has the paint's colours. The tint can run to another one at the foot.
    void Draw(const TexturePart& part, const Rect& rect, const Affine& toWorld, const Paint& paint) {
        Draw(part, rect, toWorld, paint, paint.tint);
    }
    void Draw(const TexturePart& part, const Rect& rect, const Affine& toWorld, const Paint& paint,
              const Color& lowerTint);
    /// Several parts of one texture side by side, such as the letters of a line.
    void Draw(const Texture* texture, std::span<const TexturePiece> pieces, const Affine& toWorld,
              const Paint& paint);
    /// Triangles: three indices each. The corners have their own tints.
    void Draw(const Texture* texture, std::span<const Vertex> corners, std::span<const std::uint16_t> triangles,
              const Paint& paint);

    /// Until the matching PopClip nothing is drawn outside the rectangle. Turned ones clip just as well, and
    /// clips lie inside one another. It costs no draw call.
    void PushClip(const Rect& rect, const Affine& toWorld) { clips.Push(rect, toWorld); }
    void PopClip() { clips.Pop(); }

    /// Multiplies the opacity of all that is drawn until the matching PopAlpha.
    void PushAlpha(float alpha) { alphas.push_back(alphas.back() * alpha); }
    /// The same, whatever holds around it.
    void PushOwnAlpha(float alpha) { alphas.push_back(alpha); }
    void PopAlpha() { alphas.pop_back(); }
    float Alpha() const { return alphas.back(); }

    const Rect& View() const { return view; }
    std::uint32_t Layers() const { return layers; }  ///< that are drawn: a bit for each
    /// How many pixels one unit of the world takes, for what is painted to measure, such as letters.
    float PixelsPerUnit() const { return pixelsPerUnit; }
    int DrawCalls() const { return drawCalls; }  ///< since the last Begin
    int VertexCount() const { return vertexCount; }

private:
    static constexpr std::size_t MostQuads = 0x10000 / 4;  ///< that indices of two bytes can tell apart

    using Corners = std::array<Vector2, 4>;
    /// What all corners of a picture have in common.
    struct Look {
        std::uint32_t tint;
        std::uint32_t foot;  ///< the tint of the lower corners

        bool IsOpaque() const { return (tint & foot) >> 24U == 0xFF; }
    };
    Look LookOf(const Paint& paint, const Color& lowerTint) const;
    static Corners CornersOf(const Rect& rect, const Affine& toWorld);
    void DrawPatches(const TexturePart& part, const Rect& rect, const Affine& toWorld, const Rect& bounds,
                     const Paint& paint);
    void AddPicture(Pile& pile, const Rect& area, const Corners& corners, bool isCut, const Look& look) const;

    /// The latest pile of its kind that something within these bounds may join, or a new one.
    Pile& PileFor(const Texture* texture, const Paint& paint, bool isOpaque, const Rect& bounds);
    static void AddShape(Pile& pile, std::span<const Vertex> corners);
    void AddCut(Pile& pile, std::span<const Vertex> corners) const;
    void Flush();

    static inline Painter* atWork = nullptr;  ///< between Begin and End

    Rect view;
    float pixelsPerUnit = 100;
    std::uint32_t layers = 0xFFFFFFFF;
    int drawCalls = 0;
    int vertexCount = 0;

    std::vector<Pile> piles;
    std::size_t pileCount = 0;  ///< in use
    Clips clips;
    std::vector<float> alphas{1};

    Shaders shaders;
    unsigned buffers[2] = {0, 0};  ///< the corners; and the indices, which are the same for all batches
};

}  // namespace engine
