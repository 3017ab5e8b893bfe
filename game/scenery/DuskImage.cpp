/*
 * Draws a picture in the colours that Dusk gives for its place. An ordinary picture takes one tint
 * from its middle, and a light fades in by its alpha instead. A large one that is ready becomes a
 * mesh with a tint at each corner, so brightness can vary across it: DrawLand builds the visible
 * corners and Join connects them into triangles. Without a Dusk or a sprite it is drawn as a plain
 * Image.
 */
#include "game/scenery/DuskImage.h"

#include <cmath>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/scenery/Dusk.h"

namespace Root {

DESCRIBE(DuskImage) {
    FIELDS(isLight);
}

void DuskImage::Draw(engine::Painter& painter) {
    if (!dusk) dusk = engine::Find<Dusk>();
    const Sprite* const shown = Picture();
    if (!dusk || !shown) return Image::Draw(painter);
    if (shown->IsLarge() && shown->IsReady()) return DrawLand(painter, shown->Part());
    const Vector2 middle = WorldBounds().Center();
    if (!isLight) {
        tint = dusk->ColorAt(middle);
        return Image::Draw(painter);
    }
    constexpr float early = 5;  // people light their windows as soon as a little light arrives
    // Brightness 0.1 gives alpha 0.5, and from 0.2 on the light is fully shown.
    tint.a = engine::Clamp01(early * dusk->LightAt(middle));
    if (tint.a > 0) Image::Draw(painter);
}

void DuskImage::DrawLand(engine::Painter& painter, const engine::TexturePart& part) {
    const engine::Affine& toWorld = object->transform.ToWorld();
    const engine::Rect rect = object->transform.LocalRect();
    const engine::Rect held = rect.Part(part.held);
    // The view is brought into local space, so corners are made just for the part on screen.
    const engine::Rect seen = held.Intersection(engine::BoundsOf(painter.View(), toWorld.Inverse()));
    if (seen.IsEmpty()) return;
    const Vector2 from = (seen.min - rect.min) / Dusk::Square;
    const Vector2 to = (seen.max - rect.min) / Dusk::Square;
    const auto left = static_cast<int>(from.x);
    const auto bottom = static_cast<int>(from.y);
    // Rounding outwards covers the cut squares: from 1.5 to 3.2 the corners are 1, 2, 3 and 4, so
    // 4 columns.
    const int columns = static_cast<int>(std::ceil(to.x)) - left + 1;
    const int rows = static_cast<int>(std::ceil(to.y)) - bottom + 1;
    const engine::Paint paint = GetPaint();
    corners.clear();
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            const Vector2 corner{static_cast<float>(left + column), static_cast<float>(bottom + row)};
            // Corners beyond the held part are pulled onto its edge, and the texel is taken from
            // the pulled place, so the picture ends there without stretching.
            const Vector2 place = held.Nearest(rect.min + corner * Dusk::Square);
            const Vector2 world = toWorld.Point(place);
            const Vector2 texel = part.area.min + part.area.Size() * held.ShareOf({place, place}).min;
            const Color tinted = paint.tint * dusk->ColorAt(world);
            corners.push_back({world, texel, tinted.ToBytes()});
        }
    Join(columns, rows);
    painter.Draw(part.texture, corners, triangles, paint);
}

void DuskImage::Join(int columns, int rows) {
    triangles.clear();
    for (int row = 1; row < rows; ++row)
        for (int left = 0, right = 1; right < columns; left = right++) {
            // Corners are stored row by row, so the one below lies exactly one row's count
            // earlier.
            const int upper = row * columns;
            const int lower = upper - columns;
            const auto isEven = [&](int from, int to) {
                const auto tint = [this](int corner) { return corners[static_cast<std::size_t>(corner)].tint; };
                return tint(upper + from) == tint(upper + to) && tint(lower + from) == tint(lower + to);
            };
            // Squares are merged along a row while the tints stay equal on both its edges, which
            // saves triangles without changing the colours. Five corners of one tint in both rows
            // make a single quad from 0 to 4 instead of four.
            if (isEven(left, right))
                while (right + 1 < columns && isEven(left, right + 1)) ++right;
            for (const int corner :
                 {lower + left, upper + left, upper + right, lower + left, upper + right, lower + right})
                triangles.push_back(static_cast<std::uint16_t>(corner));
        }
}

}  // namespace Root
