/*
 * Shared start-up and kind checks for goals about configured pieces; subclasses supply the
 * subscriptions.
 */
#include "game/match3/goals/M3_NodeObjective.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(M3_NodeObjective) {
    FIELDS(targetPieces);
}

void M3_NodeObjective::Init() {
    // Returns before the base set-up, so a goal without targets neither reads its reward nor
    // subscribes.
    if (targetPieces.empty())
        return Root::Report::InspectorError(
            "Game Object: {0} tried to initialize objective, but TargetNodes list is empty", object->Name());
    M3_Objective::Init();
    SubscribeToEvents();
}

std::vector<PieceTypeId> M3_NodeObjective::TargetTypes() const {
    std::vector<PieceTypeId> types;
    // Null entries and configurations with an empty id are left out; duplicates are kept.
    for (const Ref<PieceConfig>& piece : targetPieces)
        if (piece && piece->TypeId) types.push_back(piece->TypeId);
    return types;
}

bool M3_NodeObjective::IsTarget(const PieceTypeId& type) const {
    return std::ranges::any_of(targetPieces, [&type](const auto& piece) { return piece && piece->TypeId == type; });
}

}  // namespace Match3
