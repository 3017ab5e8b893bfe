/*
 * Holds what the level's goals share: setting up, taking back progress and telling wanted pieces
 * from others. A goal about pieces first checks that it has targets, then runs the common Init,
 * and only then lets the derived class subscribe.
 */
#include "game/match3/level/M3_Objective.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/level/M3_ObjectivesManager.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(M3_Objective) {
    FIELDS(isWinCondition, isLoseCondition);
}
DESCRIBE(M3_NodeObjective) {
    FIELDS(targetPieces);
}

void M3_Objective::Init() {
    // The clash is only reported; the goal is set up all the same.
    if (isWinCondition && isLoseCondition)
        Root::Report::InspectorError("Objective for level simultaneously set to be Win and Lose condition");
    TryGetScoreFromSheets("pointsForSideObjective", reward);
}

void M3_Objective::SubtractScore() {
    // A count of 1 drops to 0 and stays there, so it can't go below zero here.
    if (IsComplete() || count <= 0) return;
    --count;
    OnScoreChanged();
    Root::Managers::EventManager()->OnSideObjectiveProgress(this, count, goal);
}

bool M3_Objective::IsScoring() {
    return M3_Managers::ObjectivesManager()->ObjectivesScoringEnabled;
}

void M3_NodeObjective::Init() {
    // Returns before anything is subscribed, so a goal without targets hears no events from here.
    if (targetPieces.empty())
        return Root::Report::InspectorError("{0} tried to initialize objective, but TargetNodes list is empty",
                                            object->Name());
    M3_Objective::Init();
    SubscribeToEvents();
}

std::vector<PieceTypeId> M3_NodeObjective::TargetTypes() const {
    std::vector<PieceTypeId> types;
    // Empty entries and configs without an id are left out, so nobody subscribes to a missing
    // type.
    for (const Ref<PieceConfig>& piece : targetPieces)
        if (piece && piece->TypeId) types.push_back(piece->TypeId);
    return types;
}

bool M3_NodeObjective::IsTarget(const PieceTypeId& type) const {
    return std::ranges::any_of(targetPieces, [&type](const auto& piece) { return piece && piece->TypeId == type; });
}

}  // namespace Match3
