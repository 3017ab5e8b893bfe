/*
 * Checks the page of an episode that opens from the title of the map. The fixture writes a won
 * first episode into the profile, loads the map at the second one and presses the title, so a test
 * begins with the page already open. The tests then turn its pages or press its level buttons, and
 * compare it with the map behind it, which has a page and buttons of its own.
 */
#include "engine/ui/PagingView.h"
#include "engine/ui/Text.h"
#include "game/level/briefing/ROOT_BriefingPopup.h"
#include "game/meta/map/ROOT_LevelButton.h"
#include "game/meta/map/ROOT_MainLevelsManager.h"
#include "game/meta/navbar/ROOT_LocationInfoPanel.h"
#include "game/meta/navbar/ROOT_NavbarPopup.h"
#include "game/profile/LevelData.h"
#include "tests/game/LevelGame.h"

namespace Root {
namespace {

/// Opened from the map by somebody who has won the first episode.
class EpisodePageTest : public LevelGame {
protected:
    EpisodePageTest() {
        ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
        for (const std::string& level : profile.GetEpisodeLevels("episode_1")) {
            ROOT_LevelData& data = *profile.GetLevelData(level);
            data.completed = data.unlocked = data.unlockAnimationPlayed = true;
            // Two of three stars for a level; with the five levels of the episode that makes the
            // "10 / 15" on its page.
            data.stars = {1, 1, -1};
        }
        // Has to be set before the map is loaded, as it decides where the map and this page open.
        profile.SetCurrentLevel("2_1");
        Managers::MainManager()->LoadMap();
        ReachMap();
        engine::FindObject("MapMenu/Title")->Need<engine::Button>().Click();
        Step(60);
    }
    static ROOT_NavbarPopup& Page() { return *engine::Find<ROOT_NavbarPopup>(); }
    static std::string Text(const char* name) {
        return Page().locationInfoPanel->object->FindChild(name)->Need<engine::Text>().Get();
    }
};

TEST_F(EpisodePageTest, OpensWhereTheMapIsAndTurnsItsPages) {
    // Pages count from 0, so this is the second episode.
    EXPECT_EQ(Page().CurrentPage(), 1);
    EXPECT_EQ(Page().header->Get(), "What the tide brings");
    EXPECT_EQ(Text("Stars"), "0 / 15");
    EXPECT_EQ(Text("Note"), "");

    Page().HandleLeftBumper();
    Step(60);
    EXPECT_EQ(Managers::PlayerProfile()->CurrentMapData.Page, 0);
    EXPECT_EQ(Text("Title"), "The tea house opens");
    EXPECT_EQ(Text("Stars"), "10 / 15");
    EXPECT_THAT(Text("Note"), testing::StartsWith("Case 1"));
    // Turning the page of the episode has to take the map along.
    EXPECT_EQ(engine::Find<engine::PagingView>()->Page(), 0) << "the map's";
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(EpisodePageTest, ItsLevelsOpenTheirBriefingAndTheMapKeepsItsOwn) {
    ROOT_LevelButton& button = *Page().GetLevelButton("2_1");
    // A level has two buttons now, one here and one on the map; looking up one must not give the
    // other.
    EXPECT_NE(Managers::MainLevelsManager()->GetLevelButton("2_1"), &button);
    EXPECT_EQ(button.LevelButtonState, LevelButtonState::Current);
    EXPECT_EQ(Page().GetLevelButton("2_2")->LevelButtonState, LevelButtonState::Locked);
    button.object->Need<engine::Button>().Click();
    Step(60);
    EXPECT_TRUE(engine::Find<ROOT_BriefingPopup>()->IsOpen);
}

}  // namespace
}  // namespace Root
