/*
 * Copies each template once for each of four states and brings the copies into them. Created
 * settles whether a copy is interactable, and Enabled then feeds pointer calls to those that are
 * to look highlighted or pressed.
 */
#include "tests/gallery/WidgetStates.h"

namespace gallery {

using namespace engine;

DESCRIBE(WidgetStates) {
    FIELDS(widgets);
}

void WidgetStates::Created() {
    using enum WidgetState;
    for (const Template<Widget>& original : widgets)
        for (const WidgetState state : {Normal, Highlighted, Pressed, Disabled}) {
            Widget& widget = *original.Copy(object);
            widget.object->SetName(fmt::format("{} {}", widget.object->Name(), NameOf(state)));
            widget.SetInteractable(state != Disabled);
            all.push_back({widget, state});
        }
}

void WidgetStates::Enabled() {
    for (const Shown& shown : all) {
        const bool isPressed = shown.state == WidgetState::Pressed;
        // A pressed widget is entered first as well, since a real pointer is over a widget before
        // it goes down on it.
        if (isPressed || shown.state == WidgetState::Highlighted) shown.widget->PointerEntered({});
        if (isPressed) shown.widget->PointerDown({});
    }
}

}  // namespace gallery
