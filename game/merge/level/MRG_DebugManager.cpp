/*
 * Gives developers shortcuts into a running merge level. Update turns key presses into calls to
 * the board and flying managers, while the other two methods finish goals: all of them, or just
 * those ticked in the debug panel.
 */
#include "game/merge/level/MRG_DebugManager.h"

#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_FlyingManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/goals/MRG_ObjectivesManager.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Merge {

using engine::Input;

DESCRIBE(MRG_DebugManager) {}
MRG_LOCATED_AS(DebugManager, MRG_DebugManager)

void MRG_DebugManager::Update() {
    const Ref<MRG_LevelManager> level = MRG_Managers::LevelManager();
    // Keys are ignored while text is being written, so typing a P somewhere doesn't reset the
    // board.
    if (!Root::CONSTANTS::IF_DEBUG_MODE() || !level || !level->IsDuringGameplay() || Input::IsWriting()) return;
    if (Input::Of(engine::Key::P).wentDown) MRG_Managers::BoardManager()->ResetBoard();
    if (Input::Of(engine::Key::Z).wentDown) MRG_Managers::FlyingManager()->ReleaseObjects(0);
    if (Input::Of(engine::Key::X).wentDown) MRG_Managers::FlyingManager()->ToggleFlying();
}

void MRG_DebugManager::OnForceComplete() {
    MRG_Managers::LevelManager()->FinishObjectives();
}

void MRG_DebugManager::ApplyCurrentLevelDebugState() {
    if (!DebugPanel()) return;
    // A level may lack some of the goals, and those are passed over.
    for (const ObjectiveOrderEnum order : DebugPanel()->WantedObjectives())
        if (MRG_Objective* const objective = MRG_Managers::ObjectivesManager()->GetObjective(order))
            objective->FinishObjective();
    // Asked only after the goals are finished, as the answer depends on the main one. With nothing
    // but side goals reached, no star is given here.
    if (MRG_Managers::LevelManager()->IsLevelCompleted()) Root::Managers::ScoreManager()->GiveFirstStar();
}

}  // namespace Merge
