#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class ScrollView;
}

namespace Root {

class ROOT_ChooseCharacterController;
struct CharacterDisplayData;

/// Where a new player chooses who to be, before there is a name. It belongs to games whose first start asks for a
/// character.
class ROOT_ChooseCharacterPopup : public ROOT_Popup {
    DESCRIBED(ROOT_ChooseCharacterPopup, ROOT_Popup)
public:
    std::vector<Ref<ROOT_ChooseCharacterController>> characterControllers;  ///< one for each player
    Ref<engine::Button> nextButton;
    Ref<engine::Button> backButton;
    std::string firstCharacterToShow;  ///< to whom was never here before
    int minPlayerNameCharacters = 1;
    // Any of these may be missing
    Ref<engine::Text> characterNameText;
    Ref<engine::Text> descriptionText;
    Ref<engine::ScrollView> descriptionScrollRect;
    Ref<engine::Button> menuButton;  ///< opens the settings
    Ref<Object> plusMinusSwitchIcon;

    void Started() override;
    void Open() override;
    void OnOpenAnimationFinish() override;
    /// Only by the way back, if there is one.
    bool TryHandlingEscape() override;

    ROOT_ChooseCharacterController& DefaultCharacterController() const { return *characterControllers.front(); }
    /// Tells about somebody.
    void SetCurrentCharacterData(const CharacterDisplayData& character);
    virtual void SetNextButtonInteractable();

protected:
    virtual bool HasWayBack() const;
    virtual void ShowNextButtonConfirmationPopup();
    virtual void OnBackButtonClick() { Close(); }

private:
    void ReloadView();
    void SetFirstCharacter();
    void ShowChoices() const;
    Routine GiveEachPlayerTheirHalf();
    Routine ScrollUp();
    bool CheckPlayerNames() const;
    void OnNextButtonClick();
    void OnNextButtonConfirm();
    void OnChooseCharacterFinish() const;
};

}  // namespace Root
