/*
 * Sells, changes and raffles things on a map and leads the selection from place to place. A click
 * on a stand or the changer opens the payment popup with a callback, and resources move only when
 * that callback runs, after which the reward popup shows what was gained. The raffle goes straight
 * to its reward popup, without payment. The popups are the game's own and shared, so each use
 * fills them before opening them.
 */
#include "tests/game/genre/Fair.h"

#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Search.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/profile/ROOT_ResourceUIData.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_COMMON_PaymentPopup.h"
#include "game/ui/popups/ROOT_RewardPopup.h"
#include "game/ui/selection/slots/RaycastSelector.h"
#include "game/ui/selection/slots/SelectableSlotRaycastAccessor.h"

namespace Fair {

using Root::Managers;
using Payment = Root::ROOT_COMMON_PaymentPopup;

DESCRIBE(Souvenir) {
    FIELDS(picture, name, about);
}
DESCRIBE(Stand) {
    // Started and OnClick use price without a check, so a stand can't do without it.
    NEEDS(price);
}
DESCRIBE(Changer) {}
DESCRIBE(Signpost) {}
DESCRIBE(Raffle) {
    FIELDS(prizes);
}

namespace {

const std::string& Say(const char* id) {
    return Managers::LangManager()->Item(id);
}

Sprite* PictureOf(const std::string& resource) {
    // Stays null when the skin has no entry for the resource, and the result is then null too.
    Root::ROOT_ResourceUIData* look = nullptr;
    return Managers::UIManager()->GameSkin()->TryGetResourceUIData(resource, look) ? look->Icon() : nullptr;
}

template <class Popup>
Popup& Get() {
    // The type of the pointer tells the UI manager which popup is wanted. One of that type has to
    // be there, as the result is dereferenced at once.
    Popup* popup = nullptr;
    Managers::UIManager()->TryGetUIElement(popup);
    return *popup;
}

}  // namespace

const Souvenir& Stand::Goods() const {
    // A stand sells the first entry of its list, so the list must not be empty. An entry of
    // another type makes the cast throw std::bad_cast.
    return dynamic_cast<const Souvenir&>(*purchasables.front());
}

void Stand::Started() {
    price->Init(buyingData->resource, buyingData->price, Root::ResourcePreviewSettings::Merchant);
}

void Stand::OnClick() {
    // Asked at each click, because the player's resources may have changed since the last one.
    const bool canPay = Managers::ResourcesManager()->CanSpendResource(
        buyingData->resource, static_cast<std::uint32_t>(buyingData->price));
    price->ToggleIfResourceEnoughOrNotState(canPay);
    const Payment::PaymentButtonData buy{.message = Say("ui_buy"),
                                         .onClick = [this] { Sell(); },
                                         .price = static_cast<std::uint32_t>(buyingData->price),
                                         .sprite = PictureOf(buyingData->resource)};
    // The buy button is passed on only when the player can pay. Otherwise the popup gets nullopt
    // in its place, and refusing is the only answer given to it.
    Get<Payment>().Open(Say(Goods().name.c_str()), Say(Goods().about.c_str()), {.message = Say("ui_no")},
                        canPay ? Payment::ConfirmData(buy) : std::nullopt);
}

void Stand::Sell() const {
    // The payment popup goes first, so that the reward doesn't open behind or beside it.
    Get<Payment>().Close();
    Managers::ResourcesManager()->SpendResource(buyingData->resource,
                                                static_cast<std::uint32_t>(buyingData->price));
    auto& reward = Get<Root::ROOT_RewardPopup>();
    // The popup is shared with the changer, so text from an earlier reward is cleared before the
    // new one is set.
    reward.ClearText();
    reward.InitUnlockable(Goods().picture, 1, Goods().name, Root::RewardType::None, Goods().about, {});
    reward.Open({.popupTitle = Say("ui_new_item"), .isSingleReward = true});
}

void Changer::OnClick() {
    const std::string coins = "virtual_currency";
    const std::string diamonds = "premium_currency";
    constexpr std::uint32_t rate = 100;
    // The ids are captured by value because this runs after OnClick has returned. One exchange
    // takes 100 coins and gives 1 diamond, so 250 coins would last for two and leave 50.
    const auto change = [coins, diamonds] {
        Get<Payment>().Close();
        Managers::ResourcesManager()->SpendResource(coins, rate);
        Managers::ResourcesManager()->EarnResource(diamonds, 1);
        auto& reward = Get<Root::ROOT_RewardPopup>();
        reward.ClearText();
        reward.Init({{PictureOf(diamonds), "1", {}, Root::RewardType::PremiumCurrency}}, {});
        reward.Open({.popupTitle = Say("ui_new_item")});
    };
    Get<Payment>().OpenExchangeOperation(
        Say("ui_buy"), Say("resource_coins"), Say("resource_diamonds"), PictureOf(coins), rate,
        {.message = Say("ui_no")},
        Payment::PaymentButtonData{.message = Say("ui_yes"), .onClick = change, .sprite = PictureOf(diamonds)});
}

void Raffle::OnClick() {
    Root::ROOT_TimelineRewardPopup::Rewards won;
    // The order of the prizes is kept, and nothing is taken from the player.
    for (const Ref<Souvenir>& prize : prizes) won.emplace_back(prize->picture, Say(prize->name.c_str()));
    auto& reward = Get<Root::ROOT_TimelineRewardPopup>();
    reward.Init(won, {});
    reward.Open(Say("ui_new_item"));
}

bool Signpost::TryHandleDirection(Root::AxisDirection direction, Root::AxisDirection previous,
                                  Root::ActionButtonEventType) {
    auto* const selector = engine::Find<Root::RaycastSelector>();
    // A direction that is merely held counts once, so one push moves the selection by one place.
    if (direction == previous || !selector) return false;
    // Clockwise from the north, in eighths of a turn
    const float angle = static_cast<float>(static_cast<int>(direction) - 1) * 45 * engine::DegreesToRadians;
    Vector2 place;
    Vector2 size;
    // The search starts from the selected slot, so the slot of this place is selected first.
    selector->Select(object->Parent()->GetBelow<Root::SelectableSlotRaycastAccessor>());
    // Direction 3 gives (3 - 1) * 45 = 90 degrees and so the vector (1, 0), to the east, and
    // direction 1 gives (0, 1), to the north. The call fills in place and size, but only the slot
    // is used.
    if (!selector->GetSlotToByDirection({std::sin(angle), std::cos(angle)}, {}, place, size)) return false;
    Managers::InputManager()->SetSelectableObject(0, selector->currentSlot);
    return true;
}

}  // namespace Fair
