#include "engine/input/Input.h"
#include "game/timeline/bubbles/BubbleComponentTutorialQuestion.h"
#include "game/ui/widgets/Button.h"
#include "tests/game/tutorial/LessonGame.h"

namespace Root {
namespace {

using testing::IsEmpty;

/// The first move of all at the fish market, which asks before it teaches.
class PackagesTest : public LessonGame {
protected:
    void Begin() {
        PlayLevel("2_1");
        Until([] { return Packages().TutorialActive() && engine::Find<BubbleComponentTutorialQuestion>(); });
        Step(60);
    }
    static bool IsBehind() { return Managers::PlayerProfile()->CheckTutorialPackageCompleted("first_swap"); }
    void Answer(bool isKnown) {
        const auto& question = engine::Find<BubbleComponentTutorialQuestion>();
        hand.Tap(hand.PixelOf(*(isKnown ? question->tutorialButtonYes : question->tutorialButtonNo)->object));
    }
};

TEST_F(PackagesTest, WhoKnowsItIsLeftAlone) {
    Begin();
    Answer(true);
    Step(60);
    ExpectFreedom("a yes");
    EXPECT_TRUE(IsBehind());
    Managers::MainManager()->LoadMap();
    ReachMap();
    PlayLevel("2_1");
    Step(120);
    ExpectFreedom("the second time");
}

TEST_F(PackagesTest, WhoDoesntMakesTheFirstSwap) {
    Begin();
    Answer(false);
    Until([] { return Lights().size() == 2; });
    Step(30);
    hand.Drag(Lights().back(), Lights().back() + Vector2{0, 100}, 10);
    Step(60);
    EXPECT_FALSE(IsBehind()) << "another swap";
    hand.Drag(Lights().front(), Lights().back(), 20);
    Until(IsBehind);
    ExpectFreedom("the swap");
    EXPECT_THAT(mistakes.lines, IsEmpty());
}

TEST_F(PackagesTest, BothAnswersCanBeGivenByKeys) {
    Begin();
    Press(engine::Key::Right);  // the first one only shows what is selected
    Press(engine::Key::Right);
    Press(engine::Key::Return);
    Until([] { return Lights().size() == 2; });
    Step(30);
    Press(engine::Key::Return);
    Until(IsBehind);
    ExpectFreedom("the swap");
}

}  // namespace
}  // namespace Root
