/*
 * Checks the popup that introduces a level: what it shows, which level its buttons start or leave,
 * and in what state its rewards go back to their pool. Open asks the briefing manager for a level
 * and hands it two callbacks that write into one list, so a test reads there whether the level was
 * started or left. The steps after opening and closing let the popup finish moving before it is
 * looked at.
 */
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/level/briefing/BriefingStar.h"
#include "game/level/briefing/ROOT_BriefingManager.h"
#include "game/level/briefing/ROOT_BriefingPopup.h"
#include "game/profile/LevelData.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/level/LevelRewardUIData.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

using testing::ElementsAre;

class BriefingTest : public WholeGame {
protected:
    BriefingTest() { GoToTitle(); }

    void Open(const std::string& level) {
        // Both callbacks hold their own copy of the level's id, so the list shows which request a
        // button answered and not merely that it was clicked.
        Managers::BriefingManager()->OpenBriefingForLevel(
            level, Difficulty::Medium, [this, level] { told.push_back("play " + level); },
            [this, level] { told.push_back("back from " + level); });
        Step(40);
    }
    static ROOT_BriefingPopup& Popup() {
        ROOT_BriefingPopup* popup = nullptr;
        Managers::UIManager()->TryGetUIElement(popup);
        return *popup;
    }

    std::vector<std::string> told;
};

TEST_F(BriefingTest, TellsWhatCanBeWonAndStartsThisLevel) {
    ROOT_LevelData& level = *Managers::PlayerProfile()->GetLevelData("1_3");
    // The first star is held at 2 and the others are open. So star 0 must show its icon and no
    // diamond, and star 1 a diamond and no icon.
    level.stars = {2, -1, -1};
    level.levelType = "TM";
    Open("1_3");
    EXPECT_EQ(Popup().CurrentlyShownLevelID, "1_3");
    EXPECT_EQ(Popup().levelNumber->Get(), "Level 3");
    const auto& stars = Popup().manualRewardsLayouts[2]->rewards;
    // The thousands are parted by a narrow no-break space, U+202F; an ordinary blank would not
    // match.
    EXPECT_EQ(stars[1]->thresholdText->Get(), "1\u202F100");
    EXPECT_TRUE(stars[0]->icon->object->IsActive());
    EXPECT_FALSE(stars[1]->icon->object->IsActive());
    EXPECT_FALSE(stars[0]->diamond->IsActive()) << "it is taken";
    EXPECT_TRUE(stars[1]->diamond->IsActive());

    Open("1_4");  // one at a time
    EXPECT_EQ(Popup().CurrentlyShownLevelID, "1_3");
    Popup().playButton->Click();
    // The second request was dropped together with its callbacks, so the button still starts the
    // first level and nothing is told of "1_4".
    EXPECT_THAT(told, ElementsAre("play 1_3"));
}

TEST_F(BriefingTest, CanBeLeftForAnotherLevel) {
    Open("1_3");
    Popup().returnButton->Click();
    Step(40);
    EXPECT_FALSE(Popup().IsOpen);
    // The shown id is emptied on the way out, and after that another level can be opened.
    EXPECT_EQ(Popup().CurrentlyShownLevelID, "");
    Open("1_4");
    Popup().playButton->Click();
    EXPECT_THAT(told, ElementsAre("back from 1_3", "play 1_4"));
}

TEST_F(BriefingTest, TellsWhetherThereIsSomebodyToFind) {
    for (const auto& [level, hides] : {std::pair("1_4", false), std::pair("1_5", true)}) {
        Open(level);
        EXPECT_EQ(Popup().diamondAwardForCritter->IsActive(), hides) << level;
        Popup().returnButton->Click();
        // The popup must be closed before the next turn, because a request made while it is open
        // is ignored.
        Step(40);
    }
}

TEST_F(BriefingTest, ItsPanelsStandInTheSameOrderEachTime) {
    // Opens the briefing, notes the names of its panels from first to last and closes it again, so
    // that the second call builds on whatever the first one left.
    const auto panels = [this] {
        Open("2_1");
        std::vector<std::string> names;
        for (const Object* const panel : Popup().mainLayout->Children()) names.push_back(panel->Name());
        Popup().returnButton->Click();
        Step(40);
        return names;
    };
    const std::vector<std::string> first = panels();
    // A single panel would be in the same order whatever happened, so there must be at least two.
    EXPECT_GT(first.size(), 1U);
    EXPECT_EQ(panels(), first);
}

TEST_F(BriefingTest, ThereIsNoneForALevelThatNobodyKnows) {
    Open("7_77");
    EXPECT_FALSE(Popup().IsOpen) << "its button would start the level before";
}

TEST_F(BriefingTest, ARewardComesBackToItsPoolAsNew) {
    const ROOT_UIConfig& looks = *Managers::ConfigManager()->UIConfig;
    ROOT_RewardPlaceholderPool* pool = nullptr;
    ASSERT_TRUE(looks.TryGetLevelRewardPool("Critter", pool));
    std::vector<RewardPlaceHolder*> taken;
    while (RewardPlaceHolder* const reward = pool->GetFromPool()) taken.push_back(reward);
    // The pool gives null once it is empty, which ends the loop above after ten rewards.
    EXPECT_EQ(taken.size(), 10U);
    // Each of the ten is changed in the same three ways and then given to the popup. Whichever one
    // the pool hands out next therefore shows whether ClearUI brought it back and undid the
    // changes.
    for (RewardPlaceHolder* const reward : taken) {
        reward->SetRewardAction({});
        EXPECT_TRUE(reward->HasRewardAction());
        reward->ToggleAdditionalRewardMainParent(true);
        reward->ToggleIcon(false);
        Popup().SetupBonusReward(*reward, "Critter");
    }
    Popup().ClearUI();
    const RewardPlaceHolder* const again = pool->GetFromPool();
    ASSERT_TRUE(again);
    EXPECT_FALSE(again->HasRewardAction());
    EXPECT_FALSE(again->_additionalObjectsMainParent->IsActive());
    EXPECT_TRUE(again->_icon->object->IsActiveSelf()) << "a summary would show an earned crown as a dark one";
}

}  // namespace
}  // namespace Root
