/*
 * Waits for a button-down on the ROOT_ClickCallback beside it, then switches its object off and
 * reports the find; without that callback no tap is listened for.
 */
#include "game/timemanagement/floor/things/HiddenObject.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Root {

DESCRIBE(HiddenObject) {}

void HiddenObject::Started() {
    if (auto* const taps = object->Get<ROOT_ClickCallback>())
        taps->AddAction(ActionButtonEventType::ButtonDown, this, [this] { OnFindObject(); });
}

void HiddenObject::OnFindObject() {
    object->SetActive(false);
    Managers::EventManager()->OnHiddenObjectFound(this);
}

}  // namespace Root
