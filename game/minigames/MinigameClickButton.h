#pragma once

#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace Root {

/// Ends with the first press of any of its buttons. No time runs.
class MinigameClickButton : public ROOT_Minigame, public IButtonsBasedMinigame {
    DESCRIBED(MinigameClickButton, ROOT_Minigame)
public:
    std::string Name() const override { return "MinigameClickButton"; }
    void OnButtonDown(MinigameElementButton&) override { OnMinigameFinish(false); }

protected:
    void OnInternalUpdate(float) override {}
};

}  // namespace Root
