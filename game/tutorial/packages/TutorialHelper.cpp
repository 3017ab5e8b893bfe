#include "game/tutorial/packages/TutorialHelper.h"

#include "engine/data/Describe.h"
#include "engine/scene/Search.h"
#include "game/core/Report.h"

namespace TutorialSystemPrototype {

DESCRIBE(TutorialObjectTargetData) {
    FIELDS(objectTargetName, parentObjectTargetName);
}

Object* TutorialHelper::FindTarget(const TutorialObjectTargetData& wanted) {
    const auto& [name, parentName] = wanted;
    const Object* const parent = parentName.empty() ? nullptr : engine::FindObject(parentName);
    Object* const target = name.empty()         ? nullptr
                           : parentName.empty() ? engine::FindObject(name)
                           : parent             ? parent->FindBelow(name)
                                                : nullptr;
    if (!target)
        Root::Report::InspectorError("Could not find tutorial target object \"{0}\" in \"{1}\"!", name, parentName);
    return target;
}

}  // namespace TutorialSystemPrototype
