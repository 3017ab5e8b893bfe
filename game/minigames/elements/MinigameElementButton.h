#pragma once

#include "game/Forward.h"
#include "game/minigames/elements/MinigameElement.h"

namespace Root {

class MinigameElementButton;

/// A minigame with things to press.
class IButtonsBasedMinigame {
public:
    virtual ~IButtonsBasedMinigame() = default;
    virtual void OnButtonDown(MinigameElementButton&) {}
    virtual void OnButtonUp(MinigameElementButton&) {}
    virtual void OnButtonHold(MinigameElementButton&) {}
};

/// Hands presses of its object to the minigame around it. Where things are tapped, keys and gamepads reach it too.
class MinigameElementButton : public MinigameElement {
    DESCRIBED(MinigameElementButton, MinigameElement)
public:
    void Init() override;
    void OnButtonDown();
    void OnButtonHold();
    virtual void OnButtonUp();

private:
    void Bind();

    IButtonsBasedMinigame* Minigame() const;

    bool _initialized = false;
    Ref<ROOT_Minigame> _minigame;
};

}  // namespace Root
