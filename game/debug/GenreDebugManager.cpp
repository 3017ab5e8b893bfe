/*
 * Carries out what the tools ask of a genre. It enters itself in the genre's model, where the
 * genre's panel and the level completion look for it, and works through the launcher, the flow and
 * the profile.
 */
#include "game/debug/GenreDebugManager.h"

#include "engine/data/Describe.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/core/states/StateManager.h"
#include "game/debug/BaseDebugPanel.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/mechanics/BaseGameplayCore.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Mechanics {

using Root::Managers;

DESCRIBE(GenreDebugManager) {
    FIELDS(debugPanel);
}

void GenreDebugManager::Started() {
    Model().DebugManager = this;
}

void GenreDebugManager::ConnectDebugPanel(BaseDebugPanel& panel) {
    // A panel of another class leaves the present one connected, which is what makes the downcast
    // in BaseDebugManager valid.
    if (IsOwnPanel(panel)) debugPanel = panel;
}

void GenreDebugManager::ShowDebugPanel() {
    if (debugPanel) return debugPanel->Show();
    Root::Report::InspectorError("{0}'s debugPanel not connected! Add it to mechanic's DebugManager.",
                                 GetType().FullName());
}

void GenreDebugManager::ReloadGameplay(std::function<void()> onFinish) {
    Managers::LevelLauncher()->SkipIntro = true;
    Managers::Flow()->ReplayContent();
    if (onFinish) onFinish();
}

/// On the map, where no genre is played.
void GenreDebugManager::GatherRewardsOnLevelDebugUnlock(const std::string& levelId) {
    // The genre stays current afterwards; a caller who needs the former one has to put it back.
    Root::MechanicsConnector::SetCurrentMechanic(MechanicKey);
    dynamic_cast<BaseGameplayCore&>(*Model().GameplayCore).DebugLevelCompletion(levelId);
    // The score has to be handled before the reset, which would otherwise take it away, and the
    // reset keeps it out of the next level's.
    Managers::PlayerProfile()->HandleScore(levelId);
    Managers::ScoreManager()->ResetScore();
}

void GenreDebugManager::FinishLevelWithCurrentState() {
    // The state is applied at once, but leaving waits in a routine until the level is in gameplay,
    // which a skipped intro may not have reached yet.
    ApplyCurrentLevelDebugState();
    if (Managers::LevelLauncher()->IsPlayingIntro()) Managers::LevelLauncher()->SkipCurrentTimeline(true, false);
    Start(LeaveOncePlaying());
}

Routine GenreDebugManager::LeaveOncePlaying() {
    co_await Until([this] { return Model().LevelManager->IsDuringGameplay(); });
    // Both flags are set before the transition, so that they already hold when it begins.
    Managers::Reports()->Interrupted = true;
    Managers::LevelLauncher()->SkipOutro = true;
    Managers::LevelLauncher()->OnTransition();
}

}  // namespace Mechanics
