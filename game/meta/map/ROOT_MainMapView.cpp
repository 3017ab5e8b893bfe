/*
 * Gives the main map its own wording for a missing controller; ROOT_MapView does the rest.
 */
#include "game/meta/map/ROOT_MainMapView.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_MainMapView) {}

const char* ROOT_MainMapView::NoControllerMessage() const {
    return "There is no MapController script on the Main scene!";
}

}  // namespace Root
