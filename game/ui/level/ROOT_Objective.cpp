/*
 * Counts the steps towards a side goal and settles it as a success or a failure. Init announces
 * the goal, Score raises the count and tests it, and Complete gives the reward and tells the HUD
 * and the listeners. The complete flag stops further counting until Clear resets it.
 */
#include "game/ui/level/ROOT_Objective.h"

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/DebugReports.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IIngameMenu.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Root {

DESCRIBE(ROOT_Objective) {
    FIELDS(succeedAtTimelineEnd, showProgressTextCounter, showProgressGoal, showProgressBar, useDescriptionFrame,
           useSlideAnimation, hideOnObjectivesSummary, icon, goal, reward, displayName, descriptionKey,
           ObjectiveStatus, count);
}

ROOT_ObjectivesUI* ROOT_Objective::Panel() {
    const auto* const menu = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::IngameMenu);
    return menu ? menu->Objectives() : nullptr;
}

std::string ROOT_Objective::Name() const {
    return std::string(GetType().Name());
}

std::string ROOT_Objective::Description() const {
    return (*Managers::LangManager())[descriptionKey];
}

std::string ROOT_Objective::WhatWasMissing() const {
    const int missing = goal - Count();
    // Close means that at most a fifth is missing: of a goal of 10, 2 qualify (2 * 5 = 10) but 3
    // don't (15). With a goal under 5 nothing does.
    const bool wasClose = missing > 0 && missing * 5 <= goal;
    return wasClose ? engine::Format((*Managers::LangManager())["lost_goal_close"], missing, WhatToDo()) : "";
}

void ROOT_Objective::Init() {
    if (ROOT_ObjectivesUI* panel = Panel()) panel->Init(this);
    Managers::EventManager()->OnObjectiveOpen();
    // A value of 0 counts as not found, and the reward set on the objective stays.
    if (std::uint32_t points = 0; TryGetScoreFromSheets("pointsForSideObjective", points)) reward = points;
    ReportProgress();
}

bool ROOT_Objective::TryGetScoreFromSheets(const std::string& pointsForSideObjectiveID,
                                           std::uint32_t& result) const {
    result = Managers::BalanceManager()->GetValueUnsignedInt(pointsForSideObjectiveID, 0);
    return result != 0;
}

void ROOT_Objective::Clear() {
    count = 0;
    ObjectiveStatus = ObjectiveStatusEnum::None;
    complete = false;
    UnsubscribeFromEvents();
}

void ROOT_Objective::ReportProgress() {
    Managers::EventManager()->OnSideObjectiveProgress(this, count, goal);
}

void ROOT_Objective::Score() {
    if (complete) return;
    ++count;
    OnScoreChanged();
    // Listeners hear of the last step before CheckSuccess can announce the completion.
    ReportProgress();
    CheckSuccess();
}

void ROOT_Objective::CheckSuccess() {
    if (!complete && Count() >= goal) Complete(true);
}

// Callers test complete first, as CheckSuccess does, since each successful call adds the reward
// unless ForceCompleted is set.
void ROOT_Objective::Complete(bool success) {
    Report::Log("Side objective: {0} success: {1}", object->Name(), success ? "True" : "False");
    ObjectiveStatus = success ? ObjectiveStatusEnum::Success : ObjectiveStatusEnum::Fail;
    if (!success) succeedAtTimelineEnd = false;
    ROOT_ObjectivesUI* const panel = Panel();
    if (success && !Managers::Reports()->ForceCompleted)
        Managers::ScoreManager()->AddScore(reward, panel ? panel->object : nullptr);
    // Set before the menu and the listeners are told, so that a Score call from one of them is
    // ignored.
    complete = true;
    if (const ROOT_IngameMenu* const menu = Managers::UIManager()->GameplayMenu())
        menu->SetObjectiveCompleted(*this, success);
    Managers::EventManager()->OnSideObjectiveComplete(this, success);
    UnsubscribeFromEvents();
}

// Changes only the state: no reward, no event and no change to the HUD.
void ROOT_Objective::DebugSetSuccess() {
    ObjectiveStatus = ObjectiveStatusEnum::Success;
    complete = true;
}

}  // namespace Root
