/*
 * Starts routines on their host components while gameplay runs and keeps their handles, so that
 * Clear can stop them together; each successful start first drops the handles that are done.
 */
#include "game/level/launcher/GameplayRoutines.h"

#include <utility>

#include "engine/scene/Component.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsConnector.h"

namespace Root {

bool GameplayRoutines::TryStart(Component* host, Routine routine, Running& handle) {
    handle = {};
    const auto* const genre = MechanicsConnector::CurrentMechanicsModel();
    if (!host || !genre || !genre->LevelManager || !genre->LevelManager->IsDuringGameplay()) return false;
    std::erase_if(running, [](const Running& other) { return other.IsDone(); });
    host->Start(std::move(routine), handle);
    // A routine can end within Start itself; there is then nothing to stop later.
    if (handle.IsRunning()) running.push_back(handle);
    return true;
}

void GameplayRoutines::Clear() {
    for (Running& routine : std::exchange(running, {})) routine.Stop();
}

}  // namespace Root
