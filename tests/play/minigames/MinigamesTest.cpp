/*
 * Pairs each minigame's name with a script that wins it, and runs the same tests over all these
 * pairs and those from Puzzles(). A script reads the running minigame's own state to learn what is
 * right, and acts through MinigamePlayer alone. The tests call Begin, hand the minigame and a
 * frame callback to a player, let the script run, and check stars and counts after AwaitEnd. Two
 * further tests look at the hand that keys and sticks move.
 */
#include <array>
#include <ostream>

#include "engine/collide/Collider.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Time.h"
#include "engine/ui/Slider.h"
#include "game/mechanics/autoplay/ROOT_Autoplay.h"
#include "game/minigames/MinigameTutorialPopup.h"
#include "game/minigames/action/MinigameQTE.h"
#include "game/minigames/action/MinigameSORTITEMS.h"
#include "game/minigames/aim/MinigameAim.h"
#include "game/minigames/draganddrop/ROOT_DraggedAndDropped.h"
#include "game/minigames/draganddrop/ROOT_MinigameDragAndDrop.h"
#include "game/minigames/elements/FirstMove.h"
#include "game/minigames/elements/MinigameHand.h"
#include "game/minigames/fillpoints/ROOT_MinigameFillPoints.h"
#include "game/minigames/fillpoints/ROOT_PointToFill.h"
#include "game/minigames/slider/ROOT_MinigameSlider.h"
#include "game/minigames/trace/ROOT_TraceSpline.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timeline/walking/ROOT_PathTarget.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_MinigameGoTo.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "tests/game/minigames/MinigameGame.h"
#include "tests/play/minigames/Puzzles.h"

/// Each minigame of the game is won with every device, one run after another over the same level, and then lost.

namespace Root {
namespace {

// As in the other scripts, the cast to a reference throws if the scene holds another kind of
// minigame, so a wrong name in the table fails at once.
void SetTheTable(MinigamePlayer& player, ROOT_Minigame& minigame) {
    for (const auto& pair : dynamic_cast<ROOT_MinigameDragAndDrop&>(minigame).pairs)
        player.Carry(*pair.draggedElement->object, pair.slotObject->transform.WorldPosition());
}

void HoldOnHarke(MinigamePlayer& player, ROOT_Minigame& minigame) {
    const auto& way = *minigame.object->GetBelow<engine::Slider>();
    for (int pulls = 0; pulls < 20 && !minigame.IsWon(); ++pulls) {
        // Read anew for each pull, since the handle has moved since the last one. The pull ends
        // 2.1 to the right of wherever it is now.
        const Vector2 fish = way.handle->Need<engine::Collider>().WorldBounds().Center();
        player.Carry(*way.handle, fish + Vector2{2.1F, 0});
    }
}

void FenjasClues(MinigamePlayer& player, ROOT_Minigame& minigame) {
    for (const auto& target : dynamic_cast<TM_MinigameGoTo&>(minigame).targets) {
        player.Tap(*target.button->object);
        // The button going inactive is the sign that the clue has been dealt with. The limit of
        // 900 frames keeps a clue that is never reached from hanging the test.
        for (int frames = 0; frames < 900 && target.button->object->IsActive(); ++frames) player.Wait();
        player.Wait(240);  // Marit says something
    }
}

void NailTheStep(MinigamePlayer& player, ROOT_Minigame& minigame) {
    const auto& nails = dynamic_cast<MinigameQTE&>(minigame);
    // The limit ends the script if the hits don't count; AwaitEnd and the checks of the test then
    // tell.
    for (int hits = 0; hits < 40 && !minigame.IsWon(); ++hits)
        for (const Ref<SkinableButton>& nail : nails.buttons)
            if (nail->SkinType() == nails.rightButtonSkin) {
                player.Tap(*nail->object);
                // The tap lets frames pass, in which the skins may change, so the search starts
                // over instead of going on with the next nail.
                break;
            }
}

/// What is thrown goes where it is wanted, and else into the last stove.
void StoveLogs(MinigamePlayer& player, ROOT_Minigame& minigame) {
    const auto& aim = dynamic_cast<MinigameAim&>(minigame);
    player.Wait(60);
    for (int throws = 0; throws < 80 && !minigame.IsWon(); ++throws) {
        Sprite* const thing = aim.gunScript->object->GetBelow<ObjCell>()->GetItemSprite();
        std::size_t stove = 0;
        // Stops before the last stove, so that one is left over when no other wants the thing.
        // With three stoves, 0 and 1 are examined, and 2 is taken without asking.
        for (; stove + 1 < aim.slotsHolders.size(); ++stove) {
            Items missing;
            for (const auto& item : aim.whatToCreateObjects[stove]->itemToCreate)
                missing.push_back(item->GetItemSprite());
            // Takes away one entry for each thing that lies there, so duplicates count singly: of
            // a, a, b with one a in place, a and b are still missing.
            for (const Sprite* const there : aim.slotsHolders[stove]->Content())
                missing.erase(std::ranges::find(missing, there));
            if (aim.whatToCreateObjects[stove]->IsWanted() && std::ranges::find(missing, thing) != missing.end())
                break;
        }
        // Draw with one place, not Tap: without a pointer the hand is steered to the stove, which
        // then needn't be selectable.
        player.Draw({aim.slotsHolders[stove]->object->transform.WorldPosition()});
        player.Wait(24);
    }
}

void LampOil(MinigamePlayer& player, ROOT_Minigame& minigame) {
    for (const auto& lamp : dynamic_cast<ROOT_MinigameFillPoints&>(minigame).pointsToFill) {
        // The hand is steered here too when there is no pointer, as Draw goes by places and not by
        // the selection.
        player.Draw({lamp->object->Need<engine::Collider>().WorldBounds().Center()});
        player.Wait(63);
    }
}

void HarkesCatch(MinigamePlayer& player, ROOT_Minigame& minigame) {
    for (const auto& thing : dynamic_cast<MinigameSORTITEMS&>(minigame).elementButtons) {
        player.Tap(*thing->object);
        // Lets the game finish with one thing before the next is tapped.
        player.Wait(28);
    }
}

void FreeTheFerry(MinigamePlayer& player, ROOT_Minigame& minigame) {
    using engine::Key;
    using engine::PadKey;
    const ROOT_MinigamePopup& popup = *minigame.MinigamePopup;
    const auto& ferry = *dynamic_cast<ROOT_MinigameSlider&>(minigame).slider;
    // Waits until the ferry lies still, as the next push is meant to start from where this one
    // ends. A win ends the waiting early, and 300 frames are the most it takes.
    const auto push = [&](const Ref<engine::Button>& pad, Key key, PadKey padKey) {
        player.Push(*pad, key, padKey);
        for (int frames = 0; frames < 300 && ferry.Moving && !minigame.IsWon(); ++frames) player.Wait();
    };
    // The order is the solution of this one board; a change to the board needs a new list.
    push(popup.upButton, Key::Up, PadKey::Up);
    push(popup.rightButton, Key::Right, PadKey::Right);
    push(popup.upButton, Key::Up, PadKey::Up);
    push(popup.rightButton, Key::Right, PadKey::Right);
    push(popup.downButton, Key::Down, PadKey::Down);
}

void SawThePlank(MinigamePlayer& player, ROOT_Minigame& minigame) {
    const auto& saw = *minigame.object->GetBelow<engine::Slider>();
    // Even strokes go forward and odd ones back, so each starts at the end where the last one
    // stopped.
    for (int strokes = 0; strokes < 20 && !minigame.IsWon(); ++strokes) player.Slide(saw, strokes % 2 == 0);
}

/// Row by row.
void VarnishTheHull(MinigamePlayer& player, ROOT_Minigame& minigame) {
    const engine::Rect hull = dynamic_cast<ROOT_MinigameFillPoints&>(minigame)
                                  .pointsToFill.front()
                                  ->object->Need<engine::Collider>()
                                  .WorldBounds();
    std::vector<Vector2> strokes;
    // Starts 0.3 below the upper edge and goes down by 0.65. A hull from 0 to 1.5 gets rows at 1.2
    // and 0.55; the next would be at -0.1 and is left out.
    for (float y = hull.max.y - 0.3F; y > hull.min.y; y -= 0.65F) {
        // The count before each insertion picks the side: 0 and 1 give left to right, 2 and 3
        // right to left, and 4 begins again at the left. Each row thus starts below the end of the
        // one before, and the brush never crosses the hull between rows.
        strokes.emplace_back(strokes.size() % 4 == 0 ? hull.min.x : hull.max.x, y);
        strokes.emplace_back(strokes.size() % 4 == 1 ? hull.max.x : hull.min.x, y);
    }
    // One call for all rows, so the press is held from the first place to the last.
    player.Draw(strokes);
}

void SewTheSail(MinigamePlayer& player, ROOT_Minigame& minigame) {
    const auto& thread = *minigame.object->GetBelow<ROOT_TraceBezierSpline>();
    std::vector<Vector2> seam;
    // Takes points 0, 3, 6 and so on, and leaves out the two between them. The stitches go
    // straight from one to the next.
    for (std::size_t i = 0; i < thread.CurvePoints().size(); i += 3)
        seam.emplace_back(thread.CurvePoints()[i].Point.Position);
    // The stride can miss the last point. Where it doesn't, the point comes twice, which costs a
    // single step on the spot.
    seam.emplace_back(thread.CurvePoints().back().Point.Position);
    player.Draw(seam);
}

void PumpTheBuoy(MinigamePlayer& player, ROOT_Minigame& minigame) {
    const Object& pump = *minigame.object->GetBelow<MinigameElementButton>()->object;
    // The win is asked for before each push, so no tap follows it.
    for (int pushes = 0; pushes < 40 && !minigame.IsWon(); ++pushes) player.Tap(pump);
}

// The name does two jobs: the fixture passes it to MinigameGame, and nameOf makes it the ending of
// the test's name. It must therefore be unique within its suite and fit for a test name, without
// spaces or hyphens.
const std::array all{
    Played{"SetTheTable", SetTheTable},        Played{"FenjasClues", FenjasClues, false},
    Played{"HoldOnHarke", HoldOnHarke, false}, Played{"LampOil", LampOil},

    Played{"NailTheStep", NailTheStep, false}, Played{"StoveLogs", StoveLogs},

    Played{"HarkesCatch", HarkesCatch},        Played{"FreeTheFerry", FreeTheFerry},
    Played{"SawThePlank", SawThePlank, false}, Played{"VarnishTheHull", VarnishTheHull},
    Played{"SewTheSail", SewTheSail},          Played{"PumpTheBuoy", PumpTheBuoy, false},
};

// Readies the level for whichever minigame the parameter names, before any test body runs.
class MinigamesTest : public MinigameGame, public testing::WithParamInterface<Played> {
protected:
    // All three spots are looked for in each minigame, and those it doesn't have are skipped.
    // Where a spot is found, its node must be in the scene as well, since the result is used
    // unchecked.
    MinigamesTest() : MinigameGame(GetParam().name) {
        // Where the clues lie is said by the scene that has them.
        for (const auto& [spot, node] : {std::pair{"SillSpot", "P21"}, {"FlapSpot", "S21"}, {"ShelfSpot", "J21"}})
            if (const Object* const place = minigame->object->FindBelow(spot))
                place->Need<ROOT_PathTarget>().node = engine::FindObject(node)->Get<ROOT_MovementGraphNode>();
        // The level needs some frames before it has its main operative, and the tests begin only
        // once that is there.
        Await([] { return TimeManagement::TM_Managers::LevelManager()->GetMainOperative() != nullptr; });
    }
};

TEST_P(MinigamesTest, EachDeviceWins) {
    for (const Device device : {Device::Mouse, Device::Finger, Device::Keyboard, Device::Gamepad}) {
        // Shows the device by its number in a failure, from 0 for the mouse to 3 for the gamepad.
        SCOPED_TRACE(static_cast<int>(device));
        // Taken anew for each device, since the score goes on growing over the runs in the same
        // level.
        const std::uint32_t before = Managers::ScoreManager()->Score();
        Begin();
        // Made after Begin and for this run only, as it keeps a reference to the minigame.
        MinigamePlayer player(device, *minigame, [this] { Step(); });
        GetParam().win(player, *minigame);
        AwaitEnd();
        EXPECT_EQ(minigame->StarsLeft, 3U);
        EXPECT_GT(Managers::ScoreManager()->Score(), before);
    }
    // The counts add up over the loop: one win for each of the four devices.
    EXPECT_EQ(won, 4);
    EXPECT_EQ(lost, 0);
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

/// Also with something in the hand. The quickest are won by then.
TEST_P(MinigamesTest, LeftInTheMiddleItBeginsAnew) {
    // Thrown from the frame callback to get out of a script at whatever depth it waits, since the
    // scripts themselves have no way to stop.
    struct Left {};
    Begin();
    int frames = 20;
    MinigamePlayer hasty(Device::Mouse, *minigame, [&] {
        // Twenty frames are stepped while the count goes from 20 to 1; the next call finds 0 and
        // throws. A script that is done sooner never gets here.
        if (frames-- == 0) throw Left();
        Step();
    });
    try {
        GetParam().win(hasty, *minigame);
    } catch (const Left&) {
    }
    minigame->OnCloseMiniGameByX();
    // The throw may have come between press and release, and a pointer still down would reach into
    // the second run.
    engine::Input::Feed({engine::InputEvent::PointerUp{0, false}});
    AwaitEnd();

    Begin();
    MinigamePlayer player(Device::Mouse, *minigame, [this] { Step(); });
    GetParam().win(player, *minigame);
    AwaitEnd();
    EXPECT_EQ(minigame->StarsLeft, 3U);
    // The first run may count as won or as lost, depending on how far it came, so only the sum is
    // fixed. The stars above belong to the second run.
    EXPECT_EQ(won + lost, 2);
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

/// Many still tap their way through what was said before.
TEST_P(MinigamesTest, ShowsTheFirstMoveUntilItIsMade) {
    for (const Device device : {Device::Mouse, Device::Keyboard}) {
        SCOPED_TRACE(static_cast<int>(device));
        Begin();
        const Ref<FirstMove> hand = minigame->object->GetBelow<FirstMove>();
        // Not every minigame has a first move to show; for those there is nothing to test with
        // either device.
        if (!hand) return;
        const bool isMouse = device == Device::Mouse;
        if (isMouse) {
            // A corner pixel, away from what the hand points at, so that the tap makes no move.
            engine::Input::Feed({engine::InputEvent::PointerDown{0, {5, 5}}});
            Step(2);
            engine::Input::Feed({engine::InputEvent::PointerUp{0, true}});
            Step(2);
        } else if (hand->way > 0) {  // else it is on something that is tapped
            Press(engine::Key::Return);
        }
        EXPECT_TRUE(hand->object->IsActiveSelf()) << "a tap beside it";
        MinigamePlayer player(device, *minigame, [this] { Step(); });
        GetParam().win(player, *minigame);
        // Asked before AwaitEnd, so it is the script's moves that hid the hand and not the end of
        // the minigame.
        EXPECT_FALSE(hand->object->IsActiveSelf());
        AwaitEnd();
    }
}

// Nobody plays here: the minigame is begun and left alone until it ends by itself.
TEST_P(MinigamesTest, IsLostWhenTimeRunsOut) {
    if (!GetParam().hasTime) return;
    Begin();
    // Thirty times as fast, so that the wait for the time limit takes few frames.
    engine::Time::SetScale(30);
    AwaitEnd();
    EXPECT_EQ(minigame->StarsLeft, 0U);
    EXPECT_EQ(won, 0);
    EXPECT_EQ(lost, 1);
}

TEST_P(MinigamesTest, PlaysItself) {
    // Set before Begin, so that the minigame starts with it. No player is made, so a win can come
    // only from autoplay.
    Managers::Autoplay()->IsAutoplayEnabled = true;
    Begin();
    AwaitEnd();
    EXPECT_EQ(won, 1);
}

// Fixed to one minigame, because what is tested is the hand and not the puzzle.
class MinigameHandTest : public MinigameGame {
protected:
    MinigameHandTest() : MinigameGame("SetTheTable") {}
};

TEST_F(MinigameHandTest, AKeyThatIsReleasedInAPopupIsNoLongerHeld) {
    Begin();
    MinigamePlayer player(Device::Keyboard, *minigame, [this] { Step(); });
    Press(engine::Key::Right);
    // Pressed here but released only while the settings are open, so the minigame's hand may not
    // get to see the release.
    engine::Input::Feed({engine::InputEvent::KeyDown{engine::Key::Return}});
    Step(2);
    Managers::UIManager()->OpenPopup<ROOT_SettingsPopup>();
    Step(30);
    engine::Input::Feed({engine::InputEvent::KeyUp{engine::Key::Return}});
    Step(2);
    engine::Find<ROOT_SettingsPopup>()->Close();
    Step(60);
    // Works only if Return counts as a new press. Were it still taken as held from before the
    // popup, the hint button wouldn't open the tutorial.
    player.Tap(*minigame->MinigamePopup->hintButton->object);
    EXPECT_TRUE(engine::Find<MinigameTutorialPopup>());
}

/// How far a stick brings it in half a second.
TEST_F(MinigameHandTest, GoesAsFarAsTheStickIsTiltedAndStaysOnTheScreen) {
    using engine::PadAxis;
    Begin();
    const MinigameHand& hand = *minigame->MinigamePopup->object->GetBelow<MinigameHand>();
    // Tilts the stick for the given frames, puts it back to the middle, and gives the way the hand
    // went. The two frames at the end let it come to rest, so that one call doesn't run on into
    // the next.
    const auto tilt = [&](float x, float y, int frames) {
        const Vector2 before = hand.Place();
        engine::Input::Feed({engine::InputEvent::PadStick{0, PadAxis::LeftX, x}});
        engine::Input::Feed({engine::InputEvent::PadStick{0, PadAxis::LeftY, y}});
        Step(frames);
        engine::Input::Feed({engine::InputEvent::PadStick{0, PadAxis::LeftX, 0}});
        engine::Input::Feed({engine::InputEvent::PadStick{0, PadAxis::LeftY, 0}});
        Step(2);
        return hand.Place() - before;
    };
    // The measure for what follows, so that the test doesn't depend on the hand's actual speed. If
    // full tilt brings it 5 far, a tilt of -0.4 and 0.1 must bring it -2 and 0.5, give or take
    // 0.1.
    const float quick = tilt(1, 0, 30).x;
    const Vector2 slow = tilt(-0.4F, 0.1F, 30);
    EXPECT_NEAR(slow.x, -0.4F * quick, 0.1F);
    EXPECT_NEAR(slow.y, 0.1F * quick, 0.1F);
    for (const Vector2 corner : {Vector2{1, 1}, Vector2{-1, -1}}) {
        // Four seconds' worth at the pace of the thirty frames above, enough to press against the
        // edge. Both opposite corners are tried, which covers all four sides.
        tilt(corner.x, corner.y, 240);
        EXPECT_TRUE(Camera::ScreenView().Contains(hand.GetCenter()));
    }
}

const auto nameOf = [](const auto& info) { return std::string(info.param.name); };
// The two suites share the tests and differ in their prefix, as in
// All/MinigamesTest.PlaysItself/LampOil. A new entry in either table gets all tests without
// further code.
INSTANTIATE_TEST_SUITE_P(All, MinigamesTest, testing::ValuesIn(all), nameOf);
INSTANTIATE_TEST_SUITE_P(Puzzles, MinigamesTest, testing::ValuesIn(Puzzles()), nameOf);

}  // namespace
}  // namespace Root
