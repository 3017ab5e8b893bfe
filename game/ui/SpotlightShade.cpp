/*
 * Paints a coarse picture of darkness with lit holes and gives it to a sheet. CutInto compares the
 * wanted holes and the sheet's rectangle with those of the last painting, and when they differ
 * works out every pixel from its distance to the holes. The picture, the holes and the rectangle
 * must change together, since they decide whether a repaint is due.
 */
#include "game/ui/SpotlightShade.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Math.h"
#include "engine/ui/Image.h"

namespace Root {
namespace {

constexpr float cell = 8;   // pixels of the sheet for one of the picture
constexpr float soft = 12;  // over which the dark begins

/// How far outside of the light's rim a point lies, below 0 inside.
float DistanceFrom(const SpotlightShade::Hole& hole, Vector2 point) {
    const Vector2 way = point - hole.place;
    if (hole.isRound) {
        // An ellipse is measured as a unit circle and scaled back by its smaller radius. At size
        // 100 by 100 the radii are 44, so a point 66 to the right lies (1.5 - 1) * 44 = 22
        // outside.
        const Vector2 radii = hole.size * 0.44F;
        return (Vector2{way.x / radii.x, way.y / radii.y}.Length() - 1) * std::min(radii.x, radii.y);
    }
    constexpr float rim = 20;
    constexpr float corner = 34;
    // A rounded box whose rim lies 20 inside of the given size. At size 200 by 200 a point 100 to
    // the right has x = 54 and y = -46, which gives 54 + 0 - 34 = 20.
    const float x = std::abs(way.x) - hole.size.x / 2 + rim + corner;
    const float y = std::abs(way.y) - hole.size.y / 2 + rim + corner;
    return Vector2{std::max(x, 0.0F), std::max(y, 0.0F)}.Length() + std::min(std::max(x, y), 0.0F) - corner;
}

std::uint32_t DarknessAt(const std::vector<SpotlightShade::Hole>& holes, Vector2 point) {
    float darkness = 1;
    // The smallest value wins, so overlapping holes join into one light; without holes all stays
    // dark. The edge runs from -6, fully lit, over 0.5 on the rim to full dark at 6.
    for (const SpotlightShade::Hole& hole : holes)
        darkness = std::min(darkness, engine::Clamp01(DistanceFrom(hole, point) / soft + 0.5F));
    // The factor copies one byte into all four channels: 127 becomes 0x7F7F7F7F.
    return static_cast<std::uint32_t>(darkness * 255) * 0x01010101U;  // white, to be coloured by the sheet
}

}  // namespace

void SpotlightShade::CutInto(engine::Image& sheet, const std::vector<Hole>& wanted) {
    const engine::Rect present = sheet.object->transform.LocalRect();
    if (picture && wanted == holes && present == area) return;
    holes = wanted;
    area = present;
    engine::Bitmap pixels(static_cast<int>(std::ceil(area.Width() / cell)),
                          static_cast<int>(std::ceil(area.Height() / cell)));
    // The size in pixels is rounded up, so a step is a little less than a cell: a width of 1004
    // gives 126 pixels of about 7.97.
    const Vector2 step{area.Width() / static_cast<float>(pixels.Width()),
                       area.Height() / static_cast<float>(pixels.Height())};
    for (int y = 0; y < pixels.Height(); ++y)
        for (int x = 0; x < pixels.Width(); ++x) {
            const Vector2 share{static_cast<float>(x) + 0.5F, static_cast<float>(y) + 0.5F};
            // Rows run downwards from the top while y grows upwards, hence the subtraction. The
            // half in the share takes the middle of the pixel.
            pixels.Row(y)[x] = DarknessAt(holes, {area.min.x + share.x * step.x, area.max.y - share.y * step.y});
        }
    if (picture)
        picture->SetPixels(std::move(pixels));
    else
        picture = Sprite::FromPixels(std::move(pixels));
    // The picture stays owned by this object, so the shade has to outlive the sheet's use of it.
    sheet.sprite = picture.get();
}

}  // namespace Root
