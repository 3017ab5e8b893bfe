/*
 * Follows guests through a tea house built by hand: they come in, queue, order, are served, pay
 * and leave, or lose patience on the way. Open replaces the game's own managers with fresh ones
 * and lays out the floor, so it must come first in each test. Guest then creates a visitor who
 * sets out for the table at once, Serve hands over goods, and Until and Reaches run the world
 * until something holds or time is up. Tests change balance values or table settings before the
 * guests that depend on them come, and check places, events and orders afterwards.
 */
#include <gmock/gmock.h>

#include "engine/data/Asset.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/walking/ROOT_Chair.h"
#include "game/timeline/walking/ROOT_Movement.h"
#include "game/timeline/walking/ROOT_MovementGraph.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timemanagement/core/TM_BalanceManager.h"
#include "game/timemanagement/core/TM_ConfigManager.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/ServedGoods.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_CheckoutTarget.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetTable.h"
#include "game/timemanagement/floor/guests/TM_StoryCustomer.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/timemanagement/script/TM_Timeline.h"
#include "game/timemanagement/ui/TM_UIManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "tests/game/Game.h"

namespace TimeManagement {
namespace {

using Root::Managers;
using Node = Root::ROOT_MovementGraphNode;
using Action = TM_Customer::Action;
using testing::ElementsAre;

/// A level that is always being played.
class OpenLevel : public TM_LevelManager {
    // Counts as being played from its construction on. Started doesn't call the base class; it
    // only registers the level in the Model, so tests get a level manager without a level being
    // run.
    DESCRIBED(OpenLevel, TM_LevelManager)
public:
    OpenLevel() { isDuringGameplay = true; }
    void Started() override { Model().LevelManager = this; }
};
DESCRIBE(OpenLevel) {}

/// A small tea house: places lie in a row, with a door, two spots to wait, a table and a cash desk with two lines.
class GuestsTest : public Root::GameTest {
protected:
    void Open() {
        // An ASSERT that fails inside a called function leaves only that function. The wrapper
        // ends this one as well, and the tests wrap Open for the same reason.
        ASSERT_NO_FATAL_FAILURE(Start(world));
        Managers::MainManager()->object->SetActive(false);  // no title follows
        // The genre has to be chosen first, since that brings the "TimeManagement" object into
        // being which is then destroyed and replaced by the managers below.
        Root::MechanicsConnector::GetMechanicsModel(Root::MechanicsEnum::TIME_MANAGEMENT);
        Root::MechanicsConnector::SetCurrentMechanic(Root::MechanicsEnum::TIME_MANAGEMENT);
        engine::FindObject("TimeManagement")->Destroy();  // the game's own, with all their values
        Object& managers = Object::Create("genre");
        managers.Add<TM_EventManager>();
        managers.Add<TM_OrderManager>();
        managers.Add<TM_ConfigManager>();
        managers.Add<TM_BalanceManager>();
        managers.Add<TM_GameplayCore>();
        managers.Add<TM_UIManager>();
        managers.Add<TM_Timeline>();
        level = managers.Add<OpenLevel>();
        level->LevelID = Managers::LevelLauncher()->LevelID = "1_1";
        Balance("customerEatTime", 1);
        Balance("checkoutTime", 0.2F);

        tea = Object::Create("green_tea").Add<Item>();
        bun = Object::Create("sesame_bun").Add<Item>();
        floor = Object::Create("1_floor");
        // The floor stays inactive while it is built, so that the nodes, targets and graph are
        // complete when they wake together.
        floor->SetActive(false);
        Node* before = nullptr;
        for (const char* const name : {"Door", "Wait2", "Wait1", "Table", "LineA", "LineB", "Desk"}) {
            Object& place = Object::Create(name, floor);
            // Each place lies one unit to the right of the one before and is tied to it, so
            // somebody from the door passes Wait2, then Wait1, before the table.
            place.transform.SetPosition(Vector2(static_cast<float>(floor->Children().size()), 0));
            Node& node = place.Add<Node>();
            if (before) before->SetNeighbour(Root::Direction::E, &node);
            before = &node;
        }
        PlaceOn<TM_CustomerTarget>("Door");
        for (const char* const spot : {"Wait1", "Wait2"}) PlaceOn<TM_QueueTarget>(spot);
        // The two lines are order targets that serve as queue spots for the desk as well; the desk
        // below looks them up as TM_QueueTarget.
        for (const char* const line : {"LineA", "LineB"}) PlaceOn<TM_OrderTarget>(line);
        auto& table = PlaceOn<TM_OrderTargetTable>("Table");
        table.chairs = {At("Table").Add<Root::ROOT_Chair>()};
        table.queueDestination = true;
        // Each place names the spots behind it: the table calls from Wait1, and Wait1 from Wait2,
        // so the queue moves up one by one. The desk instead names both of its lines itself.
        table.queueTargets = {&At("Wait1").Need<TM_QueueTarget>()};
        At("Wait1").Need<TM_QueueTarget>().queueTargets = {&At("Wait2").Need<TM_QueueTarget>()};
        auto& desk = PlaceOn<TM_CheckoutTarget>("Desk");
        desk.queueDestination = true;
        desk.queueTargets = {&At("LineA").Need<TM_QueueTarget>(), &At("LineB").Need<TM_QueueTarget>()};
        At("Desk").Add<TM_CheckoutRegister>().node = At("Desk").Need<Node>();
        floor->Add<Root::ROOT_MovementGraph>();
        floor->SetActive(true);
        // Init comes after the floor is active and the chairs and queues are set.
        for (TM_OrderTarget* const place : engine::FindAll<TM_OrderTarget>()) place->Init();
        worker = Object::Create("Marit").Add<TM_Operative>();
        level->operatives[0] = worker;
        world.Step();
    }

    static void Balance(const char* name, float value) {
        Managers::BalanceManager()->AddTemporaryModifier("r" + std::to_string(value), name, "");
    }
    Object& At(const char* name) { return *floor->FindChild(name); }
    template <class Target>
    Target& PlaceOn(const char* name) {
        auto& target = At(name).Add<Target>();
        // The target stands on the node of its own object, so the Node must have been added
        // before.
        target.node = At(name).Need<Node>();
        return target;
    }
    TM_OrderTargetTable& Table() { return At("Table").Need<TM_OrderTargetTable>(); }

    /// Comes in through the door and wants something at the table.
    template <class Kind = TM_Customer>
    Kind& Guest(const std::string& name, const TM_Order::Items& wishes) {
        // The guest has everything needed to walk and speak before the customer component is
        // added. The function returns while the guest is still on the way, so tests wait with
        // Reaches before serving.
        Object& person = Object::Create(name);
        person.Add<Root::ROOT_Movement>().gameplaySpeed = 4;
        person.Add<Root::BubbleSpeaker>();
        auto& actor = person.Add<Root::ROOT_Actor>();
        actor.Init("", name);
        auto& guest = person.Add<Kind>();
        guest.GenericName = name;
        guest.SetNodes(&At("Door").Need<Node>(), &At("Door").Need<Node>());
        guest.MoveToCurrentTarget();
        Send(guest, wishes, Table());
        return guest;
    }
    static void Send(TM_Customer& guest, const TM_Order::Items& wishes, TM_OrderTarget& place) {
        // Five hearts to begin with. The order is added before the wishes, as they go into
        // guest.Order(), and the guest sets out only when the order is complete. Wishes may
        // repeat: two teas are two items to serve.
        guest.Init(5);
        guest.AddOrder(std::make_shared<TM_Order>(guest, place.object->Name(), "", Root::BubbleType::Hearts));
        for (const Ref<Item>& wish : wishes) guest.Order()->AddItem(*wish);
        guest.GoToOrderPoint(&place);
    }
    template <class Test>
    bool Until(const Test& test, float seconds = 20) {
        // Turns seconds into a number of fixed steps, rounded down. The result is false if the
        // test never held in that time, which is how tests also show that something doesn't
        // happen.
        return PlayUntil(world, test, static_cast<int>(seconds / engine::Time::FixedStep));
    }
    bool Reaches(const TM_Customer& guest, Action step) {
        return Until([&] { return guest.CurrentAction() == step; });
    }
    void Serve(TM_Customer& guest, const TM_Order::Items& items) {
        // The order books the goods at once, while the guest's part runs on as a coroutine.
        // Order() is read again afterwards, so a guest must keep the order even when this serving
        // completes it.
        guest.Start(guest.Order()->Serve(worker, items));
        guest.Order()->AnimateService(items, *worker);
    }

    // Declared first and so destroyed last, after the references below.
    engine::World world;
    Ref<Object> floor;
    Ref<OpenLevel> level;
    Ref<TM_Operative> worker;
    Ref<Item> tea;
    Ref<Item> bun;
};

TEST_F(GuestsTest, ComeOrderConsumePayAndLeave) {
    ASSERT_NO_FATAL_FAILURE(Open());
    TM_Customer& guest = Guest("Ebba", {tea, tea});
    ASSERT_TRUE(Reaches(guest, Action::Order));
    EXPECT_TRUE(Table().IsReserved());
    EXPECT_TRUE(guest.Bubble());

    Serve(guest, {tea});
    // The first serving needs some time to be dealt with, so itemsLeft is looked at only after
    // this. The guest goes on ordering because one tea is still open.
    ASSERT_TRUE(Until([&] { return !guest.HasItemNeededForOrder(); }));
    EXPECT_THAT(guest.Order()->itemsLeft, ElementsAre(tea));  // one of two is still missing
    EXPECT_EQ(guest.CurrentAction(), Action::Order);
    Serve(guest, {tea});
    EXPECT_TRUE(guest.Order()->Success);

    ASSERT_TRUE(Reaches(guest, Action::Checkout));
    // The table is free as soon as the guest goes to pay, not only when the guest has left the
    // house.
    EXPECT_FALSE(Table().IsReserved());
    bool isVisitOver = false;
    At("Desk").Need<TM_CheckoutRegister>().Interact(*worker, [&] { isVisitOver = true; });
    ASSERT_TRUE(Until([&] { return isVisitOver; }));
    EXPECT_TRUE(Until([&] { return !guest.object->IsActive(); }));
    EXPECT_TRUE(TM_Managers::OrderManager()->customers.empty());
}

TEST_F(GuestsTest, WaitForTheTableInTheirOrder) {
    ASSERT_NO_FATAL_FAILURE(Open());
    TM_Customer& first = Guest("Ebba", {tea});
    TM_Customer& second = Guest("Tilo", {tea});
    TM_Customer& third = Guest("Jorn", {bun});
    // PreviousTarget is the last target reached, so this is true only for a guest who has arrived
    // at the place, not for one on the way there.
    const auto standsAt = [this](const TM_Customer& guest, const char* place) {
        return guest.PreviousTarget() && guest.PreviousTarget()->object == &At(place);
    };
    ASSERT_TRUE(Until([&] { return standsAt(second, "Wait1") && standsAt(third, "Wait2"); }));
    TM_Customer& fourth = Guest("Fenja", {bun});  // there is no room: the last one has to go
    // This happens within the call that brings in the fourth guest, without a step of the world:
    // the last in the queue gives up Wait2 to the newcomer.
    EXPECT_TRUE(third.IsLeaving());
    EXPECT_TRUE(third.Bubble());  // and says so
    EXPECT_TRUE(Until([&] { return standsAt(fourth, "Wait2"); }));
    ASSERT_TRUE(Reaches(first, Action::Order));
    Serve(first, {tea});
    ASSERT_TRUE(Reaches(second, Action::Order));
    EXPECT_EQ(second.OrderTarget(), &Table());
    // When the first guest's place becomes free, the second moves to the table and the fourth
    // moves up.
    EXPECT_TRUE(Until([&] { return standsAt(fourth, "Wait1"); }));
}

TEST_F(GuestsTest, LoseHeartsAndMoodUntilTheyLeave) {
    ASSERT_NO_FATAL_FAILURE(Open());
    Balance("satisfactionDropSpeed", 1);
    Balance("happyThreshold", 3);
    Balance("neutralThreshold", 2);
    Balance("annoyedThreshold", 1);
    TM_Customer& guest = Guest("Ebba", {tea});
    std::vector<int> hearts;
    std::vector<TM_Customer::Mood> moods;
    int timeouts = 0;
    TM_EventManager& events = *TM_Managers::EventManager();
    // Connected after the guest was created but before the guest arrives, which is early enough to
    // hear of the full five hearts.
    events.CustomerHeartsChange.Connect(&guest, [&](TM_Customer*, int left) {
        hearts.push_back(left);
        moods.push_back(guest.mood);
    });
    events.CustomerTimeout.Connect(&guest, [&](TM_OrderTarget*, TM_Customer*) { ++timeouts; });
    ASSERT_TRUE(Reaches(guest, Action::Order));
    // A shared copy keeps the order alive for the checks below, whatever the guest does with it on
    // leaving.
    const std::shared_ptr<TM_Order> order = guest.Orders().front();
    ASSERT_TRUE(Until([&] { return guest.IsLeaving(); }));
    EXPECT_THAT(hearts, ElementsAre(5, 4, 3, 2, 1, 0));
    using enum CustomerGroup::Mood;
    // With the thresholds 3, 2 and 1, four hearts are Happy, three Neutral, two Annoyed, and one
    // or none Angry. The report of five still finds the guest Neutral.
    EXPECT_THAT(moods, ElementsAre(Neutral, Happy, Neutral, Annoyed, Angry, Angry));
    EXPECT_EQ(timeouts, 1);
    EXPECT_TRUE(order->Complete);
    EXPECT_FALSE(order->Success);

    const TM_Customer& next = Guest("Tilo", {tea});
    EXPECT_EQ(Table().Customer, &next);
    // Leaving for good must free only a place the guest still holds; otherwise it would take the
    // table from the next guest, who has it already.
    guest.InstantLeave();  // on the way out: the table is somebody else's by now
    EXPECT_EQ(Table().Customer, &next);
    EXPECT_FALSE(guest.object->IsActive());
}

TEST_F(GuestsTest, KeepTheirHeartsWhereNobodyWantsMoney) {
    ASSERT_NO_FATAL_FAILURE(Open());
    // Without payment the guest leaves straight from the table instead of going to the desk.
    Table().paymentType = TM_OrderTarget::PaymentType::None;
    TM_Customer& guest = Guest("Ebba", {tea});
    std::vector<int> hearts;
    TM_Managers::EventManager()->CustomerHeartsChange.Connect(
        &guest, [&](TM_Customer*, int left) { hearts.push_back(left); });
    ASSERT_TRUE(Reaches(guest, Action::Order));
    Serve(guest, {tea});
    ASSERT_TRUE(Until([&] { return guest.IsLeaving(); }));
    // A contented guest who leaves must not be reported with 0 hearts, as one who ran out of
    // patience is.
    EXPECT_THAT(hearts, testing::Not(testing::Contains(0)));
}

TEST_F(GuestsTest, ThankForWholeOrdersAndQuickOnes) {
    ASSERT_NO_FATAL_FAILURE(Open());
    Balance("extraMoodForOrder", 0.75F);
    Balance("quickServiceTime", 8);
    Balance("fullOrderBonus", 15);
    Balance("quickServiceBonus", 20);
    // The tip is cut, not rounded: 2.9 is reported as 2 in every case below.
    Balance("tipForOrder", 2.9F);
    std::vector<std::uint32_t> bonuses;
    TM_Managers::EventManager()->BonusEarned.Connect(
        worker.Get(),
        [&](BonusType, int, std::uint32_t score, const std::string&, Object*) { bonuses.push_back(score); });
    struct Case {
        const char* guest;
        std::vector<TM_Order::Items> services;
        float waited;
        float satisfaction;
        std::vector<std::uint32_t> bonuses;
    };
    // A whole order lifts 2.5 by 0.75 to 3.25; in parts it stops at 3, the top of the heart
    // already begun. The 15 is for several items served in one go, so the single tea doesn't earn
    // it. The 20 needs the whole order at once within 8 seconds: a wait of 9 loses it, and so does
    // serving in two parts.
    const Case cases[] = {
        {"Ebba", {{tea, bun}}, 0, 3.25F, {15, 20, 2}},
        {"Tilo", {{tea, bun}}, 9, 3.25F, {15, 2}},
        {"Jorn", {{tea}, {bun}}, 0, 3, {2}},  // bit by bit it only mends the present heart
        {"Fenja", {{tea}}, 0, 3.25F, {20, 2}},
    };
    for (const Case& one : cases) {
        TM_Order::Items wishes;
        for (const TM_Order::Items& items : one.services) wishes.insert(wishes.end(), items.begin(), items.end());
        TM_Customer& guest = Guest(one.guest, wishes);
        ASSERT_TRUE(Reaches(guest, Action::Order));
        // Satisfaction and timer are set after the guest has arrived, replacing what the way and
        // the wait made of them. No step of the world follows until the checks, so the sums come
        // out exact.
        guest.patience.SetSatisfaction(2.5F);
        guest.Order()->Timer = one.waited;
        bonuses.clear();
        for (const TM_Order::Items& items : one.services) Serve(guest, items);
        EXPECT_FLOAT_EQ(guest.patience.Satisfaction(), one.satisfaction);
        EXPECT_EQ(bonuses, one.bonuses);
        // Frees the table for the guest of the next case.
        guest.InstantLeave();
    }
}

TEST_F(GuestsTest, PayTogetherInOneVisit) {
    ASSERT_NO_FATAL_FAILURE(Open());
    Balance("cashComboBonus", 20);
    std::vector<TM_Customer*> guests;
    for (const char* const name : {"Ebba", "Tilo"}) {
        guests.push_back(&Guest(name, {tea}));
        ASSERT_TRUE(Reaches(*guests.back(), Action::Order));
        Serve(*guests.back(), {tea});
        // The first guest must be at the desk before the second comes, as both need the one table.
        // Neither is attended to yet, so they end up waiting there together.
        ASSERT_TRUE(Reaches(*guests.back(), Action::Checkout));
    }
    std::vector<std::uint32_t> combos;
    TM_EventManager& events = *TM_Managers::EventManager();
    events.CheckoutCombo.Connect(worker.Get(), [&](std::uint32_t paid) { combos.push_back(paid); });
    std::uint32_t bonus = 0;
    // Connected only now, so bonuses from serving don't count and the sum holds what this visit
    // earns.
    events.BonusEarned.Connect(
        worker.Get(), [&](BonusType, int, std::uint32_t score, const std::string&, Object*) { bonus += score; });
    bool isVisitOver = false;
    At("Desk").Need<TM_CheckoutRegister>().Interact(*worker, [&] { isVisitOver = true; });
    ASSERT_TRUE(Until([&] { return isVisitOver; }));
    // One combo for two guests, not one for each, and its bonus is paid once.
    EXPECT_THAT(combos, ElementsAre(2));
    EXPECT_EQ(bonus, 20);
    for (const TM_Customer* const guest : guests) EXPECT_TRUE(Until([&] { return !guest->object->IsActive(); }));
}

TEST_F(GuestsTest, LeaveATableDirtyForWhichOthersWaitUntilItIsClean) {
    ASSERT_NO_FATAL_FAILURE(Open());
    Table().cleanable = true;
    auto& goods = At("Table").Add<ServedGoods>();
    // One spot for goods: of the tea and the bun shown below, only the first finds room.
    goods.spots = {At("Table").Add<engine::SpriteRenderer>()};
    Table().servedGoods = goods;
    // Gives the tea a picture, so the spot has something to show before it is checked to be empty.
    tea->inventorySprite = engine::Assets::Load<Sprite>("floor/item-green-tea");
    TM_Customer& first = Guest("Ebba", {tea});
    TM_Customer& second = Guest("Tilo", {tea});
    ASSERT_TRUE(Reaches(first, Action::Order));
    Table().ActivateObjectsByItems({tea, bun});
    EXPECT_EQ(goods.spots.front()->sprite, tea->InventorySprite());
    Serve(first, {tea});
    ASSERT_TRUE(Reaches(first, Action::Checkout));
    EXPECT_TRUE(Table().IsDirty);
    EXPECT_FALSE(goods.spots.front()->sprite);
    // Three seconds in which the second guest must not be called, although the first has left the
    // table.
    EXPECT_FALSE(Until([&] { return second.OrderTarget(); }, 3));

    Table().SetDirty(false);
    // After cleaning, the queue is called by hand here, as no worker does the cleaning.
    Table().CallCustomerFromQueue();
    EXPECT_TRUE(Reaches(second, Action::Order));
}

TEST_F(GuestsTest, OfTheStoryLeaveTheirPlaceToOthersAndStay) {
    ASSERT_NO_FATAL_FAILURE(Open());
    Table().paymentType = TM_OrderTarget::PaymentType::None;
    auto& ebba = Guest<TM_StoryCustomer>("Ebba", {tea});
    ASSERT_TRUE(Reaches(ebba, Action::Order));
    Serve(ebba, {tea});
    // The order is over and she has no order target any more, yet the table stays reserved for
    // her.
    ASSERT_TRUE(Until([&] { return !ebba.OrderTarget(); }));
    EXPECT_TRUE(Table().IsReserved()) << "she goes on sitting there";
    auto& line = At("LineA").Need<TM_OrderTarget>();
    Send(ebba, {bun}, line);
    // The table becomes free when she is sent elsewhere, before she has taken a step.
    EXPECT_FALSE(Table().IsReserved());

    // Who has waited in vain is no longer called
    TM_Customer& tilo = Guest("Tilo", {tea});
    auto& fenja = Guest<TM_StoryCustomer>("Fenja", {tea});
    const auto& spot = At("Wait1").Need<TM_QueueTarget>();
    ASSERT_TRUE(Until([&] { return fenja.PreviousTarget() == &spot; }));
    fenja.patience.SetSatisfaction(0);
    EXPECT_TRUE(Until([&] { return !spot.IsReserved(); }));
    // The table falls free while nobody waits rightfully: were Fenja still in the queue, she would
    // be called and the table reserved again.
    tilo.InstantLeave();
    EXPECT_FALSE(Table().IsReserved());

    // Somebody else is sent to a place without a queue
    ASSERT_TRUE(Reaches(ebba, Action::Order));
    // Clearing the line for Fenja releases it from Ebba, who isn't sent away: she stays active for
    // the five seconds that follow.
    line.ClearIfFilled(fenja);
    EXPECT_FALSE(line.IsReserved());
    EXPECT_FALSE(Until([&] { return !ebba.object->IsActive(); }, 5));
}

TEST_F(GuestsTest, OfTheStoryKeepOnlyThePlaceWhereTheyAre) {
    ASSERT_NO_FATAL_FAILURE(Open());
    // The table stays taken even after its guest has gone on to order elsewhere.
    Table().stayOccupied = true;
    auto& ebba = Guest<TM_StoryCustomer>("Ebba", {tea});
    ASSERT_TRUE(Reaches(ebba, Action::Order));
    auto& line = At("LineA").Need<TM_OrderTarget>();
    ebba.GoOnTo(line);
    ASSERT_TRUE(Reaches(ebba, Action::Order));
    EXPECT_TRUE(Table().IsReserved());
    // Starting afresh gives up the places left behind but not the one she stands at, so the table
    // is freed and the line is kept.
    ebba.Init(5);  // for another order
    EXPECT_FALSE(Table().IsReserved());
    EXPECT_TRUE(line.IsReserved());
}

TEST_F(GuestsTest, StandAtATableWhoseSeatIsMissing) {
    ASSERT_NO_FATAL_FAILURE(Open());
    Table().chairs = {nullptr};
    // Init runs again because Open has already called it with the real chair. A missing seat must
    // not keep the guest from ordering.
    Table().Init();
    TM_Customer& guest = Guest("Ebba", {tea});
    EXPECT_TRUE(Reaches(guest, Action::Order));
}

}  // namespace
}  // namespace TimeManagement
