/*
 * Checks how players move a scene along: by tapping, by keys, by declining a lesson, or just by
 * waiting. Each test starts in the intro with its first bubble on the screen, then feeds input,
 * steps a number of frames and looks at what is said or shown. Where the intro has no fitting row,
 * a small sheet is written in the test and played by a timeline of its own on the level launcher.
 * The frame counts go with the durations in those sheets at 60 frames a second.
 */
#include "engine/draw/Camera.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/flow/GameCutsceneState.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/meta/achievements/ROOT_AchievementsMessagePopup.h"
#include "game/meta/achievements/ROOT_AchievementsPopupRow.h"
#include "game/meta/achievements/ROOT_StoryAchievement.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_ContinuePopup.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

/// How players tell a scene that they have read or seen enough.
class GoOnTest : public WholeGame {
protected:
    // The intro can begin only from a running game, hence the title first. Waiting for the first
    // bubble lets every test rely on Said() finding one at its start.
    void SetUp() override {
        GoToTitle();
        Managers::MainManager()->StateManager->Set<GameIntroState>(true);
        Until([] { return Said(); });
    }
    // Gives the first bubble that is up and not yet on its way out, or null. A fading bubble is
    // still active, so without the second check old words would pass for current ones.
    static Bubble* Said() {
        for (const Ref<Bubble>& bubble : Managers::UIManager()->BubbleCanvas()->Bubbles())
            if (bubble && bubble->IsActive() && !bubble->IsHiding()) return bubble;
        return nullptr;
    }
    // Presses and releases in separate frames, so that the game sees both. The place is given in
    // the world and turned into screen coordinates with the camera as it stands now.
    void Tap(engine::Vector2 world) {
        engine::Input::Feed({engine::InputEvent::PointerDown{0, engine::Camera::Main()->WorldToScreen(world)}});
        Step();
        engine::Input::Feed({engine::InputEvent::PointerUp{0}});
        Step();
    }
};

TEST_F(GoOnTest, ATapAnywhereAndTheKeysForYesDo) {
    // Waits for a line, gives it 30 frames to open, acts, and expects the line to be gone. The
    // words are copied beforehand because the next line may appear in the same bubble.
    const auto hears = [this](const auto& act) {
        Until([] { return Said(); });
        Step(30);
        const std::string line = Said()->textT->Get();
        act(*Said());
        EXPECT_TRUE(!Said() || Said()->textT->Get() != line) << line;
    };
    // One unit below the bubble point is the speaker's own body. The next two taps hit the bubble
    // itself and a spot in the scene.
    hears([this](const Bubble& bubble) { Tap(bubble.Speaker()->BubblePoint() - Vector2{0, 1}); });
    hears([this](const Bubble& bubble) { Tap(bubble.backgroundsRT->transform.WorldBounds().Center()); });
    hears([this](const Bubble&) { Tap({-3, -2}); });
    hears([this](const Bubble&) { Press(engine::Key::Space); });
    hears([this](const Bubble&) { Press(engine::Key::Return); });
}

TEST_F(GoOnTest, WhatLiesAboveTheSceneKeepsItsTaps) {
    Step(30);
    const Bubble* const bubble = Said();
    ROOT_ConfirmationPopup::AskYesOrNo({.title = "Tea?"});
    Step(60);
    // Neither this tap beside the popup nor the key may reach the scene below, so the same bubble
    // must still be up when the popup has closed.
    Tap({0, -4});
    Press(engine::Key::Left);
    Managers::UIManager()->CloseAll();
    Step(60);
    EXPECT_EQ(Said(), bubble);
}

TEST_F(GoOnTest, WhoKnowsWhatASceneTeachesNeedNotDoIt) {
    auto sheet = std::make_shared<ROOT_TimelineSheet>();
    sheet->Rows = {{.ev = "TUTORIAL_HINT", .places = {"Sofa(apt=Sofa)"}}};
    const Ref script =
        ROOT_Timeline::Builder(Managers::LevelLauncher()->object).PopulateFrom(std::move(sheet)).Collect();
    script->Play();
    Step(60);
    ASSERT_FALSE(script->AllEventsFinished);
    engine::FindObject("DeclineLesson")->Need<engine::Button>().Click();
    Step(5);
    // A finished timeline may already have been removed, which leaves the reference empty, so that
    // counts as finished too.
    EXPECT_TRUE(!script || script->AllEventsFinished);
}

TEST_F(GoOnTest, WhoWantsNoLessonNeedNotWaitForTheNextRow) {
    auto sheet = std::make_shared<ROOT_TimelineSheet>();
    // The last row waits 9 seconds. The refusal must lift the block within 5 frames, long before
    // that row is due, and must not end the script, which still has the sound to play.
    sheet->Rows = {{.ev = "TUTORIAL", .args = {"2"}}, {.ev = "TUTORIAL_HINT"}, {.ev = "SOUND", .delay = 9}};
    const Ref script =
        ROOT_Timeline::Builder(Managers::LevelLauncher()->object).PopulateFrom(std::move(sheet)).Collect();
    script->Play();
    Step(60);
    EXPECT_TRUE(Managers::InputManager()->TutorialBlockActive);
    Managers::UIManager()->UITutorialBubbleCanvas()->TutorialNo();
    Step(5);
    EXPECT_FALSE(Managers::InputManager()->TutorialBlockActive);
    EXPECT_FALSE(script->AllEventsFinished);
}

TEST_F(GoOnTest, ACaptionOverAnEarlierOneStaysForItsOwnTime) {
    auto sheet = std::make_shared<ROOT_TimelineSheet>();
    // The dots let the next row start without waiting for this one. The first caption would end
    // after 1 second, while the second begins at 0.5 and ends at 2.5 seconds.
    sheet->Rows = {{.ev = "CUTSCENETEXT...", .duration = 1, .args = {"60"}, .text = "story_1_1_in_1"},
                   {.ev = "CUTSCENETEXT", .delay = 0.5F, .duration = 2, .text = "story_1_1_in_2"}};
    const Object& caption = *Managers::UIManager()->CutsceneText();
    const Ref words = caption.GetBelow<engine::Text>(engine::Seek::All);
    const float ownSize = words->size;
    // The intro's own timeline is halted so that none of its rows changes the caption meanwhile.
    Managers::LevelLauncher()->CurrentTimeline()->Pause();
    const Ref script =
        ROOT_Timeline::Builder(Managers::LevelLauncher()->object).PopulateFrom(std::move(sheet)).Collect();
    script->Play();
    // After 45 frames, or 0.75 seconds, the second caption is up and must not keep the size 60 of
    // the first. At 1.75 seconds the end of the first must not have closed it, and at 2.75 its own
    // time is over.
    Step(45);
    EXPECT_EQ(words->size, ownSize);
    Step(60);
    EXPECT_TRUE(caption.IsActive());
    Step(60);
    EXPECT_FALSE(caption.IsActive());
}

/// On a narrow screen they would meet.
TEST_F(GoOnTest, AMessageStandsAboveTheLineThatSaysHow) {
    ROOT_AchievementsMessagePopup* message = nullptr;
    ROOT_ContinuePopup* how = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(message) && Managers::UIManager()->TryGetUIElement(how));
    // The lower line has to be open before the two are compared, as its place counts only while it
    // is shown.
    Until([how] { return how->IsOpen; });
    message->InitRow("", *ROOT_StoryAchievementsConfig::Find("poster_1"));
    message->Open(true);
    EXPECT_GT(message->achievementRow->object->transform.WorldBounds().min.y,
              how->text->object->transform.WorldBounds().max.y);
}

TEST_F(GoOnTest, NobodyHasToWaitForWaysAndCaptions) {
    int frames = 0;
    // Each press takes two frames. The limit of 3600 keeps the loop finite if the scene never
    // ends, and a scene that is skipped through must be over in less than 1500 frames, or 25
    // seconds.
    for (; frames < 3600 && Managers::LevelLauncher()->IsPlayingCutscene(); frames += 2) Press(engine::Key::Space);
    EXPECT_LT(frames, 1500);
}

}  // namespace
}  // namespace Root
