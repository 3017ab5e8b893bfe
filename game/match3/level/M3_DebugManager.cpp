/*
 * Links the developers' tools to the running level: forcing completion skips the gameplay and then
 * unlocks a level in the profile, while double clicks on cells are offered to the debug panel, if
 * there is one.
 */
#include "game/match3/level/M3_DebugManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Match3 {

using Root::Managers;

M3_LOCATED_AS(DebugManager, M3_DebugManager)

DESCRIBE(M3_DebugManager) {}

void M3_DebugManager::OnForceComplete() {
    M3_Managers::LevelManager()->SkipGameplay();
    Managers::PlayerProfile()->UnlockLevel(Root::PlayedContent::Now().LevelID);
}

bool M3_DebugManager::TakesDoubleClickAt(const Cell& index) const {
    return DebugPanel() && DebugPanel()->TryToDoDoubleClickDebugActionAt(index);
}

}  // namespace Match3
