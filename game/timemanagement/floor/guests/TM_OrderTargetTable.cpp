/*
 * Describes a table type that adds no fields to its base.
 */
#include "game/timemanagement/floor/guests/TM_OrderTargetTable.h"

#include "engine/data/Describe.h"

namespace TimeManagement {

DESCRIBE(TM_OrderTargetTable) {}

}  // namespace TimeManagement
