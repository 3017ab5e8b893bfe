#pragma once

#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace Root {

/// Something is pumped full, push by push, and loses a little meanwhile.
class MinigamePUMP : public ROOT_Minigame, public IButtonsBasedMinigame {
    DESCRIBED(MinigamePUMP, ROOT_Minigame)
public:
    Ref<Object> fillObject;  ///< as large as it is when it is full
    float fillPercentPerPush = 0;
    Ref<Object> textInstructionsObject;
    float dropPercentPerSecond = 0;

    std::string Name() const override { return "MinigamePUMP"; }
    void OnStart(Action onFinish) override;
    void OnButtonDown(MinigameElementButton&) override;

protected:
    bool CanBePlayed() override;
    void OnInternalUpdate(float seconds) override;
    void FinishWithDelay(Action afterDelayAction = {}) override;

private:
    /// In shares of the full size.
    void SetFillScale(float delta);

    Vector2 targetScale;  ///< none until the first start
    float fill = 0;
};

}  // namespace Root
