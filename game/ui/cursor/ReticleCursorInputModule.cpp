/*
 * Each frame, as long as there is a main camera, the screen places of the cursor objects go to
 * Input as moving pointers, followed by a press or release of the player's button. The index in
 * cursorObjects is pointer, player and slot of arePressed at once. What arePressed notes decides
 * which releases are due, in Update as in Disabled.
 */
#include "game/ui/cursor/ReticleCursorInputModule.h"

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"

namespace Root {

using engine::Input;
using engine::InputEvent;

DESCRIBE(ReticleCursorInputModule) {
    FIELDS(cursorObjects, submitButton);
}

void ReticleCursorInputModule::Created() {
    // More cursors than MostCursors would index past the end of arePressed.
    if (!cursorObjects.empty() && cursorObjects.size() <= MostCursors) return;
    Report::InspectorError("Set the game objects in the cursor module.");
    object->Destroy();
}

void ReticleCursorInputModule::Update() {
    const Camera* const camera = Camera::Main();
    if (!camera) return;
    for (int i = 0; i < std::ssize(cursorObjects); ++i) {
        const Object* const cursor = cursorObjects[static_cast<std::size_t>(i)];
        if (!cursor) continue;
        const Vector2 place = camera->WorldToScreen(cursor->transform.WorldPosition());
        Input::Feed({InputEvent::PointerMoved{i, place}});
        const engine::Press press = Input::Of(submitButton, i);
        bool& isPressed = arePressed[static_cast<std::size_t>(i)];
        // Only a change of the noted state is passed on: a release whose press wasn't noted here
        // feeds nothing.
        if (press.wentDown && !std::exchange(isPressed, true)) Input::Feed({InputEvent::PointerDown{i, place}});
        if (press.wentUp && std::exchange(isPressed, false)) Input::Feed({InputEvent::PointerUp{i}});
    }
}

/// Nobody is left pressed.
void ReticleCursorInputModule::Disabled() {
    for (int i = 0; i < std::ssize(arePressed); ++i)
        if (std::exchange(arePressed[static_cast<std::size_t>(i)], false)) Input::Feed({InputEvent::PointerUp{i}});
}

}  // namespace Root
