/*
 * Turns a class, either the one given or the object's own, into a genre and then into that genre's
 * model.
 */
#include "game/core/genre/MechanicObject.h"

#include <stdexcept>

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicsConnector.h"

namespace Mechanics {

DESCRIBE(MechanicObject) {}

Root::MechanicsEnum MechanicObject::MechanicKey() const {
    return Root::MechanicsConnector::GetMechanicTypeFromClass(of ? *of : GetType());
}

MechanicsModel& MechanicObject::Model() const {
    MechanicsModel* const model = Root::MechanicsConnector::GetMechanicsModel(MechanicKey());
    // GetMechanicsModel creates what is absent, so null comes back only for NONE.
    if (!model) throw std::logic_error((of ? *of : GetType()).Name() + " lives in no genre's namespace");
    return *model;
}

}  // namespace Mechanics
