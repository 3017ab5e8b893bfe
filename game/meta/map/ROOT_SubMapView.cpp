/*
 * Supplies the message that a smaller map's view gives when it lacks a controller.
 */
#include "game/meta/map/ROOT_SubMapView.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_SubMapView) {}

const char* ROOT_SubMapView::NoControllerMessage() const {
    return "There is no MapController script attached!";
}

}  // namespace Root
