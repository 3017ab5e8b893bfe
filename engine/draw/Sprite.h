#pragma once

#include <memory>
#include <vector>

#include "engine/base/Rect.h"
#include "engine/data/Asset.h"
#include "engine/draw/Bitmap.h"
#include "engine/draw/RenderTarget.h"
#include "engine/draw/Texture.h"

namespace engine {

/// A picture from Art: SVG, painted for the screen's size, or PNG and JPEG. Its size is known at once; the
/// pixels are painted on other threads, kept in the cache folder and packed into shared pages. Until they
/// are there it draws nothing, and scenes wait for them. A broken file is reported once, and draws nothing.
///
/// Large ones, such as a map's, are painted only when something that shows them is switched on, and give their
/// memory back when nothing does and others need it.
///
/// "people/heroine#head" is the group "head" of a drawing, and "people/heroine#head!eyes" that without its eyes;
/// both are as large as the whole, but only what is seen of them takes memory.
///
/// The root of an SVG file may carry data-pivot="0.5 0" (from the lower left) and
/// data-slice="left top right bottom" for pictures that stretch.
class Sprite : public Asset {
    DESCRIBED(Sprite, Asset)
public:
    static constexpr AssetPlace Place{"Art", ".svg .png .jpg"};
    static constexpr float PixelsPerUnit = 100;

    ~Sprite() override;
    /// Made while the game runs, and kept by whoever made it.
    static std::unique_ptr<Sprite> FromPixels(Bitmap pixels);

    /// Shows what a camera draws into its target: a minigame in a popup, a portrait.
    static std::unique_ptr<Sprite> FromCamera(int width, int height);
    RenderTarget* Target() const { return target.get(); }

    /// In pixels of a screen that is 1024 high.
    Vector2 Size() const { return size; }
    /// In shares of the size, from the lower left.
    Vector2 Pivot() const { return pivot; }
    /// What it takes in the world around its pivot, in units.
    const Rect& Bounds() const { return bounds; }
    /// How much at the left and bottom (min), and at the right and top (max), keeps its size when the
    /// picture stretches.
    const Rect& Borders() const { return borders; }
    bool HasBorders() const { return borders != Rect{}; }

    /// Whether it was cut out of a drawing, and lies where it lay there.
    bool IsCutOut() const { return !DrawnPart().empty(); }
    bool IsReady() const { return part.texture; }
    /// Somebody shows it, and so its pixels have to be there soon.
    void Need();
    bool IsLarge() const { return size.x * size.y > 400'000; }
    const TexturePart& Part() const { return part; }

    /// The pixels in memory, for code that asks what colour lies where.
    const Bitmap& Pixels() const;
    void SetPixels(Bitmap newPixels);

protected:
    bool Load(const std::filesystem::path& newFile) override;

private:
    friend class SpritePainter;

    Vector2 MeasureDrawing(const std::filesystem::path& drawing);
    static Vector2 MeasurePicture(const std::filesystem::path& picture);
    void SetSize(Vector2 newSize);
    std::string_view DrawnPart() const;  ///< what stands behind the "#" in its path

    Vector2 size{1, 1};  ///< never 0, also of a broken picture: callers divide by it
    Vector2 pivot{0.5F, 0.5F};
    Rect bounds;
    Rect borders;
    TexturePart part;
    std::vector<Patch> patches;  ///< which the part names
    std::filesystem::path file;
    mutable Bitmap pixels;         ///< only when somebody asked for them
    std::unique_ptr<Texture> own;  ///< of a picture whose pixels change
    std::unique_ptr<RenderTarget> target;
};

}  // namespace engine
