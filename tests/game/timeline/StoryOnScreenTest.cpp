/*
 * Plays the story with its bubbles, menus, music and levels, as players see it. ReadUntil() drives
 * most of it: it steps the world, inspects each bubble with LookAt() and clicks on until a given
 * condition holds. One test reads the whole story in several languages and screen widths, and
 * another taps through a fade. The last one disturbs scenes in many ways and compares the state
 * afterwards, taken by Present(), with that of a level or map reached without disturbance.
 */
#include <array>
#include <map>

#include <gmock/gmock.h>

#include "engine/app/App.h"
#include "engine/base/Format.h"
#include "engine/base/Random.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Time.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundSource.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/data/ROOT_LangManager.h"
#include "game/flow/GameCutsceneState.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "tests/Hand.h"
#include "tests/game/genre/TrialGame.h"

namespace Trial {
namespace {

using engine::Rect;
using engine::Vector2;
using Root::Managers;

/// The story as players see it: with its bubbles, between play and summaries.
class StoryOnScreenTest : public TrialGame {
protected:
    StoryOnScreenTest() {
        engine::Screen::Resize(1820, 1024);
        engine::World::Part<engine::Layouts>();
    }

    // Leaves out bubbles that are fading away, since they stay active until the fade is done and
    // would be read a second time.
    static Root::Bubble* Said() {
        for (const auto& bubble : Managers::UIManager()->BubbleCanvas()->Bubbles())
            if (bubble && bubble->IsActive() && !bubble->IsHiding()) return bubble;
        return nullptr;
    }
    void Step(int frames) {
        for (int i = 0; i < frames; ++i) world.Step();
    }
    /// On the map, or after the story's end at the title.
    static bool IsBack() {
        return Managers::MainManager()->IsDuringMainMap() || Managers::UIManager()->IsCurrentMainMenu();
    }
    /// Reads all that is said until something has come, with a look at each bubble.
    template <class Test>
    void ReadUntil(const Test& test) {
        // Counts frames without a bubble, not the whole length: 60 * 90 = 5400 frames are a minute
        // and a half of silence. Each bubble that is read sets the count back, so a long scene
        // passes as long as somebody keeps talking.
        constexpr int patience = 60 * 90;  // the credits are long
        for (int quiet = 0; quiet < patience && !test(); ++quiet) {
            world.Step();
            // Nobody here plays the minigames, so they are closed as soon as one appears.
            // Otherwise the story would wait behind them.
            if (auto* const minigame = engine::Find<Root::ROOT_Minigame>()) minigame->OnCloseMiniGameByX();
            if (!Said()) continue;
            // Gives the bubble time to open, so that its final size is measured. It may have gone
            // by itself meanwhile, hence the second question.
            Step(30);
            if (const Root::Bubble* const bubble = Said()) LookAt(*bubble);
            Managers::UIManager()->GameplayMenu()->OnContinueClick.Raise();
            Step(2);
            quiet = 0;
        }
        // A failure here leaves only this function. Callers that need to stop as well have to ask
        // HasFatalFailure().
        ASSERT_TRUE(test()) << "somebody is stuck";
    }
    // The bubble must lie wholly in view, clear of the menu's visible buttons and of all faces,
    // and whoever speaks must be in view too. The bubble's words are part of each message, so a
    // failure names the line to look for.
    static void LookAt(const Root::Bubble& bubble) {
        const Rect area = bubble.backgroundsRT->transform.WorldBounds();
        const Rect view = engine::Camera::ScreenView();
        EXPECT_TRUE(view.Contains(area)) << "cut: " << bubble.textT->Get();
        const Root::ROOT_IngameMenu& menu = *Managers::UIManager()->GameplayMenu();
        for (const auto& button : {menu.skipButton, menu.menuButton, menu.continueButton})
            if (button->object->IsActive())
                EXPECT_FALSE(area.Overlaps(button->object->transform.WorldBounds()))
                    << button->object->Name() << " hides words: " << bubble.textT->Get();
        // Some lines are told by nobody in the scene, and then there is no point to check.
        if (const Root::BubbleSpeaker* const speaker = bubble.Speaker())
            EXPECT_TRUE(view.Contains(speaker->BubblePoint())) << "unseen speaker: " << bubble.textT->Get();
        // Covers everybody on the stage, not just the speaker. Entries may be empty when somebody
        // has left, and the cat is exempt.
        for (const auto& [name, person] : Managers::LevelLauncher()->SpawnedActors) {
            const auto* const speaker = person ? person->Get<Root::BubbleSpeaker>() : nullptr;
            if (!speaker || name == "cat") continue;
            const Vector2 top = speaker->BubblePoint();
            // The box is half a unit wide and reaches from 0.9 to 0.3 below the bubble point. The
            // gap above it leaves room for the bubble's tip, which may come close to the head.
            const Rect face{top - Vector2{0.25F, 0.9F}, top + Vector2{0.25F, -0.3F}};
            EXPECT_FALSE(area.Overlaps(face)) << name << " is covered: " << bubble.textT->Get();
        }
    }
    static bool IsTold() { return Managers::LevelLauncher()->IsPlayingCutscene(); }

    /// What a scene could leave behind: the view, music, time, input and what lies over the level.
    using State = std::map<std::string, std::string>;
    // Turns everything into text, so that two states compare in one go and a difference can be
    // read in the output. The view is rounded to two decimals to pass over tiny differences
    // between floats, and the volume counts only while music plays.
    static State Present() {
        const Root::ROOT_UIManager& ui = *Managers::UIManager();
        const engine::SoundSource* const music = Managers::AudioManager()->MusicSourceInUsage();
        const Rect view = engine::Camera::Main()->View();
        const auto text = [](const auto& value) { return engine::Format("{0}", value); };
        return {
            {"view", engine::Format("{0:.2f} {1:.2f} {2:.2f}", view.Center().x, view.Center().y, view.Height())},
            {"music", music && music->IsPlaying() ? text(music->volume) : "none"},
            {"time", text(engine::Time::Scale())},
            {"blocked", text(engine::NameOf(Root::InputHold::OnScreen().by))},
            {"view of players", text(Managers::InputManager()->CurrentView()->object->Name())},
            {"HUD", text(ui.GameplayMenu()->IsEnabled && ui.GameplayMenu()->CurrentVisibilityHUD)},
            {"curtain", text(ui.IsCurtainActive())},
            {"curtain of scenes", text(ui.SheetCurtain()->object->IsActive())},
            {"popups", text(ui.OpenedPopupsCount())},
            {"bubble", text(Said() != nullptr)}};
    }
    // New texts are loaded over several frames. The story must not start before that, or its first
    // lines would be measured in the old language.
    void Choose(Root::CONSTANTS::SupportedLanguages language) {
        Root::CONSTANTS::SET_LANGUAGE(language);
        ASSERT_TRUE(PlayUntil(world, [] { return !Managers::LangManager()->isReloadingLanguage; }));
    }
};

struct Reader {
    Root::CONSTANTS::SupportedLanguages language;
    // The height is 1024 each time, so 1820, 1638 and 1366 stand for screens of about 16:9, 16:10
    // and 4:3. Narrow ones leave the least room for bubbles.
    int width;  ///< of the screen
};
class StoryInEachLanguageTest : public StoryOnScreenTest, public testing::WithParamInterface<Reader> {};

// Reads the intro and then all thirty levels in order, each with the scenes before and after it.
// It runs once for each reader listed below.
TEST_P(StoryInEachLanguageTest, EveryLineCanBeReadAndHidesNobody) {
    engine::Screen::Resize(GetParam().width, 1024);
    Choose(GetParam().language);
    Managers::MainManager()->StateManager->Set<Root::GameIntroState>(true);
    ReadUntil(IsBack);
    for (int level = 0; level < 30; ++level) {
        // Ten levels make a chapter and both numbers count from 1: level 0 gives 1_1, 9 gives
        // 1_10, 10 gives 2_1 and 29 gives 3_10.
        const std::string id = engine::Format("{0}_{1}", level / 10 + 1, level % 10 + 1);
        SCOPED_TRACE(id);
        // The last argument is false so that the scene before the level is played rather than
        // skipped.
        Managers::MainManager()->Play(id, Root::Difficulty::Medium, false);
        ReadUntil([] { return Core() && Core()->IsRunning; });
        Trial_GameplayCore::Play(20000);
        Root::ROOT_SummaryPopup* summary = nullptr;
        ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(summary));
        ReadUntil([summary] { return summary->IsOpen; });
        // An assertion that failed inside ReadUntil() has not ended this test. Without this line
        // the loop would go on with a story that is stuck.
        if (HasFatalFailure()) return;
        Managers::SummaryManager()->OnContinueButtonClicked();
        ReadUntil(IsBack);
        Step(60);
    }
}
INSTANTIATE_TEST_SUITE_P(, StoryInEachLanguageTest,
                         testing::Values(Reader{Root::CONSTANTS::SupportedLanguages::en, 1820},
                                         Reader{Root::CONSTANTS::SupportedLanguages::de, 1366},
                                         Reader{Root::CONSTANTS::SupportedLanguages::de, 1638},
                                         Reader{Root::CONSTANTS::SupportedLanguages::ja, 1820}));

TEST_F(StoryOnScreenTest, WhoTapsToSkipASceneWhileItFadesInIsHeard) {
    Managers::MainManager()->Play("1_10", Root::Difficulty::Medium, false);
    const Root::ROOT_UIManager& ui = *Managers::UIManager();
    ASSERT_TRUE(PlayUntil(world, IsTold));
    Step(10);
    // Makes sure that the fade is still going on. After it, the tap would prove nothing.
    ASSERT_TRUE(ui.IsCurtainActive() || ui.SheetCurtain()->object->IsActive());
    // A real tap on the button's pixel, not a raised event, so a curtain that caught input would
    // make the test fail.
    engine::Hand(world).Tap(engine::Hand::PixelOf(*ui.GameplayMenu()->skipButton->object));
    EXPECT_FALSE(IsTold());
}

// For each level drawn, the state after starting it without its intro is the measure. The intro is
// then played for a random time and skipped, left, paused or put out of focus, after which the
// level must stand just as if there had been no intro.
TEST_F(StoryOnScreenTest, WhateverHappensToASceneLeavesAllInOrder) {
    // The seed is fixed, so a round that fails comes with the same level and the same moments in
    // the next run.
    engine::Random chance(20);
    std::map<std::string, State> expected;
    Root::ROOT_MainManager& game = *Managers::MainManager();
    const auto play = [&](const std::string& level, bool skipsIntro) {
        game.Play(level, Root::Difficulty::Medium, skipsIntro);
        // Waits for the level itself if the intro is skipped and otherwise for the scene to begin,
        // for at most 3000 frames.
        PlayUntil(
            world, [skipsIntro] { return skipsIntro ? Core() && Core()->IsRunning : IsTold(); }, 3000);
    };
    // Three seconds of frames let fades and camera moves end before the state is taken. The same
    // stretch shows whether sound is running, since its clock stands still when paused.
    const auto stateOf = [&] {
        const double before = engine::Sound::Clock();
        Step(180);
        State state = Present();
        state["sound"] = engine::Sound::Clock() > before ? "on" : "paused";
        return state;
    };
    const auto leave = [&] {
        // Set before the map is loaded, so that leaving doesn't bring on the closing scene.
        Managers::LevelLauncher()->SkipOutro = true;
        game.LoadMap();
        ReadUntil(IsBack);
    };
    for (int round = 0; round < 100; ++round) {
        const std::string level = engine::Format("{0}_{1}", chance.Between(1, 3), chance.Between(1, 10));
        // Each level is measured at its first use only, and the map after the first time a level
        // is left.
        if (!expected.contains(level)) {
            play(level, true);
            expected[level] = stateOf();
            leave();
            if (!expected.contains("map")) expected["map"] = stateOf();
        }
        play(level, false);
        // Up to 900 frames of the scene, but no longer than it lasts. Bubbles are clicked on about
        // once a second, so the disturbance also falls on later lines.
        for (int frames = chance.Between(0, 900); frames > 0 && IsTold(); --frames) {
            if (Said() && frames % 60 == 0) Managers::UIManager()->GameplayMenu()->OnContinueClick.Raise();
            world.Step();
        }
        const int what = round % 4;
        SCOPED_TRACE(engine::Format("round {0}: {1} is {2}", round, level,
                                    std::array{"skipped", "left", "paused", "out of focus"}[what]));
        if (what == 0) Managers::UIManager()->GameplayMenu()->OnSkipClick.Raise();
        // Whoever leaves never gets to the level. The map is compared instead, and the rest of the
        // round, which waits for the level, is left out.
        if (what == 1) {
            leave();
            ASSERT_EQ(stateOf(), expected["map"]);
            continue;
        }
        if (what == 2) {
            Managers::UIManager()->OpenPopup<Root::ROOT_SettingsPopup>();
            Step(chance.Between(1, 90));
            Managers::UIManager()->CloseAll();
        }
        if (what == 3) {
            engine::App::FocusChanged().Raise(false);
            Step(chance.Between(1, 90));
            // After the focus is back, 30 frames pass before all popups are closed, so that one
            // brought up by the loss of focus can't hold the scene up.
            engine::App::FocusChanged().Raise(true);
            Step(30);
            Managers::UIManager()->CloseAll();
        }
        ReadUntil([] { return Core() && Core()->IsRunning; });
        ASSERT_EQ(stateOf(), expected[level]);
        leave();
    }
}

}  // namespace
}  // namespace Trial
