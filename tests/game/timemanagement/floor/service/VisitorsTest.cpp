/*
 * Plays single evenings from a folder of test content and checks visitors and helpers that go
 * beyond sitting down, eating and paying, such as guests who come back for more, places that are
 * made and cleared away, a boat, a kitten and a cat. A test begins a level by its name, acts
 * through taps or direct calls, and then waits until the game reaches a state, because most
 * effects come some steps after the call that causes them. Guests and places that may vanish are
 * held in a Ref, and its becoming empty is often the very thing that is awaited. Handlers
 * connected to the event manager write into variables of the test, so they have to be connected
 * before the events they are to record.
 */
#include <gmock/gmock.h>

#include "engine/collide/Collider.h"
#include "engine/data/Asset.h"
#include "engine/scene/Object.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/floor/guests/OrderTargetSlot.h"
#include "game/timemanagement/floor/guests/OrderTerminal.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetBoat.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetSimple.h"
#include "game/timemanagement/floor/guests/TM_StoryCustomer.h"
#include "game/timemanagement/floor/service/ActionOperative.h"
#include "game/timemanagement/floor/service/TM_ActionOperativeTarget.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/timemanagement/floor/things/TM_ClickableActor.h"
#include "game/ui/input/ROOT_PlayerController.h"
#include "tests/game/timemanagement/FloorGame.h"

namespace TimeManagement {
namespace {

using testing::ElementsAre;
using Action = TM_Customer::Action;

/// Evenings with nobody but the visitors of the later levels, in the tea house itself.
class VisitorsTest : public FloorGame {
protected:
    // Runs before the body of a test, so the extra folder is known by the time Begin asks for a
    // level.
    VisitorsTest() { engine::Assets::AddFolder("tests/game/timemanagement/content"); }

    static TM_OrderTarget& Place(const char* name) { return At<TM_OrderTarget>(name); }
    // Hands over everything that is still missing in one go, in Marit's name but without her
    // walking or carrying anything. The guest must have an order, since it is dereferenced twice.
    // Start only sets the serving going and Step moves it on, so callers still have to await the
    // result.
    void Serve(TM_Customer& guest) {
        guest.Start(guest.Order()->Serve(&Marit(), guest.Order()->itemsLeft));
        Step();
    }
    // The Ref is taken by reference and tested on every look, so a guest who is deleted meanwhile
    // makes the condition false instead of being read.
    void AwaitStep(const Ref<TM_Customer>& guest, Action step) {
        Await([&] { return guest && guest->CurrentAction() == step; });
    }
};

TEST_F(VisitorsTest, ANewspaperIsHandedOverOnTheSpot) {
    Begin("1_6");
    // Gets one entry for each simple service that ends, in order. Three guests come to the rack in
    // this test, so three entries are expected at the end.
    std::vector<bool> ends;
    TM_Managers::EventManager()->SimpleServiceComplete.Connect(
        &Marit(), [&](auto, auto, bool success) { ends.push_back(success); });
    TM_Customer& fenja = AwaitOrderAt("NewsRack");
    EXPECT_EQ(fenja.patience.Satisfaction(), Patience::maxSatisfaction) << "what she brought along is put aside";
    EXPECT_EQ(fenja.Bubble()->Type(), Root::BubbleType::Fill);
    Tap("NewsRack");
    Await([&] { return Place("NewsRack").Served; });
    Await([&] { return !ends.empty(); });
    EXPECT_TRUE(fenja.IsLeaving());

    // The next one goes on to a table, and the last one waits in vain
    const Ref<TM_Customer> sailor = &AwaitOrderAt("NewsRack");
    Do({"NewsRack"});
    Await([&] { return Place("Table1").Customer == sailor; });
    // With hardly any patience left the third guest gives up soon by themselves. Nobody taps the
    // rack for them, and that gives the single false in the list.
    AwaitOrderAt("NewsRack").patience.SetSimpleServiceSatisfaction(0.01F);
    Await([&] { return ends.size() == 3; });
    EXPECT_THAT(ends, ElementsAre(true, true, false));
}

TEST_F(VisitorsTest, SomebodyOfTheStoryIsAGuestForAWhile) {
    Begin("1_7");
    const Ref<TM_Customer> kitten = &AwaitOrderAt("OvenSide");
    // The level's content decides which class the guest has, so it is checked at run time. Without
    // a TM_StoryCustomer the rest would prove nothing, hence the ASSERT.
    ASSERT_TRUE(dynamic_cast<TM_StoryCustomer*>(kitten.Get()));
    EXPECT_GT(kitten->patience.Satisfaction(), 4.9F);
    Serve(*kitten);
    // Eating is awaited first, which shows that the order really was taken. The order target
    // becoming empty then marks the end of this round, although the place goes on naming her as
    // its customer.
    AwaitStep(kitten, Action::Consume);
    Await([&] { return !kitten->OrderTarget(); });
    EXPECT_EQ(Place("OvenSide").Customer, kitten) << "she keeps her place";
    EXPECT_FALSE(kitten->CanDeleteCustomer());

    // With the next order she has no luck
    AwaitStep(kitten, Action::Order);
    // Sharing the order keeps it alive, so its result can still be read once the guest has let go
    // of it.
    const std::shared_ptr<TM_Order> pie = kitten->Orders().front();
    kitten->patience.SetSatisfaction(0.01F);
    Await([&] { return pie->Complete; });
    EXPECT_FALSE(pie->Success);
    Await([&] { return !kitten->OrderTarget(); });
    // A failed order costs her only that order. Her patience is back at its maximum and she stays,
    // where a guest at the news rack would be gone.
    EXPECT_EQ(kitten->patience.Satisfaction(), Patience::maxSatisfaction);
    EXPECT_FALSE(kitten->IsLeaving());
}

TEST_F(VisitorsTest, SomebodyOfTheStoryWhoOrdersAgainIsNotTurnedOutOfTheirOwnPlace) {
    Begin("1_7");
    const Ref<TM_Customer> kitten = &AwaitOrderAt("OvenSide");
    // Loses the first order on purpose, so that the one served below is a second order at the same
    // place.
    kitten->patience.SetSatisfaction(0.01F);
    Await([&] { return !kitten->OrderTarget(); });
    int lostHearts = 0;
    // Connected only after the first order has failed, so hearts lost through that one are not
    // counted and the zero below speaks for the second order alone.
    TM_Managers::EventManager()->CustomerHeartsChange.Connect(&Marit(), [&](auto, int) { ++lostHearts; });
    AwaitStep(kitten, Action::Order);
    Serve(*kitten);
    // Compares addresses: the guest who orders at the doormat has to be the same kitten and not a
    // newcomer.
    EXPECT_EQ(&AwaitOrderAt("Doormat"), kitten) << "she means to come back from there";
    EXPECT_EQ(lostHearts, 0);
}

TEST_F(VisitorsTest, ACornerBecomesWhatIsFetchedForIt) {
    Begin("1_8");
    const auto& slot = At<OrderTargetSlot>("CornerSlot");
    const auto& hook = At<TM_Stocker>("playing_cards");
    const TM_QueueTarget& rug = At<TM_QueueTarget>("CornerWait");
    // The rug may be empty at first, so the customer is tested before the bubble is asked for.
    Await([&] { return rug.Customer && rug.Customer->Bubble(); });
    const Ref<TM_Customer> painter = rug.Customer;
    // Takes the only set of cards off the hook. The count goes from 1 to 0 here and returns to 1
    // only when the corner has been cleared.
    Do({"playing_cards"});
    EXPECT_EQ(hook.Count(), 0);
    Do({"playing_cards", "warm_blanket"});  // there is no cloth for a second corner
    EXPECT_EQ(At<TM_Stocker>("warm_blanket").Count(), 1);
    AwaitStep(painter, Action::Order);
    // The guest has moved from the rug to the place that the slot now holds. The Ref shows later,
    // by becoming empty, that this place has been removed.
    const Ref<TM_OrderTarget> table = painter->OrderTarget();
    EXPECT_EQ(slot.orderTarget, table);
    Serve(*painter);
    Await([&] { return table->IsDirty; });
    // No step lies between the two clicks, so the second arrives before anything has been cleared.
    // The hook ending at 1 shows that the cards come back just once.
    for (int i = 0; i < 2; ++i)  // the second one finds nothing any more
        TM_PlayerController::CallMouseEvent(*table->object, Root::ActionButtonEventType::ButtonDown, 0);
    Await([&] { return !table; });
    AwaitRest();
    Await([&] { return hook.Count() == 1; });
    EXPECT_TRUE(slot.IsFree());

    // One that was made by mistake doesn't stand in the way for ever
    Do({"playing_cards"});
    Await([&] { return slot.orderTarget; });
    Step(60);
    TM_PlayerController::CallMouseEvent(*slot.orderTarget->object, Root::ActionButtonEventType::ButtonDown, 0);
    Await([&] { return slot.IsFree() && hook.Count() == 1; });

    // Who comes while it is cleared away waits for the next one
    Balance("operativeCleanTime", 40);
    Step(1500);
    Do({"warm_blanket"});
    Await([&] { return slot.orderTarget; });
    Step(60);
    // Kept apart from the slot, whose orderTarget may change, so that the disappearance of exactly
    // this place can be awaited.
    const Ref<TM_OrderTarget> cleared = slot.orderTarget;
    TM_PlayerController::CallMouseEvent(*cleared->object, Root::ActionButtonEventType::ButtonDown, 0);
    Await([&] { return rug.Customer && rug.Customer->Bubble(); });
    const Ref<TM_Customer> sailor = rug.Customer;
    EXPECT_TRUE(cleared && cleared->IsBeingCleaned);
    Await([&] { return !cleared; });
    // The old place is gone and the guest is still on the rug, so they did not take what was being
    // cleared. Only the next blanket gives them somewhere to order.
    EXPECT_EQ(rug.Customer, sailor);
    Do({"warm_blanket"});
    AwaitStep(sailor, Action::Order);
}

TEST_F(VisitorsTest, ABoatRowsOutAndComesBackToPay) {
    Begin("1_9");
    auto& boat = At<TM_OrderTargetBoat>("SearchBoat");
    // The second round shows that the boat, its place and its passengers can be used again after a
    // complete trip.
    for (int trip = 0; trip < 2; ++trip) {
        const Ref<TM_Customer> sailor = &AwaitOrderAt("SearchBoat");
        ASSERT_EQ(sailor->Followers.size(), 1U);
        EXPECT_EQ(boat.ServicePoint()->node->object->Name(), "Q21") << "whoever serves them stays on the quay";
        // Taken before serving, as serving is what sends the boat off.
        const float start = boat.object->transform.WorldPosition().x;
        Serve(*sailor);
        // The passengers may sit up to one unit behind the boat's own position. With a start of 10
        // the boat has to pass 17, while the sailor only has to be beyond 16.
        Await([&] { return boat.object->transform.WorldPosition().x > start + 7; });
        EXPECT_GT(sailor->object->transform.WorldPosition().x, start + 6) << "with everybody aboard";
        AwaitStep(sailor, Action::Checkout);
        EXPECT_NEAR(boat.object->transform.WorldPosition().x, start, 0.01F);
        EXPECT_TRUE(TM_Managers::LevelManager()->CheckoutRegister());
        // Settles the bill, so that the next round can wait for a new order at the boat.
        Do({"CashDesk"});
    }
}

TEST_F(VisitorsTest, WhereNoBerthIsFreeABoatComesBackToItsOwn) {
    Begin("1_9");
    // Switched off before the first guest comes, which leaves the boat no other berth to choose on
    // its return.
    engine::FindObject("GangwaySlot")->SetActive(false);
    const Ref<TM_Customer> sailor = &AwaitOrderAt("SearchBoat");
    const float start = Place("SearchBoat").object->transform.WorldPosition().x;
    Serve(*sailor);
    AwaitStep(sailor, Action::Checkout);
    EXPECT_NEAR(Place("SearchBoat").object->transform.WorldPosition().x, start, 0.01F);
}

TEST_F(VisitorsTest, AKittenComfortsWhoeverTheyAreSentTo) {
    Begin("1_10");
    std::vector<std::string> used;
    TM_Managers::EventManager()->UseCharacterComplete.Connect(
        &Marit(), [&](const auto& worker, bool) { used.push_back(worker.object->Name()); });
    TM_Customer& guest = AwaitOrderAt("Table1");
    const ActionOperatives& team = TM_Managers::LevelManager()->actionOperatives;
    // Helpers are found by their role. The result can be empty, so it is asserted before its state
    // is read.
    const Ref<ActionOperative> kitten = team.GetActionOperativeByRole(OperativeRole::Main);
    ASSERT_TRUE(kitten);
    Tap("KittenBasket");
    EXPECT_EQ(kitten->CurrentState(), ActionOperative::State::Waiting);
    Tap("KittenBasket");
    EXPECT_EQ(kitten->CurrentState(), ActionOperative::State::Idle) << "a second tap sets them free";
    Tap("KittenBasket");
    Tap("green_tea");
    EXPECT_EQ(kitten->CurrentState(), ActionOperative::State::Idle) << "and so does any other";
    // Lets whatever the tap on the tea started come to an end. Otherwise Marit could still be busy
    // with it below, and the check that she stays free would fail for the wrong reason.
    AwaitRest();

    // Lowered far enough that a gain shows, since patience that is already full could not rise.
    guest.patience.SetSatisfaction(1.5F);
    Tap("KittenBasket");
    Tap("Table1");
    EXPECT_FALSE(Marit().IsBusy) << "the tap was for the kitten";
    Await([&] { return !used.empty(); });
    EXPECT_THAT(used, ElementsAre("kitten"));
    EXPECT_GT(guest.patience.Satisfaction(), 1.5F);
    Await([&] { return kitten->CurrentState() == ActionOperative::State::Idle; });
    EXPECT_FALSE(At<TM_ActionOperativeTarget>("Table1").IsBusy);
}

/// Where they sit another day, their basket stands ready, unseen.
TEST_F(VisitorsTest, AKittenWithAWishIsHeardWhereverTheyAreTapped) {
    Begin("1_7");
    const Object& place = *engine::FindObject("OvenSide");
    const engine::Rect area = place.Need<engine::Collider>().WorldBounds();
    // Tries the place near its lower edge, in the middle and near its upper edge, because
    // something lying over it might catch only some of the taps.
    for (const float height : {0.1F, 0.5F, 0.9F}) {
        // Emptied for each height, so a hit from the round before cannot pass for a new one.
        Object* tapped = nullptr;
        // The point is the lower corner plus a share of the size. With a corner at (2, 1), a size
        // of (4, 2) and a height of 0.9 it is (4, 2.8).
        Root::ROOT_PlayerController::TryGetTargetGameObject(area.min + area.Size() * Vector2{0.5F, height}, tapped);
        EXPECT_EQ(tapped, &place) << height;
    }
}

TEST_F(VisitorsTest, ACatOnTheWayToTheTableIsSentHomeByATap) {
    Begin("1_5");
    int arrivals = 0;
    TM_Managers::EventManager()->ClickableActorReachedTarget.Connect(&Marit(), [&](auto, auto) { ++arrivals; });
    // The cat comes into the level some time after the start, so it is looked up again on each
    // try, and its component is asked for only once the object exists.
    Await([] { return engine::FindObject("cat") && engine::FindObject("cat")->Get<TM_ClickableActor>(); });
    const Object& cat = *engine::FindObject("cat");
    const auto* const walker = cat.Get<Root::ROOT_PathWalker>();
    // Tells which target the cat passed last. There may be none yet, so the pointer is tested
    // before its name is read.
    const auto isAt = [&](const char* place) {
        return walker->PreviousTarget() && walker->PreviousTarget()->object->Name() == place;
    };
    Await([&] { return isAt("Table1"); });
    Tap("cat");
    // The tap came between Table1 and the goal, so the cat turns back and no arrival has been
    // counted. Left alone, it then sets out again and arrives once.
    Await([&] { return isAt("Entrance"); });
    EXPECT_EQ(arrivals, 0);
    Await([&] { return arrivals == 1; });
    EXPECT_TRUE(isAt("TableEbba"));
    Tap("cat");
    Step(60);
    EXPECT_TRUE(isAt("TableEbba")) << "now it is too late";

    // A later row of the script begins it anew
    auto& visitor = cat.Need<TM_ClickableActor>();
    // Copied before Init, so the same way can be put back whatever Init does with the list.
    const auto way = visitor.Targets;
    visitor.Init(&At<Root::ROOT_PathTarget>("Entrance"), false);
    visitor.Targets = way;
    visitor.TryReachTarget();
    Await([&] { return isAt("Table1"); });
    Tap("cat");
    Await([&] { return isAt("Entrance"); });
}

TEST_F(VisitorsTest, WhatFliesToGuestsByItselfGoesToEachOfThem) {
    Begin("1_10");
    At<Item>("green_tea").Type = Item::ItemType::AutoServe;
    // Both orders have to stand before the tea is made. Two teas are then brewed for two guests,
    // and if both flew to the first one, the second order would never succeed.
    const std::shared_ptr<TM_Order> first = AwaitOrderAt("Table1").Orders().front();
    const std::shared_ptr<TM_Order> second = AwaitOrderAt("Table2").Orders().front();
    Do({"green_tea", "green_tea"});
    Await([&] { return first->Success && second->Success; });
}

TEST_F(VisitorsTest, GuestsRingAndAllAreHeardAtOnce) {
    Begin("1_10");
    auto& bell = engine::FindObject("CashDesk")->Add<OrderTerminal>();
    // Links both tables to the one bell before their guests are waited for, so that both of them
    // ring there.
    for (const char* const table : {"Table1", "Table2"}) Place(table).terminal = bell;
    const auto thinks = [](const char* table) {
        const TM_Customer* const guest = Place(table).Customer;
        return guest && guest->CurrentAction() == Action::Think;
    };
    Await([&] { return bell.SuccessAvailable() && thinks("Table1") && thinks("Table2"); });
    Step(240);
    // Called directly instead of sending Marit to the desk. No step follows, so both guests must
    // go from Think to Order within this call, which leaves the bell with nobody to answer.
    bell.OnActionEnd(*Marit().object);
    for (const char* const table : {"Table1", "Table2"})
        EXPECT_EQ(Place(table).Customer->CurrentAction(), Action::Order);
    EXPECT_FALSE(bell.SuccessAvailable());
}

}  // namespace
}  // namespace TimeManagement
