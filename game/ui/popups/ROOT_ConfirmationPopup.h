#pragma once

#include <functional>
#include <string>

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"
#include "game/ui/skins/SkinTypes.h"

namespace engine {
class Image;
}  // namespace engine

namespace Root {

/// What the player is asked, with translated texts. An empty label stands for "OK" or "Cancel".
struct ConfirmationQuestion {
    std::string title;
    std::string message;
    std::string reason;  ///< what has led to the question, if the player should know
    std::string confirmLabel;
    std::string cancelLabel;
    std::function<void()> confirm;
    std::function<void()> decline;
    std::function<void()> onClose;
    bool setOnTop = true;       ///< above all other popups
    bool setLast = true;        ///< above everything else there too
    Ref<Sprite> confirmSprite;  ///< beside the label
    Ref<Sprite> cancelSprite;
    ButtonSkinType confirmSkin = ButtonSkinType::confirmation;
    ButtonSkinType cancelSkin = ButtonSkinType::cancel;
    bool startsWithCancel = false;  ///< for who plays by keys: a careless press shouldn't delete anything
    ControlType controlType = ControlType::Singleplayer;
};

/// Asks the player something before it happens. There is one for all: each question replaces the one before.
class ROOT_ConfirmationPopup : public ROOT_Popup {
    DESCRIBED(ROOT_ConfirmationPopup, ROOT_Popup)
public:
    Ref<engine::Text> titleText;
    Ref<engine::Text> descriptionText;
    Ref<engine::Text> reasonText;
    Ref<engine::Text> okText;
    Ref<engine::Text> cancelText;
    Ref<engine::Button> confirmButton;
    Ref<engine::Button> declineButton;
    Ref<engine::Image> optionalYesImage;
    Ref<engine::Image> optionalNoImage;
    Ref<Sprite> yesSprite;  ///< beside the answers of a question that brings no pictures
    Ref<Sprite> noSprite;
    // Two ways to sign in where progress is kept elsewhere; a game without them leaves these out
    Ref<Object> cloudSaveButtonsParent;
    Ref<engine::Button> facebookButton;
    Ref<engine::Button> appleButton;
    // Where a label ends, as a share of its button
    float optionalImageXAnchor = 0.9F;
    float optionalImageXAnchorNewSprite = 0.8F;  ///< beside a picture

    /// The usual question: yes or no. Without the popup nothing happens.
    static void AskYesOrNo(ConfirmationQuestion question);
    /// Whether to quit the game, and does so.
    static void AskToLeave();
    /// Something to know, with one button. Without the popup nobody learns it.
    static void Tell(const ConfirmationQuestion& news);
    using ROOT_Popup::Open;
    virtual void Open(const ConfirmationQuestion& question);
    /// Something to know, with one button.
    void OpenSingle(const ConfirmationQuestion& question, bool showCloseButton = false);
    /// Something that can only be left.
    void OpenDecline(const ConfirmationQuestion& question, bool showCloseButton = false);
    /// Only a text, and a way back.
    void OpenMessage(const std::string& title, const std::string& message, std::function<void()> onClose = {},
                     ControlType controlType = ControlType::Singleplayer);
    void OpenWithCloudButtons(const std::string& title, const std::string& message, std::function<void()> facebook,
                              std::function<void()> apple, ControlType controlType = ControlType::Singleplayer);

    void Created() override;
    void Started() override;
    using ROOT_Popup::Close;
    void Close() override;
    /// From then on it is back among the other popups.
    void OnAnimationFinish() override;
    /// The Back key declines; without that choice it confirms.
    bool TryHandlingEscape() override;

private:
    void Answer(std::function<void()>& answer);
    void Ask(const ConfirmationQuestion& question, bool canConfirm, bool canDecline, bool canReturn);
    void SetOptionalImage(engine::Text& caption, engine::Image* image, Sprite* sprite) const;
    void MoveOnTop(bool setLast);

    std::function<void()> confirmCallback;
    std::function<void()> declineCallback;
    std::function<void()> closeCallback;
    std::function<void()> facebookCallback;
    std::function<void()> appleCallback;
    Ref<Object> originalParent;
};

}  // namespace Root
