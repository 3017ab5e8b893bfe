/*
 * Shows and hides the boosters panel by switching its scene object on and off.
 */
#include "game/level/briefing/ROOT_BoostersPanel.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace Root {

DESCRIBE(ROOT_BoostersPanel) {}

void ROOT_BoostersPanel::Show() {
    object->SetActive(true);
}
void ROOT_BoostersPanel::Hide() {
    object->SetActive(false);
}

}  // namespace Root
