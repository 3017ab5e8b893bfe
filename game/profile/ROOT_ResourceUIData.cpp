/*
 * Describes to the engine the data fields of a resource's display asset and of the collection of
 * such assets.
 */
#include "game/profile/ROOT_ResourceUIData.h"

#include "engine/draw/Sprite.h"
#include "game/ui/counters/ROOT_ResourceCounter.h"

namespace Root {

DESCRIBE(ROOT_ResourceUIData) {
    FIELDS(id, icon, withCustomResourceCounter, resourceCounter);
}
DESCRIBE(ROOT_ResourceUIDataCollection) {
    FIELDS(resourcesUIData);
}

}  // namespace Root
