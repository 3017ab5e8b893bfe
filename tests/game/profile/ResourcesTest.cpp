/*
 * Checks the resources that a player owns: first the plain model with its tags, sums and numbers,
 * then the manager, with several players and restarts. The fixture collects in one list what is
 * told about a change, both from the signal for changed names and from an ear that subscribes by
 * name. A new player starts with 10 coins, from which expected sums such as 10 + 5 = 15 follow.
 */
#include "game/data/ROOT_ConfigManager.h"
#include "game/ui/ROOT_UIConfig.h"
#include "tests/game/profile/Story.h"

namespace Root {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Texts = std::vector<std::string>;

class ResourcesTest : public StoryTest {
protected:
    ResourcesTest() {
        events.ResourceChangedName.Connect(
            [this](const std::string& name, int change) { heard.push_back(name + " " + std::to_string(change)); });
        // These are two names of one currency. An event that went out once for each name would
        // stand in the list twice, and the tests expect it once.
        for (const char* name : {"virtual_currency", "coins"}) {
            events.ResourceEarned.Subscribe(name, &ear, &Ear::Earned);
            events.ResourceSpend.Subscribe(name, &ear, &Ear::Spent);
            events.ResourceWithTagEarned.Subscribe(name, &ear, &Ear::Tagged);
        }
    }

    // Stands before ear, which refers to it, and so is destroyed after it.
    Texts heard;
    struct Ear : engine::Referable {
        explicit Ear(Texts& heard) : heard(heard) {}
        void Earned(std::uint32_t value, const std::string& type, const std::string& source) {
            heard.push_back(fmt::format("earned {} by {} {}", value, type, source));
        }
        void Spent(std::uint32_t value, const std::string& type, const std::string& source) {
            heard.push_back(fmt::format("spent {} on {} {}", value, type, source));
        }
        void Tagged(const std::string& tag, std::uint32_t, const std::string&, const std::string&) {
            heard.push_back(tag);
        }
        Texts& heard;
    } ear{heard};
};

TEST(ResourcesModelTest, FindsWhatHasATag) {
    Resources all;
    all.AddResource({"cane", 1, {"weapon", "wood"}}, false);
    all.AddResource({"stool", 0, {"wood"}}, false);
    const auto tagged = [&all](const std::string& tag) {
        std::vector<Resource> found;
        all.TryGetFromTag(tag, found);
        std::string names;
        for (const Resource& resource : found) names += resource.name + " ";
        return names;
    };
    EXPECT_EQ(tagged("wood"), "cane stool ");
    all.AddTagToResource("red", "stool");
    all.AddTagToResource("red", "nothing");
    EXPECT_EQ(tagged("red"), "stool ");
    all.AddResource("stool", 7, {}, true);
    EXPECT_EQ(all.Find("stool")->value, 7U);
    EXPECT_EQ(tagged("red"), "stool ") << "overwriting changes the value only";
    all.RemoveTagFromResource("stool", "red");
    all.RemoveResource("cane");
    // A tag goes with its last owner: weapon left with the cane and red was taken off the stool,
    // which still has wood.
    EXPECT_THAT(all.AllTags(), ElementsAre("wood"));
    // A failed search also clears what it was given, so "left" with 5 becomes no name with 0.
    Resource none{"left", 5};
    EXPECT_FALSE(all.TryGetFromName("", none));
    EXPECT_EQ(none.name + std::to_string(none.value), "0");
}

TEST(ResourcesModelTest, AddsAndReadsAmounts) {
    const Resource sum = Resource("tea", 5, {"hot"}) + Resource("tea", 7, {"green"});
    EXPECT_EQ(sum.value, 12U);
    EXPECT_THAT(sum.tags.Items(), ElementsAre("hot", "green"));
    // Different names don't mix: the sum keeps its left side, while the difference has no name.
    EXPECT_EQ((Resource("tea", 5) + Resource("milk", 7)).value, 5U);
    EXPECT_EQ((Resource("tea", 5) - Resource("milk", 7)).name, "");
    Resource parsed;
    EXPECT_TRUE(Resource::TryParse(Texts{"15", "coins"}, parsed));
    EXPECT_EQ(parsed.name + std::to_string(parsed.value), "coins15");
    // The amount comes first and must fit into 32 bits without a sign; 4294967296 is one too many.
    for (const Texts& texts : {Texts{"coins", "15"}, {"-1", "coins"}, {"4294967296", "coins"}, {"1"}, {}})
        EXPECT_FALSE(Resource::TryParse(texts, parsed));
}

TEST(ResourcesModelTest, KnowsCurrenciesByNumber) {
    using Ids = ROOT_ResourcesIds;
    using Map = ROOT_ResourcesIdsBitMap;
    EXPECT_EQ(Ids::ResourceNameToId("Premium_currency"), Ids::None);
    EXPECT_EQ(Ids::ResourceIdToName(Ids::ResourceNameToId("virtual_currency")), "virtual_currency");
    EXPECT_FALSE(Ids::IsProperResourceId(Ids::All));
    const Map premium = Ids::Premium;
    const ROOT_ResourceId both = Ids::Premium | Ids::Virtual;
    EXPECT_FALSE(premium & both) << "it doesn't hold both";
    EXPECT_TRUE(premium & Map(both)) << "but they share one";
    EXPECT_EQ(premium + Ids::Virtual, both);
    // Asking for no currency passes even on an empty map, but an empty list of ids doesn't.
    EXPECT_TRUE(Map().Check(Ids::None));
    EXPECT_FALSE(premium.Check(Map::Ids{}));
    EXPECT_FALSE(Map(Ids::All).Check(Ids::Premium)) << "the reader of a map gives All its meaning";
}

TEST_F(ResourcesTest, AreEarnedAndSpentUnderEitherName) {
    EXPECT_TRUE(resources.TryEarningResource({"coins", 5, "level", "1_1"}));
    // Each look empties the list, so the next one sees new events only. The tag is told when
    // earning and not when spending.
    EXPECT_THAT(std::exchange(heard, {}), ElementsAre("virtual_currency 5", "earned 5 by level 1_1", "currency"));
    EXPECT_TRUE(resources.TrySpendingResource("virtual_currency", 3, "shop", "tea", false));
    EXPECT_THAT(std::exchange(heard, {}), ElementsAre("virtual_currency -3", "spent 3 on shop tea"));
    EXPECT_EQ(resources.GetResourceValueByName("virtual_currency"), 12U);
    resources.ResetResource("coins");
    EXPECT_EQ(Coins(), 0U);
    EXPECT_TRUE(resources.ResourceHasTag("coins", "currency"));
    // The first change, to 15, was written at once; the 3 spent and the reset to 0 were not
    // written yet.
    Restart();
    EXPECT_EQ(Coins(), 15U) << "what comes soon after a save waits for the next one";
}

TEST_F(ResourcesTest, NeverFallBelowNothingNorPassTheLargestNumber) {
    std::string calls;
    const auto yes = [&calls] { calls += 'y'; };
    const auto no = [&calls] { calls += 'n'; };
    // The flag allows asking for more than there is: without it 11 of 10 is refused, with it the
    // 10 are taken, and an empty purse still answers yes.
    EXPECT_FALSE(resources.TrySpendingResource("coins", 11, false, yes, no));
    EXPECT_TRUE(resources.TrySpendingResource("coins", 11, true, yes, no));
    EXPECT_TRUE(resources.TrySpendingResource("coins", 11, true, yes, no));
    EXPECT_EQ(calls, "nyy");
    EXPECT_EQ(Coins(), 0U);
    ResourceEntry entry{"gems", 3, "", ""};
    EXPECT_TRUE(resources.TrySpendingResource(entry, true));
    EXPECT_EQ(entry.Value, 0U);
    resources.SpendResource("coins", 5);
    EXPECT_EQ(Coins(), 0U);
    resources.EarnResource("coins", 4'000'000'000U);
    resources.EarnResource("coins", 4'000'000'000U);
    // The sum would be 8,000,000,000, but it stops at the largest 32-bit number instead of
    // wrapping round.
    EXPECT_EQ(Coins(), 4'294'967'295U);

    const std::size_t count = resources.AllResources().size();
    resources.EarnResource("no such", 5);
    resources.SpendResource("no such", 5);
    EXPECT_FALSE(resources.TryEarningResource({"no such", 5, "", ""}));
    EXPECT_EQ(resources.AllResources().size(), count);
    // Even spending 0 needs a known name.
    EXPECT_FALSE(resources.CanSpendResource("no such", 0));
}

TEST_F(ResourcesTest, MayBeLimited) {
    struct Purse : SingleResourceLimiter {
        Purse() : SingleResourceLimiter("coins") {}
        // The entry holds the amount to be earned, not the sum: with 10 coins owned, 5 more still
        // pass.
        bool IsOverLimit(const ResourceEntry& entry) const override { return entry.Value > 5; }
    };
    struct Bag : MultipleResourcesLimiter {
        Bag() : MultipleResourcesLimiter("currency") {}
        bool IsOverLimit(const ResourceEntries& entries) const override {
            return entries.resourceEntries.size() > 2;
        }
    };
    resources.AddSingleResourceLimiter(std::make_shared<Purse>());
    resources.AddMultipleResourceLimiter(std::make_shared<Bag>());
    EXPECT_FALSE(resources.TryEarningResource({"coins", 6, "", ""}));
    // One entry over its limit refuses the whole batch, the harmless gem included, and nobody
    // hears of it.
    EXPECT_FALSE(resources.TryEarningResources({{{"gems", 1, "", ""}, {"coins", 6, "", ""}}}));
    // Entries are counted, not names: three times gems is over the limit of two.
    EXPECT_FALSE(resources.TryEarningResources({{{"gems", 1, "", ""}, {"gems", 1, "", ""}, {"gems", 1, "", ""}}}));
    EXPECT_THAT(heard, IsEmpty());
    EXPECT_TRUE(resources.TryEarningResources({{{"gems", 1, "", ""}, {"coins", 5, "", ""}}}));
    EXPECT_EQ(Coins(), 15U);
}

TEST_F(ResourcesTest, BelongToWhoeverPlays) {
    resources.EarnResource("coins", 5);
    Profile().CreateProfileOnEmptySlot("Ann");
    Profile().SelectProfile("Ann");
    // Ann starts with her own 10 and doesn't take over the 15 of the player before.
    EXPECT_EQ(Coins(), 10U);
    const auto later = std::make_shared<ResourcesSource>();
    later->Entries = {{"tea_leaves", "tea", 3, {}}, {"virtual_currency", "coins", 99, {}}};
    resources.AddResourcesSource(later);
    // Adding the same source again changes nothing: tea stays 3 and doesn't become 6.
    resources.AddResourcesSource(later);
    EXPECT_EQ(resources.GetResourceValueByName("tea"), 3U);
    EXPECT_EQ(Coins(), 10U) << "what a player has already stays";
    Profile().SelectProfile("New Player");
    EXPECT_EQ(Coins(), 15U);
    // The source also reaches a player who was not selected when it was added.
    EXPECT_EQ(resources.GetResourceValueByName("tea"), 3U);
}

TEST_F(ResourcesTest, AreSpentWithoutAWarningUnlessThePlayerWantsOne) {
    int accepted = 0;
    // Accepted at once both times: before this test makes a config, and after the config lists the
    // currency.
    resources.OpenSpendResourceWarningPopup("premium_currency", [&] { ++accepted; });
    Make<ROOT_ConfigManager>().UIConfig = Make<ROOT_UIConfig>();
    Managers::ConfigManager()->UIConfig->spendWarningResourcesNames = {"premium_currency"};
    resources.OpenSpendResourceWarningPopup("premium_currency", [&] { ++accepted; });
    EXPECT_EQ(accepted, 2) << "there is no popup to ask with";
}

}  // namespace
}  // namespace Root
