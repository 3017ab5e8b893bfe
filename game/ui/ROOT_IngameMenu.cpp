/*
 * Starts and stops the clock of a level. The clock is looked up below this object at each call and
 * not stored, so without one both calls do nothing.
 */
#include "game/ui/ROOT_IngameMenu.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/level/ROOT_ObjectivesUI.h"
#include "game/ui/widgets/ROOT_Clock.h"

namespace Root {

DESCRIBE(ROOT_IngameMenu) {
    FIELDS(ingameBriefing);
}

ROOT_Clock* ROOT_IngameMenu::Clock() const {
    return object->GetBelow<ROOT_Clock>(engine::Seek::All);
}

void ROOT_IngameMenu::StartClock() {
    if (ROOT_Clock* const clock = Clock()) clock->StartClock();
}

void ROOT_IngameMenu::StopClock() {
    if (ROOT_Clock* const clock = Clock()) clock->StopClock();
}

}  // namespace Root
