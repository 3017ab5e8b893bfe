/*
 * Opens the in-game menu's lastCustomer and finishes in the same call, without waiting for it.
 */
#include "game/timemanagement/script/TimelineEventENDLEVEL.h"

#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/ui/TM_IngameMenu.h"
#include "game/timemanagement/ui/TM_LastCustomer.h"
#include "game/timemanagement/ui/TM_UIManager.h"

namespace TimeManagement {

void TimelineEventENDLEVEL::Play() {
    const Ref<TM_UIManager> screens = TM_Managers::UIManager();
    const TM_IngameMenu* const menu = screens ? screens->InGameMenu() : nullptr;
    // Without a UI manager or a menu nothing is opened or logged; only a menu that lacks the
    // reference gives a warning.
    if (menu && menu->lastCustomer)
        menu->lastCustomer->Open();
    else if (menu)
        Root::Report::InspectorWarning("Missing lastCustomer reference in {0}", menu->object->Name());
    Finish();
}

}  // namespace TimeManagement
