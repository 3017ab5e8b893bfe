/*
 * Describes the desk's service point, which adds no fields of its own.
 */
#include "game/timemanagement/floor/guests/TM_CheckoutPoint.h"

#include "engine/data/Describe.h"

namespace TimeManagement {

DESCRIBE(TM_CheckoutPoint) {}

}  // namespace TimeManagement
