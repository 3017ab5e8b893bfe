/*
 * Four goals about cookers and stockers, each a single test on a floor event. Restocking scores
 * when the test holds; the other three fail at the first event that matches and otherwise succeed
 * at the end, by way of FailOn.
 */
#include "game/timemanagement/goals/StationObjectives.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"

namespace TimeManagement {

DESCRIBE(SideObjectiveDontBurnItems) {
    FIELDS(cookerNames, itemNames);
}
DESCRIBE(SideObjectiveRestockNStockers) {
    FIELDS(stockerName, countAllStockers);
}
DESCRIBE(SideObjectiveMaximumStockerValue) {
    FIELDS(maximumValue, stockerNames);
}
DESCRIBE(SideObjectiveMinimumStockerValue) {
    FIELDS(minimumValue, stockerNames);
}

void SideObjectiveDontBurnItems::Listen() {
    FailOn(Events().CookerChangeState,
           [this](const ItemCooker* cooker, ItemCooker::State state, const TM_CookerRecipe* recipe) {
               // A burned recipe without an output gives null, which IsOneOf accepts only when
               // itemNames is empty.
               const Object* const good = recipe && recipe->output ? recipe->output->object : nullptr;
               return state == ItemCooker::State::Burned && IsOneOf(cookerNames, cooker->object) &&
                      IsOneOf(itemNames, good);
           });
}

void SideObjectiveRestockNStockers::Listen() {
    ScoreOn(Events().StockerRestocked,
            [this](const TM_Stocker* filled) { return countAllStockers || filled->object->Name() == stockerName; });
}

void SideObjectiveMaximumStockerValue::Listen() {
    FailOn(Events().StockerRestocked, [this](const TM_Stocker* filled) {
        // The limit itself is allowed: with a maximum of 5, filling up to 5 is fine and 6 fails.
        return IsOneOf(stockerNames, filled->object) && filled->Count() > maximumValue;
    });
}

void SideObjectiveMinimumStockerValue::Listen() {
    FailOn(Events().StockerDecrement, [this](const TM_Stocker* used) {
        // Likewise here: with a minimum of 2, going down to 2 is fine and 1 fails.
        return IsOneOf(stockerNames, used->object) && used->Count() < minimumValue;
    });
}

}  // namespace TimeManagement
