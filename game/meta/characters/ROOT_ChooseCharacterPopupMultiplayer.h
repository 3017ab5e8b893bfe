#pragma once

#include "game/meta/characters/ROOT_ChooseCharacterPopup.h"

namespace Root {

/// Where two players at one machine choose who they are, and go on once both are ready. Nothing of their game is
/// saved.
class ROOT_ChooseCharacterPopupMultiplayer : public ROOT_ChooseCharacterPopup {
    DESCRIBED(ROOT_ChooseCharacterPopupMultiplayer, ROOT_ChooseCharacterPopup)
public:
    void Open() override;
    void SetNextButtonInteractable() override;

protected:
    bool HasWayBack() const override { return true; }
    void ShowNextButtonConfirmationPopup() override;
    void OnClose() override;

private:
    void OnNextButtonConfirmMultiplayer();
    static Routine GoToMap();

    bool isConfirmed = false;  ///< the game for two goes on
};

}  // namespace Root
