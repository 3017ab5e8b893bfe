/*
 * Checks the stocks of stations and the recipes that draw on them: how a bowl refills, how a stock
 * decides whether a place is served, how goods that nobody carries become steps of something
 * larger, and how recipes are followed from station to station. The tests rewrite recipes, item
 * types and counters on the loaded level, then either play the visits or ask CompoundHelper
 * directly. A maker that gets a stock afterwards needs Init once more before it is used.
 */
#include <gmock/gmock.h>

#include "engine/scene/Object.h"
#include "game/timemanagement/floor/service/CompoundHelper.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/ServiceCondition.h"
#include "game/timemanagement/floor/service/TM_AutoStocker.h"
#include "tests/game/timemanagement/FloorGame.h"

namespace TimeManagement {
namespace {

using testing::ElementsAre;

/// What stations have left, and what they are good for.
class StocksTest : public FloorGame {
protected:
    // Takes a container of pointers to objects or to components. The overloads of NameOf choose
    // how the name is reached, so results can be compared as plain text.
    template <class Things>
    static std::vector<std::string> Names(const Things& things) {
        std::vector<std::string> names;
        for (const auto* const thing : things) names.push_back(NameOf(*thing));
        return names;
    }

private:
    static std::string NameOf(const Object& thing) { return thing.Name(); }
    static std::string NameOf(const Component& thing) { return thing.object->Name(); }
};

TEST_F(StocksTest, ABowlFillsItselfOnceItIsEmpty) {
    Begin("1_7");
    auto& bowl = At<TM_AutoStocker>("sugar");
    EXPECT_EQ(bowl.Count(), 2);
    // The bowl holds 2, so the third visit brings nothing and must not put a promise on the tray.
    Do({"sugar", "sugar", "sugar"});
    EXPECT_THAT(Tray(), ElementsAre("sugar", "sugar"));
    EXPECT_TRUE(bowl.emptyStockerObject->IsActive());
    Await([&] { return bowl.Count() == 3; });
    EXPECT_FALSE(bowl.emptyStockerObject->IsActive());

    using enum TM_AutoStocker::AutoRestockType;
    struct Case {
        TM_AutoStocker::AutoRestockType type;
        int before;
        int after;
    };
    // Two sugars from above are still on the tray, which is why both kinds that look at the tray
    // stay at 0. WhenEmpty leaves a bowl with 1 alone, WhenNotFull fills it from 1 to 3, and
    // Destock runs the other way, from 3 to 0.
    for (const auto& [type, before, after] :
         {Case{None, 0, 0}, Case{WhenNotFull, 1, 3}, Case{WhenEmpty, 1, 1}, Case{WhenEmptyAndNotInTray, 0, 0},
          Case{WhenEmptyAndNotInTrayAndNeverDelivered, 0, 0}, Case{Destock, 3, 0}}) {
        bowl.autoRestockType = type;
        bowl.autoRestockDelay = 0.2F;
        bowl.SetCounter(before);
        // Longer than the shortened delay, so a bowl that is going to change has done so.
        Step(60);
        EXPECT_EQ(bowl.Count(), after) << static_cast<int>(type);
    }
}

TEST_F(StocksTest, ServiceMayDependOnThem) {
    Begin("1_7");
    auto& bowl = At<TM_AutoStocker>("sugar");
    // The bowl must not refill itself while its count is being set by hand.
    bowl.autoRestockType = TM_AutoStocker::AutoRestockType::None;
    auto& condition = engine::FindObject("Table1")->Add<ServiceConditionStocker>();
    condition.stocker = bowl;
    condition.targetCount = 1;
    // For 0, 1 and 3 of 3, by the kinds' order
    constexpr const char* expected[] = {"+--", "--+", "-+-", "--+", "+--", "-++", "++-", "+-+", "++-", "-++"};
    for (int kind = 0; kind < 10; ++kind) {
        // The kinds are numbered as they are declared, so a new one in between would shift the
        // whole table. The row "+-+" for kind 7, for example, is met at 0 and 3 and fails only at
        // the target count of 1.
        condition.conditionType = static_cast<ServiceConditionStocker::ConditionType>(kind);
        std::string met;
        for (const int count : {0, 1, 3}) {
            bowl.SetCounter(count);
            met += condition.CheckIfMet() ? '+' : '-';
        }
        EXPECT_EQ(met, expected[kind]) << kind;
    }
    const TM_Customer& guest = AwaitOrderAt("Table1");
    // The last kind of the loop is still set, and its row "-++" is not met at 0, so the visit is
    // refused.
    bowl.SetCounter(0);
    Do({"Table1"});
    EXPECT_TRUE(guest.patience.SatisfactionDropAllowed()) << "who is refused waits as before";
}

/// Two steps that nobody carries, and what they become. The first one takes from a stock.
TEST_F(StocksTest, SomethingCompoundTakesWhatItIsMadeOf) {
    // Tea goes into the lantern tea and that into the bun, and only the bun lies on the tray. The
    // stock falls from 3 to 2 for the finished bun and to 1 for the next tea, then rises to 2 when
    // the cake breaks off that second start.
    Begin("1_5");
    Item& tea = At<Item>("green_tea");
    Item& honey = At<Item>("lantern_tea");
    tea.Type = honey.Type = Item::ItemType::Virtual;
    At<ItemMaker>("sesame_bun").recipes = {{.input = honey, .output = At<Item>("sesame_bun")}};
    auto& stock = tea.object->Add<TM_Stocker>();
    stock.maxCount = 3;
    // Lets the maker take notice of the stock that was added after it had been set up.
    At<ItemMaker>("green_tea").Init();
    stock.SetCounter(3);
    for (const char* const place : {"green_tea", "lantern_tea", "sesame_bun"}) Tap(place);
    // Looks in while the second step is done and the bun isn't yet made.
    Await([&] { return Marit().VirtualItem() == &honey; });
    EXPECT_THAT(Tray(), ElementsAre("sesame_bun")) << "it is promised until it is made";
    AwaitRest();
    EXPECT_THAT(Tray(), ElementsAre("sesame_bun"));
    EXPECT_EQ(stock.Count(), 2);
    Do({"green_tea"});
    EXPECT_EQ(stock.Count(), 1);
    Do({"plum_cake"});
    EXPECT_EQ(stock.Count(), 2) << "what was begun in vain comes back";
}

TEST_F(StocksTest, AMealCanBeAStepOfSomethingCompound) {
    Begin("1_7");
    Item& pie = At<Item>("fish_pie");
    // The pie is no longer carried on the tray but held as a step, and the bun uses it up.
    pie.Type = Item::ItemType::Virtual;
    At<ItemMaker>("sesame_bun").recipes = {{.input = pie, .output = At<Item>("sesame_bun")}};
    Do({"oven"});
    // The second visit has to find a finished pie, or there would be nothing to take out.
    Await([] { return At<ItemCooker>("oven").GetCookedItem(); });
    Do({"oven", "sesame_bun"});
    EXPECT_THAT(Tray(), ElementsAre("sesame_bun"));
}

/// The stove would hold its worker for ever, with nothing in it.
TEST_F(StocksTest, AnEmptyStoreFeedsNoStove) {
    Begin("1_7");
    Item& tea = At<Item>("green_tea");
    tea.Type = Item::ItemType::Virtual;
    // This stock gets no SetCounter, unlike the one in the test with the bun, so there is no tea
    // to begin with.
    tea.object->Add<TM_Stocker>();
    At<ItemMaker>("green_tea").Init();
    auto& oven = At<ItemCooker>("oven");
    oven.cookerRecipes.front().input = tea;
    oven.holdOperativeForCooking = true;
    Do({"green_tea", "sesame_bun"});
    // The plan must go on past the tea that cannot be had and still fetch the bun.
    EXPECT_THAT(Tray(), ElementsAre("sesame_bun"));
}

TEST_F(StocksTest, RecipesLeadFromStationToStation) {
    Begin("1_10");
    Item& tea = At<Item>("green_tea");
    Item& lanternTea = At<Item>("lantern_tea");
    EXPECT_EQ(CompoundHelper::GetAnyFirstItemInCompound(&lanternTea), &tea);
    // The list begins with the finished good and goes back to what it is made of.
    EXPECT_THAT(Names(CompoundHelper::GetItemsForFinalCompound(&lanternTea)),
                ElementsAre("lantern_tea", "green_tea"));
    EXPECT_THAT(Names(CompoundHelper::GetProductionItemsForAnyCompound(&tea)), ElementsAre("lantern_tea"));
    EXPECT_THAT(Names(CompoundHelper::GetFinalServedItems(*tea.object)), ElementsAre("lantern_tea"));
    EXPECT_THAT(Names(CompoundHelper::GetOperativeTargetItemMakers(lanternTea)),
                ElementsAre("lantern_tea", "green_tea"));
    EXPECT_THAT(Names(CompoundHelper::GetOperativeTargetItemMakers(At<Item>("soup_bowl"))),
                ElementsAre("soup_kettle"));
    // Other members of the compound may be listed too, so only these two are asked for, in any
    // order.
    EXPECT_THAT(Names(CompoundHelper::GetAllItemsInCompoundByCompoundItem(*engine::FindObject("soup_kettle"))),
                testing::IsSupersetOf({"soup_kettle", "soup_in_kettle"}));
    // Neither tea station is a cooker, so the search ends with null.
    EXPECT_EQ(CompoundHelper::TryGetComponentFromCompoundItems<ItemCooker>(
                  CompoundHelper::GetOperativeTargetItemMakers(lanternTea)),
              nullptr);

    // Two ways that cross at one station
    Item& cake = At<Item>("plum_cake");
    Item& soup = At<Item>("soup_bowl");
    // From tea one way leads over lantern tea to firewood, the other over cake and soup to the
    // skewer. Both pass the firewood station, but each must follow only the recipe that takes its
    // own input. Just the two ends are listed, since all between them goes into something else.
    At<ItemMaker>("plum_cake").recipes = {{.input = tea, .output = cake}};
    At<ItemMaker>("firewood").recipes = {{.input = lanternTea, .output = At<Item>("firewood")},
                                         {.input = cake, .output = soup}};
    At<ItemMaker>("skewer").recipes = {{.input = soup, .output = At<Item>("skewer")}};
    EXPECT_THAT(Names(CompoundHelper::GetProductionItemsForAnyCompound(&tea)), ElementsAre("firewood", "skewer"));

    // Where recipes lead round, the walks end all the same
    tea.object->Need<ItemMaker>().recipes = {{.input = lanternTea, .output = tea}};
    // Tea now needs lantern tea, which needs tea. Each walk has to notice where it has already
    // been.
    EXPECT_TRUE(CompoundHelper::GetAnyFirstItemInCompound(&tea));
    EXPECT_FALSE(CompoundHelper::GetItemsForFinalCompound(&tea).empty());
    // Nothing is expected of the result; it is enough that the call returns.
    CompoundHelper::GetProductionItemsForAnyCompound(&tea);
}

}  // namespace
}  // namespace TimeManagement
