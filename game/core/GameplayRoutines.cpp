/*
 * Starts routines on their host components only while a level is in gameplay, and keeps their
 * handles in one shared list, so that a single call can stop them all.
 */
#include "game/core/GameplayRoutines.h"

#include <utility>

#include "engine/scene/Component.h"
#include "game/core/Managers.h"
#include "game/core/genre/ILevelManager.h"

namespace Root {

bool GameplayRoutines::TryStartGameplayCoroutine(Component& host, Routine routine, Running& handle) {
    handle = {};
    const auto* const level = Mechanics::ILevelManager::Now();
    if (!level || !level->IsDuringGameplay()) return false;
    // Finished handles are dropped at each start, which keeps the list from growing through a long
    // level.
    std::erase_if(running, [](const Running& other) { return other.IsDone(); });
    host.Start(std::move(routine), handle);
    if (handle.IsRunning()) running.push_back(handle);
    return true;
}

Running GameplayRoutines::StartGameplayCoroutine(Component& host, Routine routine) {
    Running handle;
    TryStartGameplayCoroutine(host, std::move(routine), handle);
    return handle;
}

Running GameplayRoutines::StartGameplayCoroutine(Routine routine) {
    Component* const host = Managers::Host();
    return host ? StartGameplayCoroutine(*host, std::move(routine)) : Running();
}

void GameplayRoutines::ClearGameplayCoroutines() {
    // The list is emptied before the first Stop, so a routine started meanwhile can't disturb the
    // loop.
    for (Running& routine : std::exchange(running, {})) routine.Stop();
}

}  // namespace Root
