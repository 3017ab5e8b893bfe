/*
 * Names PieceSpawnedByMatching as the event to count and leaves the rest to the base class.
 */
#include "game/match3/goals/M3_ObjectiveCreatePieceByMatching.h"

#include "engine/data/Describe.h"
#include "game/match3/core/M3_EventManager.h"

namespace Match3 {

DESCRIBE(M3_ObjectiveCreatePieceByMatching) {}

M3_PieceEventObjective::Event& M3_ObjectiveCreatePieceByMatching::CountedEvent(M3_EventManager& events) const {
    return events.PieceSpawnedByMatching;
}

}  // namespace Match3
