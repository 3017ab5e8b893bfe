/*
 * Listens for the release of a click on its object and asks the hub map to open the scene named in
 * subMapSceneName.
 */
#include "game/meta/map/ROOT_SubMapButton.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/meta/map/ROOT_HubMapController.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Root {

DESCRIBE(ROOT_SubMapButton) {
    FIELDS(subMapSceneName);
    CALLS(OnMapClick);
}

void ROOT_SubMapButton::Started() {
    ROOT_ClickCallback& clicks = object->Need<ROOT_ClickCallback>();
    clicks.StaticOnButtonUp = true;
    clicks.AddAction(ActionButtonEventType::ButtonUp, this, [this] { OnMapClick(); });
}

void ROOT_SubMapButton::OnMapClick() {
    // The hub alone can open smaller maps. Under another map controller the cast gives null and
    // the click does nothing.
    auto* const hub = dynamic_cast<ROOT_HubMapController*>(Managers::UIManager()->MapController());
    if (hub) hub->OpenSubMap(subMapSceneName);
}

}  // namespace Root
