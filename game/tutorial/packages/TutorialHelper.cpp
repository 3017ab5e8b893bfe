/*
 * Finds the scene object that a tutorial asset names, either in the whole scene or below a named
 * parent.
 */
#include "game/tutorial/packages/TutorialHelper.h"

#include "engine/data/Describe.h"
#include "engine/scene/Search.h"
#include "game/core/Report.h"

namespace TutorialSystemPrototype {

DESCRIBE(TutorialObjectTargetData) {
    FIELDS(objectTargetName, parentObjectTargetName);
}

Object* TutorialHelper::Look(const TutorialObjectTargetData& wanted) {
    // Bound by the order of declaration, so a change to the fields of the record has to be
    // followed here and in FindTarget.
    const auto& [name, parentName] = wanted;
    if (name.empty()) return nullptr;
    if (parentName.empty()) return engine::FindObject(name);
    const Object* const parent = engine::FindObject(parentName);
    // A missing parent gives none; the search doesn't fall back to the whole scene, where another
    // object might bear the same name.
    return parent ? parent->FindBelow(name) : nullptr;
}

Object* TutorialHelper::FindTarget(const TutorialObjectTargetData& wanted) {
    const auto& [name, parentName] = wanted;
    Object* const target = Look(wanted);
    if (!target)
        Root::Report::InspectorError("Could not find tutorial target object \"{0}\" in \"{1}\"!", name, parentName);
    return target;
}

}  // namespace TutorialSystemPrototype
