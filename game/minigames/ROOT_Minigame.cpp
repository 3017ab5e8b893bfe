#include "game/minigames/ROOT_Minigame.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/minigames/ROOT_MinigameReward.h"

namespace Root {

DESCRIBE(ROOT_Minigame) {
    FIELDS(Interrupted, Reward);
}

void ROOT_Minigame::OnStart(std::function<void()> newOnFinish) {
    onFinish = std::move(newOnFinish);
    Interrupted = isFinished = isPaused = isPausedByPopup = false;
    object->SetActive(true);
    Managers::EventManager()->OnMinigameStart(this);
}

void ROOT_Minigame::OnMinigameFinish(bool interrupted) {
    if (std::exchange(isFinished, true)) return;
    Interrupted = interrupted;
    object->SetActive(false);
    if (const auto finish = std::exchange(onFinish, {})) finish();
    Managers::EventManager()->OnMinigameFinish(this);
}

void ROOT_Minigame::OnUpdate(float seconds) {
    if (!IsPaused()) OnInternalUpdate(seconds);
}

}  // namespace Root
