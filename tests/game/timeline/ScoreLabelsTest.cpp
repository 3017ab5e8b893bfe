/*
 * Checks the small labels that rise over the level for scores, warnings and praise. The fixture
 * puts a label canvas of its own on the topmost canvas, and the tests show labels at points in the
 * world or at speakers, step some frames and compare the areas in canvas units. Labels keep apart
 * by moving the older ones up, and their objects are used again.
 */
#include "engine/ui/Text.h"
#include "game/core/PersistentReferences.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/labels/ScoreLabelCanvas.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

using engine::Object;
using engine::Rect;
using engine::Vector2;

class ScoreLabelsTest : public WholeGame {
protected:
    // The canvas to copy onto exists only once the title is up. The step at the end lets the new
    // canvas settle before anything is measured on it.
    ScoreLabelsTest() {
        GoToTitle();
        labels =
            Template<ScoreLabelCanvas>("screens/ScoreLabels").Copy(PersistentReferences::Canvases()->onTopCanvas);
        Step();
    }
    // Takes a place in canvas units and turns it into the world's, so that a test can put a
    // speaker exactly at a corner of the screen.
    BubbleSpeaker& Speaker(Vector2 onCanvas) const {
        Object& person = Object::Create("person");
        Object::Create("BubblePoint", &person).tag = "BubblePoint";
        person.transform.SetWorldPosition(labels->object->transform.ToWorld(onCanvas));
        return person.Add<BubbleSpeaker>();
    }
    // Labels that are over don't appear here although they remain children of the canvas. The
    // order is that of their making, oldest first.
    std::vector<ScoreLabel*> Shown() const { return labels->object->GetAllBelow<ScoreLabel>(); }
    // Takes the position as the middle of the label, in the same units as the canvas's own
    // rectangle.
    static Rect AreaOf(const ScoreLabel& label) {
        return Rect::Around(label.object->transform.Position(), label.object->transform.Size());
    }

    Ref<ScoreLabelCanvas> labels;
};

TEST_F(ScoreLabelsTest, OlderOnesMakeWayAndAllComeBack) {
    for (const std::uint32_t score : {10U, 20U, 30U}) labels->ShowScoreLabel(Vector3{0, 0, 0}, score, "<b>");
    Step(20);
    const std::vector<ScoreLabel*> shown = Shown();
    ASSERT_EQ(shown.size(), 3U);
    EXPECT_EQ(shown[0]->scoreText->Get(), "<b>+10</b>");
    // All three start at one point, so they must end up stacked, with the oldest on top.
    EXPECT_GE(AreaOf(*shown[0]).min.y, AreaOf(*shown[1]).max.y);
    EXPECT_GE(AreaOf(*shown[1]).min.y, AreaOf(*shown[2]).max.y);
    // Three labels have been made by now. Each round shows two more after the earlier ones are
    // gone, so 40 further labels must do with the objects there are.
    const std::size_t made = labels->object->Children().size();
    for (int i = 0; i < 20; ++i) {
        Step(90);
        EXPECT_TRUE(Shown().empty());
        labels->ShowScoreLabel(&Speaker({0, 0}), 5, "Combo: 3", BonusType::Combo);
        labels->ShowWarningLabel(&Speaker({0, 0}), "Hands are full");
        Step(30);
    }
    EXPECT_EQ(labels->object->Children().size(), made);
}

TEST_F(ScoreLabelsTest, LongWordsMakeWayForThoseBesideThem) {
    for (const float x : {0.0F, 1.6F}) labels->ShowTextLabel(Vector3{x, 0, 0}, "Big as a door!");
    Step(30);
    const std::vector<ScoreLabel*> shown = Shown();
    ASSERT_EQ(shown.size(), 2U);
    EXPECT_FALSE(AreaOf(*shown[0]).Overlaps(AreaOf(*shown[1])));
}

TEST_F(ScoreLabelsTest, MakeWayUpwardsForWhatComesAboveThem) {
    // The older label starts 0.3 below the newer one. It still has to pass it and end up above,
    // rather than give way downwards.
    for (const float y : {0.0F, 0.3F}) labels->ShowTextLabel(Vector3{0, y, 0}, "Delicious!");
    Step(30);
    const std::vector<ScoreLabel*> shown = Shown();
    ASSERT_EQ(shown.size(), 2U);
    EXPECT_GE(AreaOf(*shown[0]).min.y, AreaOf(*shown[1]).max.y);
}

TEST_F(ScoreLabelsTest, StayOnTheScreen) {
    const Rect room = labels->object->transform.LocalRect();
    // Two opposite corners, and a point 40 units above the top edge.
    for (const Vector2 corner : {room.min, room.max, Vector2{room.min.x, room.max.y + 40}}) {
        labels->ShowScoreLabel(&Speaker(corner), 120, "Everything that was wished at once", BonusType::FullOrder);
        // Looks at each frame because labels move while they are shown, and could leave the screen
        // only for a moment.
        for (int frame = 0; frame < 60; ++frame) {
            Step();
            for (const ScoreLabel* const label : Shown()) {
                EXPECT_GE(AreaOf(*label).min.x, room.min.x);
                EXPECT_LE(AreaOf(*label).max.x, room.max.x);
                EXPECT_LE(label->object->transform.Position().y, room.max.y);
            }
        }
        // Lets the label vanish, so that it doesn't push the one at the next corner.
        Step(120);
    }
}

}  // namespace
}  // namespace Root
