/*
 * Takes the virtual item from a TM_Operative as soon as its action here starts; a source without
 * that component is left alone.
 */
#include "game/timemanagement/floor/service/TM_InteractableObject.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timemanagement/floor/service/TM_Operative.h"

namespace TimeManagement {

DESCRIBE(TM_InteractableObject) {}

void TM_InteractableObject::OnActionStart(Object& source, Action, Action) {
    if (auto* const operative = source.Get<TM_Operative>()) operative->SetVirtualItem(nullptr);
}

}  // namespace TimeManagement
