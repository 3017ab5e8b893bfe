#include <set>

#include <gmock/gmock.h>

#include "engine/base/Format.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Search.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/Text.h"
#include "game/data/ROOT_LangManager.h"
#include "game/flow/GameCutsceneState.h"
#include "game/level/ROOT_SummaryManager.h"
#include "game/level/ROOT_SummaryPopup.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"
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
        constexpr int patience = 60 * 90;  // the credits are long
        for (int quiet = 0; quiet < patience && !test(); ++quiet) {
            world.Step();
            if (!Said()) continue;
            Step(30);
            if (const Root::Bubble* const bubble = Said()) LookAt(*bubble);
            Managers::UIManager()->GameplayMenu()->OnContinueClick.Raise();
            Step(2);
            quiet = 0;
        }
        ASSERT_TRUE(test()) << "somebody is stuck";
    }
    static void LookAt(const Root::Bubble& bubble) {
        const Rect area = bubble.backgroundsRT->transform.WorldBounds();
        EXPECT_TRUE(engine::Camera::ScreenView().Contains(area)) << "cut: " << bubble.textT->Get();
        for (const auto& [name, person] : Managers::LevelLauncher()->SpawnedActors) {
            const auto* const speaker = person ? person->Get<Root::BubbleSpeaker>() : nullptr;
            if (!speaker || name == "cat") continue;
            const Vector2 top = speaker->BubblePoint();
            const Rect face{top - Vector2{0.25F, 0.9F}, top + Vector2{0.25F, -0.3F}};
            EXPECT_FALSE(area.Overlaps(face)) << name << " is covered: " << bubble.textT->Get();
        }
    }
    void Choose(Root::CONSTANTS::SupportedLanguages language) {
        Root::CONSTANTS::SET_LANGUAGE(language);
        ASSERT_TRUE(PlayUntil(world, [] { return !Managers::LangManager()->isReloadingLanguage; }));
    }
};

class StoryInEachLanguageTest : public StoryOnScreenTest,
                                public testing::WithParamInterface<Root::CONSTANTS::SupportedLanguages> {};

TEST_P(StoryInEachLanguageTest, EveryLineCanBeReadAndHidesNobody) {
    Choose(GetParam());
    Managers::MainManager()->StateManager->Set<Root::GameIntroState>(true);
    ReadUntil(IsBack);
    for (int level = 0; level < 30; ++level) {
        const std::string id = engine::Format("{0}_{1}", level / 10 + 1, level % 10 + 1);
        SCOPED_TRACE(id);
        Managers::MainManager()->Play(id, Root::Difficulty::Medium, false);
        ReadUntil([] { return Core() && Core()->IsRunning; });
        Trial_GameplayCore::Play(20000);
        Root::ROOT_SummaryPopup* summary = nullptr;
        ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(summary));
        ReadUntil([summary] { return summary->IsOpen; });
        if (HasFatalFailure()) return;
        Managers::SummaryManager()->OnContinueButtonClicked();
        ReadUntil(IsBack);
        Step(60);
    }
}
INSTANTIATE_TEST_SUITE_P(, StoryInEachLanguageTest,
                         testing::Values(Root::CONSTANTS::SupportedLanguages::en,
                                         Root::CONSTANTS::SupportedLanguages::de,
                                         Root::CONSTANTS::SupportedLanguages::ja));

}  // namespace
}  // namespace Trial
