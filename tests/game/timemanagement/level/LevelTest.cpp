/*
 * Plays short scripts of the tea house as real levels and checks what guests, workers, animals,
 * goals and popups do in them. A test hands its rows to Play, which stores them as the sheet of a
 * level and starts it; from then on the test waits for conditions, serves, taps or pays, and
 * compares names, places and scores. What it reads comes from the game's own managers, so guests
 * and scene objects can be asked for once a level runs. Many scripts end with a row delayed by
 * 900, which keeps the script from being over while the test still looks at something. Tests
 * change balance values, objects or profile data in the middle of play where waiting for the usual
 * course would take too long.
 */
#include <fmt/format.h>

#include "engine/base/Text.h"
#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/sound/SoundSource.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timemanagement/core/TM_LevelData.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/Follower.h"
#include "game/timemanagement/floor/guests/TM_CheckoutPoint.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_FollowerTarget.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetChangingRoom.h"
#include "game/timemanagement/floor/guests/TM_StoryCustomer.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ROOT_OperativeSpawnPoint.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_PlayerController.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/floor/things/Critter.h"
#include "game/timemanagement/goals/OrderObjectives.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/timemanagement/level/TM_PlayerProfile.h"
#include "game/timemanagement/script/OrderTargetChoice.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputData.h"
#include "game/ui/input/ROOT_PlayerController.h"
#include "game/ui/level/ROOT_HUD.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "tests/Content.h"
#include "tests/game/LevelGame.h"

namespace TimeManagement {
namespace {

using Root::Managers;
using testing::ElementsAre;
using Action = TM_Customer::Action;

/// A day of the tea house, the fifth one unless a test wants another, with a script of the test's own.
class TeahouseLevel : public Root::LevelGame {
protected:
    /// Rows of: event, delay, guest, place, order. Marit is there, and afterwards nobody comes any more.
    void Play(const std::string& rows, const std::string& number = "5") {
        // The doubled braces are literal ones for fmt, and the single pair takes the rows. These
        // stand between two fixed rows, so they need commas among themselves but none at the end.
        // With the heading as row 1 and INIT_PC as row 2, the first row of a test is row 3.
        day.Write("Sheets/teahouse/" + number,
                  fmt::format(R"({{"values": [["#event", "#delay", "#actor", "#place", "#arg"],
            ["INIT_PC", "", "heroine", "", ""], {}, ["ENDLEVEL", "", "", "", ""]]}})",
                              rows));
        // The sheet has to be written before this, as the level is to run the test's script. A
        // number "5" becomes the level "1_5".
        PlayLevel("1_" + number);
    }
    // Sets a balance value through a modifier given as text, so that 5 goes in as "r5.000000". It
    // also works on a level that already runs, and many tests call it just when the guest they
    // watch is in place.
    static void Balance(const char* name, float value) {
        Managers::BalanceManager()->AddTemporaryModifier("r" + std::to_string(value), name, "");
    }
    // This is the live list of the order manager, not a copy. Loops that serve guests or let them
    // pay go over a copy of it, since guests may leave the list meanwhile.
    static std::vector<Ref<TM_Customer>>& Guests() { return TM_Managers::OrderManager()->customers; }
    /// The next one who comes in, once the order has been said.
    TM_Customer& AwaitOrder() {
        // The front of the list alone counts: somebody further back who is ready to order doesn't
        // end the wait.
        Await([] { return !Guests().empty() && Guests().front()->CurrentAction() == Action::Order; });
        return *Guests().front();
    }
    // Names what is still to be served, separated by blanks, so an order for two things reads
    // "green_tea sesame_bun" and one that is fully served gives an empty string. Comparisons with
    // it therefore have to come before Serve.
    static std::string WishesOf(const TM_Order& order) {
        std::string names;
        for (const Ref<Item>& item : order.itemsLeft) names += (names.empty() ? "" : " ") + item->object->Name();
        return names;
    }
    // Hands over whatever the guest's present order still lacks, without a worker walking. The
    // guest must have an order at that moment, so callers wait for Action::Order first or check
    // the list of items.
    void Serve(const TM_Customer& guest) {
        // Serving the last item can move the guest on to another order. The shared pointer keeps
        // this one alive until the loop is through.
        const auto order = guest.Order()->shared_from_this();
        // The loop runs over a separate list, because serving takes items out of itemsLeft.
        for (const Ref<Item>& item : TM_Order::Items(order->itemsLeft)) order->AutoServeItem(nullptr, *item);
    }
    // The type the caller names decides which popup is looked for. An open popup of another kind
    // doesn't end the wait.
    template <class Popup>
    Popup& AwaitPopup() {
        Popup* popup = nullptr;
        Await([&] { return Managers::UIManager()->TryGetUIElement(popup) && popup->IsOpen; });
        // Sixty more steps pass after the opening, so the caller doesn't meet the popup in its
        // first frame.
        Step(60);
        return *Ref(popup);
    }

    // Holds the sheets a test writes: the script from Play and, in some tests, an intro or the
    // table of customers. Those others have to be written before the level starts.
    engine::Content day;
};

TEST_F(TeahouseLevel, LaterRowsAddOrdersForAGuestWhoWaitsUntilTheirTurn) {
    // The row without an event adds a second order to the ORDER before it. "#1" in the third row
    // means the guest who came as "painter #1", so it brings nobody new.
    Play(R"(["ORDER", "", "painter #1", "TableEbba", "green_tea"], ["", "", "", "", "sesame_bun"],
            ["ORDER", "25", "#1", "", "plum_cake"])");
    TM_Customer& guest = AwaitOrder();
    std::vector<std::string> wishes;
    // The order of the delayed row is known from the start, although its turn comes 25 later.
    for (const auto& order : guest.Orders()) wishes.push_back(WishesOf(*order));
    EXPECT_THAT(wishes, ElementsAre("green_tea", "sesame_bun", "plum_cake"));

    // The wish is compared as well as the action, since the guest is at Action::Order for both
    // orders and the wait could otherwise end on the one just served.
    for (const char* const wish : {"green_tea", "sesame_bun"}) {
        Await([&] { return guest.CurrentAction() == Action::Order && WishesOf(*guest.Order()) == wish; });
        Serve(guest);
    }
    // With two orders served and the third row not yet due, the guest must wait for it and not go
    // to pay.
    Await([&] { return guest.queuedOrders.IsWaitingForQueuedOrder(); });
    Await([&] { return guest.CurrentAction() == Action::Order; });
    EXPECT_EQ(WishesOf(*guest.Order()), "plum_cake");
    Serve(guest);
    Await([&] { return guest.CurrentAction() == Action::Checkout; });
}

/// Rows that bring guests again and again, and who is served where with what.
using Rounds = std::pair<const char*, std::vector<std::string>>;
class RepeatedRow : public TeahouseLevel, public testing::WithParamInterface<Rounds> {};

TEST_P(RepeatedRow, ServesEachRoundAtItsPlaceAndNoMore) {
    const auto& [rows, expected] = GetParam();
    // The lady comes last, long after the rounds, and marks the end of the watch. A round too many
    // before her would show up in the list and make the comparison fail.
    Play(rows + std::string(R"(, ["ORDER", "75", "lady", "Table3", "green_tea"])"), "8");  // with a bar
    std::vector<std::string> served;
    // Runs once a frame and plays the staff: whoever is at the desk pays, whoever orders is noted
    // down and served. It returns true as soon as the lady orders, and leaves her unserved.
    const auto hasLastCome = [&] {
        for (const Ref<TM_Customer>& guest : std::vector(Guests())) {
            // Paying lets guests leave, which may be what the next round waits for. The check of
            // Paid keeps a guest who is still on show at the desk from paying twice.
            if (guest->CurrentAction() == Action::Checkout && !guest->Paid()) guest->Pay(false);
            // A guest may stay at Action::Order for a while after being served. Without the check
            // for an empty list, one round would be noted again in the next frame.
            if (guest->CurrentAction() != Action::Order || guest->Order()->itemsLeft.empty()) continue;
            if (guest->GenericName == "lady") return true;
            // This has to be noted before Serve, which empties the list of wishes. An entry reads
            // "sailor Counter: green_tea".
            served.push_back(guest->GenericName + " " + guest->OrderTarget()->object->Name() + ": " +
                             WishesOf(*guest->Order()));
            Serve(*guest);
        }
        return false;
    };
    // The limit ends the test even if the lady doesn't come.
    for (int frame = 0; frame < 6000 && !hasLastCome(); ++frame) Step();
    EXPECT_THAT(served, testing::ElementsAreArray(expected));
    // The unserved lady still holds Table3. Any other place that is reserved by now was kept for a
    // round that has already been served or doesn't exist.
    for (const TM_OrderTarget* const place : engine::FindAll<TM_OrderTarget>())
        EXPECT_EQ(place->IsReserved(), place->object->Name() == "Table3") << place->object->Name();
}
// With three rounds over "[Counter(fac=2) & Table1]", the counter's own number gives it the first
// two and Table1 gets the third, while the wishes are taken in turn. With rnw=3 and no number on
// the counter the places alternate: Counter, Table1, Counter. In the third case the painter's row
// falls due during the sailor's rounds, yet is served after both of them. In the fourth, the later
// row for "#1" supplies the wish of the second round, so sesame_bun replaces green_tea at Table1.
INSTANTIATE_TEST_SUITE_P(
    Of, RepeatedRow,
    testing::Values(
        Rounds{R"row(["ORDER", "", "sailor", "Counter(fac=2)", "green_tea & sesame_bun"])row",
               {"sailor Counter: green_tea", "sailor Counter: sesame_bun"}},
        Rounds{R"row(["ORDER", "", "sailor", "[Counter(fac=2) & Table1] (fac=3)",
                      "green_tea & sesame_bun & plum_cake"])row",
               {"sailor Counter: green_tea", "sailor Counter: sesame_bun", "sailor Table1: plum_cake"}},
        Rounds{R"row(["ORDER", "", "sailor", "Counter(rnw=2)", "green_tea & sesame_bun"],
                     ["ORDER", "2", "painter", "Counter", "plum_cake"])row",
               {"sailor Counter: green_tea", "sailor Counter: sesame_bun", "painter Counter: plum_cake"}},
        Rounds{R"row(["ORDER", "", "sailor #1", "[Counter & Table1] (rnw=2)", "green_tea"],
                     ["ORDER", "1", "#1", "", "sesame_bun"])row",
               {"sailor Counter: green_tea", "sailor Table1: sesame_bun"}},
        Rounds{R"row(["ORDER", "", "sailor", "[Counter & Table1] (rnw=3)", "green_tea"])row",
               {"sailor Counter: green_tea", "sailor Table1: green_tea", "sailor Counter: green_tea"}}));

TEST_F(TeahouseLevel, WhoTiresOfQueueingLeavesAlsoWhenExpectedToOrderAgain) {
    // The delimiter "row" is needed because the text contains a closing bracket followed by a
    // quotation mark, in "Sofa(rnw=2)", which would end a plain raw string.
    Play(R"row(["ORDER", "", "lady", "Sofa", "green_tea"], ["ORDER", "3", "sailor", "Sofa(rnw=2)", "green_tea"],
               ["ORDER", "900", "lady", "TableEbba", "green_tea"])row");
    AwaitOrder();
    Await([] { return Guests().size() == 2; });
    const TM_Customer& second = *Guests().back();
    // The lady is never served and keeps the sofa, so the sailor has to queue. The two values are
    // changed once he is there, to make the queue wear him out quickly.
    Balance("queueSatisfactionDropSpeed", 5);
    Balance("queuePatienceTime", 1);
    Await([&] { return !second.IsActive; });
    // The lady remains, and the sailor's second round, promised by rnw=2, must not have brought
    // him back.
    EXPECT_EQ(Guests().size(), 1U);
}

TEST_F(TeahouseLevel, WhomAQueueHasLedElsewhereOrdersEverythingThere) {
    Play(R"(["ORDER", "", "lady", "Sofa", "green_tea"], ["ORDER", "", "sailor", "Table1", "green_tea"],
            ["ORDER", "3", "painter", "Table1", "sesame_bun & plum_cake"],
            ["ORDER", "900", "lady", "TableEbba", "green_tea"])");
    // The lady is the first in the list, and serving her frees the sofa. The sailor keeps Table1,
    // for which the painter queues, so the queue can lead the painter to the sofa alone.
    Serve(AwaitOrder());
    const auto& sofa = engine::FindObject("Sofa")->Need<TM_OrderTarget>();
    // The row named Table1 for both orders. Having been led to the sofa for the first, the painter
    // must get the second there too and not return to the queue.
    for (const char* const wish : {"sesame_bun", "plum_cake"}) {
        Await([&] {
            return sofa.Customer && sofa.Customer->CurrentAction() == Action::Order &&
                   WishesOf(*sofa.Customer->Order()) == wish;
        });
        Serve(*sofa.Customer);
    }
}

/// Both places share their queue, in which the painter waits for a later row.
TEST_F(TeahouseLevel, WhomAQueueHasLedElsewhereGetsTheOrderOfALaterRowThere) {
    Play(
        R"(["ORDER", "", "painter #1", "TableEbba & Table1", "green_tea"], ["ORDER", "", "lady", "Sofa", "green_tea"],
            ["ORDER", "", "sailor", "Table1", "green_tea"], ["ORDER", "45", "#1", "", "sesame_bun"],
            ["ORDER", "900", "lady", "Table3", "green_tea"])");
    const TM_Customer& painter = AwaitOrder();
    Serve(painter);
    // A current target that is no order target means that the painter stands in a queue: Table1,
    // the second place of the row, is taken by the sailor.
    Await([&] { return painter.CurrentTarget() && !painter.OrderTarget(); });
    const auto& sofa = engine::FindObject("Sofa")->Need<TM_OrderTarget>();
    // Freeing the sofa while the painter queues makes the queue lead them there. The order of
    // these steps matters, as a sofa freed earlier would leave nothing to queue for.
    Serve(*sofa.Customer);
    // The painter has a seat by now but nothing to order, since the row for "#1" comes at 45. That
    // order must find them at the sofa and not at Table1.
    Await([&] { return sofa.Customer == &painter && painter.queuedOrders.IsWaitingForQueuedOrder(); });
    Await([&] { return painter.CurrentAction() == Action::Order; });
    EXPECT_EQ(painter.OrderTarget(), &sofa);
    EXPECT_EQ(WishesOf(*painter.Order()), "sesame_bun");
}

TEST_F(TeahouseLevel, SomebodyOfTheStoryWhoOrdersAgainStaysAtTheTable) {
    Play(R"row(["INIT_SC", "", "grandmother", "Sofa", ""],
               ["ORDER", "", "grandmother", "Sofa(rnw=3)", "green_tea & sesame_bun & lantern_tea"],
               ["ORDER", "900", "lady", "TableEbba", "green_tea"])row");
    // The grandmother is put on the sofa by the story before she orders there. Looking at the
    // sofa's customer, and not at the list of guests, proves in each round that she hasn't left
    // her seat.
    const auto& sofa = engine::FindObject("Sofa")->Need<TM_OrderTarget>();
    for (const char* const wish : {"green_tea", "sesame_bun", "lantern_tea"}) {
        Await([&] {
            return sofa.Customer && sofa.Customer->CurrentAction() == Action::Order &&
                   WishesOf(*sofa.Customer->Order()) == wish;
        });
        Serve(*sofa.Customer);
    }
}

/// On the way to the table, and while they wait there.
class SentElsewhere : public TeahouseLevel,
                      public testing::WithParamInterface<std::tuple<const char*, const char*>> {};

TEST_P(SentElsewhere, AGuestComesBackToBeServed) {
    // The parameters are the event that sends her away and its delay.
    Play(fmt::format(
        R"(["INIT_SC", "", "grandmother", "Sofa", ""], ["ORDER", "", "grandmother", "Table1", "green_tea"],
            ["{}", "{}", "grandmother", "K21", "idle"])",
        std::get<0>(GetParam()), std::get<1>(GetParam())));
    // Once the script is through, the row that sends her to K21 has been played. Looking earlier
    // could find her at the table before she was sent away at all.
    Await([] { return TM_Managers::LevelManager()->GameplayTimeline()->AllEventsFinished; });
    const TM_Customer& guest = AwaitOrder();
    Await([&] { return guest.Actor()->GetCurrentSkeletonType() == Root::ROOT_Actor::SkeletonType::Sit; });
    // Ordering and sitting aren't enough, as she could do both at the wrong spot. Her position has
    // to match the seat to within 0.01.
    const Vector2 seat = engine::FindObject("Table1Seat")->transform.WorldPosition();
    EXPECT_LT(engine::Distance(seat, guest.object->transform.WorldPosition()), 0.01F);
    Serve(guest);
    Await([] { return Guests().empty(); });
}
// Two events with two delays make four runs. With 0.5 she is caught while walking to the table,
// with 12 while she waits at it.
INSTANTIATE_TEST_SUITE_P(By, SentElsewhere,
                         testing::Combine(testing::Values("ACT", "TELEPORT"), testing::Values("0.5", "12")));

TEST_F(TeahouseLevel, AWorkerWhomARowSendsElsewhereGoesOnWithThePlanByThemselves) {
    // The inventory is set to 2 so that both things tapped below fit into it.
    Play(R"(["INVENTORY", "", "heroine", "", "2"], ["ACT", "3", "heroine", "S21 R24", "idle"],
            ["ORDER", "900", "lady", "TableEbba", "green_tea"])");
    const auto tap = [](const char* place) {
        TM_PlayerController::CallMouseEvent(*engine::FindObject(place), Root::ActionButtonEventType::ButtonDown, 0);
    };
    // Taps count for nothing while input is held at the start of a level, and there has to be a
    // worker to take them.
    Await([] { return !Root::InputHold::InLevel() && TM_Managers::LevelManager()->GetMainOperative(); });
    const TM_Operative& marit = *TM_Managers::LevelManager()->GetMainOperative();
    // A target shows that the row has sent her off. The taps are meant to come while she is on
    // that way, and both have to be carried out afterwards without another tap.
    Await([&] { return marit.CurrTarget(); });
    tap("green_tea");
    tap("sesame_bun");
    Await([&] { return marit.InventoryCount() == 2; });
}

TEST_F(TeahouseLevel, TheCompanyOfSomebodyOfTheStoryMayBeAnotherOfAKind) {
    Play(
        R"(["INIT_SC", "", "grandmother mechanic_2", "Sofa", ""], ["ORDER", "90", "lady", "Table3", "green_tea"])");
    // The company arrives together with the grandmother, so there is no further wait for
    // mechanic_2.
    Await([] { return engine::FindObject("grandmother"); });
    EXPECT_TRUE(engine::FindObject("mechanic_2"));
}

TEST_F(TeahouseLevel, WhoWasSentAboutWhenALevelBrokeOffStaysInTheSceneAfterIt) {
    Play(R"(["INIT_SC", "", "grandmother", "Sofa", ""], ["ORDER", "", "grandmother", "Table1", "green_tea"])");
    // A target means that she is on her way, which is the state the three calls below are about.
    Await([] { return !Guests().empty() && Guests().front()->CurrTarget(); });
    const Ref<TM_Customer> guest = Guests().front();
    // The way is put off, the guest leaves at once, and then the way is to be taken up again. The
    // last call must not revive a way for somebody who has left.
    guest->PutOffWay();
    guest->InstantLeave();
    guest->TakeUpWay();
    EXPECT_FALSE(guest->CurrTarget());
}

TEST_F(TeahouseLevel, WhoServesCantBeSentAwayWhileTheLevelIsPlayed) {
    Play(R"(["DESPAWN", "1", "heroine", ""], ["ORDER", "", "lady", "TableEbba", "green_tea"])");
    // The lady's row stands behind the DESPAWN row, so when she orders, that one has had its turn.
    AwaitOrder();
    EXPECT_TRUE(TM_Managers::LevelManager()->GetMainOperative());
}

TEST_F(TeahouseLevel, WhoComesAgainWhileSomebodyOfTheSameNameIsAGuestIsServedToo) {
    Play(R"(["SPAWN", "", "ferryman", "P21"], ["ORDER", "1", "ferryman", "Nowhere", "green_tea"],
            ["ORDER", "2", "ferryman", "Table1", "green_tea"], ["SPAWN", "2", "ferryman", "P21"],
            ["ORDER", "8", "ferryman", "Doormat", "green_tea"])");
    // Two guests called ferryman are in the level at once. The one at the back of the list came
    // later and must still get to order, though the name was taken.
    Await([] { return Guests().size() == 2; });
    const TM_Customer& last = *Guests().back();
    Await([&] { return last.CurrentAction() == Action::Order; });
}

TEST_F(TeahouseLevel, AGuestFindsThePlaceThatSuits) {
    Play(R"(["ORDER", "900", "lady", "TableEbba", "green_tea"])");
    // Asks for a place without a guest, for one person unless a size is given. An empty string
    // stands for no place found.
    const auto find = [](const char* name, int size = 1) {
        const TM_OrderTarget* const found = OrderTargetChoice::Find(name, nullptr, size);
        return found ? found->object->Name() : "";
    };
    EXPECT_EQ(find("TableEbba"), "TableEbba");
    EXPECT_EQ(find("Bench"), "") << "this day has no bench";
    EXPECT_EQ(find("Moon"), "");
    EXPECT_EQ(find("TABLE", 2), "") << "all tables are for one";
    // "TABLE" is a kind and not a name, so any fitting table can come back, and the test goes on
    // with whichever it was.
    const std::string nearest = find("TABLE");
    EXPECT_NE(nearest, "TableEbba") << "it is only for visits";
    auto& taken = engine::FindObject(nearest)->Need<TM_OrderTarget>();
    // A locked place is passed over when a kind is asked for, but a script that names it still
    // gets it.
    taken.Locked = true;
    const std::string next = find("TABLE");
    EXPECT_NE(next, nearest);
    EXPECT_EQ(find(nearest.c_str()), nearest) << "by its name it is found all the same";
    // Unlocked again, so that in the next part the choice between the two tables doesn't hang on
    // the lock.
    taken.Locked = false;
    auto& guest = Object::Create("Guest").Add<TM_Customer>();
    // The same guest is noted at two tables: as VirtualCustomer at the first, and as Customer at
    // the second. Asked for this guest, the search must prefer the table where they really are.
    taken.VirtualCustomer = guest;
    auto& present = engine::FindObject(next)->Need<TM_OrderTarget>();
    present.Customer = guest;
    EXPECT_EQ(OrderTargetChoice::Find("TABLE", &guest, 1), &present) << "not the one that was only kept";
    engine::FindObject("Pay1")->Destroy();
    EXPECT_EQ(find("CASH"), "Pay2") << "a line of the desk may be gone";
}

TEST_F(TeahouseLevel, ACompanyTakesATableForAllAndWhoeverIsThereAlready) {
    Play(R"(["ORDER", "3", "lady @ferryman sailor", "TABLE", "green_tea"])");
    auto& sofa = engine::FindObject("Sofa")->Need<TM_OrderTarget>();
    // Two follower targets make the sofa large enough for the lady and her two companions. They
    // have to be in place before the row chooses a table, which its delay of 3 allows for.
    for (int i = 0; i < 2; ++i) sofa.object->Add<TM_FollowerTarget>().node = sofa.node;
    Root::ROOT_Actor& ferryman = *Template<Root::ROOT_Actor>("Actors/ferryman").Copy();
    ferryman.Init("", "");
    // The ferryman is entered among the spawned actors before the row is played, so "@ferryman"
    // has to take him and not make a second one. The comparison of objects below checks just that.
    Managers::LevelLauncher()->SpawnedActors["ferryman"] = ferryman.object;
    const TM_Customer& guest = AwaitOrder();
    EXPECT_EQ(guest.OrderTarget().Get(), &sofa) << "all others are for one";
    ASSERT_EQ(guest.Followers.size(), 2U);
    EXPECT_EQ(guest.Followers[0]->object, ferryman.object);
    EXPECT_EQ(guest.Followers[1]->Current(), sofa.node);
}

TEST_F(TeahouseLevel, TheLevelAndWhatWasBoughtChangeAlsoAPatienceOfOnesOwn) {
    // Gives the sailor a drop speed of his own, 0.4, in place of the general one. The sheet is
    // written before Play so that he comes in with it.
    day.Write("Sheets/teahouse/Customers",
              R"({"values": [["#object", "#satisfactionDropSpeed", "#5"], ["sailor", "0.4", "guest"]]})");
    Play(R"(["ORDER", "", "sailor", "Sofa", "green_tea"])");
    Managers::BalanceManager()->AddTemporaryModifier("*0.5", "satisfactionDropSpeed", "");
    const TM_Customer& guest = AwaitOrder();
    const float before = guest.patience.Satisfaction();
    // The modifier halves the sailor's 0.4 to 0.2. Sixty steps make one second, so satisfaction
    // must fall by about 0.2; a loss of 0.4 would mean that a value of one's own escapes the
    // modifier.
    Step(60);
    EXPECT_NEAR(before - guest.patience.Satisfaction(), 0.2F, 0.01F);
}

TEST_F(TeahouseLevel, WhoComesAgainWearsWhatTheScriptSaysByThen) {
    // The STATE rows lie between the visits: the first puts "angry" on the helper after visit one,
    // the second, with an empty value, takes it off after visit two.
    Play(R"(["ORDER", "", "helper", "TableEbba", "green_tea"], ["STATE", "30", "helper", "", "angry"],
            ["ORDER", "3", "helper", "TableEbba", "green_tea"], ["STATE", "30", "helper", "", ""],
            ["ORDER", "3", "helper", "TableEbba", "green_tea"])");
    // Who wears something called "angry" orders by this animation.
    for (const char* const animation : {"order", "order_angry", "order"}) {
        TM_Customer& guest = AwaitOrder();
        EXPECT_EQ(guest.Actor()->CurrentAnimationName(), animation);
        Serve(guest);
        Await([&] { return guest.CurrentAction() == Action::Checkout; });
        guest.Pay(false);
        // The guest has to be gone before the next round, so that the following AwaitOrder finds
        // the next visit.
        Await([] { return Guests().empty(); });
    }
}

TEST_F(TeahouseLevel, WorkersComeWhomNoStoryHasBrought) {
    Play(R"row(["INIT_PC", "3", "ferryman(igi)", "", ""], ["ORDER", "900", "lady", "TableEbba", "green_tea"])row");
    // The worker needs a place to appear, made here from the node of the entrance. It has to exist
    // before the row is played, which is delayed by 3.
    Object::Create("Spawn_ferryman").Add<Root::ROOT_OperativeSpawnPoint>().spawn =
        engine::FindObject("Entrance")->Need<TM_CustomerTarget>().node;
    const auto worker = [] { return TM_Managers::LevelManager()->GetOperativeByRole(OperativeRole::Helper1); };
    Await(worker);
    EXPECT_EQ(worker()->object->Name(), "ferryman");
}

TEST_F(TeahouseLevel, TheCatStaysAwayUntilItsRowIsPlayed) {
    Play(R"(["CRITTER", "6", "Sprat", "", ""], ["ORDER", "900", "lady", "TableEbba", "green_tea"])");
    // A short time of hiding would bring the cat out early if she came by herself, so her absence
    // in the loop below means something.
    Balance("critterHideTime", 0.5F);
    Balance("critterShowTime", 5);
    const auto& cat = engine::FindObject("Sprat")->Need<Critter>();
    // 120 steps are two seconds, longer than the hiding time of 0.5 and well short of the row's
    // delay of 6.
    for (int frame = 0; frame < 120; ++frame) {
        Step();
        ASSERT_FALSE(cat.Visible());
    }
    Await([&] { return cat.Visible(); });
}

TEST_F(TeahouseLevel, OfTwoAnimalsTheTappedOneHides) {
    Play(R"(["ORDER", "900", "lady", "TableEbba", "green_tea"])");
    // The level has an animal of its own, Sprat. A second one shows that the tap goes to the
    // animal it hit.
    auto& gull = Object::Create("Gull").Add<Critter>();
    gull.Show(true, false, false);
    // A tap made while input is still held at the start would have no effect.
    Await([] { return !Root::InputHold::InLevel(); });
    TM_PlayerController::CallMouseEvent(*gull.object, Root::ActionButtonEventType::ButtonDown, 0);
    EXPECT_TRUE(TM_Managers::GameplayCore()->CritterFound());
    EXPECT_FALSE(gull.Visible());
}

TEST_F(TeahouseLevel, AnAnimalMakesWayForTheOneThatIsCalled) {
    Play(R"(["ORDER", "900", "lady", "TableEbba", "green_tea"])");
    const auto& cat = engine::FindObject("Sprat")->Need<Critter>();
    const auto& gull = Object::Create("Gull").Add<Critter>();
    TM_GameplayCore& core = *TM_Managers::GameplayCore();
    // The core is set up and marked as running by hand, so the test can call animals itself
    // without a CRITTER row.
    core.Init();
    core.IsRunning = true;
    core.CritterSetup({"Sprat"}, true, false);
    Await([&] { return cat.Visible(); });
    core.CritterSetup({"Gull"}, true, false);
    // Both conditions have to hold at the same time: the new animal is out and the former one has
    // gone.
    Await([&] { return gull.Visible() && !cat.Visible(); });
}

TEST_F(TeahouseLevel, SpeaksTheLanguageThatIsChosenMeanwhile) {
    Play(R"(["ORDER", "900", "lady", "TableEbba", "green_tea"])");
    // The language changes while the level's texts are already on screen. Nothing is stepped
    // before the comparison, so the texts have to follow at once.
    Root::CONSTANTS::SET_LANGUAGE(Root::CONSTANTS::SupportedLanguages::ja);
    const Root::ROOT_IngameMenu& menu = *Managers::UIManager()->GameplayMenu();
    EXPECT_EQ(menu.Objectives()->body->Get(), (*Managers::LangManager())["side_goal_1_5"]);
    EXPECT_EQ(menu.CurrentHUD()->levelLabel->Get(), (*Managers::LangManager())["hud_level_name"]);
}

TEST_F(TeahouseLevel, WhoMustNeverWaitLongOrdersAgainAndAgain) {
    Play(R"(["ORDER", "", "sailor", "Sofa", "green_tea"], ["", "", "", "", "sesame_bun"],
            ["ORDER", "900", "lady", "TableEbba", "green_tea"])");
    // The goal is attached by hand and tied to the sailor by name. It has to be initialised before
    // he orders, as it makes him begin again when his orders are used up.
    auto& goal = Object::Create("Goal").Add<SideObjectiveServeOrderBeforeTimeout>();
    goal.targetCustomerName = "sailor";
    goal.Init();
    const TM_Customer& guest = AwaitOrder();
    // The script holds two orders, but the sailor goes through them in a circle: after sesame_bun
    // comes green_tea again. Five rounds show that this doesn't stop after one repetition.
    for (const char* const wish : {"green_tea", "sesame_bun", "green_tea", "sesame_bun", "green_tea"}) {
        Await([&] { return guest.CurrentAction() == Action::Order && WishesOf(*guest.Order()) == wish; });
        Serve(guest);
    }
    EXPECT_FALSE(goal.IsComplete());
    Balance("satisfactionDropSpeed", 2);
    // A goal counts as complete once it is decided, whichever way, so the status has to be asked
    // for too. Here his patience runs out and the goal fails.
    Await([&] { return goal.IsComplete(); });
    EXPECT_EQ(goal.ObjectiveStatus, Root::ROOT_Objective::ObjectiveStatusEnum::Fail);
}

TEST_F(TeahouseLevel, SomeDoorsStandOpenForWhoeverLeavesThroughThem) {
    Play(R"(["ORDER", "", "sailor", "Sofa", "green_tea"], ["ORDER", "900", "lady", "TableEbba", "green_tea"])");
    auto& desk = engine::FindObject("CashDesk")->Need<TM_CheckoutRegister>();
    Object& light = Object::Create("LightFromOutside");
    // The light starts dark, so that its being on later is surely the desk's doing.
    light.SetActive(false);
    desk.changeStatesOnlyForGlobalDespawn = true;
    desk.statesWhenGoingToDespawn.resize(1);
    // One entry, which switches the light on when somebody is going to leave. The same entry is
    // undone when they have gone, as the end of the test checks.
    desk.statesWhenGoingToDespawn.front().sceneObject = light;
    desk.statesWhenGoingToDespawn.front().state = true;
    TM_Customer& guest = AwaitOrder();
    // The light has to be on right after this call, without a step in between.
    guest.MakeRoom();
    EXPECT_TRUE(light.IsActive());
    Await([&] { return !guest.IsActive; });
    EXPECT_FALSE(light.IsActive());
}

TEST_F(TeahouseLevel, WhoIsSentAwayOnTheWayKeepsNoPlace) {
    Play(R"(["ORDER", "3", "sailor", "TableEbba", "green_tea"], ["ORDER", "900", "lady", "Sofa", "green_tea"])");
    auto& table = engine::FindObject("TableEbba")->Need<TM_OrderTarget>();
    // Such a table stays taken beyond the usual time. That must not hold for a guest who is sent
    // off before reaching it.
    table.stayOccupied = true;
    // The table knows its customer while they are still walking to it, so this wait ends on the
    // way and not at the seat.
    Await([&] { return table.Customer; });
    table.Customer->MakeRoom();
    Step();
    EXPECT_FALSE(table.IsReserved());
}

TEST_F(TeahouseLevel, WhoWantsWhatTheLevelDoesNotHaveShowsAPurseLikeEverybody) {
    Play(R"(["ORDER", "", "sailor", "Sofa", "soup_bowl"], ["ORDER", "900", "lady", "TableEbba", "green_tea"])");
    // The level has no soup_bowl, so there is nothing to order and the sailor goes straight to
    // paying. He must get a bubble there like a guest who was served.
    Await([] { return !Guests().empty() && Guests().front()->CurrentAction() == Action::Checkout; });
    EXPECT_TRUE(Guests().front()->Bubble());
}

TEST_F(TeahouseLevel, ALongLineBeforeTheDeskLeavesTheFireFree) {
    Play(R"(["ORDER", "", "sailor", "Sofa", "green_tea"], ["ORDER", "", "lady", "Table1", "green_tea"],
            ["ORDER", "", "sailor", "Table2", "green_tea"], ["ORDER", "", "lady", "Table3", "green_tea"],
            ["ORDER", "", "sailor", "TableEbba", "green_tea"])",
         "9");
    const auto& last = engine::FindObject("Pay5")->Need<TM_QueueTarget>();
    Await([&] {
        // Serves whoever is ready in each step and lets nobody pay, so the line grows until its
        // fifth place is taken. Guests already served are left out by the check of their items.
        for (const Ref<TM_Customer>& guest : std::vector(Guests()))
            if (guest->CurrentAction() == Action::Order && !guest->Order()->itemsLeft.empty()) Serve(*guest);
        return last.IsReserved();
    });
    // The last place is reserved while its guest is still walking. These steps give them time to
    // arrive and show their purses.
    Step(300);
    ASSERT_TRUE(last.IsReserved());
    for (const char* const name : {"soup_kettle", "firewood"}) {
        const Object& station = *engine::FindObject(name);
        Object* tapped = nullptr;
        // Asks what a tap on the middle of the station would hit. The station itself must be the
        // answer, even with the whole line standing there.
        Root::ROOT_PlayerController::TryGetTargetGameObject(station.Need<engine::Collider>().WorldBounds().Center(),
                                                            tapped);
        EXPECT_EQ(tapped, &station) << "a tap was for a purse that hung before it";
    }
}

TEST_F(TeahouseLevel, WhoComesToPayAsTheLastOthersLeaveWalksUpToTheDesk) {
    Play(R"(["ORDER", "", "sailor", "Table1", "green_tea"], ["ORDER", "", "lady", "Table2", "green_tea"],
            ["ORDER", "", "painter", "Table3", "green_tea"], ["ORDER", "900", "lady", "TableEbba", "green_tea"])",
         "9");
    const auto place = [](const char* name) -> TM_OrderTarget& {
        return engine::FindObject(name)->Need<TM_OrderTarget>();
    };
    const auto serve = [&](const char* table) {
        const TM_OrderTarget& seat = place(table);
        // The seat has its customer before they can order, so the action is checked as well. Serve
        // needs an order to work on.
        Await([&] { return seat.Customer && seat.Customer->CurrentAction() == Action::Order; });
        Serve(*seat.Customer);
    };
    serve("Table1");
    serve("Table2");
    Await([&] { return place("Pay2").Customer && place("Pay2").Customer->CurrentAction() == Action::Checkout; });
    // The third guest is served once the second already waits at Pay2, which leaves Pay3 as their
    // place in the line.
    serve("Table3");
    Await([&] { return place("Pay3").IsReserved(); });
    // The guest is held by a reference of its own, since Pay3 is going to lose them when the line
    // moves up.
    const Ref<TM_Customer> last = place("Pay3").Customer;
    // Both guests in front pay while the third is still on the way to Pay3. The third has to end
    // up at Pay1, although nobody is left there whose leaving could move them on.
    for (const char* const name : {"Pay1", "Pay2"}) place(name).Customer->Pay(false);
    Await([&] { return last->CurrentAction() == Action::Checkout; });
    EXPECT_EQ(last->OrderTarget(), &place("Pay1"));
}

TEST_F(TeahouseLevel, CleanTablesBringPointsWhoeverHasClearedThem) {
    Play(R"(["ORDER", "900", "lady", "TableEbba", "green_tea"])");
    auto& table = engine::FindObject("Table1")->Need<TM_OrderTarget>();
    table.addScoreForCleaning = true;
    table.SetDirty(true);
    table.ServicePoint()->SelfClean();
    // A new level starts with a score of 0, so this is what one cleaned table is worth.
    const std::uint32_t score = Managers::ScoreManager()->Score();
    EXPECT_GT(score, 0U);
    table.SetDirty(true);
    // The table is dirty again when the level finishes, and the clearing at the end must bring the
    // same sum once more, which makes twice the score.
    TM_Managers::GameplayCore()->Finish(false);
    EXPECT_EQ(Managers::ScoreManager()->Score(), 2 * score) << "what the evening's end tidies up counts too";
}

/// By a thing that hangs on no hook.
TEST_F(TeahouseLevel, ATableForCertainGuestsTakesTheNextOneWhenItIsClean) {
    Play(R"row(["ORDER", "", "sailor", "Table1(key=plum_cake)", "green_tea"],
               ["ORDER", "2", "painter", "Table1(key=plum_cake)", "green_tea"],
               ["ORDER", "900", "lady", "TableEbba", "green_tea"])row");
    // With the other places locked, the queue can't lead the painter elsewhere, and they have to
    // wait for Table1.
    for (const char* const other : {"Sofa", "Table2", "Table3"})
        engine::FindObject(other)->Need<TM_OrderTarget>().Locked = true;
    auto& table = engine::FindObject("Table1")->Need<TM_OrderTarget>();
    table.key = engine::FindObject("plum_cake")->Need<Item>();
    Serve(AwaitOrder());
    // The sailor has left a dirty table and the painter is in. Both are needed, since the test is
    // about a guest waiting for this very table to be cleaned.
    Await([&] { return table.IsDirty && Guests().back()->GenericName == "painter"; });
    Step(300);
    table.ServicePoint()->SelfClean();
    Step();
    // The table itself must still be there after the cleaning. Without it, the wait below would
    // have nothing to look at.
    ASSERT_TRUE(engine::FindObject("Table1"));
    Await([&] { return table.Customer && table.Customer->GenericName == "painter"; });
}

/// The lines of the desk have points of their own here.
TEST_F(TeahouseLevel, WhereNobodyPaysTogetherATapOnAPurseMeansItsOwner) {
    // Switched off before the level starts, so that two guests at the desk can't be made to pay
    // with one tap.
    Managers::ConfigManager()->MainConfig->disallowCombo = true;
    Play(R"(["ORDER", "", "sailor", "Sofa", "green_tea"], ["ORDER", "", "painter", "Table3", "green_tea"],
            ["ORDER", "900", "lady", "TableEbba", "green_tea"])");
    for (const char* const line : {"Pay1", "Pay2"}) engine::FindObject(line)->Add<TM_CheckoutPoint>();
    const auto areAll = [](Action action) {
        // The number of guests is checked first, because all_of is true for an empty list and the
        // wait would end before anybody has come.
        return Guests().size() == 2 && std::ranges::all_of(Guests(), [action](const Ref<TM_Customer>& guest) {
                   return guest->CurrentAction() == action && guest->Bubble();
               });
    };
    Await([&] { return areAll(Action::Order); });
    for (const Ref<TM_Customer>& guest : std::vector(Guests())) Serve(*guest);
    Await([&] { return areAll(Action::Checkout); });
    const Ref<TM_Customer> first = Guests().front();
    const Ref<TM_Customer> second = Guests().back();
    // The second guest's purse is tapped and not the first's, as a tap that simply took the head
    // of the line would otherwise go unnoticed.
    TM_PlayerController::CallMouseEvent(*second->Bubble()->object, Root::ActionButtonEventType::ButtonDown, 0);
    Await([&] { return second->Paid(); });
    // Sixty steps more, so that a payment by the first guest would have time to happen before it
    // is ruled out.
    Step(60);
    EXPECT_FALSE(first->Paid());
}

/// A guest who moves on to a hotel while its only room is dirty.
class HotelTest : public TeahouseLevel {
protected:
    // Brings a guest who has been served green_tea on the sofa and now stays there, because the
    // sesame_bun belongs to the hotel and its one room is dirty. The tests of this fixture start
    // from this state and use the room afterwards.
    TM_Customer& AwaitGuestWithoutRoom() {
        Play(R"(["ORDER", "3", "sailor", "Sofa & HOTEL", "green_tea"], ["", "", "", "", "sesame_bun"])");
        Object& place = Object::Create("Room");
        room = place.Add<TM_OrderTargetChangingRoom>();
        room->type = TM_OrderTarget::OrderTargetType::HotelRoom;
        room->node = engine::FindObject("Table1")->Need<TM_OrderTarget>().node;
        room->cleanable = true;
        room->outline = Object::Create("Outline");
        place.Add<TM_ServicePoint>().node = room->node;
        // The room was made after the level was loaded, so both managers are initialised again to
        // take it in. This has to happen after the room has its type and node.
        TM_Managers::LevelManager()->Init(nullptr);
        TM_Managers::OrderManager()->Init(true);
        TM_Customer& guest = AwaitOrder();
        // The room gets dirty before the guest is served, so at the moment they want to move on
        // there is no clean one.
        room->SetDirty(true);
        Serve(guest);
        Await([&] { return guest.CurrentAction() == Action::Occupy; });
        Step(60);
        // The guest isn't yet counted as waiting while the room is dirty. That begins when it is
        // clean, as the test with the tap shows.
        EXPECT_FALSE(guest.hotelWait.IsWaitingForHotelRoom());
        return guest;
    }
    // Empty until AwaitGuestWithoutRoom has made the room.
    Ref<TM_OrderTargetChangingRoom> room;
};

TEST_F(HotelTest, ATapGivesTheRoomToWhoeverHasWaitedForIt) {
    const TM_Customer& guest = AwaitGuestWithoutRoom();
    room->SetDirty(false);
    // A clean room isn't taken by itself: the guest is now ready for it, and the tap on it is what
    // sends them there.
    Await([&] { return guest.hotelWait.IsWaitingForHotelRoom(); });
    TM_PlayerController::CallMouseEvent(*room->object, Root::ActionButtonEventType::ButtonDown, 0);
    Await([&] { return guest.CurrentAction() == Action::Order; });
    EXPECT_EQ(guest.OrderTarget().Get(), room.Get());
}

TEST_F(HotelTest, WhoNeedsNoRoomIsServedAllTheSame) {
    const TM_Customer& guest = AwaitGuestWithoutRoom();
    // The sofa's order is done, so the guest's present order is the second one, with the
    // sesame_bun.
    Item& bun = *guest.Order()->itemsLeft.front();
    TM_Operative& worker = *engine::Find<TM_Operative>();
    worker.AddInventoryItem(bun);
    auto& kitten = Object::Create("kitten").Add<TM_StoryCustomer>();
    // An order with the very same item, but for somebody who needs no room. The worker carries
    // what both want, so a difference in the answers comes from the missing room.
    const auto wish = std::make_shared<TM_Order>(kitten, "", "", Root::BubbleType::Hearts);
    wish->AddItem(bun);
    EXPECT_TRUE(wish->CanBeServed(worker));
    EXPECT_FALSE(guest.Order()->CanBeServed(worker));
    // The item is shared by the order and the worker's inventory, so the change of type reaches
    // both. A minigame can be served even without a room.
    bun.Type = Item::ItemType::Minigame;
    EXPECT_TRUE(guest.Order()->CanBeServed(worker)) << "a game brings nobody more";
}

TEST_F(HotelTest, NobodyWaitsForARoomForEver) {
    const TM_Customer& guest = AwaitGuestWithoutRoom();
    // Set once the guest is stuck without a room, so that patience doesn't run out earlier on the
    // sofa.
    Balance("queueSatisfactionDropSpeed", 1);
    Balance("queuePatienceTime", 1);
    Await([&] { return guest.IsLeaving(); });
}

TEST_F(TeahouseLevel, TheRoomIsAsTheStorySaysAlsoForThoseWhoLeaveItOut) {
    // The first toggle has no delay and the second one comes at 2, so the scene can be looked at
    // between them: the terrace is there, the storm isn't yet.
    day.Write("Sheets/teahouse_story/Intro 5", R"({"values": [["#event", "#delay", "#actor", "#place", "#arg"],
        ["TOGGLE", "", "Room", "", "Terrace"], ["TOGGLE", "2", "Storm", "", "1"]]})");
    Managers::MainManager()->Play("1_5", Root::Difficulty::Easy, true);
    Await([] { return Managers::LevelLauncher()->IsDuringPreLevelIntroState(); });
    EXPECT_TRUE(engine::FindObject("Terrace"));
    EXPECT_FALSE(engine::FindObject("Rain")) << "that is still to come";
    AwaitPlay();
    // The intro was left before its end, yet what it would have changed in the room must hold when
    // play begins.
    EXPECT_TRUE(engine::FindObject("Rain"));
}

TEST_F(TeahouseLevel, WhatIsHeardAroundASceneEndsWithIt) {
    // The delimiter with the hyphen is needed since "steps(amb)" contains a bracket followed by a
    // quotation mark.
    day.Write("Sheets/teahouse_story/Intro 5", R"-({"values": [["#event", "#delay", "#actor", "#place", "#arg"],
        ["SOUND", "", "", "", "steps(amb)"], ["CUTSCENETEXT", "1", "", "", ""]]})-");
    const auto isHeard = [] {
        return std::ranges::any_of(engine::FindAll<engine::SoundSource>(), [](const engine::SoundSource* source) {
            return source->group == "Ambient" && source->IsPlaying();
        });
    };
    Managers::MainManager()->Play("1_5", Root::Difficulty::Easy, false);
    Await([] { return Managers::LevelLauncher()->IsDuringPreLevelIntroState(); });
    Managers::LevelLauncher()->LoadIntroState();
    // The sound has to be heard first. Otherwise the silence at the end would prove nothing.
    Await(isHeard);
    Managers::LevelLauncher()->SkipCurrentTimeline(true, true);
    AwaitPlay();
    EXPECT_FALSE(isHeard());
}

TEST_F(TeahouseLevel, AfterASmallGameAnEveningCantBeLeftOutLikeAScene) {
    Play(R"(["POPUP", "", "", "", "LanternGlass"])");
    Ref<Root::ROOT_Minigame> game;
    Await([&] {
        // The game is looked up anew in each step, because it doesn't exist until the POPUP row
        // has been played.
        game = engine::Find<Root::ROOT_Minigame>();
        return game && game->IsRunning();
    });
    game->OnCloseMiniGameByX();
    // The button is checked after the game has really stopped, as closing may take some steps.
    Await([&] { return !game->IsRunning(); });
    EXPECT_FALSE(Managers::UIManager()->GameplayMenu()->skipButton->IsActive());
}

TEST_F(TeahouseLevel, WhoOnlyLooksInSeesWhatThePlayerHasReached) {
    Managers::MainManager()->PlayGameCredits(true);
    // Once the tea is there the scene has been built, so the things missing below are missing for
    // good and not just late.
    Await([] { return engine::FindObject("green_tea"); });
    EXPECT_TRUE(engine::FindObject("Bench"));
    for (const char* const later : {"oven", "Table1", "Lamp1"}) EXPECT_FALSE(engine::FindObject(later)) << later;
}

TEST_F(TeahouseLevel, AWonLevelIsRewardedOnce) {
    Play(R"(["ORDER", "", "sailor", "Sofa", "green_tea"])");
    Balance("critterHideTime", 0.1F);
    const auto premium = [] { return Managers::ResourcesManager()->GetResourceValueByName("premium_currency"); };
    const std::uint32_t before = premium();
    Step(60);
    TM_Managers::GameplayCore()->OnCritterClicked();
    Root::ROOT_ScoreManager& score = *Managers::ScoreManager();
    // Exactly the second threshold is added, which is enough for two stars of three.
    score.AddScore(static_cast<std::uint32_t>(score.StarsThresholds()[1]), nullptr);
    Serve(AwaitOrder());
    Await([] { return Guests().front()->CurrentAction() == Action::Checkout; });
    Guests().front()->Pay(false);
    // Set after paying and before the summary, so that the level goes straight on to its end.
    Managers::LevelLauncher()->SkipOutro = true;
    AwaitPopup<Root::ROOT_SummaryPopup>();

    const auto record = [] { return Managers::PlayerProfile()->GetLevelData("1_5")->stars; };
    const int medium = static_cast<int>(Root::Difficulty::Medium);
    // The record keeps the difficulty at which a star was won, and -1 for one not won: here two at
    // medium and none for the third.
    EXPECT_THAT(record(), ElementsAre(medium, medium, -1));
    EXPECT_EQ(TM_PlayerProfile::GetLevelData("1_5")->critter, medium);
    const std::uint32_t after = premium();
    EXPECT_GE(after - before, 3U) << "one for each star, and one for Sprat";
    // The same result is handled a second time. Stars and animal are already on record, so the
    // currency must stay as it is.
    TM_PlayerProfile().HandleScore("1_5");
    EXPECT_EQ(premium(), after);
}

TEST_F(TeahouseLevel, ALostOneCanBeTriedAgainOrGivenUp) {
    Play(R"(["ORDER", "", "sailor", "Sofa", "green_tea"], ["ORDER", "1", "lady", "Table1", "green_tea"])");
    // The first time round the level is tried again, the second time it is given up.
    for (const bool tryAgain : {true, false}) {
        Balance("satisfactionDropSpeed", 2);
        Root::ROOT_ScoreManager& score = *Managers::ScoreManager();
        // In the second round this also shows that trying again has put the score back to 0.
        EXPECT_EQ(score.Score(), 0U);
        // Ten points below the first star, so that the question names how many are missing. In the
        // first round the score stays at 0 and the question gives no number.
        if (!tryAgain) score.AddScore(static_cast<std::uint32_t>(score.FirstStarThreshold()) - 10, nullptr);
        auto& question = AwaitPopup<Root::ROOT_ConfirmationPopup>();
        EXPECT_TRUE(Guests().empty());
        EXPECT_EQ(question.reasonText->Get(), tryAgain
                                                  ? "The guests have left before the first star."
                                                  : "The guests have left, 10 points short of the first star!");
        (tryAgain ? question.confirmButton : question.declineButton)->Click();
        if (!tryAgain) break;
        // The lost level has to end first, or AwaitPlay could be content with the one that is
        // still there.
        Await([] { return !TM_Managers::LevelManager()->IsDuringGameplay(); });
        AwaitPlay();
    }
    ReachMap();
    // Neither attempt reached a star, so the record holds -1 three times.
    EXPECT_THAT(Managers::PlayerProfile()->GetLevelData("1_5")->stars, ElementsAre(-1, -1, -1));
}

/// A row with a mistake, and what is said of it.
class BrokenRow : public TeahouseLevel, public testing::WithParamInterface<std::pair<const char*, const char*>> {};

TEST_P(BrokenRow, IsToldOnceAndTheLevelGoesOn) {
    const auto [row, complaint] = GetParam();
    // Complaints from before the level starts are dropped, as the number of lines is counted
    // below.
    mistakes.lines.clear();
    Play(row);
    // Guests lose patience quickly, so the level is soon lost. The popup that follows shows that
    // it ran on to its end in spite of the mistake.
    Balance("satisfactionDropSpeed", 5);
    AwaitPopup<Root::ROOT_ConfirmationPopup>();
    // The complaint has to come exactly once; a row tried again in each step would repeat it.
    EXPECT_THAT(mistakes.lines, testing::Contains(testing::HasSubstr(complaint)).Times(1));
    EXPECT_LE(mistakes.lines.size(), 2U) << "for somebody without a template the loading complains too";
}
// Pairs of a row and a part of the message expected for it. The last two look for "Row: 3", which
// is the place of a test's first row behind the heading and the INIT_PC row that Play puts before
// it.
INSTANTIATE_TEST_SUITE_P(
    Of, BrokenRow,
    testing::Values(std::pair(R"(["DANCE", "", "sailor", "Sofa", ""])", "DANCE"),
                    std::pair(R"(["ORDER", "", "nobody", "Sofa", "green_tea"])", "Bad actor name"),
                    std::pair(R"(["ORDER", "", "", "Sofa", "green_tea"])", "Bad actor name"),
                    std::pair(R"(["ORDERTABLE", "", "sailor", "Sofa", "green_tea"])", "Bad actor name"),
                    std::pair(R"(["ORDER", "", "sailor", "Moon", "green_tea"])",
                              "no orderTargets for this category"),
                    std::pair(R"(["ORDER", "", "sailor", "", "green_tea"])", "category not specified"),
                    std::pair(R"row(["ORDER", "", "sailor", "Sofa(rnw=many)", "green_tea"])row",
                              "Incorrect renewable value: many"),
                    std::pair(R"(["ORDER", "", "sailor", "[Sofa & Table1]", "green_tea"])",
                              "renewable or factory param is required"),
                    std::pair(R"(["ORDER", "", "sailor", "Sofa", "unicorn green_tea"])", "Item not available"),
                    std::pair(R"(["", "", "sailor", "Sofa", "green_tea"])", "previous event is not of type ORDER"),
                    std::pair(R"(["INIT_PC", "", "nobody", "", ""])", "Could not find actor's prefab"),
                    std::pair(R"(["INVENTORY", "", "heroine", "", "many"])", "unable to set this count"),
                    std::pair(R"(["STOCKER", "", "moon", "", "2"])", "Stocker not found"),
                    std::pair(R"(["INIT_SC", "", "kitten", "", ""])", "Gameplay | Row: 3 | INIT_SC : "),
                    std::pair(R"(["SCENE", "", "1_teahouse", "", "0"])", "Gameplay | Row: 3 | SCENE : ")));

}  // namespace
}  // namespace TimeManagement
