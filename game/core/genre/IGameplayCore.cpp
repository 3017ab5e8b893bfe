/*
 * Looks the core up through the connector at each call, so the answer follows the current genre.
 */
#include "game/core/genre/IGameplayCore.h"

#include "game/core/genre/MechanicsConnector.h"

namespace Mechanics {

IGameplayCore* IGameplayCore::Now() {
    return Root::MechanicsConnector::CurrentPart(&MechanicsModel::GameplayCore);
}

}  // namespace Mechanics
