#pragma once

#include <functional>
#include <string>

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class TextField;
}  // namespace engine

namespace Root {

enum class NewProfilePopupViewType { CreateFirst = 0, Create = 1, Edit = 2, None = 3 };

/// Asks for a player's name, and takes none that is too short or belongs to somebody else.
class ROOT_NewProfilePopup : public ROOT_Popup {
    DESCRIBED(ROOT_NewProfilePopup, ROOT_Popup)
public:
    Ref<engine::TextField> nameInput;
    Ref<engine::Button> acceptButton;
    Ref<engine::Button> backButton;
    Ref<engine::Text> acceptButtonText;
    int minCharacters = 3;

    using ROOT_Popup::Open;
    void Open(NewProfilePopupViewType type, std::function<void()> onAccept = {}, std::function<void()> onBack = {});

    void Started() override;
    using ROOT_Popup::Close;
    void Close() override;
    bool TryHandlingEscape() override;
    void OnPopupClosed() override;

    /// Empty for a good name, else the id of what to say about it.
    std::string FindFault(const std::string& name) const;

protected:
    /// What the field begins with.
    virtual std::string GetDefaultProfileName() const;
    /// The name is good: makes the player, or gives the present one this name.
    virtual void OnAcceptTouchEnd();

private:
    bool IsForUnnamedPlayer() const;
    void OnValueChanged();
    void Accept();
    void GoBack();

    NewProfilePopupViewType viewType = NewProfilePopupViewType::None;
    std::function<void()> acceptAction;
    std::function<void()> backAction;
};

}  // namespace Root
