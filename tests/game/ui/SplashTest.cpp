/*
 * Checks the splash screen within a real start of the game: how its film begins, and what ends it.
 * SetUp writes its own settings and screen, loads the base scene and waits until the film plays,
 * so each test begins in the middle of the film. From there the film runs out, is held up by a
 * lost focus, is cut short by a key, or is overtaken by a change to the title.
 */
#include <gmock/gmock.h>

#include "engine/app/App.h"
#include "engine/film/VideoPlayer.h"
#include "engine/input/Input.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/ui/ROOT_SplashScreen.h"
#include "game/ui/ROOT_UIManager.h"
#include "tests/Content.h"
#include "tests/game/genre/TrialGame.h"

namespace Root {
namespace {

/// A start that shows a picture, and then the film of two seconds which tools/make-test-film makes. Its player is
/// off until then.
class SplashTest : public Trial::TrialGame {
protected:
    // The content has to be written before the scene is loaded, since the start reads its settings
    // from it. If the film doesn't begin, the assertion ends the test here instead of letting it
    // fail later for unclear reasons.
    void SetUp() override {
        // Builds on the ordinary splash screen and changes one thing: the child named Film is off.
        content.Write("Templates/screens/PictureFirst",
                      R"({ "use": "screens/Splash", "children": [ { "name": "Film", "active": false } ] })");
        content.Write("Settings/Start/Splash", R"({
            "class": "SplashScreenConfig", "splashScreen": "screens/PictureFirst", "SplashVideoClip": "lantern",
            "showSplashScreenDataList": [ { "platformType": "Mobile", "showSplashScreenType": 3 } ] })");
        engine::Scenes::Load("base");
        ASSERT_TRUE(PlayUntil(world, IsPlaying));
    }

    // Also false when there is no splash screen at all, so it can still be asked after the screen
    // has gone.
    static bool IsPlaying() {
        const auto* const splash = engine::Find<ROOT_SplashScreen>();
        return splash && splash->VideoPlayer->IsPlaying();
    }

    const engine::Content content;
};

TEST_F(SplashTest, AFilmFollowsThePictures) {
    int frames = 0;
    // Two seconds at 60 frames each are 120 frames, with 5 to spare either way. The bound of 600
    // only keeps a film that doesn't end from hanging the test.
    for (; frames < 600 && IsPlaying(); ++frames) world.Step();
    EXPECT_NEAR(frames, 120, 5);
    // The manager is checked for null first, as the condition may be asked before there is one.
    EXPECT_TRUE(
        PlayUntil(world, [] { return Managers::UIManager() && Managers::UIManager()->IsCurrentMainMenu(); }));
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(SplashTest, AFilmEndsOnlyForWhoLooksOn) {
    engine::App::FocusChanged().Raise(false);
    // 300 frames are 5 seconds, well over the film's two, so it would have ended by now if the
    // player were looking.
    for (int frame = 0; frame < 300; ++frame) world.Step();
    EXPECT_TRUE(engine::Find<ROOT_SplashScreen>());
    engine::App::FocusChanged().Raise(true);
    EXPECT_TRUE(PlayUntil(world, [] { return !engine::Find<ROOT_SplashScreen>(); }));
}

TEST_F(SplashTest, AnyKeyEndsIt) {
    engine::Input::Feed({engine::InputEvent::KeyDown{engine::Key::Space}});
    engine::Input::Advance();
    EXPECT_TRUE(PlayUntil(
        world, [] { return !IsPlaying(); }, 3));
    // Input is fed through static calls and not through this test's world, so the pressed key is
    // cleared for the tests that follow.
    engine::Input::Reset();
}

TEST_F(SplashTest, LeavesWithWhoGoesToTheTitleMeanwhile) {
    // Waits for the game to have loaded behind the film, because only then can the title be asked
    // for.
    ASSERT_TRUE(PlayUntil(world, [] { return Managers::MainManager()->GameLoaded; }));
    Managers::MainManager()->LoadMainMenu();
    EXPECT_TRUE(PlayUntil(world, [] { return !engine::Find<ROOT_SplashScreen>(); }));
}

}  // namespace
}  // namespace Root
