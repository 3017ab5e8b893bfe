#pragma once

#include <string_view>

#include "game/tutorial/ROOT_TutorialTriggerEvent.h"

namespace TimeManagement {

/// The moments of a level with guests at which lessons can begin, by the names that tables know; none for another.
/// Some lessons want the bubble of whoever it is about: they name a good in their first light.
Root::ROOT_TutorialTriggerEvent::Listen FindFloorTutorialTrigger(std::string_view name);

}  // namespace TimeManagement
