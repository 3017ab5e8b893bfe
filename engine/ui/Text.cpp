#include "engine/ui/Text.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

namespace engine {

DESCRIBE(Text) {
    FIELDS(text, font, size, bold, italic, align, lineSpacing, outline, outlineColor, shadow, shadowColor,
           lowerColor, hasTags, wraps, leastSize, place, isHit);
    CALLS(Set);
}

Text::Text() {
    color = {0.227F, 0.145F, 0.188F, 1};
}

void Text::Set(std::string_view newText) {
    if (text == newText) return;
    text = newText;
    LayoutChanged(*object);
}

const TextBlock& Text::Block() const {
    const float pixel = Canvas::PixelAt(*object);
    const Vector2 room = object->transform.Size() / pixel;
    if (leastSize <= 0) {
        block.Set(text, *this, wraps ? room.x : 0);
        return block;
    }
    if (fittedRoom != room || fittedText != text) {
        fittedSize = TextBlock::FittingSize(text, *this, room, wraps, leastSize);
        fittedRoom = room;
        fittedText = text;
    }
    TextStyle fitted = *this;
    fitted.size = fittedSize;
    block.Set(text, fitted, wraps ? room.x : 0);
    return block;
}

Vector2 Text::BlockOrigin() const {
    const Vector2 taken = Block().Size() * Canvas::PixelAt(*object);
    const Rect room = object->transform.LocalRect();
    constexpr float shares[] = {0, 0.5F, 1, 0};  // for TextAlign; a wrapped text has its place in the lines already
    const float x = wraps ? 0 : shares[static_cast<int>(align)] * (room.Width() - taken.x);
    const float y = static_cast<float>(place) * 0.5F * (room.Height() - taken.y);
    return {room.min.x + x, room.max.y - y};
}

void Text::Draw(Painter& painter) {
    if (text.empty() || color.a <= 0) return;
    const float pixel = Canvas::PixelAt(*object);
    const Affine toWorld = object->transform.ToWorld() * Affine{{pixel, 0}, {0, pixel}, BlockOrigin()};
    block.Draw(painter, toWorld, GetPaint(), characters);
}

Rect Text::WorldBounds() const {
    if (text.empty()) return {};
    return object->transform.WorldBounds();
}

Vector2 Text::PreferredSize(float width) const {
    const float pixel = Canvas::PixelAt(*object);
    if (!unwrapped) unwrapped.emplace();
    unwrapped->Set(text, *this, 0);
    const Vector2 natural = unwrapped->Size() * pixel;
    if (!wraps || width <= 0 || natural.x <= width) return natural;
    block.Set(text, *this, width / pixel);
    return block.Size() * pixel;
}

void Text::Watch(LayoutMark& mark) const {
    mark.Add(std::hash<std::string>()(font), size, bold, italic, lineSpacing, wraps);
}

std::string Text::LinkAt(Vector2 worldPoint) const {
    const Vector2 local = object->transform.FromWorld(worldPoint) - BlockOrigin();
    return block.LinkAt(local / Canvas::PixelAt(*object));
}

bool Text::IsHitAt(Vector2 worldPoint) const {
    return isHit && object->transform.ContainsWorldPoint(worldPoint);
}

}  // namespace engine
