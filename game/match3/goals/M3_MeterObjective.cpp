/*
 * Scores when a meter fills for an AI-controlled character; the subclass chooses the meter by
 * returning its signal from MeterFull.
 */
#include "game/match3/goals/M3_MeterObjective.h"

#include "engine/data/Describe.h"
#include "game/match3/battle/M3_Character.h"

namespace Match3 {

DESCRIBE(M3_MeterObjective) {}

void M3_MeterObjective::Init() {
    M3_Objective::Init();
    MeterFull(*Events()).Connect(this, &M3_MeterObjective::OnMeterFull);
}

void M3_MeterObjective::UnsubscribeFromEvents() {
    // MeterFull takes a reference, so the manager has to be checked before it is called.
    if (Events()) MeterFull(*Events()).Disconnect(this, &M3_MeterObjective::OnMeterFull);
}

void M3_MeterObjective::OnMeterFull(M3_Character* character) {
    if (character->IsAIcontrolled()) Score();
}

}  // namespace Match3
