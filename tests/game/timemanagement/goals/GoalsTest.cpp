/*
 * Checks the goals of a level without playing one: the tests report what would happen on the floor
 * straight to the event managers and then read the count, status or time left of a goal. Goals are
 * written as template files in the form a level uses and copied into a world that holds little
 * more than what the tests name. Open has to come first, then Make, then Init on the goal, and
 * only then the events. Counting and forbidding goals run through the table in Check, while
 * countdowns are driven by hand with Pass.
 */
#include <gmock/gmock.h>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Template.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/labels/BonusType.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/timemanagement/floor/things/Stageable.h"
#include "game/timemanagement/goals/TimeoutSideObjective.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "tests/Content.h"
#include "tests/game/Game.h"

namespace TimeManagement {
namespace {

using Root::BonusType;
using Root::Managers;
using Status = Root::ROOT_Objective::ObjectiveStatusEnum;
using enum Root::ROOT_Objective::ObjectiveStatusEnum;

/// Is at a place without having come in.
class SeatedGuest : public TM_Customer {
    DESCRIBED(SeatedGuest, TM_Customer)
public:
    using Visit::SetOutFor;
};
DESCRIBE(SeatedGuest) {}

class GoalsTest : public Root::GameTest {
protected:
    /// What a level does, and what its goal makes of it.
    struct Case {
        const char* what;
        std::string goal;  ///< as a level's file has it
        // Called twice for one goal, so it has to lead to the same result each time and must reset
        // whatever it leaves changed in the world.
        std::function<void()> happens;
        int count = 0;
        // None means neither reached nor lost, which is what a case expects if it names no status.
        Status status = None;
    };

    // A failed ASSERT leaves only this method, so callers wrap the call in ASSERT_NO_FATAL_FAILURE
    // to stop as well.
    void Open() {
        ASSERT_NO_FATAL_FAILURE(Start(world));
        Managers::MainManager()->object->SetActive(false);  // no title follows
        Root::MechanicsConnector::SetCurrentMechanic(Root::MechanicsEnum::TIME_MANAGEMENT);
        // Has to come before the Clear below, or these goods would not be there to be found.
        for (const char* const name : {"tea", "soup", "cloth"}) Object::Create(name).Add<Item>();
        TM_Managers::LevelManager()->Clear();  // it looks for goods
    }

    // The running number is shared by the tests, so no two goals get the same template. The text
    // is one member of the file: for the first goal it stands behind the name Goal1 within the
    // same braces. The copy stays in the world until somebody destroys it.
    TM_Objective& Make(const std::string& goal) {
        static int number = 0;
        const std::string name = "Goal" + std::to_string(++number);
        content.Write("Templates/" + name, "{ \"name\": \"" + name + "\", " + goal + " }");
        return *Template<TM_Objective>(name).Copy();
    }
    // Runs each case twice on the same goal. The second run gives the same count only if Clear and
    // Init really forget the first one: a goal that kept its 2 would show 4.
    void Check(const std::vector<Case>& cases) {
        for (const Case& expected : cases) {
            SCOPED_TRACE(expected.what);
            TM_Objective& goal = Make(expected.goal);
            for (const char* const run : {"first", "another"}) {
                SCOPED_TRACE(run);
                goal.Clear();
                goal.Init();
                Floor().OnTimeManagementGameplayActivated();
                expected.happens();
                EXPECT_EQ(goal.Count(), expected.count);
                EXPECT_EQ(goal.ObjectiveStatus, expected.status);
            }
            goal.object->Destroy();
            // Lets the world finish with the destroyed goal before the next case sends its events.
            world.Step();
        }
    }

    static TM_EventManager& Floor() { return *TM_Managers::EventManager(); }
    static Item* Good(const char* name) { return engine::FindObject(name)->Get<Item>(); }
    // Finds or makes the object, and finds or adds the component, so asking twice gives the same
    // thing. Several components can share one name, which the countdown test needs: its Table is
    // an order target as well as an operative target.
    template <class T>
    static T& Thing(const std::string& name) {
        Object* const present = engine::FindObject(name);
        T* const found = present ? present->Get<T>() : nullptr;
        return found ? *found : (present ? *present : Object::Create(name)).Add<T>();
    }
    // Counts 60 frames to the second, so Pass(5) makes 300 steps.
    void Pass(int seconds) {
        for (int frame = 0; frame < seconds * 60; ++frame) world.Step();
    }

    // Filled in by position. Two lists leave the place at Table, and an empty second list is a
    // guest who got nothing.
    struct Service {
        TM_Order::Items wanted;
        TM_Order::Items served;
        std::string place = "Table";
    };
    /// A guest gets something, and goes when nothing is missing.
    static void Serve(const std::string& name, const Service& visit) {
        const std::shared_ptr<TM_Order> order = Order(name, visit);
        // Removes every entry equal to the served good, so the first tea of tea, soup, tea already
        // takes both teas off the list.
        for (const Ref<Item>& item : visit.served) std::erase(order->itemsLeft, item);
        // Set before the events go out, so that listeners find the order in its final state. With
        // tea and soup wanted and only tea served, soup is left and no completion is reported.
        order->Complete = order->Success = order->itemsLeft.empty();
        // Compares numbers only: two wanted and two served is a full order, two wanted and one
        // served is not.
        order->IsFullOrder = visit.served.size() == visit.wanted.size();
        Floor().OnOrderService(nullptr, order.get(), visit.served);
        if (order->Complete) Floor().OnOrderComplete(order.get(), true);
    }
    // Ends the order as failed without any service before it. The served list is not looked at.
    static void SendAway(const std::string& name, const Service& visit) {
        const std::shared_ptr<TM_Order> order = Order(name, visit);
        Floor().OnOrderComplete(order.get(), false);
    }
    static std::shared_ptr<TM_Order> Order(const std::string& name, const Service& visit) {
        auto& guest = Thing<SeatedGuest>(name);
        // Cuts the name at the first dash, so Tourist-1 and Tourist-2 are both of the kind
        // Tourist. A name without a dash is kept whole, as find then returns npos.
        guest.GenericName = name.substr(0, name.find('-'));
        // Gives the guest a place without any walking, so that goals which ask where something was
        // served get an answer.
        guest.SetOutFor(&Place(visit.place));
        const auto order = std::make_shared<TM_Order>(guest, visit.place, "", Root::BubbleType::Hearts);
        for (const Ref<Item>& item : visit.wanted) order->AddItem(*item);
        return order;
    }
    /// A worker cleans it, unless it is clean already.
    static void Clean(const char* name) {
        TM_OrderTarget& place = Place(name);
        Floor().OnCleanStarted(&place);
        Floor().OnOrderTargetSetDirty(&place, false);
    }
    // Makes sure that the object has a speaker before it is turned into an order target.
    static TM_OrderTarget& Place(const std::string& name) {
        Thing<Root::BubbleSpeaker>(name);
        return Thing<TM_OrderTarget>(name);
    }

    engine::Content content;
    engine::World world;
};

TEST_F(GoalsTest, CountOrdersGoodsAndBonuses) {
    ASSERT_NO_FATAL_FAILURE(Open());
    Item* const tea = Good("tea");
    Item* const soup = Good("soup");
    const auto earn = [](BonusType type, int series) { Floor().OnBonusEarned(type, series, 5U, "", nullptr); };
    Check({
        {"guests of a kind", R"("SideObjectiveServeCharacterNTimes": { "goal": 2, "customerName": "Tourist" })",
         [&] {
             Serve("Tourist-1", {{tea}, {tea}});
             Serve("Chef-1", {{tea}, {tea}});
             SendAway("Tourist-2", {{tea}, {}});
             Serve("OldTourist-3", {{tea}, {tea}});
         },
         2, Success},
        {"goods of a kind", R"("SideObjectiveServeNItems": { "goal": 3, "itemNames": ["tea"] })",
         [&] {
             // Two teas count and the soups do not. The result of 2 is below the goal of 3, so the
             // status stays open.
             Serve("Chef-1", {{tea, soup, tea}, {tea, soup, tea}});
             Serve("Chef-1", {{soup}, {soup}});
         },
         2},
        {"goods at a place",
         R"("SideObjectiveServeNItems": { "goal": 2, "orderTargetDatas": [{ "Target": "Sofa" }] })",
         [&] {
             // Only this tea is served at the sofa. The next one goes to the default Table and is
             // left out.
             Serve("Chef-1", {{tea}, {tea}, "Sofa"});
             Serve("Chef-1", {{tea}, {tea}});
         },
         1},
        {"one combo a visit", R"("SideObjectivesEarnNBonusesOfType": { "goal": 5, "bonusType": "Combo" })",
         [&] {
             // Reports one combo growing from 1 to 3, which counts once. The bonus of another type
             // adds nothing.
             for (int series = 1; series < 4; ++series) earn(BonusType::Combo, series);
             earn(BonusType::InARow, 1);
         },
         1},
        {"long series of work", R"("SideObjectiveDoNInteractionsInARow": { "goal": 9, "minimumSeriesLength": 3 })",
         [&] {
             // With a minimum of 3 the lengths 3, 4 and 5 count, while 1 and 2 do not. The
             // cleaning series is long enough but is not counted.
             for (int length = 1; length < 6; ++length)
                 Floor().OnInteractionSeries(InteractionType::Default, length);
             Floor().OnInteractionSeries(InteractionType::Cleaning, 5);
         },
         3},
        {"cleaned places, one from its second time on",
         R"("SideObjectiveCleanNOrderTargets": { "goal": 9, "objectsToClean": [
              { "orderTargetName": "Table" }, { "orderTargetName": "Sofa", "specificGoal": 2 }] })",
         [&] {
             // Table counts in all three rounds and Sofa only from the second on, which gives 3 +
             // 2 = 5. Bench is not listed, and a place becoming dirty afterwards changes nothing.
             for (int times = 0; times < 3; ++times) {
                 Clean("Table");
                 Clean("Sofa");
                 Clean("Bench");
             }
             Floor().OnOrderTargetSetDirty(&Place("Table"), true);
         },
         5},
        {"one station filled up", R"("SideObjectiveRestockNStockers": { "goal": 2, "stockerName": "Kettle" })",
         [] {
             for (const char* const name : {"Kettle", "Honey", "Kettle"}) Thing<TM_Stocker>(name).Increment(1);
         },
         2, Success},
        {"guests who pay in a good mood",
         R"("SideObjectiveServeWithSatisfaction": { "goal": 5, "targetSatisfaction": 3 })",
         [] {
             auto& guest = Thing<SeatedGuest>("Chef-1");
             // The limit itself is good enough: 3.0 and 4.0 count, 2.9 does not.
             for (const float mood : {2.9F, 3.0F, 4.0F}) {
                 guest.patience.SetSatisfaction(mood);
                 Floor().OnCustomerPaid(&guest);
             }
         },
         2},
        {"goods that are fetched", R"("SideObjectivePickUpNItems": { "goal": 2, "itemName": "tea" })",
         [&] {
             auto& worker = Thing<TM_Operative>("Marit");
             for (Item* const fetched : {tea, soup, tea}) Floor().OnItemPicked(&worker, fetched);
         },
         2, Success},
        {"places that a worker comes to, one counting twice",
         R"("SideObjectiveReachTarget": { "goal": 9, "targetName": "Table", "hasMultipleTargets": true,
              "subTargetNames": ["Sofa", "Sofa"] })",
         [] {
             auto& worker = Thing<TM_Operative>("Marit");
             // Table gives one and Sofa two, as it is listed twice, while Bench gives none. That
             // makes 3, and the guest who reaches the Table afterwards adds nothing.
             for (const char* const name : {"Table", "Sofa", "Bench"})
                 Managers::EventManager()->OnPathWalkerReachedTarget(&worker, &Place(name));
             Managers::EventManager()->OnPathWalkerReachedTarget(&Thing<SeatedGuest>("Chef-1"), &Place("Table"));
         },
         3},
    });
}

TEST_F(GoalsTest, AreLostByWhatTheyForbid) {
    ASSERT_NO_FATAL_FAILURE(Open());
    Item* const tea = Good("tea");
    Item* const soup = Good("soup");
    // Used at the limit and just below it: with a minimum of 2, having 2 hearts is allowed and 1
    // loses the goal.
    const auto hearts = [](int count) { Floor().OnCustomerHeartsChange(&Thing<SeatedGuest>("Chef-1"), count); };
    // The mood is compared as hearts that have been begun. Against a minimum of 2 a mood of 1.1
    // still passes, as it reaches into the second heart, while 0.9 does not.
    const auto pay = [](float mood) {
        auto& guest = Thing<SeatedGuest>("Chef-1");
        guest.patience.SetSatisfaction(mood);
        Floor().OnCustomerPaid(&guest);
    };
    // Shared by both lamp cases and their repeated runs, so each of them has to put it back to
    // stage 0 at the end.
    auto& lamp = Thing<Stageable>("Lamp");
    lamp.stages.resize(2);
    // Stage 1 starts a countdown of two seconds and stage 0 ends it. Both times are equal, so it
    // makes no difference whether it is the first countdown.
    const char* const stage = R"("SideObjectiveChangeStageBeforeTimeout": { "stageableName": "Lamp",
        "triggerStageIndex": 1, "resetStageIndex": 0, "timeout": 2, "firstInteractionTimeout": 2 })";
    const auto burn = [](const char* cooker) {
        Floor().OnCookerChangeState(&Thing<ItemCooker>(cooker), ItemCooker::State::Burned, nullptr);
    };
    Check({
        {"nobody listed is sent away", R"("DontFailOrderSideObjective": { "customerNames": ["Tourist"] })",
         [&] {
             SendAway("Chef-1", {{tea}, {}});
             Serve("Tourist-1", {{tea}, {tea}});
         }},
        {"somebody listed is", R"("DontFailOrderSideObjective": { "customerNames": ["Tourist"] })",
         [&] {
             SendAway("Tourist-2", {{tea}, {}});
         },
         0, Fail},
        {"anybody is", R"("DontFailOrderSideObjective": {})",
         [&] {
             SendAway("Chef-1", {{tea}, {}});
         },
         0, Fail},
        {"nothing for somebody who is to get nothing",
         R"("DontServeCustomersSideObjective": { "customerNames": ["Tourist"] })",
         [&] {
             // Sending somebody away is not serving them, so the listed guest does no harm here.
             SendAway("Tourist-2", {{tea}, {}});
             Serve("Chef-1", {{tea}, {tea}});
         }},
        {"something for them", R"("DontServeCustomersSideObjective": { "customerNames": ["Tourist"] })",
         [&] {
             Serve("Tourist-1", {{tea}, {tea}});
         },
         0, Fail},
        {"all in one go", R"("SideObjectiveFullOrdersOnly": {})",
         [&] {
             Serve("Chef-1", {{tea, soup}, {tea, soup}});
         }},
        {"only half of it", R"("SideObjectiveFullOrdersOnly": {})",
         [&] {
             Serve("Chef-1", {{tea, soup}, {tea}});
         },
         0, Fail},
        {"just in time", R"("SideObjectiveDontGetLessThanNHearts": { "minimumHearts": 2 })", [&] { hearts(2); }},
        {"too late", R"("SideObjectiveDontGetLessThanNHearts": { "minimumHearts": 2 })", [&] { hearts(1); }, 0,
         Fail},
        {"paid in a fair mood", R"("SideObjectiveDontCheckoutWithLessThanNHearts": { "minimumHearts": 2 })",
         [&] { pay(1.1F); }},
        {"paid in a bad one", R"("SideObjectiveDontCheckoutWithLessThanNHearts": { "minimumHearts": 2 })",
         [&] { pay(0.9F); }, 0, Fail},
        {"taken further in time", stage,
         [&] {
             lamp.SetStage(1);
             // A worker on the way stops the countdown, which is why three seconds may pass
             // although only two are allowed. The three after the reset show that nothing goes on
             // running.
             Floor().OnOperativeTargetAdded(&Thing<OperativeTarget>("Lamp"), &Thing<TM_Operative>("Marit"));
             Pass(3);
             lamp.SetStage(0);
             Pass(3);
         }},
        {"left as it is", stage,
         [&] {
             lamp.SetStage(1);
             // One second more than allowed, with nobody on the way. Setting the lamp back
             // afterwards no longer helps.
             Pass(3);
             lamp.SetStage(0);
         },
         0, Fail},
        {"thrown away", R"("SideObjectiveDontWasteItems": {})", [&] { Floor().OnItemWasted(tea); }, 0, Fail},
        {"wanted in vain", R"("SideObjectiveServeNItems": { "goal": 3, "itemNames": ["tea"], "serveCheck": true })",
         [&] {
             // With serveCheck a wanted tea that is not served loses the goal, where otherwise it
             // would just not be counted.
             SendAway("Chef-1", {{tea}, {}});
         },
         0, Fail},
        {"burnt elsewhere", R"("SideObjectiveDontBurnItems": { "cookerNames": ["Oven"] })", [&] { burn("Grill"); }},
        {"burnt", R"("SideObjectiveDontBurnItems": { "cookerNames": ["Oven"] })", [&] { burn("Oven"); }, 0, Fail},
        {"filled up too much", R"("SideObjectiveMaximumStockerValue": { "maximumValue": 1 })",
         [] {
             auto& kettle = Thing<TM_Stocker>("Kettle");
             // Puts the store back to a known number, since it outlives the first run. From 0 it
             // goes to 2, past the maximum of 1.
             kettle.SetCounter(0);
             kettle.Increment(2);
         },
         0, Fail},
        {"run low", R"("SideObjectiveMinimumStockerValue": { "minimumValue": 2 })",
         [] {
             auto& kettle = Thing<TM_Stocker>("Kettle");
             // Starts exactly at the minimum, which is still allowed, so it is the one taken away
             // that loses the goal.
             kettle.SetCounter(2);
             kettle.Decrement(1, false);
         },
         0, Fail},
    });
}

TEST_F(GoalsTest, CountdownsRunOnlyWhileNobodyIsOnTheWay) {
    ASSERT_NO_FATAL_FAILURE(Open());
    // Make returns a plain TM_Objective, and the time left is read from the countdown type. A goal
    // of another type would throw here and fail the test.
    auto& goal = dynamic_cast<TimeoutSideObjective&>(
        Make(R"("SideObjectiveCleanTableBeforeTimeout": { "timeout": 2, "firstInteractionTimeout": 4 })"));
    goal.Init();
    // Longer than the four seconds of the first countdown, which shows that it does not start
    // while nothing is dirty.
    Pass(5);
    EXPECT_FLOAT_EQ(goal.TimeLeft(), 4) << "everything is clean";
    Floor().OnOrderTargetSetDirty(&Place("Table"), true);
    Floor().OnOrderTargetSetDirty(&Place("Sofa"), true);
    Pass(1);
    EXPECT_NEAR(goal.TimeLeft(), 3, 0.1F);
    // Stops the countdown as a whole, although nobody has set out for the sofa. It was at 3 and is
    // still there five seconds later.
    Floor().OnCleanStarted(&Place("Table"));
    Pass(5);
    EXPECT_NEAR(goal.TimeLeft(), 3, 0.1F) << "somebody is on the way";
    // Cleaning one place starts a new countdown with the shorter timeout of 2, because the sofa is
    // still dirty. Three seconds without help are then too long.
    Floor().OnOrderTargetSetDirty(&Place("Table"), false);
    EXPECT_FLOAT_EQ(goal.TimeLeft(), 2) << "from now on they are shorter";
    Pass(3);
    EXPECT_EQ(goal.ObjectiveStatus, Fail) << "the sofa stayed dirty";
    // A fresh start has to bring back the longer first countdown and take away the failure.
    goal.Clear();
    goal.Init();
    EXPECT_FLOAT_EQ(goal.TimeLeft(), 4);
    EXPECT_EQ(goal.ObjectiveStatus, None);
    auto& worker = Thing<TM_Operative>("Marit");
    Floor().OnOrderTargetSetDirty(&Place("Table"), true);
    // Sends the worker to the same object that is the dirty place, and that alone holds the
    // countdown.
    Floor().OnOperativeTargetAdded(&Thing<OperativeTarget>("Table"), &worker);
    Pass(2);
    EXPECT_FLOAT_EQ(goal.TimeLeft(), 4);
    // She becomes idle without having cleaned, so the countdown goes on from 4 instead of starting
    // again at 2, and is at 3 a second later.
    Floor().OnOperativeIdle(&worker);
    Pass(1);
    EXPECT_NEAR(goal.TimeLeft(), 3, 0.1F) << "she came without a cloth";
}

TEST_F(GoalsTest, AWorkerMustNotStandStillButDuringMinigames) {
    ASSERT_NO_FATAL_FAILURE(Open());
    auto& goal = dynamic_cast<TimeoutSideObjective&>(
        Make(R"("SideObjectiveMoveBeforeTimeout": { "timeout": 9, "firstInteractionTimeout": 3 })"));
    // Runs beside the other goal and hears the same events, but counts rests of at least two
    // seconds instead of forbidding them.
    TM_Objective& rest = Make(R"("StandStillSideObjective": { "goal": 2, "timeout": 2 })");
    goal.Init();
    rest.Init();
    Pass(1);
    Managers::EventManager()->OnMinigameStart(nullptr);
    // The first countdown had gone from 3 to 2. These five seconds would have used it up if it ran
    // during a minigame.
    Pass(5);
    Managers::EventManager()->OnMinigameFinish(nullptr);
    EXPECT_NEAR(goal.TimeLeft(), 2, 0.1F);
    auto& worker = Thing<TM_Operative>("Marit");
    // Her first task ends the first countdown, and from here on the longer timeout of 9 applies.
    // It stays full while she is under way.
    Floor().OnOperativeTargetAdded(&Thing<OperativeTarget>("Samovar"), &worker);
    Pass(5);
    EXPECT_FLOAT_EQ(goal.TimeLeft(), 9) << "she is on her way";
    Floor().OnOperativeIdle(&worker);
    // Five idle seconds take the countdown from 9 to 4. For the other goal they are one single
    // rest, although its two seconds would fit in twice.
    Pass(5);
    EXPECT_NEAR(goal.TimeLeft(), 4, 0.1F);
    EXPECT_EQ(rest.Count(), 1) << "one rest counts once, however long it is";
    // Five more seconds are longer than the 4 that were left.
    Pass(5);
    EXPECT_EQ(goal.ObjectiveStatus, Fail);
}

}  // namespace
}  // namespace TimeManagement
