/*
 * Carries out the debug commands for a level of this genre: finishing it, starting it over,
 * reloading it, and bringing it to the state chosen in the debug panel. The commands act on the
 * running gameplay core, the score manager and the profile, so those have to exist when one is
 * called. With tools switched on, it also reports why guests leave.
 */
#include "game/timemanagement/level/TM_DebugManager.h"

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/ui/level/ROOT_Objective.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace TimeManagement {

using Root::Managers;

DESCRIBE(TM_DebugManager) {}
TM_LOCATED_AS(DebugManager, TM_DebugManager)

void TM_DebugManager::Started() {
    BaseDebugManager::Started();
    // Without tools nothing is connected, and guests leave without a report.
    if (!engine::App::Options().hasTools) return;
    TM_Managers::EventManager()->CustomerTimeout.Connect(
        this, [](TM_OrderTarget*, const TM_Customer* guest) { TellWhyGuestLeft(guest); });
}

void TM_DebugManager::TellWhyGuestLeft(const TM_Customer* guest) {
    // A guest who has no order is passed over, as there is nothing to name.
    if (guest && guest->Order())
        Root::Report::Warning(fmt::format("{} has left after {:.0f} s without {}", guest->GenericName,
                                          guest->Order()->Timer, guest->Order()->ToString()));
}

void TM_DebugManager::OnForceComplete() {
    TM_Managers::GameplayCore()->SetAsInterrupted();
    GetBonuses();
    TM_Managers::EventManager()->OnCritterFound(Root::PlayedContent::Now().LevelID);
    Root::ROOT_ScoreManager& score = *Managers::ScoreManager();
    // The threshold is turned into an unsigned number, so it must not be negative here.
    score.AdjustScore(static_cast<std::uint32_t>(score.MaxStarThreshold()));
}

/// At once: nothing flies to the HUD.
void TM_DebugManager::GetBonuses() {
    TM_GameplayCore& core = *TM_Managers::GameplayCore();
    // The flag is shared by the whole program and must be up during all the calls below. Whoever
    // adds an early return has to lower it first, or later normal play would still count as run
    // from debug.
    Root::CONSTANTS::RUN_METHOD_FROM_DEBUG = true;
    if (Root::ROOT_Objective* const sideGoal = core.CurrentSideObjective()) sideGoal->Complete(true);
    core.OnCritterClicked();
    const std::string& level = Root::PlayedContent::Now().LevelID;
    Managers::PlayerProfile()->UnlockLevel(level);
    Managers::PlayerProfile()->SetUnlockAnimationPlayed(level);
    Root::CONSTANTS::RUN_METHOD_FROM_DEBUG = false;
}

// Clearing comes before Init, as the other way round it could remove what Init has just set up.
void TM_DebugManager::OnRewind() {
    TM_Managers::LevelManager()->ClearGameplays();
    TM_Managers::GameplayCore()->Init();
}

// Does something only while a minigame is nested in the level, which is then finished with true.
void TM_DebugManager::OnReload() {
    if (Root::ROOT_Minigame* const minigame = TM_Managers::LevelManager()->NestedMinigame())
        minigame->OnMinigameFinish(true);
}

void TM_DebugManager::ReloadGameplay(std::function<void()> onFinish) {
    Managers::DebugManager()->ReloadCurrentTimeline(false, false, std::move(onFinish));
}

/// The level's side goal isn't loaded. Another one stands in for it here meanwhile.
void TM_DebugManager::GatherRewardsOnLevelDebugUnlock(const std::string& levelId) {
    BaseDebugManager::GatherRewardsOnLevelDebugUnlock(levelId);
    if (auto* const standIn = object->Get<Root::ROOT_Objective>()) standIn->Destroy();
}

// Each setting of the panel is applied on its own, and without a panel nothing changes.
void TM_DebugManager::ApplyCurrentLevelDebugState() {
    const TM_DebugPanel* const panel = DebugPanel();
    if (!panel) return;
    TM_GameplayCore& core = *TM_Managers::GameplayCore();
    if (panel->CatchCritterCheckbox()) core.OnCritterClicked();
    Root::ROOT_Objective* const sideGoal = core.CurrentSideObjective();
    // A goal that is already complete isn't completed a second time.
    if (panel->PassSideObjectiveCheckbox() && sideGoal && !sideGoal->IsComplete()) sideGoal->Complete(true);
    const auto score = panel->WantedScore();
    // No wanted score leaves the present one alone.
    if (!score) return;
    // The reset keeps the wanted score from being added to the earned one: with 300 earned and 500
    // wanted, adding alone would give 800.
    Managers::ScoreManager()->ResetScore();
    Managers::ScoreManager()->AddScore(*score, nullptr);
}

}  // namespace TimeManagement
