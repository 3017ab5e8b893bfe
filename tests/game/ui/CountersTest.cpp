/*
 * Checks the counters that show a player's resources: how long they count, what number they end on
 * and which screen's wish is shown. Earning and spending change the true amount at once in the
 * resources manager, and the counter on the screen runs after it over many frames. The controller
 * decides in which container the counters stand, and newer wishes cover older ones until they are
 * withdrawn.
 */
#include "engine/ui/Text.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/counters/ROOT_ResourcesCountersController.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

using Ids = ROOT_ResourcesIds;

TEST(CounterTest, TakesLongerForMore) {
    engine::World world;
    auto& counter = engine::Object::Create("Counter").Add<ROOT_AmountResourceCounter>();
    const auto expect = [&counter](const std::vector<std::pair<int, float>>& cases) {
        for (const auto& [change, seconds] : cases)
            EXPECT_FLOAT_EQ(counter.GetResourceChangeDuration(change), seconds) << change;
    };
    // Gains and losses share the lower tiers: -4 takes as long as 10.
    expect({{3, 0.4F}, {-4, 0.7F}, {10, 0.7F}, {99, 1}, {-100, 2}});
    counter.durationTiers = {{10, 0.5F}, {100, 1.5F}};
    // A bound belongs to the tier above it, so 9 takes 0.5 and 10 takes 1.5. Past the last tier a
    // gain of 100 takes 2 and one of 250 takes 3, but a loss of 250 stays at 2.
    expect({{9, 0.5F}, {10, 1.5F}, {250, 3}, {-250, 2}, {100, 2}});
}

class CountersTest : public WholeGame {
protected:
    // The title screen has to be reached before its counters can be asked for. The reset lets the
    // tests count from zero.
    CountersTest() {
        GoToTitle();
        Managers::UIManager()->TryGetResourcesCountersController(counters);
        Managers::ResourcesManager()->ResetAllResources();
    }
    static void Earn(const char* resource, std::uint32_t amount) {
        Managers::ResourcesManager()->EarnResource(resource, amount);
    }
    // The id must belong to a counter that shows an amount, as the cast to a reference throws for
    // another kind.
    ROOT_AmountResourceCounter& Counter(ROOT_ResourceId id) const {
        ROOT_ResourceCounter* counter = nullptr;
        counters->TryGetCounter(id, counter);
        return dynamic_cast<ROOT_AmountResourceCounter&>(*counter);
    }
    // Gives the names in the order of the children. A counter that is switched on itself is listed
    // even if something above it is hidden.
    std::vector<std::string> ShownIn(const ROOT_ResourcesCountersContainer* container) const {
        std::vector<std::string> names;
        for (const engine::Object* const counter : container->object->Children())
            if (counter->IsActiveSelf()) names.push_back(counter->Name());
        return names;
    }

    ROOT_ResourcesCountersController* counters = nullptr;
};

TEST_F(CountersTest, EndOnTheTrueNumberWhateverHappensMeanwhile) {
    counters->ShowResourcesInBase(Ids::Premium);
    ROOT_AmountResourceCounter& counter = Counter(Ids::Premium);
    Step(60);
    Earn("premium_currency", 50);
    Step(20);
    EXPECT_GT(counter.Amount(), 0U);
    EXPECT_LT(counter.Amount(), 50U);
    // The goal changes from 50 to 30 while the number is still running, and a second start comes
    // on top. Neither may be added twice.
    Managers::ResourcesManager()->SpendResource("premium_currency", 20);
    counters->AnimateCounterFor(Ids::Premium);  // something lands too
    Step(150);
    EXPECT_EQ(counter.Amount(), 30U);
    counters->AnimateCounterFor(Ids::Premium);
    EXPECT_EQ(counter.Amount(), 30U) << "it has been counted already";

    counters->HideCounters();
    // The true amount is 35 now, but a hidden counter keeps its 30.
    Earn("premium_currency", 5);
    Step(60);
    EXPECT_EQ(counter.Amount(), 30U);
    // With this, showing the counter again doesn't make it catch up.
    counter.BlockAnimationPlaying();
    counter.Show();
    Step(60);
    EXPECT_EQ(counter.Amount(), 30U);
    // The next gain sets it going and brings in what was held back: 30 + 5 + 1 = 36.
    Earn("premium_currency", 1);
    Step(60);
    EXPECT_EQ(counter.text->Get(), "36");
}

TEST_F(CountersTest, ShowAnotherPlayerNothingOfTheLastOnes) {
    counters->ShowResourcesInBase(Ids::Premium);
    Earn("premium_currency", 50);
    Step(20);
    // Hidden in the middle of counting, so a number of the first player is left over when the
    // profile changes.
    counters->Hide();
    Managers::PlayerProfile()->CreateProfileOnEmptySlot("Jorn");
    Managers::PlayerProfile()->SelectProfile("Jorn");
    counters->ShowResourcesInBase(Ids::Premium);
    const std::uint32_t own = Managers::ResourcesManager()->GetResourceValueByName("premium_currency");
    for (int frame = 0; frame < 120; ++frame) {
        Step();
        // Looks at each frame and not only at the last, because a counter running from the old
        // number to the new one would be right in the end too.
        ASSERT_EQ(Counter(Ids::Premium).Amount(), own) << "in frame " << frame;
    }
}

TEST_F(CountersTest, WishesOfScreensLieOnOneAnother) {
    using testing::ElementsAre;
    using testing::IsEmpty;
    const auto* const base = counters->baseContainer.Get();
    const auto* const top = counters->BaseOnTopContainer.Get();
    const auto* const left = counters->LeftSideOnTopContainer.Get();
    counters->ShowResourcesInBase(Ids::Virtual);
    EXPECT_THAT(ShownIn(base), ElementsAre("virtual_currency_counter"));

    counters->ShowResourcesOnTop(Ids::Premium);
    // The latest wish alone is shown, so the two older ones give up their counters to this
    // container.
    counters->ShowResourcesOnTopLeftSide(Ids::All);
    EXPECT_THAT(ShownIn(base), IsEmpty());
    EXPECT_THAT(ShownIn(left), ElementsAre("virtual_currency_counter", "premium_currency_counter"));
    // Changes nothing, and the wish isn't forgotten either: it is shown as soon as the left side
    // is withdrawn.
    counters->StopShowingResourcesOnTop();  // it isn't the latest
    EXPECT_THAT(ShownIn(top), IsEmpty());
    counters->StopShowingResourcesOnTopLeftSide();
    EXPECT_THAT(ShownIn(top), ElementsAre("premium_currency_counter"));
    counters->StopShowingResourcesOnTop();
    EXPECT_THAT(ShownIn(base), ElementsAre("virtual_currency_counter"));
    // The wish for the base still shows its counter but doesn't count as lying on the stack.
    EXPECT_FALSE(counters->AnyPlacementInStack());
}

}  // namespace
}  // namespace Root
