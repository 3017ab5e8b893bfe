/*
 * Passes the showing and hiding of a map's picture on to the current map controller, which is
 * looked up each time and may be absent.
 */
#include "game/meta/map/ROOT_MapView.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/meta/map/ROOT_MapController.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

DESCRIBE(ROOT_MapView) {}

void ROOT_MapView::InnerInit() {
    if (ROOT_MapController* const map = Managers::UIManager()->MapController())
        map->Init();
    else
        Report::InspectorError(NoControllerMessage());
}

// The picture is added to the menu even without a controller. Popups come before the refresh,
// which in scrolling maps also starts the news.
void ROOT_MapView::OnShow() {
    if (ROOT_MapMenu* menu = nullptr; Managers::UIManager()->TryGetUIElement(menu)) menu->AddPicture(*object);
    ROOT_MapController* const map = Managers::UIManager()->MapController();
    if (!map) return;
    map->ShowPopups();
    map->RefreshMap();
}

void ROOT_MapView::OnHide() {
    if (ROOT_MapController* const map = Managers::UIManager()->MapController()) map->ClosePopups();
}

}  // namespace Root
