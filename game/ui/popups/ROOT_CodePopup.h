#pragma once

#include <functional>

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class TextField;
}  // namespace engine

namespace Root {

/// Goes on only when the player writes what it asks for, letter by letter: before something that can't be undone.
class ROOT_CodePopup : public ROOT_Popup {
    DESCRIBED(ROOT_CodePopup, ROOT_Popup)
public:
    Ref<engine::Text> headerText;
    Ref<engine::Text> messageText;
    Ref<engine::TextField> inputField;
    Ref<engine::Button> confirmButton;
    Ref<engine::Button> cancelButton;

    using ROOT_Popup::Open;
    void Open(const std::string& translatedHeader, const std::string& translatedMessage, std::string expected,
              std::function<void()> onSuccessfulConfirm, std::function<void()> onCancel = {});
    void Started() override;

private:
    void Confirm();

    std::string code;
    std::function<void()> successCallback;
    std::function<void()> cancelCallback;
};

}  // namespace Root
