/*
 * Names the fields of three plain records that say what a guest's place switches, for the engine's
 * data description; there is no logic here.
 */
#include "game/timemanagement/floor/guests/PlaceSwitches.h"

#include "engine/data/Describe.h"

namespace TimeManagement {

DESCRIBE(ActionObject) {
    FIELDS(sceneObject, activeOnInit, actionType, setAsActive, delay, doIfNoOrdersLeft, doOnForcedLeave);
}
DESCRIBE(OnWalkInAction) {
    FIELDS(sceneObject, setAsActive);
}
DESCRIBE(ObjectActivatedByItem) {
    FIELDS(objectToSetActive, activatingItems);
}

}  // namespace TimeManagement
