/*
 * Turns the kind and the parameters of a goal, as a table writes them, into a component on the
 * given object: the kind picks the class, the parameters give the number and the item name.
 */
#include "game/merge/goals/MRG_ObjectiveFactory.h"

#include <algorithm>

#include "engine/base/Enum.h"
#include "engine/base/Text.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/goals/MRG_Objectives.h"

namespace Merge {

MRG_Objective* MRG_ObjectiveFactory::CreateObjective(Object& owner, const std::string& name,
                                                     std::string_view parameters) {
    const auto kind = engine::EnumFrom<MRG_ObjectiveTypeEnum>(engine::text::Trim(name), true);
    if (!kind)
        Root::Report::Error("Error on parsing enum objective type: Objective type not found! Type:{0}", name);
    // An unknown kind falls back to NONE, which has no class. Both therefore give null, but only
    // the unknown one is reported.
    const engine::Type* const type = ClassOf(kind.value_or(MRG_ObjectiveTypeEnum::NONE));
    if (!type) return nullptr;
    auto& objective = static_cast<MRG_Objective&>(owner.Add(*type));
    SetObjectiveParameters(objective, parameters);
    return &objective;
}

/// Without a number it is once.
void MRG_ObjectiveFactory::SetObjectiveParameters(MRG_Objective& objective, std::string_view parameters) {
    const auto parts = engine::text::Split(parameters, CHAR_TO_SPLIT);
    const bool hasGoal = parts.size() > 1;
    // "3*wood" asks for 3 of "wood", and "0*wood" is raised to 1. "wood3" has no separator, so it
    // is one piece of "wood3", digit included.
    objective.goal = hasGoal ? std::max(static_cast<int>(engine::text::ToInteger(parts[0]).value_or(1)), 1) : 1;
    objective.itemName = parts[hasGoal ? 1 : 0];
    if (engine::text::EqualIgnoringCase(objective.itemName, ANY_ITEM))
        objective.itemName = MRG_CONSTANTS::ANY_MERGE_ITEMS;
}

}  // namespace Merge
