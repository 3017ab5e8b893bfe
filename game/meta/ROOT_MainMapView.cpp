/*
 * Ties the main map's view to its controller and to the menu above it. The controller is
 * initialized with the view, and on each show it opens its popups before it refreshes the map.
 */
#include "game/meta/ROOT_MainMapView.h"

#include "engine/data/Describe.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/meta/ROOT_MapController.h"
#include "game/meta/ROOT_MapMenu.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

DESCRIBE(ROOT_MainMapView) {}

void ROOT_MainMapView::InnerInit(bool cameFromGameplay) {
    if (ROOT_MapController* const map = Managers::UIManager()->MapController())
        map->Init(cameFromGameplay);
    else
        Managers::DebugManager()->InspectorError("There is no MapController script on the Main scene!");
}

// Objects that the menu already has are passed over, so showing the view again doesn't add them
// twice. Without a controller the selection is still joined, and only the popups and the refresh
// are left out.
void ROOT_MainMapView::OnShow() {
    // The menu lies over the map, and the players' selection moves through both.
    if (ROOT_MapMenu* menu = nullptr; Managers::UIManager()->TryGetUIElement(menu))
        for (SelectableObject* const one : object->GetAllBelow<SelectableObject>(engine::Seek::All))
            if (!menu->HasSelectableObject(*one)) menu->AddSlotToView(*one);

    ROOT_MapController* const map = Managers::UIManager()->MapController();
    if (!map) return;
    map->ShowPopups();
    map->RefreshMap();
}

}  // namespace Root
