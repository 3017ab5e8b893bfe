/*
 * Plays the payment popup and the reward popup inside a whole game that stands at the title. A
 * test fetches the popup from the UI manager, opens it with braced settings, lets frames pass, and
 * then clicks its buttons or presses Escape. What came of it is read from the widgets and from a
 * string or counter that the callbacks write to. The same popup object is opened several times
 * within a test, so each opening also has to replace what the one before left on it.
 */
#include <gmock/gmock.h>

#include "engine/app/App.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Time.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/ui/popups/ROOT_COMMON_PaymentPopup.h"
#include "game/ui/popups/ROOT_RewardPopup.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

/// What is paid and given, over the title.
class PaymentTest : public WholeGame {
protected:
    PaymentTest() { GoToTitle(); }

    // The popup must be known to the UI manager by now, since the pointer is followed without
    // looking at the result of the search.
    template <class Popup>
    static Popup& Get() {
        Popup* popup = nullptr;
        Managers::UIManager()->TryGetUIElement(popup);
        return *popup;
    }
    // Needs a parent with at least one child, and a text on that child or below it.
    static std::string FirstText(const Object& parent) {
        return parent.Children().front()->GetBelow<engine::Text>()->Get();
    }
};

TEST_F(PaymentTest, PayingIsUpToThePlayer) {
    auto& popup = Get<ROOT_COMMON_PaymentPopup>();
    std::string story;
    // Makes callbacks that append their word to one string, so the string shows both how often and
    // in which order they ran.
    const auto say = [&story](const char* word) { return [&story, word] { story += word; }; };
    popup.Open("Title", "Message", {.message = "No", .onClick = say("declined ")});
    Step(30);
    EXPECT_FALSE(popup.confirmButton->object->IsActive());
    EXPECT_EQ(popup.cancelText->Get(), "No");
    popup.cancelButton->Click();
    // The second click comes before any frame has passed and must not decline again: the story
    // holds the word once.
    popup.cancelButton->Click();
    Step(30);
    EXPECT_EQ(story, "declined ");
    EXPECT_FALSE(popup.IsOpen);

    const Ref<Sprite> coin = engine::Assets::Load<Sprite>("ui/coin");
    popup.Open("Title", "Message", {.message = "No"}, {{.message = "Yes", .onClick = say("paid "), .price = 2}});
    Step(30);
    // Without a sprite the price is written behind the word, here a 2 after "Yes".
    EXPECT_EQ(popup.confirmText->Get(), "Yes   2");
    popup.confirmButton->Click();
    Step(30);
    EXPECT_EQ(story, "declined paid ");
    EXPECT_TRUE(popup.IsOpen) << "who asks decides when it closes";
    Press(engine::Key::Escape);
    Step(30);
    EXPECT_FALSE(popup.IsOpen);

    popup.OpenExchangeOperation("Title", "Coins", "Diamonds", coin, 100, {.message = "No"},
                                {{.message = "Yes", .price = 1, .sprite = coin}});
    // With a sprite the price of 1 is not written out, and the label moves left of the middle. No
    // frame has passed since the opening, so both are done by the call itself.
    EXPECT_EQ(popup.confirmText->Get(), "Yes ");
    EXPECT_LT(popup.confirmText->object->transform.AnchoredPosition().x, 0);
    EXPECT_FALSE(popup.descriptionText->object->IsActive());

    using enum ROOT_COMMON_PaymentPopup::Goal;
    popup.Open("Title", "Message", {.message = "No"}, {}, "Found so far", coin,
               {{Critter, true}, {Objective, false}});
    const Object& info = *popup.infoPanel;
    // A goal that is reached shows its icon and a tick; one that is not shows a cross in place of
    // the icon.
    EXPECT_TRUE(info.FindChild("Critter/Icon")->IsActive() && info.FindChild("Critter/Tick")->IsActive());
    EXPECT_TRUE(info.FindChild("Objective/Cross")->IsActive());
    EXPECT_FALSE(info.FindChild("Objective/Icon")->IsActive());
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(PaymentTest, ARewardIsTakenHoweverThePopupIsLeft) {
    auto& popup = Get<ROOT_RewardPopup>();
    int taken = 0;
    const auto take = [&taken] { ++taken; };
    popup.InitUnlockable(nullptr, 3, "attic_lamp", RewardType::None, "attic_lamp_about", take);
    popup.Open({.popupTitle = "New", .isSingleReward = true});
    Step(30);
    // The amount of 3 is shown with a plus sign.
    EXPECT_EQ(FirstText(*popup.rewardsParent), "+3");
    EXPECT_FALSE(popup.closeButton->IsInteractable());
    popup.claimButton->Click();
    Step(30);
    EXPECT_EQ(taken, 1);
    EXPECT_FALSE(popup.IsOpen);

    // The popup is filled anew before it opens again, and the same callback is handed in, so the
    // counter goes on from 1.
    popup.Init({{nullptr, "12", {}, RewardType::VirtualCurrency}, {nullptr, "1", {}, RewardType::Booster}}, take);
    popup.Open({.popupTitle = "New"});
    Step(30);
    engine::App::FocusChanged().Raise(true);  // the player was in another window
    Step(30);
    // Coming back to the window must not add the two rewards a second time.
    EXPECT_EQ(popup.rewardsParent->Children().size(), 2U);
    Press(engine::Key::Escape);
    Step(30);
    // Escape counts as taking the reward too: one from the claim button, one from here.
    EXPECT_EQ(taken, 2);
}

TEST_F(PaymentTest, ARewardLiesAboveWhatBroughtItUntilItsTimeIsOver) {
    auto& popup = Get<ROOT_RewardPopup>();
    Object& below = *Get<ROOT_COMMON_PaymentPopup>().object;
    // Starts behind the other popup, so the place checked below can only come from opening it with
    // a sibling.
    popup.object->MoveToBack();
    popup.InitUnlockable(nullptr, 0, "attic_lamp", RewardType::None, "attic_lamp_about", {});
    // An amount of 0 leaves the text empty instead of writing "+0".
    EXPECT_EQ(FirstText(*popup.rewardsParent), "");
    popup.Open({.popupTitle = "New", .sibling = &below, .isButtonBlocked = true});
    // If the sibling is at 4, the dim is at 5 and the reward at 6.
    EXPECT_EQ(popup.object->Index(), below.Index() + 2) << "with the dim between them";
    // With the game's time standing still, the delay has to run on real frames: 30 are too few for
    // it, 90 are enough.
    engine::Time::SetScale(0);
    popup.CloseAfter(1);
    Step(30);
    EXPECT_TRUE(popup.IsOpen);
    Step(60);
    EXPECT_FALSE(popup.IsOpen);
    // Once closed, it no longer lies above its sibling.
    EXPECT_LT(popup.object->Index(), below.Index());
}

}  // namespace
}  // namespace Root
