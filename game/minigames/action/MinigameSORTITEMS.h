#pragma once

#include <vector>

#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace Root {

/// Things are tapped in their right order, and each flies to its place. After a wrong one all go back.
class MinigameSORTITEMS : public ROOT_Minigame, public IButtonsBasedMinigame {
    DESCRIBED(MinigameSORTITEMS, ROOT_Minigame)
public:
    std::vector<Ref<MinigameElementButton>> elementButtons;  ///< in that order
    std::vector<Ref<Object>> slots;                          ///< one for each

    std::string Name() const override { return "MinigameSORTITEMS"; }
    void OnStart(Action onFinish) override;
    void OnButtonDown(MinigameElementButton& button) override;
    void OnButtonUp(MinigameElementButton& button) override;

protected:
    bool CanBePlayed() override;

private:
    struct Element {
        Vector3 originPosition;
        bool placed = false;
    };

    void CheckButtons();
    void ResetGame();

    std::vector<Element> elements;
    Ref<MinigameElementButton> pressed;
    bool inputLocked = false;
};

}  // namespace Root
