#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

#include "engine/base/OrderedMap.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class Image;
}  // namespace engine

namespace Root {

/// Asks whether the player wants to pay for something, or to exchange one thing for another. Who asks brings the
/// texts, the prices and what happens; paying closes the popup when that says so.
class ROOT_COMMON_PaymentPopup : public ROOT_Popup {
    DESCRIBED(ROOT_COMMON_PaymentPopup, ROOT_Popup)
public:
    struct PaymentButtonData {
        std::string message;
        std::function<void()> onClick;
        std::uint32_t price = 0;  ///< shown from 2 on
        Ref<Sprite> sprite;       ///< of the currency
    };
    using ConfirmData = std::optional<PaymentButtonData>;  ///< none: the player can only decline
    enum class Goal { None = 0, Critter = 1, Objective = 2 };
    using Goals = OrderedMap<Goal, bool>;  ///< whether each is reached

    Ref<engine::Text> titleText;
    Ref<engine::Text> descriptionText;
    Ref<engine::Button> confirmButton;
    Ref<engine::Text> confirmText;
    Ref<engine::Image> confirmImage;
    Ref<engine::Button> cancelButton;
    Ref<engine::Text> cancelText;
    Ref<engine::Image> cancelImage;
    Ref<Object> infoPanel;
    Ref<engine::Text> infoPanelText;
    Ref<engine::Image> infoPanelImage;
    Ref<Object> exchangePanel;
    Ref<engine::Text> firstHeader;
    Ref<engine::Text> secondHeader;
    Ref<engine::Image> firstCurrencyImage;
    Ref<engine::Text> firstCurrencyAmountText;

    using ROOT_Popup::Open;
    void Open(const std::string& title, const std::string& message, const PaymentButtonData& cancel,
              const ConfirmData& confirm = {});
    /// With something to know beside the question. Genres show their goals there too.
    virtual void Open(const std::string& title, const std::string& message, const PaymentButtonData& cancel,
                      const ConfirmData& confirm, const std::string& information, Sprite* picture,
                      const Goals& goals);
    void OpenExchangeOperation(const std::string& title, const std::string& from, const std::string& to,
                               Sprite* currency, std::uint32_t amount, const PaymentButtonData& cancel,
                               const ConfirmData& confirm);
    void SetCancelButtonForTutorial() const;

    void Started() override;
    bool TryHandlingEscape() override;

protected:
    void OnClose() override;

private:
    void SetButtons(const PaymentButtonData& cancel, const ConfirmData& confirm);
    void Present();
    void OnConfirm();
    void OnDecline();

    std::function<void()> _onConfirm;
    std::function<void()> _onDecline;
};

}  // namespace Root
