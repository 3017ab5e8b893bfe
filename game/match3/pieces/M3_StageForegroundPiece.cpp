/*
 * Accepts each stage from 1 up, without an upper limit. A lower one is reported as an error of the
 * sheet and replaced by 1.
 */
#include "game/match3/pieces/M3_StageForegroundPiece.h"

#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardManager.h"

namespace Match3 {

DESCRIBE(M3_StageForegroundPiece) {
    FIELDS(stageInitialized, stageReached, defaultStartingStage, stagePrefix);
}

std::int64_t M3_StageForegroundPiece::Checked(std::int64_t wanted) const {
    if (wanted >= 1) return wanted;
    M3_BoardManager::ReportSheetError("Stage is not set properly. It needs to be higher than 0.");
    return 1;
}

}  // namespace Match3
