#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

/// The players: another one may go on, a new one begin, and one be forgotten.
class ROOT_ChangeProfilePopup : public ROOT_Popup {
    DESCRIBED(ROOT_ChangeProfilePopup, ROOT_Popup)
public:
    std::vector<Ref<engine::Button>> profileButtons;  ///< each with a "Label", a "Level", "Stars" and a "Checkmark"
    Ref<engine::Button> newProfileButton;
    Ref<engine::Button> deleteProfileButton;
    Ref<engine::Button> okButton;
    Ref<Sprite> deleteSprite;  ///< beside the answer that forgets somebody

    void Started() override;
    void Open() override;

protected:
    /// How far this player has come.
    virtual void DisplayProfile(const Object& row, const std::string& name) const;
    /// Into the text of this name; a row without one leaves it out.
    static void Write(const Object& row, const char* where, const std::string& what);

private:
    void DisplayButtons();
    void OnClickProfile(std::size_t index);
    void OnClickNewProfileButton();
    void OnClickDeleteProfile();
    void OnDeleteProfileConfirm();
    void OnClickOkButton();

    std::string selectedProfileName;
    bool originalSlotWasDeleted = false;
};

}  // namespace Root
