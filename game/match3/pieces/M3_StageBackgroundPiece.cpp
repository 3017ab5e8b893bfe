#include "game/match3/pieces/M3_StageBackgroundPiece.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/match3/level/M3_CONSTANTS.h"
#include "game/match3/level/M3_LevelDataSheet.h"

namespace Match3 {

DESCRIBE(M3_StageBackgroundPiece) {
    FIELDS(stageInitialized, stageReached, defaultStartingStage, stagePrefix);
}

void M3_StageBackgroundPiece::InnerInit(const BoardLayerPieceData* objectData) {
    std::string text;
    if (objectData) objectData->TryGetParam(M3_CONSTANTS::STAGE_PARAM, text);
    const auto wanted = engine::text::ToInteger(text).value_or(defaultStartingStage);
    stage = static_cast<int>(std::clamp<std::int64_t>(wanted, 1, std::max(defaultStartingStage, 1)));
    stageInitialized.Raise(stagePrefix + std::to_string(stage));
}

void M3_StageBackgroundPiece::OnDamageApplied() {
    BackgroundPiece::OnDamageApplied();
    stageReached.Raise(stagePrefix + std::to_string(--stage));
}

}  // namespace Match3
