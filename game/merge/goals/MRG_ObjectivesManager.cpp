/*
 * Makes the goals of a level from its row in the table, puts them on the HUD and lets them count.
 * PrepareObjectivesForGameplay sets the order: the old goals go, the new ones are made and shown,
 * the way to the main one is told, and only then do they listen to events. The goals are
 * components on the manager's own object, and the list they are entered in is shared by the HUD,
 * the queries and the developers' tools.
 */
#include "game/merge/goals/MRG_ObjectivesManager.h"

#include <utility>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/ROOT_LevelsSheet.h"
#include "game/data/sheets/ROOT_ObjectiveSheet.h"
#include "game/merge/core/MRG_ConfigManager.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_MainManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/core/MRG_UIConfig.h"
#include "game/merge/goals/MRG_ObjectiveFactory.h"
#include "game/merge/items/MRG_ItemDescription.h"
#include "game/merge/items/MRG_PiecesSheet.h"
#include "game/merge/ui/MRG_UIManager.h"

namespace Merge {

using Root::Managers;

DESCRIBE(MRG_ObjectivesManager) {}
MRG_LOCATED_AS(ObjectivesManager, MRG_ObjectivesManager)

void MRG_ObjectivesManager::PrepareObjectivesForGameplay() {
    SetObjectivesFromSheet(Root::PlayedContent::Now().LevelID);
    if (!GetObjective(ObjectiveOrderEnum::MAIN))
        Root::Report::InspectorError("There is no main objective for this level!");
    ShowOnHUD();
    ShowWayToGoal();
    // Connected last, so that nothing is counted before the goals have their texts and slots.
    for (MRG_Objective* const objective : Objectives()) objective->Init();
}

/// In place of those of the level before.
void MRG_ObjectivesManager::SetObjectivesFromSheet(const std::string& levelId) {
    // The list is emptied before the first goal is destroyed, so nobody who reads it meanwhile
    // meets a dying one. An entry may already be gone, hence the check.
    for (const Ref<Root::ROOT_Objective>& objective : std::exchange(objectives, {}))
        if (objective) objective->Destroy();  // from here on it counts nothing any more
    const Root::ROOT_LevelSheetData* const level = MRG_Managers::MainManager()->FindLevel(levelId);
    // The old goals are cleared by now, so an unknown level leaves the list empty and not with
    // those of the level before.
    if (!level) return;
    AddObjective(ObjectiveOrderEnum::MAIN, level->goal, level->goalParams);
    AddObjective(ObjectiveOrderEnum::SIDE_1, level->sO1, level->so1Params);
    AddObjective(ObjectiveOrderEnum::SIDE_2, level->sO2, level->so2Params);
    AddObjective(ObjectiveOrderEnum::SIDE_3, level->sO3, level->so3Params);
}

void MRG_ObjectivesManager::AddObjective(ObjectiveOrderEnum order, const std::string& kind,
                                         const std::string& parameters) {
    // An empty cell means that the level has no goal in this place, which is no error.
    if (engine::text::Trim(kind).empty()) return;
    const Ref<MRG_Objective> objective = MRG_ObjectiveFactory::CreateObjective(*object, kind, parameters);
    const MRG_ConfigSpreadsheet* const tables = MRG_ConfigSpreadsheet::Now();
    const Root::ROOT_ObjectiveSheetData* const words =
        tables && tables->ObjectiveSheet ? tables->ObjectiveSheet->GetObjectiveByName(kind) : nullptr;
    // The factory has already reported an unknown kind, so nothing more is said here.
    if (!objective) return;
    const std::string& level = Root::PlayedContent::Now().LevelID;
    if (!words) {
        Root::Report::Error("Level {0} wants \"{1}\", which the table of the goals doesn't name.", level, kind);
        // The component already sits on the object but isn't in the list yet, so the cleaning up
        // at the next level wouldn't find it.
        return objective->Destroy();
    }
    // This only reports; the goal is still entered and shown.
    if (!objective->Thing())
        Root::Report::Error("Level {0} wants \"{1}\", and there is no such thing.", level, parameters);
    objective->displayName = Managers::LangManager()->Item(words->displayName);
    objective->objectiveOrderEnum = order;
    // A kind without a picture keeps the icon it has, and ShowOn sets one only if it is there.
    if (const Ref<Sprite>* const icon = MRG_Managers::ConfigManager()->UIConfig->GoalTextures.Find(kind))
        objective->icon = *icon;
    objectives.emplace_back(objective);
}

void MRG_ObjectivesManager::ShowOnHUD() {
    const Ref<MRG_HUD> hud = MRG_Managers::UIManager()->HUD();
    if (!hud) return;
    hud->ResetInitialObjectives();
    // Side slots are filled one after another and not by the number of the goal: if a level has
    // SIDE_1 and SIDE_3 only, SIDE_3 takes the second slot. Goals beyond the last slot aren't
    // shown.
    auto side = hud->SideObjectives().begin();
    for (MRG_Objective* const objective : Objectives()) {
        if (objective->objectiveOrderEnum == ObjectiveOrderEnum::MAIN)
            objective->ShowOn(hud->MainHudObjective());
        else if (side != hud->SideObjectives().end())
            objective->ShowOn(*side++);
    }
}

/// Until something is touched.
void MRG_ObjectivesManager::ShowWayToGoal() const {
    const MRG_Objective* const main = GetObjective(ObjectiveOrderEnum::MAIN);
    if (const MRG_PiecesSheetData* const wanted = main ? main->Thing() : nullptr)
        MRG_ItemDescription::TellGrowth(wanted);
}

MRG_Objective* MRG_ObjectivesManager::GetObjective(ObjectiveOrderEnum order) const {
    const std::vector<MRG_Objective*> present = Objectives();
    const auto found = std::ranges::find(present, order, &MRG_Objective::objectiveOrderEnum);
    return found == present.end() ? nullptr : *found;
}

bool MRG_ObjectivesManager::IsMainObjectiveCompleted() const {
    const MRG_Objective* const main = GetObjective(ObjectiveOrderEnum::MAIN);
    // A missing main goal gives false, just like an unfinished one.
    return main && main->IsComplete();
}

void MRG_ObjectivesManager::FinishAllObjectives() {
    // Marks the goals and updates their slots, but doesn't end the level: that happens in
    // CheckCompleteObjective, which isn't called on this path.
    for (MRG_Objective* const objective : Objectives()) objective->FinishObjective();
}

// Replaces the present goals by those of the given level. They are neither shown on the HUD nor
// connected to events, as Init and ShowOnHUD are left out.
void MRG_ObjectivesManager::DebugLoadAndFinishObjectives(const std::string& levelId) {
    SetObjectivesFromSheet(levelId);
    for (MRG_Objective* const objective : Objectives()) objective->DebugSetSuccess();
}

}  // namespace Merge
