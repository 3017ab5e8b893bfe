/*
 * Scales an object from nothing up to its full size: each push adds a share, each update takes a
 * little away, and a full object wins. Both go through SetFillScale, which keeps the fill between
 * 0 and 1.
 */
#include "game/minigames/action/MinigamePUMP.h"

#include "engine/base/Math.h"
#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/scenery/VFXManager.h"

namespace Root {

DESCRIBE(MinigamePUMP) {
    FIELDS(fillObject, fillPercentPerPush, textInstructionsObject, dropPercentPerSecond, fill);
}

bool MinigamePUMP::CanBePlayed() {
    if (!fillObject) Report::InspectorError("{0}: there is nothing to fill!", object->Name());
    return fillObject;
}

void MinigamePUMP::OnStart(Action onFinish) {
    // Taken only once, since an earlier run may have left the object shrunk.
    if (targetScale == Vector2{}) targetScale = fillObject->transform.Scale();
    fill = 0;
    SetFillScale(0);
    if (textInstructionsObject) textInstructionsObject->SetActive(true);
    ROOT_Minigame::OnStart(std::move(onFinish));
}

void MinigamePUMP::OnInternalUpdate(float seconds) {
    // A drop of 5 percent takes 0.1 of the fill in two seconds.
    if (!IsWon()) SetFillScale(-dropPercentPerSecond / 100 * seconds);
}

void MinigamePUMP::OnButtonDown(MinigameElementButton&) {
    if (IsWon()) return;
    SetFillScale(fillPercentPerPush / 100);
    if (textInstructionsObject) VFXManager::DoPulse(textInstructionsObject);
    // Ten pushes of a tenth may add up to slightly less than 1.
    constexpr float rounding = 1e-4F;
    if (fill >= 1 - rounding) FinishWithDelay();
}

void MinigamePUMP::SetFillScale(float delta) {
    fill = engine::Clamp01(fill + delta);
    fillObject->transform.SetScale(targetScale * fill);
}

void MinigamePUMP::FinishWithDelay(Action afterDelayAction) {
    if (textInstructionsObject) textInstructionsObject->SetActive(false);
    ROOT_Minigame::FinishWithDelay(std::move(afterDelayAction));
}

}  // namespace Root
