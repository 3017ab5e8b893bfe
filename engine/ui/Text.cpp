/*
 * Lays a text out in its object's rectangle, draws it and measures it for layouts. Sizes are
 * divided by PixelAt on their way into the block and multiplied by it on their way out. Drawing,
 * links and measuring share one block but not one room, so it is set again before it is read.
 */
#include "engine/ui/Text.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

namespace engine {

DESCRIBE(Text) {
    FIELDS(text, font, size, bold, italic, align, lineSpacing, outline, outlineColor, shadow, shadowColor,
           lowerColor, runsAcross, runOffset, hasTags, wraps, leastSize, ellipsis, place, isHit);
    CALLS(Set);
}

Text::Text() {
    color = {0.227F, 0.145F, 0.188F, 1};
}

void Text::Set(std::string_view newText) {
    if (text == newText) return;
    text = newText;
    // Watch doesn't cover the text, so layouts learn of a new one here.
    LayoutChanged(*object);
}

const TextBlock& Text::Block(float pixel) const {
    block.Set(text, *this, {object->transform.Size() / pixel, wraps, leastSize, ellipsis});
    return block;
}

const TextBlock& Text::Block() const {
    return Block(Canvas::PixelAt(*object));
}

Vector2 Text::BlockOrigin() const {
    return BlockOrigin(Canvas::PixelAt(*object));
}

Vector2 Text::BlockOrigin(float pixel) const {
    const Vector2 taken = Block(pixel).Size() * pixel;
    const Rect room = object->transform.LocalRect();
    // Lines that have a width are aligned in it already.
    constexpr float shares[] = {0, 0.5F, 1, 0};
    const bool hasWidth = (wraps || ellipsis) && room.Width() > 0;
    const float x = hasWidth ? 0 : shares[static_cast<int>(align)] * (room.Width() - taken.x);
    // Relies on the order of TextPlace: Top, Middle and Bottom take 0, 0.5 and 1 of the spare
    // height. In a room 100 high, 40 of text in the middle starts 30 below the top.
    const float y = static_cast<float>(place) * 0.5F * (room.Height() - taken.y);
    return {room.min.x + x, room.max.y - y};
}

void Text::Draw(Painter& painter) {
    if (text.empty() || color.a <= 0) return;
    const float pixel = Canvas::PixelAt(*object);
    // BlockOrigin sets the block for the present room before it is drawn; PreferredSize may have
    // left it at another width.
    const Affine toWorld = object->transform.ToWorld() * Affine{{pixel, 0}, {0, pixel}, BlockOrigin(pixel)};
    block.Draw(painter, toWorld, color, {tint, fill, greyness}, characters);
}

Rect Text::WorldBounds() const {
    if (text.empty()) return {};
    if (object->transform.Size() != Vector2{}) return object->transform.WorldBounds();
    // An object without a size gets the bounds of its text instead.
    const Vector2 taken = Block().Size() * Canvas::PixelAt(*object);
    return BoundsOf(Rect::At(BlockOrigin() - Vector2{0, taken.y}, taken), object->transform.ToWorld());
}

Vector2 Text::PreferredSize(float width) const {
    const float pixel = Canvas::PixelAt(*object);
    if (!unwrapped) unwrapped.emplace();
    unwrapped->Set(text, *this);
    const Vector2 natural = unwrapped->Size() * pixel;
    // A width of 0 or less means no limit.
    if (!wraps || width <= 0 || natural.x <= width) return natural;
    block.Set(text, *this, {{width / pixel, 0}});
    return block.Size() * pixel;
}

void Text::Watch(LayoutMark& mark) const {
    mark.Add(std::hash<std::string>()(font), TextBlock::DefaultsEdition(), size, bold, italic, lineSpacing, wraps);
}

std::string Text::LinkAt(Vector2 worldPoint) const {
    // BlockOrigin also sets the block, so it has to run before the link is looked up.
    const Vector2 local = object->transform.FromWorld(worldPoint) - BlockOrigin();
    return block.LinkAt(local / Canvas::PixelAt(*object));
}

bool Text::IsHitAt(Vector2 worldPoint) const {
    return isHit && object->transform.ContainsWorldPoint(worldPoint);
}

}  // namespace engine
