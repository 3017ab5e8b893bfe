/*
 * Describes the guests' place at the desk, which adds no fields of its own.
 */
#include "game/timemanagement/floor/guests/TM_CheckoutTarget.h"

#include "engine/data/Describe.h"

namespace TimeManagement {

DESCRIBE(TM_CheckoutTarget) {}

}  // namespace TimeManagement
