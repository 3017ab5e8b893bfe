/*
 * Checks how a player's profile orders, opens, completes and remembers levels. Win() plays a level
 * by writing its stars and reporting the result, and Open() lists what can be played afterwards.
 * LoadLevels() exchanges the level table and Restart() starts again from what was saved, so
 * together they act out a game that got new levels between two sessions. Ids that end in _s are
 * side levels, which lie beside the story and do not count as steps of it.
 */
#include "game/core/LevelTypeFlags.h"
#include "game/core/TimelineType.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_Slot.h"
#include "tests/game/profile/Story.h"

namespace Root {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using enum LevelTypeFlags;

class LevelsTest : public StoryTest {
protected:
    /// Plays a level with a number of stars.
    void Win(const std::string& id, int stars = 1) {
        // The stars are set before UpdateLevelData() is called, because it judges by them whether
        // the level was won. The id has to be in the table, but the level need not be unlocked.
        ROOT_LevelData& data = *Profile().GetLevelData(id);
        for (std::size_t i = 0; i < static_cast<std::size_t>(stars); ++i) data.stars[i] = 1;
        Profile().UpdateLevelData(id, false);
    }
    std::vector<std::string> Open() {
        std::vector<std::string> ids;
        // Keeps the order of the level table, which the tests compare exactly.
        for (const auto& [id, data] : Profile().AllLevelsDatas())
            if (Profile().IsLevelUnlocked(id)) ids.push_back(id);
        return ids;
    }
};

TEST_F(LevelsTest, KnowTheirOrderAndNumbers) {
    const ROOT_PlayerProfile& profile = Profile();
    // The flags choose which levels a step may land on. Between 1_1 and 1_2 lies 1_1_s, which
    // Story passes over and All does not. An empty id means that nothing is left in that
    // direction.
    EXPECT_EQ(profile.GetNextLevel("1_1", Story), "1_2");
    EXPECT_EQ(profile.GetNextLevel("1_1", All), "1_1_s");
    EXPECT_EQ(profile.GetNextLevel("2_2", Story), "");
    EXPECT_EQ(profile.GetNextLevel("9_9", Story), "1_1") << "from outside the story the first step leads into it";
    EXPECT_EQ(profile.GetPreviousLevel("1_3", Side), "1_1_s");
    EXPECT_EQ(profile.GetPreviousLevel("1_1", Story), "");
    // An offset of 0 gives the level itself, but only if it is of the kind asked for.
    EXPECT_EQ(profile.GetOffsetLevel("1_2", 0, Story), "1_2");
    EXPECT_EQ(profile.GetOffsetLevel("1_1", 0, Side), "");
    // Story and side levels are counted apart, so 1_1_s is 1 again. The jump from 4 to 6 is 3_1,
    // which lies between 2_1 and 2_2.
    const std::pair<const char*, int> numbers[] = {{"1_1", 1}, {"1_3", 3}, {"1_1_s", 1},
                                                   {"2_1", 4}, {"2_2", 6}, {"", -1}};
    for (const auto& [id, number] : numbers) EXPECT_EQ(profile.GetLevelNumber(id), number) << id;
    EXPECT_EQ(profile.GetLevelNumber("2_2", true), 2) << "the second of its genre";
    EXPECT_EQ(profile.GetLevelByNumber(4, Story), "2_1");
    EXPECT_EQ(profile.LastLevel(), "2_2");
    EXPECT_EQ(profile.GetLevelVisibleNumbers({"1_1", "1_2"}), "No 1_1, No 1_2");
    // The ending is read without regard to case, and one that is not known counts as Story. The
    // level does not have to exist.
    EXPECT_EQ(ROOT_PlayerProfile::GetLevelFlagsByName("2_4_S"), Side);
    EXPECT_EQ(ROOT_PlayerProfile::GetLevelFlagsByName("2_4_x"), Story);
    // Going backwards from 1_3 never meets 2_1, so the walk ends with the empty id at the start of
    // the table.
    EXPECT_THAT(profile.GetNextLevelsUntil("1_3", "2_1", -1, Side).Items(), ElementsAre("1_1_s", ""));
    EXPECT_THAT(profile.GetNextLevelsUntil("1_1", "nowhere", 1, Side).Items(), ElementsAre("1_1_s", ""))
        << "a walk without an end has to stop at the story's";
    // The end itself is not part of the result.
    EXPECT_THAT(profile.GetNextLevelsUntil("1_1", "1_3", 1, All).Items(), ElementsAre("1_1_s", "1_2"));

    // The numbers must follow the new table. With 1_0 in front, 1_1 moves from 1 to 2.
    LoadLevels({"1_0", "1_1"});
    EXPECT_EQ(profile.GetLevelNumber("1_1"), 2) << "another table has other numbers";
}

TEST_F(LevelsTest, WinningOneOpensTheNextAndIsSaved) {
    std::vector<std::pair<std::string, bool>> heard;
    events.LevelComplete.Connect([&](const std::string& id, bool isFirst) { heard.emplace_back(id, isFirst); });
    EXPECT_THAT(Open(), IsEmpty());
    Profile().UnlockFirstLevel();
    EXPECT_THAT(Open(), ElementsAre("1_1"));
    Profile().UpdateLevelData("1_1", false);
    EXPECT_FALSE(Profile().IsLevelCompleted("1_1")) << "without a star it is lost";
    Win("1_1");
    // A win opens the side level next to it as well as the next story level, but the current level
    // moves along the story.
    EXPECT_THAT(Open(), ElementsAre("1_1", "1_1_s", "1_2"));
    EXPECT_EQ(Profile().CurrentLevel(), "1_2");
    Win("1_1", 3);
    EXPECT_EQ(Profile().CurrentLevel(), "1_2");
    // Only two entries: the attempt without a star is not announced, and the second win is no
    // longer a first one.
    EXPECT_THAT(heard, ElementsAre(std::pair("1_1", true), std::pair("1_1", false)));

    Win("1_2");
    // This was the last level of its episode, so the current episode moves on together with the
    // level.
    Win("1_3");
    EXPECT_EQ(Profile().CurrentLevel(), "2_1");
    EXPECT_EQ(Profile().CurrentEpisode(), "episode_2");
    EXPECT_EQ(Profile().LastUnlockedLevel(), "2_1");
    Restart();
    EXPECT_EQ(Profile().CurrentLevel(), "2_1");
    EXPECT_THAT(Open(), ElementsAre("1_1", "1_1_s", "1_2", "1_3", "2_1"));
    Win("2_1");
    Win("3_1");
    Win("2_2");
    EXPECT_EQ(Profile().CurrentLevel(), "2_2") << "nothing comes after the last one";

    // Now 1_2 is the last story level, with two side levels behind it. Winning it finds no next
    // step in the story and still opens both of them.
    LoadLevels({"1_1", "1_2", "1_2_s", "1_3_s"});
    Profile().SelectedSlot().UpdateData();
    Win("1_2");
    EXPECT_THAT(Open(), ElementsAre("1_1", "1_2", "1_2_s", "1_3_s")) << "but what lies beside it";
}

TEST_F(LevelsTest, WhoHasWonAllGoesOnWhenThereAreMore) {
    LoadLevels({"1_1", "1_1_s", "1_2"});
    Restart();
    Profile().UnlockFirstLevel();
    Win("1_1");
    Win("1_2");
    Restart();
    // The whole story is won, so the current level falls back to the side level that was not.
    EXPECT_EQ(Profile().CurrentLevel(), "1_1_s") << "which is left";
    LoadLevels({"1_1", "1_1_s", "1_2", "1_3", "2_1"});
    // The table already has 1_3, but the game is set to end at 1_2, so the new level stays shut.
    config.lastLevel = "1_2";
    Restart();
    EXPECT_FALSE(Profile().IsLevelUnlocked("1_3")) << "it is there for later";
    // An id that is not in the table sets no limit. The level after the last one won opens, while
    // 2_1 has to wait until 1_3 is won.
    config.lastLevel = "no such level";
    Restart();
    EXPECT_EQ(Profile().CurrentLevel(), "1_3");
    EXPECT_THAT(Open(), ElementsAre("1_1", "1_1_s", "1_2", "1_3"));

    // Levels are added before and between those already won. Here 1_0 opens as the first of all
    // and 1_7 because it follows 1_1, but 1_8 stays closed until 1_7 is won.
    LoadLevels({"1_0", "1_1", "1_1_s", "1_7", "1_8", "1_2", "1_3", "2_1"});
    Restart();
    EXPECT_THAT(Open(), ElementsAre("1_0", "1_1", "1_1_s", "1_7", "1_2", "1_3")) << "those in between too";
    EXPECT_EQ(Profile().CurrentLevel(), "1_3");
}

TEST_F(LevelsTest, WaitForTheLevelsThatOpenThem) {
    // Every level named here has to be completed. The last one does not exist and so can never be,
    // which keeps 2_2 shut even after UnlockLevel().
    main.mainSpreadSheet->storyLevelsSheet->Rows["2_2"].unlockBy = {"1_1", "1_3", "no such level"};
    Profile().UnlockLevel("2_2");
    Profile().CompleteLevel("1_1");
    Profile().CompleteLevel("1_3");
    EXPECT_FALSE(Profile().IsLevelUnlocked("2_2"));
    main.mainSpreadSheet->storyLevelsSheet->Rows["2_2"].unlockBy.pop_back();
    // The conditions are looked up each time they are asked for, so the changed row counts at
    // once, without another win.
    EXPECT_TRUE(Profile().IsLevelUnlocked("2_2"));
    EXPECT_FALSE(Profile().IsLevelUnlocked("2_1"));
    config.isUnlockByOverridesPreviousLevel = true;
    EXPECT_TRUE(Profile().IsLevelUnlocked("2_1")) << "its own conditions are all that counts";
}

TEST_F(LevelsTest, SideLevelsAfterTheEndOfTheStoryOpenToo) {
    // Side levels stand both between the story levels and after the last one. The loop checks that
    // each level is open before it is won, so every one must have been opened by those before it.
    LoadLevels({"1_1", "1_1_s", "1_2_s", "1_3_s", "1_2", "1_4_s"});
    Restart();
    Profile().UnlockFirstLevel();
    for (const char* const level : {"1_1", "1_1_s", "1_2_s", "1_3_s", "1_2"}) {
        EXPECT_TRUE(Profile().IsLevelUnlocked(level)) << level;
        Profile().SetLastPlayedLevel(level);
        Win(level);
    }
    EXPECT_TRUE(Profile().IsLevelUnlocked("1_4_s"));
}

TEST_F(LevelsTest, TheNextOneWaitsUntilAMapHasShownTheNewsOfTheLast) {
    Win("1_1");
    // Without news there is no level to present, although 1_2 has been open since the win.
    EXPECT_EQ(Profile().LevelAfterNews(), "") << "nobody comes back from it";
    // The stars are listed by index: 0 and 2 are new, 1 is not, and 3 is not in the list.
    Profile().News = {.Level = "1_1", .Stars = {0, 2}};
    for (const std::size_t star : {0, 1, 2, 3}) {
        EXPECT_EQ(Profile().News.IsStarNew("1_1", star), star == 0 || star == 2) << star;
        EXPECT_FALSE(Profile().News.IsStarNew("1_2", star)) << star;
    }
    EXPECT_EQ(Profile().LevelAfterNews(), "1_2");
    // Once the unlock animation counts as played, the level is no longer held back for the map to
    // show.
    Profile().SetUnlockAnimationPlayed("1_2");
    EXPECT_EQ(Profile().LevelAfterNews(), "") << "it was seen";

    Profile().CreateProfileOnEmptySlot("Anna");
    Profile().SelectProfile("Anna");
    EXPECT_EQ(Profile().News.Level, "") << "of somebody else";
}

TEST_F(LevelsTest, EndWhereTheGameEndsForNow) {
    config.lastLevel = "2_1";
    EXPECT_TRUE(Profile().IsLevelAvailableInGame("2_1"));
    // In the table 3_1 follows directly on 2_1, and 2_2 comes after both.
    EXPECT_TRUE(Profile().IsLevelAvailableInGame("3_1")) << "the scene after the last level belongs to it";
    EXPECT_FALSE(Profile().IsLevelAvailableInGame("2_2"));
    EXPECT_FALSE(Profile().IsLevelAvailableInGame("9_9"));
    // Making a level current does not open it when it lies beyond the end of the game.
    Profile().SetCurrentLevel("2_2");
    EXPECT_FALSE(Profile().IsLevelUnlocked("2_2"));
}

TEST_F(LevelsTest, RememberTheirCutscenesAndSwitchHintsOff) {
    std::vector<std::string> heard;
    events.CutsceneWatched.Connect([&](const std::string& id, const std::string& type, int state, int) {
        heard.push_back(id + type + std::to_string(state));
    });
    Profile().SetCutsceneAsWatched("1_1", TimelineType::Intro, CONSTANTS::CUTSCENE_WATCHED, 7);
    // Skipping a scene that was already watched is announced as state 1, but the stored state
    // stays at watched.
    Profile().SetCutsceneAsWatched("1_1", TimelineType::Intro, CONSTANTS::CUTSCENE_SKIPPED, 1);
    // An unknown level is ignored, so this call leaves no entry in the list below.
    Profile().SetCutsceneAsWatched("9_9", TimelineType::Outro, CONSTANTS::CUTSCENE_WATCHED, 1);
    EXPECT_EQ(Profile().GetLevelData("1_1")->introWatched, CONSTANTS::CUTSCENE_WATCHED);
    EXPECT_EQ(Profile().GetLevelData("1_1")->outroWatched, CONSTANTS::CUTSCENE_NOT_SEEN);
    EXPECT_THAT(heard, ElementsAre("1_1Intro2", "1_1Intro1"));

    config.disableHintsAfterCertainLevel = true;
    config.lastLevelWithHints = "1_1";
    // The first win of the last level with hints turns them off. The player may turn them on
    // again, and a later win of the same level leaves that alone.
    Win("1_1");
    EXPECT_FALSE(Profile().ShowHints());
    Profile().SetShowHints(true);
    Win("1_1");
    EXPECT_TRUE(Profile().ShowHints()) << "only the first time counts";
}

TEST_F(LevelsTest, BelongToEpisodesAndPlaces) {
    ROOT_PlayerProfile& profile = Profile();
    profile.UnlockFirstLevel();
    EXPECT_THAT(profile.GetEpisodeLevels("episode_2"), ElementsAre("2_1", "3_1", "2_2"));
    EXPECT_EQ(profile.GetEpisodeIdFromLevelName("1_2"), "episode_1");
    EXPECT_EQ(profile.GetOffsetEpisode("episode_1", 1), "episode_2");
    EXPECT_EQ(profile.GetOffsetEpisode("episode_1", -1), "");
    // Even an offset of 0 gives nothing when the starting episode is unknown.
    EXPECT_EQ(profile.GetOffsetEpisode("no such", 0), "");
    EXPECT_EQ(ROOT_PlayerProfile::GetEpisodeNumberFromName("episode_12"), 12);
    // An episode that plays in both places is listed once.
    EXPECT_THAT(profile.GetEpisodesOnLocations({"2_pier", "3_gate"}), ElementsAre("episode_2"));
    EXPECT_EQ(profile.GetLocationNameByEpisodeID("episode_1"), "");
    // The level 3_1 belongs to the same episode but is missing here, because it plays in another
    // place.
    EXPECT_THAT(profile.GetLevelsOnLocation("2_pier"), ElementsAre("2_1", "2_2"));
    EXPECT_EQ(ROOT_PlayerProfile::GetLocationNumberFromLevelName("2_2"), 2);
    EXPECT_EQ(ROOT_PlayerProfile::GetLocationNumberFromLevelName("9_1"), -1);
    EXPECT_TRUE(profile.IsEpisodeUnlocked("episode_1"));
    EXPECT_FALSE(profile.IsEpisodeUnlocked("episode_2"));
    EXPECT_EQ(profile.GetEarliestUnfinishedEpisodeOnLocation("1_teahouse"), "episode_1");
    // The question comes before each completion, the last one included, so a single missing level
    // is enough to keep the episode unfinished.
    for (const std::string& id : profile.GetEpisodeLevels("episode_1")) {
        EXPECT_FALSE(profile.IsEpisodeCompleted("episode_1"));
        profile.GetLevelData(id)->diamond = 0;
        profile.CompleteLevel(id);
    }
    EXPECT_TRUE(profile.IsEpisodeCompleted("episode_1"));
    EXPECT_TRUE(profile.NextEpisodeAvaliable());
}

}  // namespace
}  // namespace Root
