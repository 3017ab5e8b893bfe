/*
 * Connects to the event for each newly added operative target and answers it with a pulse through
 * the shared VFX manager, using the two described fields as its settings.
 */
#include "game/timemanagement/ui/TM_VFXManager.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/scenery/VFXManager.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"

namespace TimeManagement {

DESCRIBE(TM_VFXManager) {
    FIELDS(pulseStrength, pulseLength);
}

void TM_VFXManager::Started() {
    TM_Managers::EventManager()->OperativeTargetAdded.Connect(this, &TM_VFXManager::OnAddOperativeTarget);
}

/// A pot keeps still: the goods in it pulse.
void TM_VFXManager::OnAddOperativeTarget(OperativeTarget* target, TM_Operative*) {
    // The return leaves out the goods below, so a forced target pulses alone. Otherwise a target
    // without an Item below it shows nothing.
    if (target->forcePulseOnClick) return Root::VFXManager::DoPulse(target->object, pulseLength, pulseStrength);
    for (const Item* const item : target->object->GetAllBelow<Item>())
        if (!item->object->Get<ItemCooker>()) Root::VFXManager::DoPulse(item->object, pulseLength, pulseStrength);
}

}  // namespace TimeManagement
