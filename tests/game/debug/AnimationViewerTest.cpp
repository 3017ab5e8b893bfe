/*
 * Drives the animation viewer as a tester does: a key opens it, two drop-downs and a button add a
 * row for an actor, and the checks read the rows or the stored preferences. Open has to come
 * before Add, and both let the game run two steps before anything is checked.
 */
#include <gmock/gmock.h>

#include "engine/motion/Figure.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/TextField.h"
#include "game/debug/AnimationViewer.h"
#include "game/debug/AnimationViewerList.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/ui/widgets/AnimationViewerSlot.h"
#include "game/ui/widgets/Button.h"
#include "tests/game/debug/ToolsGame.h"

namespace Root {
namespace {

using testing::ElementsAre;

class AnimationViewerTest : public ToolsGame {
protected:
    void Open() {
        Press(engine::Key::V);
        ASSERT_TRUE(viewer.object->IsActive());
        Step(2);
    }
    template <class T>
    T& Part(const std::string& name) {
        return viewer.object->FindBelow(name)->Need<T>();
    }
    void Add(const std::string& actor, int direction) {
        auto& actors = Part<engine::DropDown>("Actor");
        // Options are chosen by index, so the name is looked up first. A failed assertion leaves
        // only this helper, not the test.
        const auto place = std::ranges::find(actors.options, actor);
        ASSERT_NE(place, actors.options.end());
        actors.Set(static_cast<int>(place - actors.options.begin()));
        Part<engine::DropDown>("Direction").Set(direction);
        Part<Button>("Add").Click();
        Step(2);
    }
    std::vector<AnimationViewerList*> Rows() const { return viewer.object->GetAllBelow<AnimationViewerList>(); }
    static std::string Stored(const char* key) { return engine::Preferences::GetText(key); }

    // Bound while the fixture is constructed, so the debug manager has to exist before SetUp runs.
    AnimationViewer& viewer = *Managers::DebugManager()->AnimationViewer();
};

TEST_F(AnimationViewerTest, ShowsAllThatAnActorCanDo) {
    Open();
    Add("heroine", 2);
    ASSERT_EQ(Rows().size(), 1U);
    const AnimationViewerList& row = *Rows().front();
    EXPECT_EQ(row.skeletonName, "2");
    // Direction 2 belongs to the file ending in -n; the row gets one slot for each of its
    // animations.
    const engine::FigureFile& back = *engine::Assets::Load<engine::FigureFile>("Figures/heroine-n");
    EXPECT_EQ(row.slots.size(), back.animations.Count());
    EXPECT_EQ(row.slots.front()->skeletonGraphic->File(), &back);

    // The filter ignores case: "WALK" has to find "walk".
    Part<engine::TextField>("Filter").changed.Raise("WALK");
    for (const Ref<AnimationViewerSlot>& slot : row.slots)
        EXPECT_EQ(slot->object->IsActive(), slot->skeletonGraphic->Current().find("walk") != std::string::npos);
    Press(engine::Key::V);
    EXPECT_FALSE(viewer.object->IsActive());
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(AnimationViewerTest, ItsRowsAreThereAgain) {
    // The three lists belong together by position. Of the five entries the blank name and the one
    // with "here" for a number go in silence, nobody is reported, and lady and cat remain.
    engine::Preferences::SetText("VIEWER_ACTORS", "lady@@nobody@cat@heroine@");
    engine::Preferences::SetText("VIEWER_SKELETONS", "0@1@1@3@here@");
    engine::Preferences::SetText("VIEWER_ATTACHMENT", "Nothing@All@Nothing@All@Nothing@");
    Open();
    ASSERT_EQ(Rows().size(), 2U) << "what makes no sense is left out";
    EXPECT_THAT(mistakes.lines, ElementsAre(testing::HasSubstr("Could not find actor prefab for nobody.")));
    Add("heroine", 1);
    EXPECT_EQ(Stored("VIEWER_ACTORS"), "lady@cat@heroine@");
    Rows()[1]->object->FindChild("Close")->Need<Button>().Click();
    // Closing cat's row takes its entry from all three lists, or heroine would come back with
    // cat's values.
    EXPECT_EQ(Stored("VIEWER_ACTORS"), "lady@heroine@");
    EXPECT_EQ(Stored("VIEWER_SKELETONS"), "0@1@");
    EXPECT_EQ(Stored("VIEWER_ATTACHMENT"), "Nothing@Nothing@");
    Part<Button>("Clear").Click();
    EXPECT_TRUE(Rows().empty());
    EXPECT_EQ(Stored("VIEWER_ACTORS"), "");
}

TEST_F(AnimationViewerTest, AShortPressTurnsAPage) {
    Open();
    Add("heroine", 0);
    const AnimationViewerList& row = *Rows().front();
    const engine::Transform& content = row.object->Children().front()->transform;
    auto& forward = row.object->FindChild("Forward")->Need<Button>();
    const float start = content.AnchoredPosition().x;
    // Holds the button for some frames, then gives one more for the release to be noticed. The
    // result counts from the first position, not from the previous press, so the second press
    // includes the page already turned.
    const auto press = [&](int frames) {
        forward.IsDown = true;
        Step(frames);
        forward.IsDown = false;
        Step(1);
        return start - content.AnchoredPosition().x;
    };
    const float page = press(3);
    EXPECT_NEAR(page, row.object->transform.Size().x, 1);
    EXPECT_GT(press(40), page + 100) << "a long one scrolls";
}

}  // namespace
}  // namespace Root
