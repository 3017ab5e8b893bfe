/*
 * Finds a component's genre and model from its runtime class, so a derived class gets its own
 * genre.
 */
#include "game/core/genre/MechanicComponent.h"

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicObject.h"
#include "game/core/genre/MechanicsConnector.h"

namespace Mechanics {

DESCRIBE(MechanicComponent) {}

void MechanicComponent::SetMechanicKey() {
    MechanicKey = Root::MechanicsConnector::GetMechanicTypeFromClass(GetType());
}

MechanicsModel& MechanicComponent::Model() const {
    // Starts from the class and not from MechanicKey, so it also works before Enabled has set that
    // field.
    return MechanicObject(GetType()).Model();
}

}  // namespace Mechanics
