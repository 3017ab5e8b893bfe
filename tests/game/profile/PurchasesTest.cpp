/*
 * Plays purchases in a whole game and checks what the player is asked, what is paid and which
 * answers the shop gives. The fixture gives the player 10 diamonds and writes the shop's signals
 * and callbacks into one list, so that their order can be compared. Further tests read contents of
 * tables, count flying rewards and add up what a level gave; the last of these needs no running
 * game.
 */
#include "engine/ui/Toggle.h"
#include "engine/ui/Widget.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/profile/ROOT_PurchaseManager.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/flying/ROOT_RewardManager.h"
#include "game/ui/popups/ROOT_SpendResourcesWarningPopup.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

using testing::ElementsAre;

class PurchasesTest : public WholeGame {
protected:
    PurchasesTest() {
        GoToTitle();
        Managers::ResourcesManager()->ResetAllResources();
        Managers::ResourcesManager()->EarnResource("premium_currency", 10);
        // The callbacks of Buy() go into the same list, which shows that they come before the
        // signals, as in "no", "not enough".
        Shop().NotEnoughPremiumCurrency.Connect([this] { told.emplace_back("not enough"); });
        Shop().ItemPurchased.Connect([this](const std::string&, const std::string&, const std::string& item,
                                            std::uint32_t, const std::string&, float price) {
            told.push_back(item + " for " + std::to_string(static_cast<int>(price)));
        });
    }
    static ROOT_PurchaseManager& Shop() { return *Managers::PurchaseManager(); }
    static std::uint32_t Diamonds() {
        return Managers::ResourcesManager()->GetResourceValueByName("premium_currency");
    }
    void Buy(std::uint32_t cost) {
        Shop().PurchaseCollectible(
            "Collectible", "lamp", cost, [this] { told.emplace_back("yes"); }, [this] { told.emplace_back("no"); });
        Step(30);
    }

    std::vector<std::string> told;
};

TEST_F(PurchasesTest, AreAskedForUntilThePlayerDoesNotWantThat) {
    ROOT_SpendResourcesWarningPopup* question = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(question));
    Buy(4);
    ASSERT_TRUE(question->IsOpen);
    question->noButton->Click();
    Step(30);
    // Both ways to refuse, the button and Escape, cost nothing and call neither callback: the list
    // begins with the yes of the third try.
    Buy(4);
    question->TryHandlingEscape();
    Step(30);
    EXPECT_EQ(Diamonds(), 10U);
    Buy(4);
    question->yesButton->Click();
    // A second click before the next step must not pay again: 10 - 4 leaves 6, not 2.
    question->yesButton->Click();
    Step(30);
    EXPECT_EQ(Diamonds(), 6U);

    Buy(6);
    // False turns the question off, and this is kept although the popup closes without an answer
    // and nothing is bought.
    question->dontShowAgainToggle->Set(false);
    Step(30);
    Managers::UIManager()->CloseAll();
    Step(30);
    EXPECT_FALSE(Managers::PlayerProfile()->ShowSpendResourcesWarning());
    Buy(7);
    Buy(6);
    EXPECT_EQ(Diamonds(), 0U);
    EXPECT_THAT(told, ElementsAre("yes", "lamp for 4", "no", "not enough", "yes", "lamp for 6"));
}

TEST_F(PurchasesTest, ContentsOfTablesAreReadByCodeName) {
    const std::vector<std::string> texts{"5*diamonds", "any_item", "7", "a*b*c", "2*coins", "x*coins", "1*coins"};
    mistakes.lines.clear();
    // Names become code names and equal ones are added up, 2 + 1 coins giving 3. A bare name
    // counts as 1, and the three unreadable texts add nothing.
    const auto contents = Shop().DecodeUnsignedContentToString("Offers", texts);
    EXPECT_EQ(contents.Count(), 3U);
    EXPECT_EQ(contents.At("premium_currency"), 5U);
    EXPECT_EQ(contents.At("any_item"), 1U);
    EXPECT_EQ(contents.At("virtual_currency"), 3U);
    EXPECT_EQ(mistakes.lines.size(), 2U);
    // Here a bare name is left out instead of counting as 1.
    const auto costs = Shop().DecodeContentToString({"-3*coins", "any_item"});
    EXPECT_EQ(costs.Count(), 1U);
    EXPECT_EQ(costs.At("virtual_currency"), -3);
}

TEST_F(PurchasesTest, RewardsFlyInHandfuls) {
    ROOT_RewardManager& rewards = *Managers::RewardManager();
    const auto shown = rewards.GetRewardsByPremiumContent({{"virtual_currency", 3}, {"premium_currency", 2500}});
    ASSERT_EQ(shown.size(), 1U);
    rewards.AnimateRewards(shown, {});
    // The number in the air changes from frame to frame, so the highest one is kept: even 2500
    // diamonds don't bring more than 10 objects at once.
    std::size_t most = 0;
    for (int frame = 0; frame < 200; ++frame) {
        Step();
        most = std::max(most, engine::FindAll<ROOT_FlyingObject>().size());
    }
    EXPECT_EQ(most, 10U);
}

TEST(LevelRewardDataTest, KeepsRewardsByGroupAndSums) {
    LevelRewardData rewards;
    rewards.AddBonusReward({"Critter", 1}, RewardGroup::Second);
    rewards.AddBonusReward({"Objective", 1}, RewardGroup::Second);
    ASSERT_EQ(rewards.BonusRewards.Count(), 1U);
    EXPECT_EQ(rewards.BonusRewards.First().second.size(), 2U);
    rewards.AddGatheredResource(ROOT_ResourcesIds::Premium, 2);
    rewards.AddGatheredResource(ROOT_ResourcesIds::Premium, 3);
    EXPECT_EQ(rewards.GetGatheredResource(ROOT_ResourcesIds::Premium), 5U);
    EXPECT_EQ(rewards.GetGatheredResource(ROOT_ResourcesIds::Virtual), 0U);
}

}  // namespace
}  // namespace Root
