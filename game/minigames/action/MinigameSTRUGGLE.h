#pragma once

#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/elements/MinigameElementSlider.h"

namespace Root {

/// Something is pulled to the end of its way, pull by pull, and pulls back.
class MinigameSTRUGGLE : public ROOT_Minigame, public ISliderBasedMinigame {
    DESCRIBED(MinigameSTRUGGLE, ROOT_Minigame)
public:
    float dropPerSecond = 0.005F;
    float dropTimeInterval = 0.25F;
    float targetDistance = 3500;  ///< to drag for the whole way, in units of the minigame
    float dragRange = 200;        ///< as much as one pull counts

    std::string Name() const override { return "MinigameSTRUGGLE"; }
    bool IsDragged() const override { return true; }
    void OnStart(Action onFinish) override;
    void OnSliderDown(MinigameElementSlider& pulled) override;
    void OnSliderHold(MinigameElementSlider& pulled) override;
    void OnSliderUp(MinigameElementSlider&) override { LetGo(); }

protected:
    void OnInternalUpdate(float seconds) override;

private:
    /// How far the finger has come since the press, the way that the slider goes.
    float DragOf(const MinigameElementSlider& pulled) const;
    void LetGo();

    Ref<MinigameElementSlider> activeSlider;
    float valueAtDragStart = 0;
    Vector2 dragStart;
    float originalColliderRadius = 0;  ///< while the handle is held
    bool isHeld = false;               ///< in this frame
    bool isCounting = false;
};

}  // namespace Root
