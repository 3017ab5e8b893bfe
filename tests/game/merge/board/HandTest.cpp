/*
 * Checks how a hand takes, carries and drops things, using raw pointer and key events instead of
 * the ready-made drags of the fixture. The helpers turn a place in the world into a pixel, feed
 * the event and step some frames, because the board reacts only as frames pass. Most tests draw a
 * board, press, move and release, and then compare the places of things, the drawn board or the
 * words in heard. Others take control away in the middle of a hold, to see that nothing stays in
 * the hand.
 */
#include <gmock/gmock.h>

#include "engine/draw/Camera.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Animator.h"
#include "game/merge/ui/MRG_DiaryPopup.h"
#include "game/merge/ui/MRG_UIManager.h"
#include "tests/game/merge/board/MergeBoard.h"

namespace Merge {
namespace {

using engine::Input;
using engine::InputEvent;

class HandTest : public MergeBoard {
protected:
    static Vector2 PlaceOf(const MRG_NodeData& item) {
        return item.clickableNode->object->transform.WorldPosition();
    }
    // Asks the background of the cell, which has a place even where no item lies.
    static Vector2 PlaceOf(Cell cell) {
        MRG_NodeData* node = nullptr;
        Board().TryGetBackgroundNode(cell, node);
        return PlaceOf(*node);
    }
    void Move(Vector2 to) {
        Input::Feed({InputEvent::PointerMoved{0, Camera::Main()->WorldToScreen(to)}});
        Step();
    }
    // The pointer arrives a frame before the button goes down, so the press meets what already
    // lies under it.
    void Press(Vector2 at) {
        Move(at);
        Input::Feed({InputEvent::PointerDown{0, Camera::Main()->WorldToScreen(at)}});
        Step();
    }
    // Carries no position: the thing is let go where the last Move has left the pointer. The 40
    // frames give the drop time to end.
    void Release() {
        Input::Feed({InputEvent::PointerUp{0}});
        Step(40);
    }
    void Hold(engine::Key key, bool on) {
        on ? Input::Feed({InputEvent::KeyDown{key}}) : Input::Feed({InputEvent::KeyUp{key}});
        Step();
    }
};

TEST_F(HandTest, WhatIsHeldFollowsThePointerAndWhatWouldMergeLeansToIt) {
    Draw({"aab...", "......", "......", "......", "......", "a....."});
    const MRG_NodeData& held = At({0, 5});
    const MRG_NodeData& joining = At({1, 0});
    const MRG_NodeData& other = At({2, 0});
    // The sprite's position within its item, which is zero while it doesn't lean.
    const auto leaning = [](const MRG_NodeData& item) {
        return Vector2(item.clickableNode->spriteRenderer->object->transform.Position());
    };
    // Beside the middle of the cell, to tell a thing that keeps its distance to the pointer from
    // one that jumps to it.
    const Vector2 touched = PlaceOf({0, 5}) + Vector2{0.2F, 0.1F};
    Press(touched);
    Move(touched + Vector2{0.3F, 0.3F});
    // The thing has moved exactly as far as the pointer, 0.3 each way, and still keeps the
    // distance at which it was touched. The 30 frames that follow are enough to lose that
    // distance.
    EXPECT_NEAR(Distance(PlaceOf(held), PlaceOf({0, 5}) + Vector2{0.3F, 0.3F}), 0, 1e-3) << "with the first frame";
    Step(30);
    Move(PlaceOf({1, 1}));
    EXPECT_NEAR(Distance(PlaceOf(held), PlaceOf({1, 1})), 0, 1e-3) << "its middle is under the pointer by now";
    Step(12);
    // The held thing is just below, at 1,1, and y grows upwards in the world, so leaning towards
    // it means a negative y.
    EXPECT_GT(leaning(joining).y * -1, 0.1F);
    EXPECT_TRUE(joining.clickableNode->animator->IsIn("Shine") && held.clickableNode->animator->IsIn("Shine"));
    EXPECT_EQ(leaning(other), Vector2());

    Move(PlaceOf({4, 4}));
    Step(12);
    EXPECT_EQ(leaning(joining), Vector2());
    EXPECT_FALSE(joining.clickableNode->animator->IsIn("Shine"));
    // Far beyond the upper right corner, so the nearest place on the board is the cell 5,0.
    Move({100, 100});
    EXPECT_NEAR(Distance(PlaceOf(held), PlaceOf({5, 0})), 0, 1e-3) << "it stays on the board";
    Release();
    EXPECT_EQ(Drawn()[0], "aab..a");
}

TEST_F(HandTest, APressThatHardlyMovesIsATapAlsoOfSlowHands) {
    struct Case {
        const char* what;
        // Counted from the press to the release, including the frame of the press itself and that
        // of the move.
        int frames;
        float cells;  ///< from where it was pressed
        const char* heard;
    };
    // The longer the press, the less it may move: 0.33 of a cell still passes after 9 frames,
    // while 0.3 is too much after 36. After 60 frames even a still hand no longer taps.
    for (const Case& one : {Case{"quick", 6, 0, "collect "},
                            {"trembling", 9, 0.33F, "collect "},
                            {"carried", 9, 0.6F, ""},
                            {"slow", 36, 0, "collect "},
                            {"slow and trembling", 36, 0.2F, "collect "},
                            {"not carried after all", 36, 0.3F, ""},
                            {"reading what it is", 60, 0, ""}}) {
        SCOPED_TRACE(one.what);
        Draw({"......", ".$....", "......", "......", "......", "......"});
        // Starts at 0.4 of a piece from the middle. With the 0.33 of the trembling hand the
        // pointer ends 0.73 away and outside the cell, so what counts is the way it went and not
        // the cell it is over.
        const Vector2 rim = PlaceOf({1, 1}) + Vector2{0.4F, 0.4F} * Board().SizeOfAPiece();
        Press(rim);
        Move(rim + Vector2{one.cells * Board().SizeOfAPiece(), 0});
        // Press has spent one frame since the button went down and Move another.
        Step(one.frames - 2);
        Release();
        EXPECT_EQ(heard, one.heard);
    }
    // The coin is still there, as the last case sold nothing. The same 60 frames now count as a
    // tap.
    At({1, 1}).clickableNode->IsMoveManagedByTutorial = true;
    Press(PlaceOf({1, 1}));
    Step(60);
    Release();
    EXPECT_EQ(heard, "collect ") << "a lesson has asked for it";
}

TEST_F(HandTest, WhoPutsACoinBackOrHoldsThreeSideBySideSellsNone) {
    using engine::Key;
    Draw({"$.....", "......", "......", "......", "......", "......"});
    Hold(Key::Return, true);
    // One step away and one back, so the coin is dropped where it was taken.
    for (const Key key : {Key::Right, Key::Left}) {
        Hold(key, true);
        Hold(key, false);
    }
    Hold(Key::Return, false);
    Step(40);
    Hold(Key::Return, true);
    // No movement at all this time, only a hold as long as the one that was too long for a tap by
    // pointer.
    Step(60);
    Hold(Key::Return, false);
    EXPECT_EQ(heard, "") << "by keys, which can also be held to read what it is";
    Press(PlaceOf({0, 0}));
    Move(PlaceOf({2, 0}));
    Move(PlaceOf({0, 0}));
    Release();
    EXPECT_EQ(heard, "") << "by pointer";

    // One coin alone is collected even after 36 frames; with two others beside it, a hold of 25
    // frames merges them instead.
    Draw({"......", ".$$$..", "......", "......", "......", "......"});
    Press(PlaceOf({1, 1}));
    Step(25);
    Release();
    EXPECT_EQ(heard, "merge ");
}

TEST_F(HandTest, WhatIsCarriedRightAfterATapMerges) {
    Draw({"aa....", "..a...", "......", "......", "......", "......"});
    Press(PlaceOf({2, 1}));
    // Fed directly, since Release would wait 40 frames and the second press has to come soon after
    // the first.
    Input::Feed({InputEvent::PointerUp{0}});
    Step(5);
    Press(PlaceOf({2, 1}));
    Move(PlaceOf({2, 0}));
    Release();
    EXPECT_EQ(heard, "merge ");
}

TEST_F(HandTest, AHandThatIsCalledAwayDropsNothing) {
    Draw({"a.....", "......", "......", "......", "......", "......"});
    Press(PlaceOf({0, 0}));
    Move(PlaceOf({3, 3}));
    Step(30);
    // Taken away while the thing is in the hand; it has to go home without waiting for the
    // release.
    Root::Managers::InputManager()->ControlAllowed = false;  // a popup, the end of the level
    Step(40);
    EXPECT_NEAR(Distance(PlaceOf(At({0, 0})), PlaceOf({0, 0})), 0, 1e-3);
    // This comes while control is still denied and must not drop anything at 3,3.
    Release();
    Root::Managers::InputManager()->ControlAllowed = true;
    Drag({0, 0}, {2, 2});
    EXPECT_EQ(Drawn()[2], "..a...") << "it can be taken again";
}

TEST_F(HandTest, WhatIsLetGoWhileNobodyListensIsNoLongerHeld) {
    Draw({"a.....", "......", "......", "......", "......", "......"});
    // Goes down while the board listens and comes up while the popup is above it, so the board
    // doesn't get the usual end of the hold.
    Hold(engine::Key::Return, true);
    MRG_DiaryPopup& above = *Ref(MRG_Managers::UIManager()->DiaryPopup());
    above.Open();
    Hold(engine::Key::Return, false);
    above.Close();
    Step(60);
    Drag({0, 0}, {2, 2});
    EXPECT_EQ(Drawn()[2], "..a...") << "the board hears the pointer";

    Press(PlaceOf({2, 2}));
    Step(30);
    Move(PlaceOf({4, 4}));
    Hold(engine::Key::Q, true);
    // The pointer is let go while the key is still down, and the drop at 4,4 has to count all the
    // same.
    Release();
    Hold(engine::Key::Q, false);
    Step(40);
    EXPECT_EQ(Drawn()[4], "....a.");
}

TEST_F(HandTest, WhatNoTableKnowsLeavesItsCellFree) {
    Draw({"a.....", "......", "......", "......", "......", "......"});
    Board().MakeItem(MergeLevelDataSheetObjectData("boat-33"), {2, 2});
    // Takes the expected line out while checking it, as TearDown fails on any mistake that is
    // left.
    EXPECT_THAT(std::exchange(mistakes.lines, {}), testing::ElementsAre(testing::HasSubstr("boat-33")));
    // Finds nothing to take. If something had been carried to 4,4, the next drag couldn't leave
    // the board as expected.
    Drag({2, 2}, {4, 4});
    Drag({0, 0}, {4, 4});
    EXPECT_EQ(Drawn()[4], "....a.");
}

/// The first tap is over within a frame, and the next one begins in the next.
TEST_F(HandTest, TwoQuickTapsLetGoOfBothThings) {
    Draw({"a.....", "......", "..b...", "......", "......", "......"});
    for (const Cell cell : {Cell{0, 0}, Cell{2, 2}}) {
        const Vector2 pixel = Camera::Main()->WorldToScreen(PlaceOf(cell));
        // All three events are fed before a single Step, so press and release fall into the same
        // frame.
        Input::Feed({InputEvent::PointerMoved{0, pixel}});
        Input::Feed({InputEvent::PointerDown{0, pixel}});
        Input::Feed({InputEvent::PointerUp{0}});
        Step();
    }
    Step(60);
    EXPECT_FALSE(Board().NodeAt({0, 0})->IsBeingDragged());
    EXPECT_FALSE(Board().NodeAt({2, 2})->IsBeingDragged());
}

}  // namespace
}  // namespace Merge
