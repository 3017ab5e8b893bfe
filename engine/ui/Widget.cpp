/*
 * Works out one state from the pointer, selection and lock flags, and shows it on the picture.
 * Pointer events mostly just set flags; LateUpdate reads them once a frame and passes the state's
 * scale to GiveWay, its colour to Fade and its sprite to the image. Releasing and disabling don't
 * wait for that and restore the scale at once.
 */
#include "engine/ui/Widget.h"

#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"

namespace engine {

DESCRIBE(WidgetColors) {
    FIELDS(normal, highlighted, pressed, selected, disabled, multiplier, fadeSeconds);
}
DESCRIBE(WidgetSprites) {
    FIELDS(highlighted, pressed, selected, disabled);
}
DESCRIBE(Widget) {
    FIELDS(picture, colors, sprites, pressedScale, highlightedScale, isInteractable);
    CALLS(SetInteractable);
}
DESCRIBE(Button) {
    FIELDS(clicked);
    CALLS(Click);
}

Color WidgetColors::Of(WidgetState state) const {
    // Indexed by the state's number, so the order has to match WidgetState.
    const Color all[] = {normal, highlighted, pressed, selected, disabled};
    return all[static_cast<std::size_t>(state)] * multiplier;
}

Sprite* WidgetSprites::Of(WidgetState state) const {
    // Normal has no sprite of its own; null leaves the usual picture in place.
    const Ref<Sprite> all[] = {nullptr, highlighted, pressed, selected, disabled};
    return all[static_cast<std::size_t>(state)];
}

bool Widget::IsInteractable() const {
    return isInteractable && IsEnabled() && Group::IsInteractable(*object);
}

Drawable* Widget::Picture() const {
    return picture ? picture.Get() : object->Get<Drawable>();
}

WidgetState Widget::State() const {
    if (!IsInteractable()) return WidgetState::Disabled;
    // A handle may be led from afar; a button that the pointer has left won't be clicked.
    if (isPressed && (isHovered || dynamic_cast<const DragListener*>(this))) return WidgetState::Pressed;
    if (isHovered) return WidgetState::Highlighted;
    return isSelected ? WidgetState::Selected : WidgetState::Normal;
}

void Widget::PointerDown(const PointerEvent&) {
    if (!IsInteractable()) return;
    isPressed = true;
    Pointers::Select(object);
}

void Widget::PointerUp(const PointerEvent&) {
    isPressed = false;
    GiveWay(1);  // at once: what a click begins should find everything at rest
}

void Widget::LateUpdate() {
    const WidgetState state = State();
    // A frozen group keeps the look it had instead of turning to the disabled colours.
    if (state == WidgetState::Disabled && Group::IsFrozen(*object)) return;
    GiveWay(state == WidgetState::Pressed       ? pressedScale
            : state == WidgetState::Highlighted ? highlightedScale
                                                : 1);
    Drawable* const shown = Picture();
    if (!shown) return;
    Fade(*shown, colors.Of(state));
    if (auto* image = As<Image>(*shown)) image->stateSprite = SpriteOf(state);
}

void Widget::Fade(Drawable& shown, const Color& wanted) {
    if (wanted != fadeTo) {
        // Starting from the present tint keeps a fade that is interrupted halfway from jumping.
        fadeFrom = shown.tint;
        fadeTo = wanted;
        faded = 0;
    }
    // The first look and a fade time of 0 or less finish at once, which also keeps the division
    // below from meeting 0. With 0.1 seconds, a frame of 0.02 adds 0.2, so a fade takes five
    // frames.
    if (!std::exchange(isShown, true) || colors.fadeSeconds <= 0) faded = 1;
    if (faded < 1) faded += Time::UnscaledDelta() / colors.fadeSeconds;
    shown.tint = Lerp(fadeFrom, fadeTo, Clamp01(faded));
}

void Widget::GiveWay(float wantedShare) {
    if (share == wantedShare) return;
    Drawable* const shown = Picture();
    Transform& transform = shown ? shown->object->transform : object->transform;
    const bool isTakenOver = share != 1 && transform.Scale() != givenScale;  // by an animation
    // The rest scale is read only while nothing is applied, or shares would pile up. From a rest
    // of 2, a share of 0.96 gives 1.92, and going back to 1 gives 2 again. If something else has
    // changed the scale meanwhile, the share is noted but the scale is left alone.
    if (share == 1) restScale = transform.Scale();
    share = wantedShare;
    if (isTakenOver) return;
    givenScale = restScale * share;
    transform.SetScale(givenScale);
}

void Widget::Disabled() {
    // Clearing isShown lets the next enabling show its colour without a fade.
    isPressed = isHovered = isSelected = isShown = false;
    GiveWay(1);
    if (Pointers::Selected() == object) Pointers::Select(nullptr);
}

void Button::PointerClicked(const PointerEvent&) {
    if (IsInteractable()) clicked.Raise();
}

}  // namespace engine
