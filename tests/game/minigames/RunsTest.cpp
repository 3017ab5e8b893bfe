/*
 * Plays whole runs of a drag-and-drop minigame in a level and checks what comes of them: the stars
 * left, the score, whether the level waits, and which of the two counters, won or lost, goes up. A
 * run starts with Begin and passes through restarts, pauses and popups. Ends that come only after
 * some frames are awaited with AwaitEnd before the counters are read. Two further minigames are
 * started directly with Init, to check their own way out.
 */
#include "engine/scene/Time.h"
#include "engine/ui/Widget.h"
#include "game/core/BalanceParameter.h"
#include "game/core/genre/IBalanceManager.h"
#include "game/minigames/MinigameTutorialPopup.h"
#include "game/minigames/draganddrop/ROOT_DraggedAndDropped.h"
#include "game/minigames/draganddrop/ROOT_MinigameDragAndDrop.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "tests/game/minigames/MinigameGame.h"

/// How a run begins and ends, whatever is played in it.

namespace Root {
namespace {

class MinigameRunsTest : public MinigameGame {
protected:
    MinigameRunsTest() : MinigameGame("SetTheTable") {}

    // Solves the table through its button handlers, without a pointer. Each element is moved
    // between press and release, so that the release finds it at its slot. The assertion leaves
    // only this function when it fails, and the calling test goes on.
    void Win() {
        auto& table = dynamic_cast<ROOT_MinigameDragAndDrop&>(*minigame);
        for (const auto& pair : table.pairs) {
            table.OnButtonDown(*pair.draggedElement);
            pair.draggedElement->object->transform.SetWorldPosition(
                Vector2(pair.slotObject->transform.WorldPosition()));
            table.OnButtonUp(*pair.draggedElement);
        }
        ASSERT_TRUE(minigame->IsWon());
    }
    // Steps frames until the engine's clock has moved on by the given seconds, so it needs a clock
    // that runs: with time standing still the loop wouldn't end. It can overshoot by up to one
    // frame.
    void Play(float seconds) {
        for (const double end = engine::Time::Now() + seconds; engine::Time::Now() < end;) Step();
    }
};

TEST_F(MinigameRunsTest, TimeTakesOneStarAfterAnother) {
    Begin();
    EXPECT_EQ(minigame->StarsLeft, 3U);
    Play(10);
    EXPECT_EQ(minigame->StarsLeft, 2U);
    // A restart gives back the star that was lost and starts its times anew: the 24 and 22 seconds
    // below count from here.
    minigame->OnMinigameRestart();
    EXPECT_EQ(minigame->StarsLeft, 3U);
    // Each frame now covers a hundred times as much game time, so a star's time can pass in the
    // middle of one frame.
    engine::Time::SetScale(100);
    Play(24);
    EXPECT_EQ(minigame->StarsLeft, 1U) << "also when a frame takes long";
    Play(22);
    EXPECT_EQ(minigame->StarsLeft, 0U);
    EXPECT_TRUE(minigame->IsRunning()) << "it can still be solved";
    AwaitEnd();
    EXPECT_EQ(lost, 1);
}

TEST_F(MinigameRunsTest, OnlyThoseStarsAreSeenThatTheTableHasTimesFor) {
    const auto& genre = *MechanicsConnector::CurrentMechanicsModel();
    // This has to happen before Begin, so that the run starts with times for two stars only. Then
    // the star at index 2 is hidden while the one at index 1 stays.
    genre.BalanceManager->BalanceParameters().Remove("star3Time%MinigameDragAndDrop");
    Begin();
    const auto& stars = minigame->MinigamePopup->starsData;
    EXPECT_TRUE(stars[1].starObject->IsActive());
    EXPECT_FALSE(stars[2].starObject->IsActive());
}

TEST_F(MinigameRunsTest, WhoeverHasWonKeepsIt) {
    Begin();
    Win();
    // After the win neither a restart nor closing the popup may turn it into a loss, which is why
    // lost must still be 0 below.
    minigame->OnMinigameRestart();
    minigame->PauseMinigame(false);
    Step(300);
    EXPECT_TRUE(minigame->IsRunning()) << "a pause holds up the end too";
    minigame->ResumeMinigame(false);
    minigame->MinigamePopup->Close();  // by its button
    AwaitEnd();
    EXPECT_EQ(won, 1);
    EXPECT_EQ(lost, 0);
    EXPECT_EQ(Managers::ScoreManager()->Score(), 45U);
}

TEST_F(MinigameRunsTest, ItEndsAlsoWhileTheLevelsTimeStandsStill) {
    Begin();
    engine::Time::SetScale(0);
    // Winning takes no game time, as the handlers are called directly. What is left to happen at
    // scale 0 is the end itself.
    Win();
    AwaitEnd();
    EXPECT_EQ(won, 1);
}

TEST_F(MinigameRunsTest, LeavingItEarnsNothingAndTheLevelGoesOn) {
    Begin();
    minigame->MinigamePopup->Close();
    // The run is told to end a second time, and still lost may go up only once.
    minigame->OnMinigameFinish(false);
    AwaitEnd();
    EXPECT_TRUE(minigame->Interrupted);
    EXPECT_EQ(won, 0);
    EXPECT_EQ(lost, 1);
    EXPECT_EQ(Managers::ScoreManager()->Score(), 0U);
    EXPECT_NE(Managers::InputManager()->CurrentView(), minigame.Get());
}

TEST_F(MinigameRunsTest, TheHintPausesItUntilItIsClosed) {
    Begin();
    minigame->MinigamePopup->hintButton->Click();
    MinigameTutorialPopup& hint = *engine::Find<MinigameTutorialPopup>();
    // This pair of pause and resume comes while the hint holds its own pause, and mustn't lift
    // that one.
    minigame->PauseMinigame(false);
    minigame->ResumeMinigame(false);
    EXPECT_TRUE(minigame->IsPaused());
    hint.Close();
    EXPECT_FALSE(minigame->IsPaused());
    // Now the run ends under an open hint, which has to close along with it.
    hint.Open(*minigame);
    minigame->OnMinigameFinish(true);
    Step(30);
    EXPECT_FALSE(hint.IsOpen);
}

TEST_F(MinigameRunsTest, WhatIsHeldWhenAPopupComesIsLetGo) {
    Begin();
    const auto& pairs = dynamic_cast<ROOT_MinigameDragAndDrop&>(*minigame).pairs;
    const Object& cup = *pairs[0].draggedElement->object;
    const Object& other = *pairs[1].draggedElement->object;
    // A copy, since the cup's own position changes as soon as it is carried.
    const Vector2 home = cup.transform.WorldPosition();
    const Vector2 middle = minigame->Boundaries().Center();
    // Presses on the thing and drags it to the middle, without a release, so it is still held
    // afterwards.
    const auto carry = [&](const Object& thing) {
        minigame->MinigamePopup->Touch(ActionButtonEventType::ButtonDown, thing.transform.WorldPosition());
        minigame->MinigamePopup->Touch(ActionButtonEventType::ButtonHold, middle);
    };
    carry(cup);
    minigame->PauseMinigame(false);
    minigame->ResumeMinigame(false);
    Step(30);
    // Carrying a second thing shows that the cup was really let go: it lies at home again, and the
    // new drag doesn't move it.
    carry(other);
    EXPECT_LT(Distance(cup.transform.WorldPosition(), home), 0.01F);
    EXPECT_LT(Distance(other.transform.WorldPosition(), middle), 0.01F);
}

TEST_F(MinigameRunsTest, WhatCantBePlayedLetsTheLevelGoOn) {
    dynamic_cast<ROOT_MinigameDragAndDrop&>(*minigame).background = nullptr;
    // A table without its background can't start, so the callback for a loss has to come at once,
    // within this call.
    launcher->OnActionStart(
        *launcher->object, [this] { ++won; }, [this] { ++lost; });
    EXPECT_FALSE(Core().IsPaused());
    EXPECT_EQ(lost, 1);
    launcher->singleMinigame = nullptr;
    // With no minigame to start and empty callbacks, the launcher must neither call them nor leave
    // the level paused.
    launcher->OnActionStart(*launcher->object, {}, {});
    EXPECT_FALSE(Core().IsPaused());
    EXPECT_THAT(mistakes.lines, testing::SizeIs(2));
}

TEST_F(MinigameRunsTest, OneInsideAnotherLetsThatWait) {
    Begin();
    const Ref<ROOT_Minigame> inner = Template<ROOT_Minigame>("minigames/SetTheTable").Copy();
    inner->Init(ROOT_Minigame::MinigameParameters{});
    // The end of the inner one mustn't wake the level while the outer one still runs. Only the
    // outer one's end does that.
    inner->OnMinigameFinish(false);
    EXPECT_TRUE(Core().IsPaused());
    EXPECT_TRUE(minigame->IsRunning());
    minigame->OnMinigameFinish(false);
    EXPECT_FALSE(Core().IsPaused());
}

TEST_F(MinigameRunsTest, TheLevelEndsItToo) {
    Begin();
    MechanicsConnector::CurrentMechanicsModel()->LevelManager->CompleteLevel("1", true);
    EXPECT_FALSE(minigame->IsRunning());
    EXPECT_TRUE(minigame->Interrupted);
}

class WithoutPopupTest : public MinigameGame, public testing::WithParamInterface<const char*> {
protected:
    // GetParam can be used here already, because GoogleTest sets the parameter before it
    // constructs the fixture.
    WithoutPopupTest() : MinigameGame(GetParam()) {}
};

TEST_P(WithoutPopupTest, HasItsOwnWayOutForWhoMayLeave) {
    // The same minigame is played twice, so the second Init must also cope with what the first run
    // left behind. Who may not leave gets no close button, and there Skip ends the run.
    for (const bool mayLeave : {false, true}) {
        minigame->Init({.closable = mayLeave, .withSlider = false});
        Step(30);
        ASSERT_TRUE(minigame->IsRunning());
        EXPECT_EQ(minigame->closeButton->object->IsActive(), mayLeave);
        mayLeave ? minigame->closeButton->Click() : minigame->Skip();
        EXPECT_FALSE(minigame->IsRunning());
        Step(30);
    }
}
INSTANTIATE_TEST_SUITE_P(, WithoutPopupTest, testing::Values("NailTheStep", "SawThePlank"));

}  // namespace
}  // namespace Root
