/*
 * Looks the level manager up through the connector at each call and keeps no pointer of its own.
 */
#include "game/core/genre/ILevelManager.h"

#include "game/core/genre/MechanicsConnector.h"

namespace Mechanics {

ILevelManager* ILevelManager::Now() {
    return Root::MechanicsConnector::CurrentPart(&MechanicsModel::LevelManager);
}

}  // namespace Mechanics
