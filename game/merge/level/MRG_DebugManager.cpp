#include "game/merge/level/MRG_DebugManager.h"

#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "game/core/Managers.h"
#include "game/core/MechanicsModel.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_FlyingManager.h"
#include "game/merge/board/MRG_GameplayCore.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "game/merge/level/MRG_Managers.h"
#include "game/profile/LevelRewardData.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Merge {

using engine::Input;
using Root::Managers;

DESCRIBE(MRG_DebugManager) {}
MRG_LOCATED_AS(DebugManager, MRG_DebugManager)

void MRG_DebugManager::Started() {
    Model().DebugManager = this;
}

void MRG_DebugManager::Update() {
    const Ref<MRG_LevelManager> level = MRG_Managers::LevelManager();
    if (!Root::CONSTANTS::IF_DEBUG_MODE() || !level || !level->IsDuringGameplay() || Input::IsWriting()) return;
    if (!Input::Of(engine::Key::Control).isHeld) return;  // a player's stray press costs no board
    if (Input::Of(engine::Key::P).wentDown) MRG_Managers::BoardManager()->ResetBoard();
    if (Input::Of(engine::Key::Z).wentDown) MRG_Managers::FlyingManager()->ReleaseObjects(0);
    if (Input::Of(engine::Key::X).wentDown) MRG_Managers::FlyingManager()->ToggleFlying();
}

void MRG_DebugManager::OnForceComplete() {
    MRG_Managers::LevelManager()->FinishObjectives();
}

void MRG_DebugManager::ReloadGameplay(std::function<void()> onFinish) {
    Managers::MainManager()->ReplayContent();
    if (onFinish) onFinish();
}

void MRG_DebugManager::GatherRewardsOnLevelDebugUnlock(const std::string& levelId) {
    MRG_Managers::LevelManager()->GameplayCore()->DebugLevelCompletion(levelId);
    Managers::PlayerProfile()->HandleScore(levelId);
}

}  // namespace Merge
