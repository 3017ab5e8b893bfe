/*
 * Opens the journal from the map and checks which scenes its rows offer and what playing one of
 * them leaves behind. The fixture writes into the profile what has been seen and then loads the
 * map. The tests read a row as a short text and start a scene by its button; the scene closes the
 * journal and leads away from the map, and after it the journal is open again. How long a scene
 * takes to begin or end isn't known, so there the tests wait for a state and not for a number of
 * steps.
 */
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/meta/achievements/ROOT_AchievementsConfig.h"
#include "game/meta/achievements/ROOT_StoryAchievement.h"
#include "game/meta/journal/ROOT_StoryJournalPopup.h"
#include "game/meta/journal/ROOT_StoryJournalRow.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_Slot.h"
#include "game/timeline/CutscenesSpreadSheet.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_ContinuePopup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "game/ui/selection/SelectableObject.h"
#include "tests/game/LevelGame.h"

namespace Root {
namespace {

/// The journal of somebody who has won the first level, and only skipped through the scene before the second.
class JournalTest : public LevelGame {
protected:
    // The three kinds of scenes come from here: watched ones of the beginning and of 1_1, a
    // skipped one before 1_2, and locked ones from the third level on. All is written before
    // LoadMap, so the map and the journal find it there.
    JournalTest() {
        ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
        profile.SelectedSlot().isIntroWatched = CONSTANTS::CUTSCENE_WATCHED;
        ROOT_LevelData& first = *profile.GetLevelData("1_1");
        first.completed = first.unlocked = true;
        first.introWatched = first.outroWatched = CONSTANTS::CUTSCENE_WATCHED;
        ROOT_LevelData& second = *profile.GetLevelData("1_2");
        second.unlocked = true;
        second.introWatched = CONSTANTS::CUTSCENE_SKIPPED;
        profile.SetCurrentLevel("1_2");
        Managers::MainManager()->LoadMap();
        ReachMap();
    }
    ROOT_StoryJournalPopup& OpenJournal() {
        engine::FindObject("MapMenu/Column/Journal")->Need<engine::Button>().Click();
        Step(60);
        return *engine::Find<ROOT_StoryJournalPopup>();
    }
    /// By its number; 0 is how the story begins.
    static ROOT_StoryJournalRow& Row(std::size_t number) {
        // Looked up anew on each call, so a number still fits after the journal was opened for
        // something else. Row 0 is followed by one row for each level, which puts the end at the
        // number of levels plus one.
        return *engine::Find<ROOT_StoryJournalPopup>()->layoutGroup->GetAllBelow<ROOT_StoryJournalRow>().at(number);
    }
    /// How the story ends stands below all levels.
    static std::size_t End() { return tables::Hierarchy()->Levels().size() + 1; }
    /// As "Part 1: seen, locked"; a scene that there isn't is left out.
    static std::string Look(std::size_t number) {
        const ROOT_StoryJournalRow& row = Row(number);
        // The order of the questions matters: a hidden button gives no word at all, and a lock
        // outranks the eye. So "Part 2: skipped" is an intro without lock and eye, and an outro
        // that isn't there.
        const auto scene = [](const auto& button, const auto& eye, const auto& lock) -> std::string {
            if (!button->object->IsActive()) return "";
            return lock->IsActive() ? " locked" : eye->IsEnabled() ? " seen" : " skipped";
        };
        return row.levelNumberText->Get() + ":" + scene(row.introButton, row.introEyeIcon, row.introLockedIcon) +
               scene(row.outroButton, row.outroEyeIcon, row.outroLockedIcon);
    }
};

TEST_F(JournalTest, ShowsWhatWasSeenAndWhatIsMissing) {
    OpenJournal();
    EXPECT_EQ(Look(0), "How it began: seen");
    EXPECT_EQ(Look(1), "Part 1: seen seen");
    EXPECT_EQ(Look(2), "Part 2: skipped");
    EXPECT_EQ(Look(3), "Play level 3 to read on: locked locked");
    EXPECT_EQ(Look(End()), "How will it end?: locked");

    // A locked scene can still be pressed, but it answers with a popup and stays on the map.
    Row(3).introButton->Click();
    Step(60);
    EXPECT_TRUE(engine::Find<ROOT_ConfirmationPopup>()->IsOpen);
    EXPECT_TRUE(Managers::MainManager()->IsDuringMainMap());
}

TEST_F(JournalTest, TheLastLevelOpensTheEndOfTheStoryAlsoForWhoClosedTheGameBeforeIt) {
    // Completed, but its last scene was never watched, as if the game had been closed before it.
    Managers::PlayerProfile()->GetLevelData(tables::Hierarchy()->LastLevel().ID())->completed = true;
    const ROOT_Slot& slot = Managers::PlayerProfile()->SelectedSlot();
    // A copy, since the slot is a reference and would show a change on both sides of the
    // comparison below.
    const int beginning = slot.isIntroWatched;
    const ROOT_StoryJournalPopup& journal = OpenJournal();
    EXPECT_EQ(Look(End()), "How it ended: skipped");

    Row(End()).outroButton->Click();
    // The journal is still open right after the click. Without this first wait the next one would
    // be over at once, before the scene has begun.
    Await([&] { return !journal.IsOpen; });
    Await([&] {
        const ROOT_ContinuePopup* const question = engine::Find<ROOT_ContinuePopup>();
        // The scene may stop and ask whether to go on, and it would wait there for good; so the
        // question is answered whenever it is open.
        if (question && question->IsOpen) engine::Find<ROOT_IngameMenu>()->continueButton->Click();
        return journal.IsOpen;
    });
    EXPECT_EQ(Look(End()), "How it ended: seen");
    EXPECT_EQ(slot.isIntroWatched, beginning);
}

TEST_F(JournalTest, ASceneLeadsBackToItsRow) {
    // Plays one scene from the click until the player is back on the map. The skip button serves
    // twice: as the sign that the scene runs, while it is null before, and then as the thing to
    // press.
    const auto see = [&](engine::Button& scene) {
        scene.Click();
        const auto skip = [] {
            const ROOT_IngameMenu* const menu = engine::Find<ROOT_IngameMenu>();
            return menu && menu->skipButton->object->IsActive() ? menu->skipButton.Get() : nullptr;
        };
        Await(skip);
        Step(120);
        EXPECT_FALSE(Managers::MainManager()->IsDuringMainMap());
        skip()->Click();
        ReachMap();
        Step(60);
        EXPECT_TRUE(engine::Find<ROOT_StoryJournalPopup>()->IsOpen);
    };
    ROOT_StoryJournalPopup& journal = OpenJournal();
    see(*Row(1).outroButton);
    // Keys have to begin in the row whose scene was just seen, not at the top of the journal.
    EXPECT_EQ(journal.startSlot->object->Parent(), Row(1).ButtonsParent());
    see(*Row(0).introButton);
    EXPECT_EQ(journal.startSlot->object->Parent(), Row(0).ButtonsParent());
    // Watching scenes of other levels must not move the player: it is still the level the fixture
    // has set.
    EXPECT_EQ(Managers::PlayerProfile()->CurrentLevel(), "1_2");

    // It comes back only after a scene.
    Managers::MainManager()->LoadMainMenu();
    Until([] { return Managers::UIManager()->IsCurrentMainMenu(); });
    Managers::MainManager()->LoadMap();
    ReachMap();
    Step(60);
    EXPECT_FALSE(journal.IsOpen);
}

TEST_F(JournalTest, ASceneInWhichTheGameWasKilledIsThereWithItsPoster) {
    Managers::PlayerProfile()->GetLevelData("1_5")->completed = true;
    // Five of the six posters are given beforehand, so the one from this scene completes the set.
    for (const char* const other : {"poster_2", "poster_3", "poster_4", "poster_5", "poster_6"})
        ROOT_StoryAchievementsConfig::Find(other)->AddProgress(1, false);
    OpenJournal();
    Row(5).outroButton->Click();
    Await([] { return Managers::LevelLauncher()->IsPlayingOutro(); });
    // The poster has to be given for a skipped scene as well, at once and without a further step.
    Managers::LevelLauncher()->SkipCurrentTimeline(false, true);
    EXPECT_TRUE(ROOT_StoryAchievementsConfig::Find("poster_1")->FullComplete());
    const auto& achievements = Managers::ConfigManager()->AchievementsConfig->Achievements;
    // Searches by the ID of the achievements through the projection; the result is used below
    // without a test, so "five_cats" must be among them.
    const auto forAll =
        std::ranges::find(achievements, "five_cats", [](const auto& one) { return one->AchievementID; });
    EXPECT_TRUE((*forAll)->FullComplete()) << "it was the last one";
}

TEST_F(JournalTest, ASceneThatIsStartedAgainIsTheSameScene) {
    OpenJournal();
    Row(1).outroButton->Click();
    const ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    Await([&] { return launcher.IsPlayingOutro(); });
    Step(120);
    engine::Find<ROOT_IngameMenu>()->menuButton->Click();
    Step(60);
    engine::Find<ROOT_SettingsPopup>()->restartButton->Click();
    Step(60);
    engine::Find<ROOT_ConfirmationPopup>()->confirmButton->Click();
    // First the old scene has to be over, or the next wait would end with it. That one takes an
    // intro as well, so that a wrong scene fails the check below instead of never ending the wait.
    Await([&] { return !launcher.IsPlayingOutro(); });
    Await([&] { return launcher.IsPlayingIntro() || launcher.IsPlayingOutro(); });
    EXPECT_TRUE(launcher.IsPlayingOutro());
}

TEST_F(JournalTest, OfAnEpisodeAndWithoutAnything) {
    ROOT_StoryJournalPopup& journal = OpenJournal();
    const auto rows = [&] { return journal.layoutGroup->Children().size(); };
    // Rows count from 0, and End() is the number of the last one.
    EXPECT_EQ(rows(), End() + 1);
    journal.Open("episode_2");
    // Opened anew while it is open: the rows of the whole story have to go, and not stay above the
    // new ones.
    EXPECT_EQ(rows(), 7U);
    // Without scenes and with an episode that doesn't exist, the journal has to open empty and
    // report no mistake.
    Managers::MainManager()->cutscenesSpreadSheet = nullptr;
    journal.Open("episode_none");
    EXPECT_EQ(rows(), 0U);
    EXPECT_TRUE(journal.IsOpen);
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

}  // namespace
}  // namespace Root
