/*
 * Plays evenings of the real level data and checks what guests do over a visit: what their orders
 * are worth, how they move between places and pay, what their bubbles show and how copies of one
 * actor differ in looks. Places are looked up by object name, and Await runs the game until a
 * guest has reached the wanted action. Serving goes straight to the guest's order, so no test here
 * depends on Marit's walking or her tray.
 */
#include <gmock/gmock.h>

#include "engine/scene/Search.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/timeline/actors/Lookalike.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "tests/game/LevelGame.h"

namespace TimeManagement {
namespace {

using Action = TM_Customer::Action;
using Root::Managers;

/// Guests with several orders, as the tea house's own script brings them.
class VisitsTest : public Root::LevelGame {
protected:
    static TM_OrderTarget& Place(const char* name) { return engine::FindObject(name)->Need<TM_OrderTarget>(); }
    /// Gets all at once, however much it is.
    void ServeAt(const char* place, const char* who) {
        const TM_OrderTarget& target = Place(place);
        // The customer is read anew at each poll, since the place may be empty or still hold
        // somebody else.
        Await([&] {
            const TM_Customer* const guest = target.Customer;
            return guest && guest->GenericName == who && guest->CurrentAction() == Action::Order;
        });
        TM_Customer& guest = *target.Customer;
        // Serve gets the whole of itemsLeft at once, so the order needs nothing from the tray.
        guest.Start(
            guest.Order()->Serve(TM_Managers::LevelManager()->GetMainOperative(), guest.Order()->itemsLeft));
    }
};

TEST_F(VisitsTest, EachFurtherOrderIsWorthMoreAndHeartsCount) {
    PlayLevel("1_1");
    const TM_OrderTarget& table = Place("TableEbba");
    Await([&] { return table.Customer; });
    TM_Customer& ebba = *table.Customer;
    const auto value = [&](float hearts) {
        ebba.patience.SetSatisfaction(hearts);
        return TM_Managers::GameplayCore()->GetCustomerValue(ebba);
    };
    // The second cup counts 10 * 1.25 = 12.5, which is rounded up to 13.
    EXPECT_EQ(value(0), 10 + 13);  // two cups of tea for 10, the second one for a quarter more
    EXPECT_EQ(value(3), 23 + 30);
    // A heart is worth 10 and a begun one counts in full: 3.24 hearts pay like 4, so 40.
    EXPECT_EQ(value(3.24F), 23 + 40);
}

TEST_F(VisitsTest, WhoOrdersAtTwoPlacesPaysOnce) {
    PlayLevel("1_3");
    ServeAt("Sofa", "child");
    // Kept before she moves on, because the sofa's Customer no longer names her afterwards.
    const Ref<TM_Customer> fenja = Place("Sofa").Customer;
    ServeAt("Table2", "child");
    engine::Find<Root::ROOT_Minigame>()->OnMinigameFinish(false);  // she wishes for a game
    EXPECT_EQ(Place("Table2").Customer, fenja);
    EXPECT_NE(Place("Sofa").Customer, fenja);
    Await([&] { return fenja->CurrentAction() == Action::Checkout; });
    EXPECT_TRUE(Place("Table2").IsDirty);
    // The line is asked by order target, so her own target must by now be a place in the line and
    // not Table2.
    EXPECT_TRUE(TM_Managers::LevelManager()->CheckoutRegister()->IsCheckoutLine(fenja->OrderTarget()));
}

TEST_F(VisitsTest, WhoSaysSomethingStillShowsWhatToBring) {
    PlayLevel("1_1");
    const TM_OrderTarget& table = Place("TableEbba");
    Await([&] { return table.Customer && table.Customer->CurrentAction() == Action::Order; });
    const TM_Customer& ebba = *table.Customer;
    // A copy, so it can still be compared after the bubble has changed.
    const auto wish = ebba.Bubble()->Sprites();
    Root::BubbleCanvas& canvas = *Managers::UIManager()->BubbleCanvas();
    // The same speaker is used for the text as for the wish, so the text takes the wish's place
    // and the bubble has no sprites for a while.
    canvas.ShowBubble({.BubbleSpeaker = ebba.Speaker(), .Argument = std::string("In my day")});
    Step(60);
    EXPECT_TRUE(ebba.Bubble()->Sprites().empty());
    ebba.HideBubble();
    Step(60);
    // Hiding the text must bring back the wish, not leave her without a bubble.
    ASSERT_TRUE(ebba.Bubble());
    EXPECT_EQ(ebba.Bubble()->Sprites(), wish);
}

TEST_F(VisitsTest, SailorsWhoAreHereTogetherCanBeToldApart) {
    PlayLevel("1_1");
    const Template<Root::ROOT_Actor> sailor("Actors/sailor");
    std::vector<std::string> looks;
    for (int i = 0; i < 4; ++i) {
        Root::ROOT_Actor& guest = *sailor.Copy();
        guest.Init("", "");
        Step();
        looks.push_back(guest.object->Need<Root::Lookalike>().Worn());
    }
    // The looks are dealt in turn, and the fourth sailor begins again with the first look.
    EXPECT_THAT(looks, testing::ElementsAre("default", "ginger", "navy", "default"));
}

}  // namespace
}  // namespace TimeManagement
