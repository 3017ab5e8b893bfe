/*
 * Checks speech bubbles on two levels. BubblePlaces is tried on bare rectangles first: areas go in
 * through Add() and KeepFree(), and Settle() gives them back moved apart. The other tests run a
 * whole game at its title, where the fixture supplies speakers, pictures and the tutorial canvas,
 * and ShowBubble() is followed by stretches of Play() or single steps before anything is measured.
 * Time matters there, because bubbles open, glide and fade over many frames while some effects,
 * such as the callback for hiding, must come at once.
 */
#include <algorithm>

#include "engine/base/Random.h"
#include "engine/draw/Group.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/BubbleComponentCompound.h"
#include "game/timeline/bubbles/BubbleComponentHearts.h"
#include "game/timeline/bubbles/BubblePlaces.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/bubbles/IBubbleDataProvider.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

using engine::Object;
using engine::Rect;
using engine::Vector2;

// 1000 by 600 units around the origin, so the edges that the expected numbers refer to are x =
// ±500 and y = ±300.
constexpr Rect screen{{-500, -300}, {500, 300}};

// Rect::At() takes the lower left corner and the size. The two areas span x from -50 to 50 and
// from 10 to 110, so they share 10 to 50 and both must end at 30.
TEST(BubblePlacesTest, NeighboursGiveWay) {
    BubblePlaces two(screen);
    two.Add(Rect::At({-50, 0}, {100, 80}), 0);
    two.Add(Rect::At({10, 0}, {100, 80}), 60);
    const auto& apart = two.Settle();
    EXPECT_FLOAT_EQ(apart[0].area.max.x, 30);  // the middle of what they had in common
    EXPECT_FLOAT_EQ(apart[1].area.min.x, 30);

    // The first area begins 40 left of the screen and would reach up to 350, so it is pushed to x
    // = -500 and y = 300 - 80 = 220. There it covers x up to -400, and the second one, which
    // wanted to begin at -460, has to start at -400 or further right.
    BubblePlaces atSide(screen);
    atSide.Add(Rect::At({-540, 270}, {100, 80}), -490);
    atSide.Add(Rect::At({-460, 220}, {100, 80}), -410);
    const auto& beside = atSide.Settle();
    EXPECT_EQ(beside[0].area, Rect::At({-500, 220}, {100, 80}));
    EXPECT_GE(beside[1].area.min.x, -400);
}

// The lit square reaches from -100 to 100 both ways. The first bubble wants to begin at x = 60 and
// moves just the 40 units to its edge, while the second only touches the line x = -100 and lies
// above y = 100, so it must not move at all.
TEST(BubblePlacesTest, WhatIsLitStaysInSight) {
    const Rect lit = Rect::Around({0, 0}, {200, 200});
    BubblePlaces places(screen);
    places.KeepFree(lit);
    places.Add(Rect::At({60, -40}, {150, 80}), 130);
    places.Add(Rect::At({-250, 120}, {150, 80}), -180);
    const auto& found = places.Settle();
    EXPECT_EQ(found[0].area, Rect::At({100, -40}, {150, 80}));  // no further than it has to
    EXPECT_EQ(found[1].area, Rect::At({-250, 120}, {150, 80}));

    // With the face kept free as well, the place straight below the light is taken. The expected
    // area ends at y = -180 + 80 = -100, the lower edge of the light, and at x = -180 + 150 = -30,
    // the left edge of the face, so it touches both without covering either.
    BubblePlaces underLight(screen);
    underLight.KeepFree(lit);
    underLight.KeepFree(Rect::At({-30, -190}, {60, 75}));  // the face of who speaks
    underLight.Add(Rect::At({-75, -115}, {150, 80}), 0);
    EXPECT_EQ(underLight.Settle().front().area, Rect::At({-180, -180}, {150, 80})) << "beside the face";
}

TEST(BubblePlacesTest, ACrowdIsSeenWholeAndApart) {
    // The fixed seed makes each run draw the same crowds, so the round number printed on failure
    // is enough to find the case again.
    engine::Random random(7);
    for (int round = 0; round < 200; ++round) {
        BubblePlaces places({{-910, -512}, {910, 512}});
        for (int i = 0; i < 40; ++i) {
            const Vector2 point{random.Between(-900.0F, 900.0F), random.Between(-500.0F, 500.0F)};
            // Each bubble stands with the middle of its lower edge on its point. Points near the
            // border thus ask for places partly off the screen, and 40 bubbles of 110 by 120 fill
            // more than a quarter of the room, so many have to move.
            places.Add(Rect::At(point - Vector2{55, 0}, {110, 120}), point.x);
        }
        const auto& found = places.Settle();
        for (std::size_t i = 0; i < found.size(); ++i) {
            // Shrunk by 0.1 on each side, so that neighbours sharing an edge, or an edge off by a
            // rounding error, don't count as overlapping or as outside.
            const Rect area{found[i].area.min + Vector2{0.1F, 0.1F}, found[i].area.max - Vector2{0.1F, 0.1F}};
            ASSERT_TRUE(Rect({-910, -512}, {910, 512}).Contains(area));
            for (std::size_t j = 0; j < i; ++j) ASSERT_FALSE(area.Overlaps(found[j].area)) << round;
        }
    }
}

/// Tells a bubble what guests tell theirs.
class Guest : public Component, public IBubbleDataProvider {
    DESCRIBED(Guest, Component)
public:
    // This is why the order test expects the bubble's area to begin at x = 0: with the tip at its
    // left, the bubble extends to the right of the guest.
    Root::TipPlace TipPlace() const override { return TipPlace::Left; }
    int NextOrderMakersCount() const override { return 2; }
    Object* BubblePointTransform() const override { return nullptr; }
};
DESCRIBE(Guest) {}

class BubblesTest : public WholeGame {
protected:
    BubblesTest() { GoToTitle(); }

    // Asks the manager anew at each call and dereferences the answer, so it may be used only once
    // GoToTitle() in the constructor has brought up the screens.
    static BubbleCanvas& Canvas() { return *Managers::UIManager()->UITutorialBubbleCanvas(); }
    // The tagged child exists before the BubbleSpeaker is added, so the component can find it from
    // its first moment. Moving the person afterwards moves the child along.
    static BubbleSpeaker& Speaker(Vector2 place) {
        Object& person = Object::Create("person");
        Object::Create("BubblePoint", &person).tag = "BubblePoint";
        person.transform.SetWorldPosition(place);
        return person.Add<BubbleSpeaker>();
    }
    static Ref<Sprite> Picture(const char* good) {
        return engine::Assets::Load<Sprite>(std::string("floor/item-") + good);
    }
    // Steps whole frames until the real clock has reached the end, so it may run slightly over.
    // Measuring by the real clock lets a test wait while a popup holds the game, but each Step()
    // has to move that clock on or the loop would not end.
    void Play(float seconds) {
        for (const double end = engine::Time::RealNow() + seconds; engine::Time::RealNow() < end;) Step();
    }

    // These are loaded after the base class is built but before the constructor's body runs, so
    // the assets must be available before GoToTitle().
    Ref<Sprite> tea = Picture("ginger-tea");
    Ref<Sprite> soup = Picture("soup-bowl");
};

// Follows one speaker's bubble through its life: shown, given new words, hidden twice, and finally
// destroyed together with a second one. The two counters tell how often each callback came.
TEST_F(BubblesTest, AreUsedAgainAndEndOnce) {
    BubbleSpeaker& speaker = Speaker({0, 0});
    int hidden = 0;
    int opened = 0;
    // The callbacks refer to the counters on this test's stack, which is one more reason to leave
    // the canvas empty at the end.
    const auto say = [&](const char* words, TipType tip = TipType::Simple) {
        return Canvas().ShowBubble({.BubbleSpeaker = speaker,
                                    .Argument = std::string(words),
                                    .TipType = tip,
                                    .OpenAnimationFinishCallback = [&] { ++opened; },
                                    .OnHiddenCallback = [&] { ++hidden; }});
    };
    Bubble* const first = say("Good morning!");
    Play(0.5F);
    EXPECT_FLOAT_EQ(first->object->Need<engine::Group>().alpha, 1);
    // New words for the same speaker go into the same Bubble object. The old words count as hidden
    // within this very call, with no frame in between.
    EXPECT_EQ(say("And good night."), first);  // the old words make way at once
    EXPECT_EQ(hidden, 1);
    EXPECT_EQ(speaker.bubble, first);
    Play(1.6F);
    // Two calls passed a callback for the end of opening, yet only one of them is heard, because
    // the second call came while the bubble was still busy with the first.
    EXPECT_EQ(opened, 1);

    BubbleSpeaker::HideBubble(&speaker);
    // Hiding again while the bubble fades must change nothing: the callback has come already, and
    // the object stays active until the fade is over. Only then does the speaker lose its
    // reference too.
    BubbleSpeaker::HideBubble(&speaker);
    EXPECT_EQ(hidden, 2);
    EXPECT_TRUE(first->object->IsActive());
    Play(0.5F);
    EXPECT_FALSE(first->object->IsActive());
    EXPECT_FALSE(speaker.bubble);
    EXPECT_EQ(hidden, 2);

    // Another type of tip needs another bubble, although the first one is free by now.
    EXPECT_NE(say("Stop!", TipType::Jagged), first);
    Canvas().DestroyAllBubbles();
    // Destroying a bubble that is still shown also reports it as hidden, so whoever waits for the
    // callback isn't left waiting.
    EXPECT_EQ(hidden, 3);
    EXPECT_TRUE(Canvas().Bubbles().empty());
}

TEST_F(BubblesTest, FollowTheirSpeakerAndGlideToTheNext) {
    BubbleSpeaker& speaker = Speaker({0, 0});
    BubbleSpeaker& next = Speaker({4, 0});
    // Held through a Ref because the test still asks about the bubble after its speaker has been
    // destroyed.
    const Ref<Bubble> bubble = Canvas().ShowBubble({.BubbleSpeaker = speaker, .Argument = tea});
    const auto x = [&bubble] { return bubble->object->transform.WorldPosition().x; };
    speaker.object->transform.SetWorldPosition(Vector2{-2, 0});
    Step();
    EXPECT_NEAR(x(), -2, 0.01);
    next.StealBubble(*bubble);
    EXPECT_FALSE(speaker.bubble);
    Step();
    // The bubble starts at -2 and is bound for 4. A jump would show 4 after this one step, whereas
    // a glide is still left of 0.
    EXPECT_LT(x(), 0);
    Play(1.2F);
    EXPECT_NEAR(x(), 4, 0.01);
    next.object->Destroy();
    Play(0.5F);
    EXPECT_FALSE(bubble->IsActive()) << "nobody says it any more";
}

TEST_F(BubblesTest, OrdersAreTickedOffOneByOne) {
    BubbleSpeaker& speaker = Speaker({0, 0});
    // The guest has to be there before ShowBubble(), since the bubble asks the speaker's object
    // for such a provider when it is laid out.
    speaker.object->Add<Guest>();
    Bubble& bubble = *Canvas().ShowBubble(
        {.BubbleSpeaker = speaker, .Argument = std::vector{tea, soup, tea}, .Type = BubbleType::Hearts});
    const Rect area = bubble.AreaAt({});
    EXPECT_FLOAT_EQ(area.min.x, 0);  // beside the guest
    EXPECT_GT(area.Height(), 140);   // two rows and the hearts

    // Each call hands out an item and marks it as taken. With tea, soup and tea ordered, two calls
    // find the two different teas and the third finds none, until RefreshTemporaryBusyItems()
    // gives them all back.
    const BubbleItem* const one = bubble.GetBubbleItemBySprite(tea);
    const BubbleItem* const other = bubble.GetBubbleItemBySprite(tea);
    ASSERT_TRUE(one && other);
    EXPECT_NE(one, other);
    EXPECT_FALSE(bubble.GetBubbleItemBySprite(tea));
    bubble.RefreshTemporaryBusyItems();
    EXPECT_EQ(bubble.GetBubbleItemBySprite(tea), one);
    // Ticking fades the picture out and the check mark in. The item then leaves BubbleItems, so
    // two of the three remain, but the object behind it lives on and can still be looked at.
    bubble.CheckItem(tea);
    Play(0.2F);
    EXPECT_FLOAT_EQ(one->picture->color.a, 0);
    EXPECT_FLOAT_EQ(one->checkMarker->color.a, 1);
    EXPECT_EQ(bubble.BubbleItems.size(), 2U);
}

TEST_F(BubblesTest, HeartsShowTheMood) {
    Bubble& bubble =
        *Canvas().ShowBubble({.BubbleSpeaker = Speaker({0, 0}), .Argument = tea, .Type = BubbleType::Hearts});
    const auto& hearts = dynamic_cast<BubbleComponentHearts&>(*bubble.BubbleComponent());
    // The falling pieces are a separate child of the canvas, not of the bubble, and therefore have
    // to be looked for there by name.
    const auto pieces = [] { return Canvas().object->FindChild("HeartBreak") != nullptr; };
    struct Case {
        float mood;
        int shown;
        float last;
        bool breaks;
    };
    // The moods fall from case to case, so their order matters. As many hearts show as the mood
    // rounded up: 4.5 gives five with the last half full, and 2.05 gives three with the last one
    // empty. A heart breaks only when the number shown drops, so 5 to 4.5 breaks none and 4.5 to 4
    // does.
    for (const Case& one : {Case{5, 5, 1, false}, {4.5F, 5, 0.5F, false}, {4, 4, 1, true}, {2.05F, 3, 0, true}}) {
        bubble.SetMood(one.mood);
        int shown = 0;
        for (const auto& heart : hearts.heartContainers) shown += heart->object->IsActiveSelf();
        EXPECT_EQ(shown, one.shown) << one.mood;
        const auto& last = hearts.heartContainers[static_cast<std::size_t>(one.shown - 1)];
        EXPECT_FLOAT_EQ(last->heart->fillAmount, one.last) << one.mood;
        EXPECT_EQ(pieces(), one.breaks) << one.mood;
        Play(1.2F);
        EXPECT_FALSE(pieces());
    }
    // The component takes the new mood without breaking anything. SetMood() with the same value
    // then finds no heart lost and must not break one either.
    bubble.BubbleComponent()->OnMoodUpdate(1);
    bubble.SetMood(1);
    EXPECT_FALSE(pieces());
}

TEST_F(BubblesTest, AnAnswerMayAskTheNextQuestion) {
    std::string answers;
    const auto ask = [&](const char* question, std::function<void()> yes, std::function<void()> no) {
        return Canvas().ShowTutorialQuestion(question, std::move(yes), std::move(no), nullptr,
                                             BubbleType::TutorialQuestionNoTip);
    };
    const Ref<Bubble> first = ask(
        "Shall I show you?", [&] { ask("Really?", [&] { answers += "really "; }, {}); }, [&] { answers += "no "; });
    EXPECT_EQ(Managers::InputManager()->CurrentView(), first);
    // The first yes runs a callback that asks the next question from inside the answer. The canvas
    // must let go of the old question before it calls back, or it would wipe out the new one. The
    // second yes answers that one, and the no after it finds nothing left to answer.
    Canvas().TutorialYes();
    Canvas().TutorialYes();
    Canvas().TutorialNo();
    EXPECT_EQ(answers, "really ");
    Canvas().HideAllBubbles();
    EXPECT_NE(Managers::InputManager()->CurrentView(), first);
}

TEST_F(BubblesTest, WhatASceneOnlyAsksGoesOnWithEitherAnswer) {
    int heard = 0;
    // Goes through both answers by pointer to member. The story bubble has just one callback, so
    // yes and no must each lead to it, once per round.
    for (void (BubbleCanvas::*const answer)() : {&BubbleCanvas::TutorialYes, &BubbleCanvas::TutorialNo}) {
        Canvas().ShowStoryBubble(nullptr, std::string("Tea?"), BubbleType::TutorialQuestion, TipType::Simple, false,
                                 false, [&] { ++heard; });
        (Canvas().*answer)();
    }
    EXPECT_EQ(heard, 2);
}

TEST_F(BubblesTest, KeysLeaveAQuestionAsSoonAsItIsAnswered) {
    const Ref<InputView> before = Managers::InputManager()->CurrentView();
    Bubble& question =
        *Canvas().ShowTutorialQuestion("Shall I show you?", {}, {}, nullptr, BubbleType::TutorialQuestionNoTip);
    EXPECT_NE(Managers::InputManager()->CurrentView(), before);
    question.Hide();
    // The bubble is still visible here, but the keys already belong to the view from before.
    // Otherwise a key pressed during the fade would go to a question that has been answered.
    EXPECT_TRUE(question.IsActive());  // while it fades
    EXPECT_EQ(Managers::InputManager()->CurrentView(), before);
}

TEST_F(BubblesTest, WhatIsAddedBecomesSomethingNew) {
    Bubble& bubble =
        *Canvas().ShowBubble({.BubbleSpeaker = Speaker({0, 0}), .Argument = tea, .Type = BubbleType::Compound});
    auto& row = dynamic_cast<BubbleComponentCompound&>(*bubble.BubbleComponent());
    const Ref<Sprite> pie = Picture("fish-pie");
    row.AddCompoundItem(tea, soup, false);
    Play(0.3F);
    EXPECT_EQ(row.leftItemRI->sprite, tea);
    // The second addition comes 0.3 seconds after the first, whose result hasn't appeared yet. The
    // row must finish the first at once, so soup stands there before pie begins to form.
    row.AddCompoundItem(tea, pie, true);  // before the first one has arrived
    EXPECT_EQ(row.leftItemRI->sprite, soup);
    Play(1);
    EXPECT_EQ(row.leftItemRI->sprite, pie);
    Play(1.2F);
    EXPECT_FALSE(bubble.IsActive());
}

TEST_F(BubblesTest, WhatIsOnlyThoughtRisesInDots) {
    // Gives no tip type, so the result shows what the canvas picks for the kind of bubble. There
    // is no speaker either.
    const auto tip = [](BubbleType type) {
        return Canvas().ShowBubble({.Argument = std::string("Tea?"), .Type = type})->GetTipType();
    };
    EXPECT_EQ(tip(BubbleType::Mind), TipType::Mind);
    EXPECT_EQ(tip(BubbleType::Simple), TipType::Simple);
}

TEST_F(BubblesTest, WaitBehindAPausingPopup) {
    int opened = 0;
    Bubble& bubble =
        *Canvas().ShowBubble({.Argument = std::string("Hello!"), .OpenAnimationFinishCallback = [&] { ++opened; }});
    Managers::UIManager()->OpenPopup<ROOT_SettingsPopup>();
    Play(2);
    // The object is switched off behind the popup while the bubble itself still counts as active,
    // so it comes back when the popups close and finishes opening once.
    EXPECT_FALSE(bubble.object->IsActive());
    EXPECT_TRUE(bubble.IsActive());
    Managers::UIManager()->CloseAll();
    Play(2);
    EXPECT_TRUE(bubble.object->IsActive());
    EXPECT_EQ(opened, 1);
}

TEST_F(BubblesTest, AreAsLargeAsTheirWords) {
    // Returns the size by value, since a later call may fill the same bubble with other words.
    const auto size = [](const char* words) {
        const Bubble* const bubble = Canvas().ShowBubble({.Argument = std::string(words)});
        return bubble->object->transform.Size();
    };
    const Vector2 small = size("Ja!");
    const Vector2 large = size("Die Laternen am Kai brennen seit drei Wochen nicht mehr, und niemand weiß, warum.");
    EXPECT_LT(small.x, 150);
    EXPECT_GT(large.y, small.y * 1.5F);
    EXPECT_LT(large.x, 500);
    const Bubble* const plain = Canvas().ShowBubble({.Argument = std::string("Ja!"), .Type = BubbleType::None});
    EXPECT_LT(plain->object->transform.Size().x, 150) << "also without a kind";
    // The longer text has to be the narrower one: broken into two even lines it takes less width
    // than the shorter text does.
    EXPECT_LT(size("Es hat ein Dach. Das ist ein Anfang.").x, size("Es hat ein Dach. Das ist").x)
        << "its lines are of about the same length";
}

}  // namespace
}  // namespace Root
