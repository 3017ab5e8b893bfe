/*
 * Sets up the button through hooks that derived kinds override: its action, then its visibility,
 * then its notification.
 */
#include "game/meta/ROOT_CollectibleSceneButton.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace Root {

DESCRIBE(ROOT_CollectibleSceneButton) {}

void ROOT_CollectibleSceneButton::Init() {
    SetActionForButton();
    object->SetActive(CanBeShown());
    HandleCollectiblesNotification();
}

}  // namespace Root
