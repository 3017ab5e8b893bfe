/*
 * Lists the fields of both recipe records; the cooker's list names the inherited input and output
 * itself.
 */
#include "game/timemanagement/floor/service/TM_Recipe.h"

#include "engine/data/Describe.h"
#include "game/timemanagement/floor/service/Item.h"

namespace TimeManagement {

DESCRIBE(TM_Recipe) {
    FIELDS(input, output);
}
DESCRIBE(TM_CookerRecipe) {
    FIELDS(input, output, raw, stages, burned);
}

}  // namespace TimeManagement
