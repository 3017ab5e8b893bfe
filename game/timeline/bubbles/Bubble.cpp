#include "game/timeline/bubbles/Bubble.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"

namespace Root {
namespace {

constexpr float widestText = 400;
constexpr float narrowestText = 90;
constexpr Vector2 margin{64, 54};  ///< around the words, in pixels
constexpr float gap = 24;          ///< between the bubble and its speaker, where the tip is

}  // namespace

DESCRIBE(Bubble) {
    FIELDS(text, picture, tip);
}

void Bubble::SetText(const std::string& words) {
    if (!text) return;
    text->Set(words);
    const float width = std::clamp(text->PreferredSize(10000).x, narrowestText, widestText);
    object->transform.SetSize(Vector2{width + 4, text->PreferredSize(width).y} + margin);
}

void Bubble::SetPicture(const Ref<Sprite>& shown) {
    if (!picture) return;
    picture->sprite = shown;
    picture->object->SetActive(shown);
    if (shown) object->transform.SetSize({130, 130});
}

void Bubble::Align(const Object& canvas) {
    if (!speaker) return;
    engine::Transform& own = object->transform;
    const Vector2 point = canvas.transform.FromWorld(speaker->BubblePoint());
    const engine::Rect room = canvas.transform.LocalRect();
    const Vector2 size = own.Size();
    const float half = std::min(size.x, room.Size().x) / 2;
    const Vector2 place{std::clamp(point.x, room.min.x + half, room.max.x - half),
                        std::min(point.y + gap, room.max.y - size.y)};
    own.SetPosition(place);
    constexpr float roundCorner = 50;
    const float reach = std::max(half - roundCorner, 0.0F);
    if (tip) {
        const float height = tip->transform.AnchoredPosition().y;
        tip->transform.SetAnchoredPosition({std::clamp(point.x - place.x, -reach, reach), height});
    }
}

void Bubble::Hide() {
    if (const auto callback = std::exchange(BubbleHiddenCallback, {})) callback();
    object->SetActive(false);
}

void Bubble::Destroyed() {
    if (const auto callback = std::exchange(BubbleHiddenCallback, {})) callback();
}

}  // namespace Root
