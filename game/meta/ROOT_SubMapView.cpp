/*
 * Passes the view's start and showing on to the map controller that the UI manager holds. A
 * missing controller is reported once at the start, so OnShow just returns without one.
 */
#include "game/meta/ROOT_SubMapView.h"

#include "engine/data/Describe.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/meta/ROOT_MapController.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

DESCRIBE(ROOT_SubMapView) {}

void ROOT_SubMapView::InnerInit(bool cameFromGameplay) {
    if (ROOT_MapController* const map = Managers::UIManager()->MapController())
        map->Init(cameFromGameplay);
    else
        Managers::DebugManager()->InspectorError("There is no MapController script attached!");
}

void ROOT_SubMapView::OnShow() {
    ROOT_MapController* const map = Managers::UIManager()->MapController();
    if (!map) return;
    map->ShowPopups();
    map->RefreshMap();
}

}  // namespace Root
