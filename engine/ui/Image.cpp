/*
 * Draws a sprite or plain colour onto the object's rectangle, choosing by mode and borders between
 * one piece, nine slices, repeated tiles and a pie. Pieces are cut from the picture in shares from
 * 0 to 1; each cut yields an area of the texture and the share of the piece that it really covers,
 * as sprites may be trimmed. Sizes in picture pixels are turned into local units by one factor,
 * which differs between a canvas and the world. Straight fills are done with a clip around the
 * normal drawing.
 */
#include "engine/ui/Image.h"

#include <cmath>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

/// Draws a picture of which each of three columns and rows stretches by itself.
void DrawSliced(Painter& painter, const Sprite& sprite, const Rect& rect, const Affine& toWorld, const Paint& paint,
                float pixel) {
    // Not a place but widths: min holds the left and bottom border, max the right and top one.
    const Rect& borders = sprite.Borders();
    const Vector2 around = (borders.min + borders.max) * pixel;
    // One factor for both directions keeps the corners in proportion. Borders of 20 and 20 in a
    // width of 30 give 0.75, so each is drawn 15 wide. A direction without borders is left out,
    // which also avoids dividing by zero.
    const float shrink =
        std::min({1.0F, around.x > 0 ? rect.Width() / around.x : 1,  // corners share what room there is
                  around.y > 0 ? rect.Height() / around.y : 1});
    const Vector2 low = borders.min * (pixel * shrink);
    const Vector2 high = borders.max * (pixel * shrink);
    // The lines between columns and rows in the rectangle; us and vs are the same lines as shares
    // of the picture. One 100 wide with borders of 20 is split at 0.2 and 0.8.
    const std::array xs{rect.min.x, rect.min.x + low.x, rect.max.x - high.x, rect.max.x};
    const std::array ys{rect.min.y, rect.min.y + low.y, rect.max.y - high.y, rect.max.y};
    const Vector2 size = sprite.Size();
    const std::array us{0.0F, borders.min.x / size.x, 1 - borders.max.x / size.x, 1.0F};
    const std::array vs{0.0F, borders.min.y / size.y, 1 - borders.max.y / size.y, 1.0F};
    // In that picture a middle drawn 12 wide is 0.12, less than half of 0.6. So the texture is
    // read from 0.2 to 0.32 at its natural scale, instead of pressing all of it together.
    const float middle = (xs[2] - xs[1]) / (size.x * pixel);             // as a share of the picture
    const bool isShort = around.y == 0 && middle < (us[2] - us[1]) / 2;  // squeezed, a bar's middle would blur
    std::array<TexturePiece, 9> pieces;
    std::size_t count = 0;
    for (std::size_t x = 0; x < 3; ++x)
        for (std::size_t y = 0; y < 3; ++y) {
            const Rect piece{{xs[x], ys[y]}, {xs[x + 1], ys[y + 1]}};
            const float end = x == 1 && isShort ? us[1] + middle : us[x + 1];
            const TexturePart part = sprite.Part().Cut({{us[x], vs[y]}, {end, vs[y + 1]}});
            // A border of zero gives an empty column or row, which is left out. A trimmed piece
            // covers only its held share.
            if (!piece.IsEmpty() && !part.held.IsEmpty()) pieces[count++] = {part.area, piece.Part(part.held)};
        }
    painter.Draw(sprite.Part().texture, std::span(pieces).first(count), toWorld, paint);
}

void DrawTiled(Painter& painter, const Sprite& sprite, const Rect& rect, const Affine& toWorld, const Paint& paint,
               float pixel) {
    const Vector2 tile = sprite.Size() * pixel;
    constexpr int most = 100;  // of tiles in a row: what is smaller can't be seen
    // Too many tiles are replaced by one stretched picture. A tile without size ends here as well,
    // since the division gives infinity.
    if (rect.Width() / tile.x > most || rect.Height() / tile.y > most)
        return painter.Draw(sprite.Part(), rect, toWorld, paint);
    // Counted, since far out a small step leads nowhere.
    const int columns = WholeBetween(0, most, std::ceil(rect.Width() / tile.x));
    const int rows = WholeBetween(0, most, std::ceil(rect.Height() / tile.y));
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            const float x = rect.min.x + static_cast<float>(column) * tile.x;
            const float y = rect.min.y + static_cast<float>(row) * tile.y;
            // The last column and row are cut, not squeezed: a width of 250 with tiles of 100
            // takes three columns, the last showing the left half of the picture.
            const Vector2 size{std::min(tile.x, rect.max.x - x), std::min(tile.y, rect.max.y - y)};
            const TexturePart part = sprite.Part().Cut({{0, 0}, {size.x / tile.x, size.y / tile.y}});
            painter.Draw(part, Rect::At({x, y}, size), toWorld, paint);
        }
}

/// A pie from the top round to the share.
void DrawRound(Painter& painter, const TexturePart& part, const Rect& rect, const Affine& toWorld,
               const Paint& paint, float share, bool withClock) {
    Vertex corner;
    corner.tint = paint.tint.ToBytes();
    // The centre, the start at the top and up to five places on the edge.
    std::array<Vertex, 7> corners;
    std::size_t count = 0;
    const auto add = [&](Vector2 place) {  // in shares of the rectangle
        corner.position = toWorld.Point(rect.min + rect.Size() * place);
        // Places are shares of the untrimmed picture, so they are carried over into the held part.
        // Those outside it get texels beyond the area, which the clip further down hides.
        corner.texel = part.area.min + part.area.Size() * ((place - part.held.min) / part.held.Size());
        corners[count++] = corner;
    };
    const auto addOnEdge = [&](float turn) {
        const Vector2 way = Rotated({0, 1}, (withClock ? -360 : 360) * turn);
        // Dividing by the longer component pushes the direction out to the edge of the square: an
        // eighth of a turn, (0.71, 0.71), lands at (0.5, 0.5) from the centre, a corner.
        add(Vector2{0.5F, 0.5F} + way * (0.5F / std::max(std::abs(way.x), std::abs(way.y))));
    };
    add({0.5F, 0.5F});
    addOnEdge(0);
    for (const float end : {0.125F, 0.375F, 0.625F, 0.875F, 1.0F}) {  // the corners, and the top again
        // A share of 0.3 adds the corner at 0.125, then the place at 0.3, and stops.
        addOnEdge(std::min(end, share));
        if (end >= share) break;
    }
    // A fan around the centre. Each place after the first on the edge adds a triangle, so four
    // vertices use six indices.
    constexpr std::array<std::uint16_t, 15> triangles{0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6};
    const bool isTrimmed = part.held != TexturePart::Whole;
    if (isTrimmed) painter.PushClip(rect.Part(part.held), toWorld);
    painter.Draw(part.texture, corners, std::span(triangles).first((count - 2) * 3), paint);
    if (isTrimmed) painter.PopClip();
}

/// What is left of a rectangle when it is filled from one side.
Rect Filled(const Rect& rect, FillFrom from, float share) {
    Rect left = rect;
    const Vector2 size = rect.Size();
    switch (from) {
        case FillFrom::Left: left.max.x = rect.min.x + size.x * share; break;
        case FillFrom::Right: left.min.x = rect.max.x - size.x * share; break;
        case FillFrom::Bottom: left.max.y = rect.min.y + size.y * share; break;
        case FillFrom::Top: left.min.y = rect.max.y - size.y * share; break;
        // The round ways are drawn as a pie and don't need a rectangle.
        default: break;
    }
    return left;
}

}  // namespace

DESCRIBE(Image) {
    FIELDS(sprite, mode, keepsAspect, fillFrom, fillAmount, isHit);
    CALLS(SetNativeSize);
}

void Image::SetNativeSize() {
    if (sprite) object->transform.SetSize(sprite->Size() * Canvas::PixelAt(*object));
}

Rect Image::ShownRect() const {
    const Rect rect = object->transform.LocalRect();
    if (!keepsAspect || !sprite || rect.IsEmpty()) return rect;
    const Vector2 size = sprite->Size();
    // The tighter direction decides: a 200 by 100 picture in a square of 100 is shown 100 by 50,
    // centred.
    const float fit = std::min(rect.Width() / size.x, rect.Height() / size.y);
    return Rect::Around(rect.Center(), size * fit);
}

void Image::Draw(Painter& painter) {
    const Rect rect = ShownRect();
    const Affine& toWorld = object->transform.ToWorld();
    const Paint paint = GetPaint();
    Sprite* const shown = Picture();
    if (color.a <= 0 || rect.IsEmpty()) return;
    // Nothing is drawn until the sprite is ready. The test comes after the one for invisible
    // images, so those don't ask for their picture.
    if (shown && !shown->IsReady()) return shown->Need();
    const TexturePart part = shown ? shown->Part() : TexturePart{};

    const auto drawWhole = [&] {
        const bool isTiled = mode == ImageMode::Tiled;
        if (!shown || (!isTiled && !shown->HasBorders())) return painter.Draw(part, rect, toWorld, paint);
        const float pixel = Canvas::PixelAt(*object);
        const float ends = (shown->Borders().min.x + shown->Borders().max.x) * pixel;
        // Only a Simple image with a fill amount below 1, narrower than its two end borders, goes
        // on. With ends of 40 and a width of 10 it is drawn 40 wide and clipped to 10, where
        // slicing alone would shrink the ends.
        if (mode != ImageMode::Simple || fillAmount >= 1 || rect.Width() >= ends)
            return (isTiled ? DrawTiled : DrawSliced)(painter, *shown, rect, toWorld, paint, pixel);
        painter.PushClip(rect, toWorld);  // what fills a bar and has only begun: its ends keep their shape
        DrawSliced(painter, *shown, Rect::At(rect.min, {ends, rect.Height()}), toWorld, paint, pixel);
        painter.PopClip();
    };
    // An amount of 1 or more needs neither clip nor pie.
    if (mode != ImageMode::Filled || fillAmount >= 1) return drawWhole();
    const float share = Clamp01(fillAmount);
    if (share == 0) return;
    if (fillFrom == FillFrom::Clockwise || fillFrom == FillFrom::CounterClockwise)
        return DrawRound(painter, part, rect, toWorld, paint, share, fillFrom == FillFrom::Clockwise);
    // The picture is drawn at full size behind the clip, so it stays in place while the share
    // grows.
    painter.PushClip(Filled(rect, fillFrom, share), toWorld);
    drawWhole();
    painter.PopClip();
}

Rect Image::WorldBounds() const {
    return BoundsOf(ShownRect(), object->transform.ToWorld());
}

Vector2 Image::PreferredSize(float) const {
    if (!sprite) return {};
    // With borders only these are asked for, since the middle can shrink to nothing: 20 and 20
    // make 40.
    const Vector2 size = sprite->HasBorders() ? sprite->Borders().min + sprite->Borders().max : sprite->Size();
    return size * Canvas::PixelAt(*object);
}

bool Image::IsHitAt(Vector2 worldPoint) const {
    // The object's whole rectangle counts, including strips that a picture keeping its aspect
    // leaves free.
    return isHit && object->transform.ContainsWorldPoint(worldPoint);
}

}  // namespace engine
