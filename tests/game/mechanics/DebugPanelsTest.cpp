/*
 * Runs a debug panel and its manager inside a real trial level. The panel connects itself to the
 * manager, moves under the level sheet once there is one, and is then shown and hidden from there.
 * Both happen over a few frames, so the tests step the world after creating objects and before
 * looking at them. The last test ends a level through the manager and reads the result from the
 * profile.
 */
#include <gmock/gmock.h>

#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/ui/Widget.h"
#include "game/debug/BaseDebugManager.h"
#include "game/debug/ROOT_DebugCanvasController.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/debug/ROOT_LevelDebugPanel.h"
#include "game/profile/LevelData.h"
#include "tests/game/genre/TrialGame.h"

namespace Trial {

/// With one tool, which a key uses too.
class Trial_DebugPanel : public Mechanics::BaseDebugPanel {
    DESCRIBED(Trial_DebugPanel, Mechanics::BaseDebugPanel)
public:
    Ref<engine::Button> button;
    int uses = 0;

protected:
    void InitButtons() override {
        AddButtonWithListenerAndShortcut(
            button, [this] { ++uses; }, engine::Key::F9);
        // An entry with neither button nor action, so setting up the panel has to cope with both
        // being absent.
        AddButtonWithListenerAndShortcut(nullptr, {}, engine::Key::F8);
    }
};
DESCRIBE(Trial_DebugPanel) {}

class Trial_DebugManager : public Mechanics::BaseDebugManager<Trial_DebugPanel> {
    DESCRIBED(Trial_DebugManager, Mechanics::BaseDebugManager<Trial_DebugPanel>)
public:
    void OnForceComplete() override {}

protected:
    // 800 points are enough for two of the three stars, which the last test finds in the profile.
    void ApplyCurrentLevelDebugState() override { Ref(Trial_GameplayCore::Present())->AddScore(800); }
};
DESCRIBE(Trial_DebugManager) {}

namespace {

class DebugPanelsTest : public TrialGame {
protected:
    void SetUp() override {
        TrialGame::SetUp();
        PlayLevel("1_1");
        tools = Object::Create("tools").Add<Trial_DebugManager>();
        // Debug actions are not available at once after the level starts, so each test begins only
        // when they are.
        ASSERT_TRUE(PlayUntil(world, &Root::ROOT_DebugManager::AreDebugActionsAvailable));
    }
    void Step(int frames = 3) {
        for (int i = 0; i < frames; ++i) world.Step();
    }
    Ref<Trial_DebugManager> tools;
};

TEST_F(DebugPanelsTest, AGenresSheetLaysItselfOnTheLevels) {
    // No panel exists yet: the request must end in a logged mistake and nothing worse.
    tools->ShowDebugPanel();
    EXPECT_THAT(mistakes.lines, testing::Contains(testing::HasSubstr("debugPanel not connected")));

    Object& own = Object::Create("own");
    auto& button = Object::Create("button", &own).Add<engine::Button>();
    auto& panel = own.Add<Trial_DebugPanel>();
    panel.button = button;
    Step();
    EXPECT_EQ(tools->DebugPanel(), &panel);

    Object& sheet = Object::Create("sheet");
    auto& level = Object::Create("level", &sheet).Add<Root::ROOT_LevelDebugPanel>();
    sheet.Add<Root::ROOT_DebugCanvasController>().levelDebugPanel = level;
    Step();
    // Being laid on the sheet also hides the panel until it is asked for.
    EXPECT_EQ(own.Parent(), level.object);
    EXPECT_FALSE(own.IsActiveSelf());
    tools->ShowDebugPanel();
    EXPECT_TRUE(own.IsActiveSelf());

    // One use comes from the click and one from the key, which shows that both lead to the same
    // listener.
    button.Click();
    engine::Input::Feed({engine::InputEvent::KeyDown{engine::Key::F9}});
    engine::Input::Advance();
    Step(1);
    EXPECT_EQ(panel.uses, 2);
    // The panel now belongs to the level sheet, so hiding the sheet's panels reaches it too.
    level.HideAllPanels("");
    EXPECT_FALSE(own.IsActiveSelf());
}

TEST_F(DebugPanelsTest, ALevelEndsAsItStands) {
    tools->FinishLevelWithCurrentState();
    ASSERT_TRUE(PlayUntil(world, [] { return !Level().IsDuringGameplay(); }));
    EXPECT_THAT(Root::Managers::PlayerProfile()->GetLevelData("1_1")->stars, testing::ElementsAre(1, 1, -1));
}

}  // namespace
}  // namespace Trial
