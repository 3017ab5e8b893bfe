#pragma once

#include <functional>
#include <string>

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class Image;
class Toggle;
}  // namespace engine

namespace Root {

/// Asks before a valuable resource is spent, and lets the player decide that it is never asked again.
class ROOT_SpendResourcesWarningPopup : public ROOT_Popup {
    DESCRIBED(ROOT_SpendResourcesWarningPopup, ROOT_Popup)
public:
    using Action = std::function<void()>;

    Ref<engine::Text> popupDescriptionText;
    Ref<engine::Toggle> dontShowAgainToggle;  ///< on: the player is asked
    Ref<engine::Button> yesButton;
    Ref<engine::Button> noButton;
    Ref<engine::Image> resourceImage;

    void Init() override;
    using ROOT_Popup::Open;
    virtual void Open(const std::string& resourceName, Action onAccept, Action onCancel);
    void CloseWithSpendResource();
    void CloseWithNoSpendResource();
    void OnDontShowAgainToggle(bool isOn);
    /// The Back key is a no.
    bool TryHandlingEscape() override;

private:
    void CloseWith(Action answer);

    Action _onOKClickButton;
    Action _onCancelClickButton;
};

}  // namespace Root
