/*
 * Works the windows for lessons, achievements, posters and boosters and checks that they agree
 * with the player's state. Open shows the common panel, clicks a button on it and returns the
 * window, in which buttons are then found by name or label. The colour of a button tells whether
 * its entry is finished or unlocked, so several tests compare colours taken before and after a
 * click.
 */
#include <gmock/gmock.h>

#include "engine/ui/Text.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/debug/ROOT_BoostersDebugPopup.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/debug/ROOT_DebugButtonWithSlider.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/debug/ROOT_StoryAchievementsDebugPopup.h"
#include "game/debug/ROOT_TutorialsDebugPopup.h"
#include "game/meta/achievements/ROOT_AchievementsConfig.h"
#include "game/meta/achievements/ROOT_AchievementsMessagePopup.h"
#include "game/profile/ROOT_BoostersManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/packages/TutorialPackageSO.h"
#include "game/tutorial/packages/TutorialTriggerEventSO.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "tests/game/debug/ToolsGame.h"

namespace Root {
namespace {

/// The windows that the common tools open, as a tester uses them.
class DebugPopupsTest : public ToolsGame {
protected:
    Object& Open(const std::string& button, const std::string& popup) {
        ROOT_CommonDebugPanel* panel = nullptr;
        Managers::DebugManager()->TryGetCommonDebugPanel(panel);
        panel->Show();
        panel->object->FindChild(button)->Need<engine::Button>().Click();
        // The windows are siblings of the panel, hence the step to its parent.
        Object& opened = *panel->object->Parent()->FindChild(popup);
        EXPECT_TRUE(opened.IsActive());
        return opened;
    }
    static engine::Button& ButtonOf(const Object& place, const std::string& name) {
        return place.FindBelow(name)->Need<engine::Button>();
    }
    static void Click(const Object& place, const std::string& name) { ButtonOf(place, name).Click(); }
    /// Of a generated button, which has no name of its own.
    static void ClickLabel(const Object& place, const std::string& label) {
        // The first button with the label is clicked. FAIL needs a function without a result and
        // leaves only this one, so the test runs on after it.
        for (engine::Button* const button : place.GetAllBelow<engine::Button>())
            if (button->object->GetBelow<engine::Text>()->Get() == label) return button->Click();
        FAIL() << label;
    }
    static Color ColorOf(const Object& place, const std::string& name) {
        return ButtonOf(place, name).colors.normal;
    }
    static bool IsAnnounced() {
        // No popup found counts as nothing announced.
        const auto* const message = engine::Find<ROOT_AchievementsMessagePopup>();
        return message && message->IsOpen;
    }
    static ROOT_Achievement& Find(const ROOT_AchievementsConfig& config, std::string_view id) {
        // The id has to be in the config, as the result is dereferenced at once. The reference is
        // to the live entry, whose Progress changes with the clicks.
        return **std::ranges::find(config.Achievements, id, [](const auto& one) { return one->AchievementID; });
    }

    ROOT_PlayerProfile& player = *Managers::PlayerProfile();
};

/// A moment that never comes; it only counts who waits for it.
class CountedMoment : public TutorialSystemPrototype::TutorialTriggerEventSO {
public:
    int listeners = 0;
    // The callback is dropped, so this moment can't start a lesson.
    void Listen(engine::Referable&, const std::function<void()>&) override { ++listeners; }
};

TEST_F(DebugPopupsTest, ALessonIsKnownOrComesAgain) {
    CountedMoment moment;
    // Puts the counter in place of the trigger of power_line, the one lesson whose listeners are
    // counted.
    for (const auto& package : TutorialSystemPrototype::TutorialManager::Instance()->TutorialPackages())
        if (package->TutorialPackageID() == "power_line") package->packageTriggerEvent = moment;
    // Finished before the window opens, to have a colour for known. The second id must cause no
    // reported mistake, and ResetAll has to remove it as well.
    player.AddTutorialPackageData("power_bomb");
    player.AddTutorialPackageData("of_an_older_game");

    const Object& popup = Open("Player/Lessons", "LessonsPopup");
    const std::string lesson = "power_line_button";
    const Color known = ColorOf(popup, "power_bomb_button");
    EXPECT_NE(ColorOf(popup, lesson), known);
    // A click turns the state round. Finishing the lesson registers nobody; taking it back makes
    // it listen for its trigger again.
    Click(popup, lesson);
    EXPECT_TRUE(player.CheckTutorialPackageCompleted("power_line"));
    EXPECT_EQ(ColorOf(popup, lesson), known);
    EXPECT_EQ(moment.listeners, 0);
    Click(popup, lesson);
    EXPECT_FALSE(player.CheckTutorialPackageCompleted("power_line"));
    EXPECT_NE(ColorOf(popup, lesson), known);
    EXPECT_EQ(moment.listeners, 1) << "it may begin again at once";

    Click(popup, "FinishAll");
    EXPECT_TRUE(player.CheckTutorialPackageCompleted("first_swap"));
    EXPECT_EQ(ColorOf(popup, lesson), known);
    Click(popup, "ResetAll");
    EXPECT_TRUE(player.SelectedSlot().completedTutorialPackages.IsEmpty());
    EXPECT_NE(ColorOf(popup, lesson), known);
    // FinishAll registered nobody; the second listener comes from ResetAll.
    EXPECT_EQ(moment.listeners, 2);
    Click(popup, "Close");
    EXPECT_FALSE(popup.IsActive());
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(DebugPopupsTest, AnAchievementIsGivenAndTakenBack) {
    const ROOT_Achievement& stars = Find(*Managers::ConfigManager()->AchievementsConfig, "master_and_pupil");
    const Object& popup = Open("Goals/Achievements", "AchievementsPopup");
    EXPECT_EQ(stars.Progress, 0);
    const Color locked = ColorOf(popup, stars.title);
    // The button is named by the title, and the control with the slider sits on its parent.
    const auto& row = popup.FindBelow(stars.title)->Parent()->Need<ROOT_DebugButtonWithSlider>();
    EXPECT_EQ(row.Slider()->most, 15);

    Click(popup, stars.title);
    EXPECT_EQ(stars.Progress, 1) << "the first stage";
    EXPECT_NE(ColorOf(popup, stars.title), locked);
    EXPECT_EQ(row.Slider()->Get(), 1);
    EXPECT_TRUE(IsAnnounced());
    Click(popup, stars.title);
    EXPECT_EQ(stars.Progress, 0);
    EXPECT_EQ(row.Slider()->Get(), 0);

    // Progress 7 is past the 1 of the first stage and counts as unlocked; 0 locks the entry again.
    row.Slider()->Set(7);
    EXPECT_EQ(stars.HighestUnlockedStageByProgress(), 1);
    EXPECT_NE(ColorOf(popup, stars.title), locked);
    row.Slider()->Set(0);
    EXPECT_EQ(ColorOf(popup, stars.title), locked);

    Click(popup, "UnlockAll");
    EXPECT_EQ(stars.Progress, 1);
    Click(popup, "ResetAll");
    EXPECT_THAT(player.GetUnlockedAchievements(false), testing::IsEmpty());
    // Unlocked once more, so that the ResetAll of the panel itself has something to take back.
    Click(popup, stars.title);
    Click(*Only<ROOT_CommonDebugPanel>().object->FindChild("Goals"), "ResetAll");
    EXPECT_EQ(stars.Progress, 0) << "also without the window";
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(DebugPopupsTest, ASliderBelowTheFirstGoalReachesNothing) {
    const ROOT_Achievement& letters = Find(*Managers::ConfigManager()->AchievementsConfig, "forty_letters");
    const Object& popup = Open("Goals/Achievements", "AchievementsPopup");
    auto& slider = *popup.FindBelow(letters.title)->Parent()->Need<ROOT_DebugButtonWithSlider>().Slider();
    // The first goal is 10. With 9 the progress stays 0, and the slider isn't pushed back.
    slider.Set(9);
    EXPECT_EQ(letters.Progress, 0);
    EXPECT_EQ(slider.Get(), 9);
    slider.Set(10);
    EXPECT_EQ(letters.Progress, 10);
    Click(popup, "Close");
    // Moves the slider without telling the player. Opening the window has to bring back the 10 and
    // not store the 3.
    slider.SetQuietly(3);
    Open("Goals/Achievements", "AchievementsPopup");
    EXPECT_EQ(slider.Get(), 10) << "as the player has it";
    EXPECT_EQ(letters.Progress, 10);
}

TEST_F(DebugPopupsTest, APosterIsGivenWithoutNews) {
    const ROOT_Achievement& poster = *Managers::ConfigManager()->StoryAchievementsConfig->Achievements.front();
    const Object& popup = Open("Goals/Posters", "PostersPopup");
    const Color locked = ColorOf(popup, poster.title);
    // One click completes the poster outright, and unlike an achievement it shows no message.
    Click(popup, poster.title);
    EXPECT_TRUE(poster.FullComplete());
    EXPECT_NE(ColorOf(popup, poster.title), locked);
    EXPECT_FALSE(IsAnnounced());
    Click(popup, poster.title);
    EXPECT_EQ(poster.Progress, 0);
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(DebugPopupsTest, BoostersComeAndGo) {
    ROOT_BoostersManager& boosters = *ROOT_BoostersManager::Instance;
    const std::vector<Ref<BoosterConfig>>& kinds = boosters.boostersConfig->boostersConfigs;
    const BoosterConfig& one = *kinds.front();
    const BoosterConfig& other = *kinds.back();
    const int before = boosters.GetBoosterCount(&one);

    const Object& popup = Open("Player/Boosters", "BoostersPopup");
    const engine::Text& told = popup.FindBelow("Amount")->Need<engine::Text>();
    EXPECT_EQ(told.Get(), "Not selected");
    // Nothing is selected yet, so the amount must not change.
    ClickLabel(popup, "+10");
    EXPECT_EQ(boosters.GetBoosterCount(&one), before);

    ClickLabel(popup, "All");
    // The presses add up: 10 + 10 - 1 is the 19 told below.
    for (const char* const amount : {"+10", "+10", "-1"}) ClickLabel(popup, amount);
    EXPECT_EQ(told.Get(), "All boosters selected. Change: 19");
    EXPECT_EQ(boosters.GetBoosterCount(&one), before + 19);
    ClickLabel(popup, "Set to initial");
    EXPECT_EQ(told.Get(), "All boosters selected. Change: 0");
    EXPECT_EQ(boosters.GetBoosterCount(&other), other.initialValue);

    // All get 10 more, then one alone is selected: its count goes to 0 and -10 can't push it
    // lower, while the other keeps its 10. The first and the last kind have to differ for this.
    ClickLabel(popup, "+10");
    ClickLabel(popup, one.id);
    ClickLabel(popup, "Set to 0");
    ClickLabel(popup, "-10");
    EXPECT_EQ(told.Get(), "Booster: " + one.id + " Current amount: 0");
    EXPECT_EQ(boosters.GetBoosterCount(&other), other.initialValue + 10);
    // Selecting all again starts the change from 0.
    ClickLabel(popup, "All");
    EXPECT_EQ(told.Get(), "All boosters selected. Change: 0");
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

}  // namespace
}  // namespace Root
