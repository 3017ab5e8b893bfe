#pragma once

#include <functional>

#include "game/ui/ROOT_Popup.h"

namespace engine {
class TextField;
}

namespace Root {

/// Goes on only when the player writes what it asks for, letter by letter: before something that can't be undone.
class ROOT_CodePopup : public ROOT_Popup {
    DESCRIBED(ROOT_CodePopup, ROOT_Popup)
public:
    engine::Ref<engine::Text> headerText;
    engine::Ref<engine::Text> messageText;
    engine::Ref<engine::TextField> inputField;
    engine::Ref<engine::Button> confirmButton;
    engine::Ref<engine::Button> cancelButton;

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
