/*
 * Checks two views that the player pushes about: one that scrolls freely over a column of rows and
 * one that stops at pages. Both fixtures build the view from JSON, connect to its signals and
 * write down what they are told, so the tests compare the reports as well as the places. Moving
 * takes time, so a test first acts, then lets enough frames pass, and then looks where the content
 * lies. Frames come either from the helpers of Player or, where the frame rate matters, from steps
 * of a given length.
 */
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/PagingView.h"
#include "engine/ui/ScrollView.h"
#include "tests/engine/ui/Player.h"

namespace engine {
namespace {

using testing::ElementsAre;

/// A view of 400 by 400 on a column of rows, each 100 high.
class ScrollViewTest : public Player {
protected:
    void SetUp() override {
        view = Show(R"({ "name": "view", "rect": { "size": [400, 400] }, "Image": {},
            "ScrollView": { "content": "content", "verticalBar": "bar" },
            "children": [
                { "name": "content", "rect": { "anchors": [0, 1, 1, 1], "pivot": [0.5, 1] },
                  "LayoutGroup": {}, "SizeFitter": {} },
                { "name": "bar", "rect": { "anchors": [1, 0, 1, 1], "size": [40, 0] }, "Image": {},
                  "ScrollBar": { "handle": "handle" },
                  "children": [ { "name": "handle", "rect": { "anchors": [0, 0, 1, 1] }, "Image": {} } ] } ] })")
                   .Get<ScrollView>();
        // Just the height is kept, as the content is as wide as the view and can't move sideways.
        view->changed.Connect(&listener, [this](Vector2 position) { told.push_back(position.y); });
    }
    void AddRows(int count) {
        // The layout and the fitter on the content make it grow with its rows: ten of them make it
        // 1000 high, 600 more than the view shows.
        for (; count > 0; --count) Object::Create("row", view->content).transform.SetSize({300, 100});
    }
    // The content hangs by its upper edge, so this is how far it has been scrolled: 0 at the top
    // and, with ten rows, 600 at the end.
    float Top() const { return view->content->transform.AnchoredPosition().y; }

    Ref<ScrollView> view;
    std::vector<float> told;
};

TEST_F(ScrollViewTest, ItsPositionHoldsRightAfterContentWasAdded) {
    EXPECT_EQ(view->Position(), (Vector2{0, 1}));
    AddRows(10);
    // A position of 1 is the top and 0 the end, so 0.25 means 0.75 * 600 = 450. No frame has
    // passed since the rows came, so the view must first learn the new height by itself.
    view->SetPosition({0, 0.25F});
    EXPECT_FLOAT_EQ(Top(), 450);
    Frame(3);
    EXPECT_FLOAT_EQ(Top(), 450);
    EXPECT_FLOAT_EQ(view->verticalBar->Get(), 0.25F);
    // The handle shows the share that is visible, 400 of 1000.
    EXPECT_FLOAT_EQ(view->verticalBar->handleSize, 0.4F);
    // One call gives one report; the frames in which it stays there add none.
    EXPECT_THAT(told, ElementsAre(testing::FloatEq(0.25F)));

    view->ScrollTo(*view->content->Children()[9]);
    // The last row begins at 900, but the content can't go further than 600.
    EXPECT_FLOAT_EQ(Top(), 600);
    view->ScrollTo(*view->content->Children()[3], 0.2F);
    Frame(30);
    EXPECT_FLOAT_EQ(Top(), 300);
    // From here on the bar leaves the handle at the size that it was given, and still moves the
    // content.
    view->verticalBar->keepsHandleSize = true;
    view->verticalBar->handleSize = 0.1F;
    view->verticalBar->Set(1);
    Frame();
    EXPECT_NEAR(Top(), 0, 0.01F);
    EXPECT_FLOAT_EQ(view->verticalBar->handleSize, 0.1F);
}

TEST_F(ScrollViewTest, ComesBackByItselfFromWhereverCodeOrThePlayerLeftIt) {
    AddRows(10);
    Frame();
    // Both lie far outside the range from 0 to 600, and each must come back to the end that is
    // nearer.
    for (const float far : {-1000.0F, 5000.0F}) {
        view->content->transform.SetAnchoredPosition({0, far});
        Frame(60);
        EXPECT_NEAR(Top(), far < 0 ? 0 : 600, 0.01F);
    }
    view->SetPosition({0, 1});
    Press(ScreenAt(*view->object));
    // The finger goes 200 down from the very top, so the content is pulled past its end and
    // follows by just a part of the way.
    Move(ScreenAt(*view->object) - Vector2{0, 200});
    EXPECT_LT(Top(), -30) << "it gives";
    EXPECT_GT(Top(), -150) << "but ever less";
    Release();
    Frame(60);
    EXPECT_NEAR(Top(), 0, 0.01F);

    view->isElastic = false;
    view->content->transform.SetAnchoredPosition({0, -1000});
    // A view that isn't elastic gets a single frame, as it has to be back at once instead of
    // swinging.
    Frame();
    EXPECT_NEAR(Top(), 0, 0.01F);
}

TEST_F(ScrollViewTest, APushSwingsEquallyFarAtAnyFrameRateAndInAPause) {
    AddRows(100);
    Time::SetScale(0);
    std::vector<float> ways;
    // Each rate gets as many steps as make up one second, so the ways can be compared. A hundred
    // rows leave 9600 to scroll, so no end cuts a way short.
    for (const int rate : {20, 60, 240}) {
        view->SetPosition({0, 1});
        view->SetVelocity({0, 1000});
        for (int i = 0; i < rate; ++i) world.Step(1.0F / static_cast<float>(rate));
        ways.push_back(Top());
    }
    EXPECT_GT(ways[0], 300);
    EXPECT_NEAR(ways[0], ways[1], 2);
    EXPECT_NEAR(ways[1], ways[2], 2);

    view->SetPosition({0, 0.5F});
    const float before = Top();
    Press(ScreenAt(*view->object));
    // Several moves over several frames give the view a speed to measure, which it must keep when
    // the finger lets go.
    for (int i = 1; i <= 6; ++i) Move(ScreenAt(*view->object) + Vector2{0, 20.0F * static_cast<float>(i)});
    Release();
    EXPECT_GT(view->Velocity().y, 300);
    Frame(20);
    EXPECT_GT(Top(), before + 200);
    Press(ScreenAt(*view->object));
    EXPECT_EQ(view->Velocity(), Vector2{}) << "a touch stops it";
}

TEST_F(ScrollViewTest, ATouchThatStopsItClicksNothing) {
    AddRows(100);
    int clicks = 0;
    for (Object* row : view->content->Children()) {
        // The rows were made bare, so they need a picture to be hit before a button on them can be
        // clicked.
        row->Add<Image>();
        row->Add<Button>().clicked.Connect(&listener, [&clicks] { ++clicks; });
    }
    Frame();
    view->SetVelocity({0, 1000});
    Frame();
    // The press stops the moving list, and that is all it does. The second click finds the list at
    // rest and so reaches the row.
    Click(*view->object);
    EXPECT_EQ(clicks, 0);
    Click(*view->object);
    EXPECT_EQ(clicks, 1);
    view->SetVelocity({0, 20});  // it hardly moves any more
    Click(*view->object);
    EXPECT_EQ(clicks, 2);
}

class PagingViewTest : public Player {
protected:
    void SetUp() override {
        view = Show(R"({ "name": "view", "rect": { "size": [800, 400] }, "Image": {},
            "PagingView": { "content": "content", "nextButton": "next", "previousButton": "previous" },
            "children": [ { "name": "content", "rect": { "anchors": [0, 0, 1, 1] } },
                { "name": "previous", "rect": { "size": [80, 80], "at": [-300, 0] }, "Image": {}, "Button": {} },
                { "name": "next", "rect": { "size": [80, 80], "at": [300, 0] }, "Image": {}, "Button": {} } ] })")
                   .Get<PagingView>();
        view->pageChanged.Connect(&listener, [this](int page) {
            // Whoever is told of a new page must already find it when asking the view.
            EXPECT_EQ(view->Page(), page);
            events += "to " + std::to_string(page) + " ";
        });
        view->turned.Connect(&listener, [this](int page) { events += "at " + std::to_string(page) + " "; });
        view->endReached.Connect(&listener, [this](bool last) { events += last ? "last " : "first "; });
        for (int i = 0; i < 3; ++i) {
            Object& page = Object::Create("page");
            page.transform.SetSize({800, 400});
            // The pages come by code after the view was built, so the view has to take in pages at
            // any time.
            view->AddPage(page);
        }
        Frame();
    }
    /// Where a page stands, in pages from the middle.
    float PlaceOf(int page) const {
        // 0 is the middle of the view, 1 is a whole page to the right and -1 one to the left.
        return view->content->Children()[static_cast<std::size_t>(page)]->transform.AnchoredPosition().x / 800;
    }
    std::string Events() { return std::exchange(events, ""); }

    Ref<PagingView> view;
    std::string events;
};

TEST_F(PagingViewTest, TurnsByButtonsToItsEnds) {
    EXPECT_FALSE(view->previousButton->IsInteractable());
    Click(*view->nextButton->object);
    // The new page is told as soon as the turn begins, and "at 1 " follows when it has arrived.
    EXPECT_EQ(Events(), "to 1 ");
    EXPECT_EQ(view->Page(), 1);
    Frame(60);
    EXPECT_EQ(Events(), "at 1 ");
    EXPECT_FLOAT_EQ(PlaceOf(1), 0);
    // 7 lies past the end and is held to the last page, 2. Without a movement, the turn, the
    // arrival and the end are all told within the call.
    view->SetPage(7, true);
    EXPECT_EQ(Events(), "to 2 at 2 last ");
    EXPECT_FLOAT_EQ(PlaceOf(2), 0);
    Frame();
    EXPECT_FALSE(view->nextButton->IsInteractable());
    Click(*view->nextButton->object);
    EXPECT_EQ(Events(), "");
}

TEST_F(PagingViewTest, IsPushedByThePlayerAndFallsBackFromALittlePush) {
    const Vector2 at = ScreenAt(*view->object);
    // Each push starts from the page where the one before ended. 40 of 800 is too little and falls
    // back, 200 is enough, and the second push by -500 finds no page after the last.
    for (const auto& [push, page] : {std::pair{-40, 0}, {-200, 1}, {-500, 2}, {-500, 2}, {300, 1}}) {
        Press(at);
        Move(at + Vector2{static_cast<float>(push), 0});
        Release();
        EXPECT_EQ(view->Page(), page) << push;
        Frame(60);
        EXPECT_FLOAT_EQ(PlaceOf(page), 0) << push;
    }
}

TEST_F(PagingViewTest, FollowsTheFingerOverPagesOfDifferentLengths) {
    // The stops are where the offset rests for each page. From 50 a push by -60 leads to 110,
    // nearer to 150 than to 50, so page 1 is next; from there -400 leads to 550, nearer to 750.
    view->stops = {50, 150, 750};
    const Vector2 at = ScreenAt(*view->object);
    for (const auto& [push, page] : {std::pair{-60, 1}, {-400, 2}, {-30, 2}, {560, 1}, {200, 0}}) {
        const float before = view->Offset();
        Press(at);
        Move(at + Vector2{static_cast<float>(push), 0});
        // The offset grows as the finger goes left, hence the minus. Past the first or last stop
        // the view gives way a little, which the tolerance of 80 allows for.
        const float moved = std::clamp(before - static_cast<float>(push), 50.0F, 750.0F);
        EXPECT_NEAR(view->Offset(), moved, 80) << "it gives way a little at its ends";
        Release();
        Frame(60);
        EXPECT_EQ(view->Page(), page) << push;
        EXPECT_FLOAT_EQ(view->Offset(), view->stops[static_cast<std::size_t>(page)]);
        EXPECT_FLOAT_EQ(PlaceOf(page), 0) << push;
    }
}

TEST_F(PagingViewTest, LiesStraightAgainWhenItWasHiddenUnderAFinger) {
    const Vector2 at = ScreenAt(*view->object);
    Press(at);
    Move(at + Vector2{-200, 0});
    EXPECT_LT(PlaceOf(0), 0);
    view->object->SetActive(false);
    // The finger goes up while the view is hidden. When shown again, the view must not hang
    // between two pages waiting for it.
    Release();
    view->object->SetActive(true);
    Frame(60);
    EXPECT_FLOAT_EQ(PlaceOf(view->Page()), 0);
    // A fresh push shows that nothing of the broken one is left: it takes hold and turns from page
    // 0 to 1.
    Press(at);
    Move(at + Vector2{-200, 0});
    Release();
    EXPECT_EQ(view->Page(), 1);
}

TEST_F(PagingViewTest, ARoundOneGoesOnAfterTheLast) {
    view->isRound = true;
    view->SetPage(2, true);
    // Drops what the jump to the last page has told, so that the next check sees the turn alone.
    Events();
    view->NextPage();
    Frame(5);
    EXPECT_EQ(Events(), "to 0 ");
    // Page 0 has to be moved behind the last one for this turn. Left in its old place, it would
    // come from the left, past all the others.
    EXPECT_GT(PlaceOf(0), 0) << "it comes from the right";
    Frame(60);
    EXPECT_FLOAT_EQ(PlaceOf(0), 0);
    view->PreviousPage();
    EXPECT_EQ(view->Page(), 2);
}

}  // namespace
}  // namespace engine
