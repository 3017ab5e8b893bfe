#include "game/match3/pieces/M3_StageForegroundPiece.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/level/M3_CONSTANTS.h"
#include "game/match3/level/M3_LevelDataSheet.h"

namespace Match3 {

DESCRIBE(M3_StageForegroundPiece) {
    FIELDS(stageInitialized, stageReached, defaultStartingStage, stagePrefix);
}

void M3_StageForegroundPiece::InnerInit(const BoardLayerPieceData* objectData) {
    std::string text;
    if (objectData) objectData->TryGetParam(M3_CONSTANTS::STAGE_PARAM, text);
    stage = static_cast<int>(engine::text::ToInteger(text).value_or(defaultStartingStage));
    if (stage < 1) {
        Root::Report::SheetError(SpawningBoard::LevelDataSheet()->SheetName,
                                 "Stage is not set properly. It needs to be higher than 0.");
        stage = 1;
    }
    stageInitialized.Raise(stagePrefix + std::to_string(stage));
}

void M3_StageForegroundPiece::OnDamageApplied() {
    ForegroundPiece::OnDamageApplied();
    stageReached.Raise(stagePrefix + std::to_string(--stage));
}

}  // namespace Match3
