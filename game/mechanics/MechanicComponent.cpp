/*
 * Works out a component's genre from the namespace of its concrete class, so a derived component
 * reaches its genre's key and model without naming the genre.
 */
#include "game/mechanics/MechanicComponent.h"

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/mechanics/MechanicObject.h"

namespace Mechanics {

DESCRIBE(MechanicComponent) {}

void MechanicComponent::SetMechanicKey() {
    MechanicKey = Root::MechanicsConnector::GetMechanicTypeFromClass(GetType());
}

MechanicsModel& MechanicComponent::Model() const {
    return MechanicObject(GetType()).Model();
}

}  // namespace Mechanics
