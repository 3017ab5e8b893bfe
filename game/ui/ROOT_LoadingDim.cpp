/*
 * Shows and hides a waiting sheet and turns its icon in steps. Show resets the angle and clears
 * the message, so a message has to be set after it.
 */
#include "game/ui/ROOT_LoadingDim.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Text.h"

namespace Root {

DESCRIBE(ROOT_LoadingDim) {
    FIELDS(message, loadingIcon, rotationPerTick, tickInterval);
}

void ROOT_LoadingDim::Show() {
    object->MoveToFront();
    object->SetActive(true);
    if (loadingIcon) loadingIcon->transform.SetRotation(0);
    SetMessage("");
}

void ROOT_LoadingDim::Hide() {
    object->SetActive(false);
}

void ROOT_LoadingDim::SetMessage(const std::string& text) {
    if (message) message->Set(text);
}

bool ROOT_LoadingDim::IsVisible() const {
    return object->IsActive();
}

void ROOT_LoadingDim::Update() {
    if (timer >= tickInterval && loadingIcon) {
        loadingIcon->transform.SetRotation(loadingIcon->transform.Rotation() - rotationPerTick);
        // The excess is dropped, so a late frame isn't caught up: after one of 3 seconds the icon
        // still turns once, by 47.5 degrees.
        timer = 0;
    }
    timer += engine::Time::UnscaledDelta();
}

}  // namespace Root
