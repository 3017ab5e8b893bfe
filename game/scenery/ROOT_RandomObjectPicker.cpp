/*
 * Draws a separate number for each candidate and returns those whose pickChance reaches it, so one
 * call may give none, some or all of them.
 */
#include "game/scenery/ROOT_RandomObjectPicker.h"

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"

namespace Root {

DESCRIBE(ROOT_RandomObjectPicker::RandomObjectData) {
    FIELDS(objectToPick, pickChance);
}
DESCRIBE(ROOT_RandomObjectPicker) {
    FIELDS(minChance, maxChance, randomObjects);
}

std::vector<ROOT_RandomObjectPicker::RandomObjectData> ROOT_RandomObjectPicker::GetRandomObjects() const {
    // An empty list is only reported; the result is then empty as well.
    if (randomObjects.empty())
        Report::InspectorWarning(
            "Script ROOT_RandomObjectPicker on game object: {0} has no random objects assigned.", object->Name());
    std::vector<RandomObjectData> picked;
    // With the default range of 0 to 1.1, a chance of 0.55 wins about every second time, and only
    // 1.1 or more is certain.
    for (const RandomObjectData& candidate : randomObjects)
        if (engine::Random::Shared().Between(minChance, maxChance) <= candidate.pickChance)
            picked.push_back(candidate);
    return picked;
}

}  // namespace Root
