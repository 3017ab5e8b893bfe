#pragma once

#include <string>

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class Image;
}  // namespace engine

namespace Root {

/// Tells of the game that came before this one, and leads to its page in the store.
class ROOT_PreviousGameInfoPopup : public ROOT_Popup {
    DESCRIBED(ROOT_PreviousGameInfoPopup, ROOT_Popup)
public:
    Ref<engine::Text> descriptionText;
    Ref<engine::Image> chapterIcon;
    Ref<engine::Button> actionButton;
    Ref<Object> contentLayoutRectTransform;  ///< what scrolls, if it is long
    std::string storeAddress;                ///< of a game's page in the store; {0} is the game's id there

    void Started() override;
    using ROOT_Popup::Open;
    void Open(const std::string& storeId, const std::string& descriptionId, Sprite* icon);
    /// With what the main configuration says of that game.
    void OpenConfigured();
    bool TryHandlingEscape() override { return false; }

private:
    void OnActionButtonClick();

    std::string _storeGameID;
};

}  // namespace Root
