/*
 * Turns pointer positions into a value between two bounds for a slider, and into a place from 0 to
 * 1 for a scroll bar. ShareAt finds the pointer's share of the way, and Span hangs the parts at a
 * share by their anchors. A press stores the grip that the drags after it use.
 */
#include "engine/ui/Slider.h"

#include <cmath>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"

namespace engine {
namespace {

bool IsBackward(SlideDirection direction) {
    return direction == SlideDirection::Left || direction == SlideDirection::Down;
}

bool IsUpright(SlideDirection direction) {
    return direction == SlideDirection::Up || direction == SlideDirection::Down;
}

/// Hangs a part between two shares of the way.
void Span(Object* part, SlideDirection direction, float from, float to) {
    if (!part) return;
    Vector2 min = part->transform.AnchorMin();
    Vector2 max = part->transform.AnchorMax();
    // Backward directions mirror the stretch and swap its ends, so that the smaller share stays
    // first: 0 to 0.3 becomes 0.7 to 1.
    if (IsBackward(direction)) std::tie(from, to) = std::pair{1 - to, 1 - from};
    (IsUpright(direction) ? min.y : min.x) = from;
    (IsUpright(direction) ? max.y : max.x) = to;
    part->transform.SetAnchors(min, max);
}

/// How far along the way a point lies. The way is what the handle hangs in.
float ShareAt(Vector2 world, const Object& slider, const Object* handle, SlideDirection direction) {
    const Transform& way = handle && handle->Parent() ? handle->Parent()->transform : slider.transform;
    const Rect rect = way.LocalRect();
    const Vector2 point = way.FromWorld(world) - rect.min;
    const float length = IsUpright(direction) ? rect.Height() : rect.Width();
    if (length <= 0) return 0;
    const float share = (IsUpright(direction) ? point.y : point.x) / length;
    // A pointer past an end gives less than 0 or more than 1; Slider::Change and ScrollBar::Set
    // limit what comes of it.
    return IsBackward(direction) ? 1 - share : share;
}

bool IsOn(const Object* handle, Vector2 world) {
    return handle && handle->transform.ContainsWorldPoint(world);
}

}  // namespace

DESCRIBE(Slider) {
    FIELDS(fill, handle, direction, least, most, isWhole, changed, value);
    CALLS(Set, SetQuietly);
}
DESCRIBE(ScrollBar) {
    FIELDS(handle, direction, handleSize, keepsHandleSize, changed, value);
    CALLS(Set);
}

float Slider::Share() const {
    return InverseLerp(least, most, value);
}

void Slider::Change(float newValue, bool tells) {
    if (isWhole) newValue = std::round(newValue);
    // Limited after rounding, so a bound that isn't whole still holds: with least at 0.5, 0.2
    // becomes 0 and then 0.5.
    newValue = std::max(least, std::min(newValue, most));
    const bool isNew = std::exchange(value, newValue) != newValue;
    Show();  // the range may have changed
    if (isNew && tells) changed.Raise(value);
}

void Slider::Show() {
    const float share = Share();
    Span(handle, direction, share, share);
    Image* const image = fill ? fill->Get<Image>() : nullptr;
    if (image) image->fillAmount = share;
    // A picture in Filled mode keeps its anchors, or the share would shorten it twice.
    if (!image || image->mode != ImageMode::Filled) Span(fill, direction, 0, share);
}

void Slider::PointerDown(const PointerEvent& event) {
    Widget::PointerDown(event);
    const bool isOnHandle = IsOn(handle, event.world);
    // Keeps the handle from jumping: held at 0.48 with the share at 0.5, the grip is 0.02, and a
    // drag to 0.68 gives 0.7. A press beside the handle brings it there at once.
    grip = isOnHandle ? Share() - ShareAt(event.world, *object, handle, direction) : 0;
    if (!isOnHandle) Dragged(event);
}

void Slider::Dragged(const PointerEvent& event) {
    if (IsInteractable()) Set(Lerp(least, most, ShareAt(event.world, *object, handle, direction) + grip));
}

void ScrollBar::Set(float newValue) {
    newValue = Clamp01(newValue);
    if (std::exchange(value, newValue) == newValue) return;
    Show();
    changed.Raise(value);
}

void ScrollBar::SetQuietly(float newValue, float newHandleSize) {
    value = Clamp01(newValue);
    if (!keepsHandleSize) handleSize = Clamp01(newHandleSize);
    Show();
}

void ScrollBar::Show() {
    // The start moves only over what the handle's size leaves free: value 1 with size 0.2 spans
    // 0.8 to 1.
    Span(handle, direction, HandleStart(), HandleStart() + handleSize);
}

void ScrollBar::PointerDown(const PointerEvent& event) {
    Widget::PointerDown(event);
    const bool isOnHandle = IsOn(handle, event.world);
    // Counted from the handle's start to the pointer, the other way round than in Slider. Beside
    // the handle, half its size brings its middle under the pointer.
    grip = isOnHandle ? ShareAt(event.world, *object, handle, direction) - HandleStart() : handleSize / 2;
    if (!isOnHandle) Dragged(event);
}

void ScrollBar::Dragged(const PointerEvent& event) {
    // A handle that fills the bar has no way to go, and the division below would be by 0.
    if (!IsInteractable() || handleSize >= 1) return;
    // The reverse of HandleStart: a pointer at 0.5, grip 0.1 and size 0.2 give 0.4 / 0.8 = 0.5.
    Set((ShareAt(event.world, *object, handle, direction) - grip) / (1 - handleSize));
}

}  // namespace engine
