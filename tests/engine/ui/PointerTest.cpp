/*
 * Plays presses, moves and releases to widgets and checks who is clicked, selected, highlighted or
 * pressed. The fixture's buttons write their names into one string when clicked, so a comparison
 * shows both which handlers ran and in what order. The helpers of Player feed their events and
 * then run one frame, so what a test reads afterwards is the state after that frame. Objects made
 * later lie above earlier ones, which several tests use to cover one widget with another.
 */
#include "engine/draw/Group.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Widget.h"
#include "tests/engine/ui/Player.h"

namespace engine {
namespace {

class PointerTest : public Player {
protected:
    /// A button that writes down its name when it is clicked.
    Button& MakeButton(const std::string& name, const std::string& rect, const std::string& more = "") {
        // The text is joined by hand, so the braces of the JSON need no doubling. What is passed
        // as more has to begin with a comma, as it follows the last component.
        Object& made =
            Show(R"({ "name": ")" + name + R"(", "rect": )" + rect + R"(, "Image": {}, "Button": {})" + more + "}");
        auto& button = *made.Get<Button>();
        // The name is captured by value, since the parameter is gone long before the button is
        // clicked.
        button.clicked.Connect(&listener, [this, name] { clicks += name + " "; });
        return button;
    }
    // Reading empties the string, so each check sees just the clicks since the one before.
    std::string Clicks() { return std::exchange(clicks, ""); }

    std::string clicks;
};

TEST_F(PointerTest, AClickGoesToTheTopmostTarget) {
    Button& below = MakeButton("below", R"({ "size": [200, 100] })");
    Button& above =
        MakeButton("above", R"({ "size": [200, 100], "at": [100, 0] })",
                   R"(, "children": [ { "name": "icon", "rect": { "size": [50, 50] }, "Image": {} } ])");
    // Three quarters across the lower button is 50 right of the middle. The upper one reaches from
    // 0 to 200, so it is hit too, while its icon, from 75 to 125, is not.
    const Vector2 both{0.75F, 0.5F};
    Click(*below.object, both);
    EXPECT_EQ(Clicks(), "above ");
    Click(*above.object->Children()[0]);
    EXPECT_EQ(Clicks(), "above ") << "what the icon doesn't listen for goes to the button that it lies on";

    struct Case {
        const char* what;
        std::function<void()> change;
    };
    for (const Case& one : {
             Case{"a picture that isn't hit", [&] { above.object->Get<Image>()->isHit = false; }},
             Case{"a group that isn't hit", [&] { above.object->Add<Group>().isHit = false; }},
             Case{"clipped away", [&] { above.object->Parent()->Add<Clip>(); }},
             Case{"hidden", [&] { above.object->SetActive(false); }},
         }) {
        SCOPED_TRACE(one.what);
        // Each case gets a holder of its own, as a Clip added to the parent would otherwise stay
        // for the cases after it. The holder reaches from -25 to 25, so clipping by it takes away
        // the place at 50 that is clicked.
        Object& holder = Object::Create("holder", canvas->object);
        holder.transform.SetSize({50, 50});
        above.object->SetParent(&holder, Keep::Local);
        one.change();
        Click(*below.object, both);
        EXPECT_EQ(Clicks(), "below ");
        // Takes back what the case changed, so that the next one fails or passes by its own change
        // alone.
        above.object->Get<Image>()->isHit = true;
        if (Group* group = above.object->Get<Group>()) group->Destroy();
        above.object->SetActive(true);
    }
}

TEST_F(PointerTest, ADisabledButtonSkipsItsHandlersYetTheClickIsTold) {
    Button& button = MakeButton("go", R"({ "size": [200, 100] })");
    std::vector<Object*> told;
    // The click is told with its object even when the button is disabled, and at that moment no
    // handler of the button has run.
    Pointers::Clicked().Connect(&listener, [&](Object* object) {
        EXPECT_EQ(clicks, "");
        told.push_back(object);
    });
    button.SetInteractable(false);
    Click(*button.object);
    EXPECT_EQ(Clicks(), "");
    button.SetInteractable(true);
    // This time the button itself is interactable and the group above it is what locks it.
    canvas->object->Add<Group>().isInteractable = false;
    Click(*button.object);
    EXPECT_EQ(Clicks(), "");
    EXPECT_EQ(told, (std::vector<Object*>{button.object, button.object}));
    // A click made by code reaches the handlers although the group is still locked.
    button.Click();
    EXPECT_EQ(Clicks(), "go ");
}

TEST_F(PointerTest, AClickIsAPressAndAReleaseOnTheSameWidget) {
    Button& button = MakeButton("go", R"({ "size": [200, 100], "at": [-200, 0] })");
    Button& other = MakeButton("other", R"({ "size": [200, 100], "at": [200, 0] })");
    Press(ScreenAt(*button.object));
    EXPECT_EQ(button.State(), WidgetState::Pressed);
    Move(ScreenAt(*other.object));
    EXPECT_NE(button.State(), WidgetState::Pressed);
    Release();
    EXPECT_EQ(Clicks(), "");

    const Vector2 at = ScreenAt(*button.object);
    // All four events are fed before a single frame runs, so comparing just the state at the end
    // of each frame would lose both clicks.
    Play(InputEvent::PointerDown{0, at}, InputEvent::PointerUp{0}, InputEvent::PointerDown{0, at},
         InputEvent::PointerUp{0});
    EXPECT_EQ(Clicks(), "go go ") << "all within one frame";

    // Each pointer keeps its own pressed widget. They are released in the opposite order, which is
    // why "other" comes first.
    Play(InputEvent::PointerDown{1, at}, InputEvent::PointerDown{2, ScreenAt(*other.object)});
    Play(InputEvent::PointerUp{2, true}, InputEvent::PointerUp{1, true});
    EXPECT_EQ(Clicks(), "other go ") << "two fingers";
}

TEST_F(PointerTest, AButtonThatGivesWayKeepsThePressAtItsEdge) {
    const std::string face = R"(, "children": [ { "name": "face", "rect": { "size": [200, 100] }, "Image": {} } ])";
    Button& whole = MakeButton("whole", R"({ "size": [200, 100], "at": [-200, 0] })");
    Button& framed = MakeButton("framed", R"({ "size": [200, 100], "at": [200, 0] })", face);
    // Without a picture of its own this button is hit through its child, and it is the child that
    // shrinks.
    framed.object->Get<Image>()->Destroy();
    framed.picture = framed.object->Children()[0]->Get<Image>();
    for (Button* button : {&whole, &framed}) {
        const Transform& picture = (button->picture ? button->picture->object : button->object)->transform;
        // The pointer lies 1 unit inside the left edge of 200. Once the picture shrinks below
        // 0.99, its edge has moved past the pointer, and without special care the press would be
        // lost.
        Press(ScreenAt(*button->object, {0.005F, 0.5F}));
        EXPECT_LT(picture.Scale().x, 1);
        Frame(5);
        EXPECT_EQ(button->State(), WidgetState::Pressed);
        Release();
        EXPECT_EQ(picture.Scale(), (Vector2{1, 1}));
    }
    EXPECT_EQ(Clicks(), "whole framed ");
}

TEST_F(PointerTest, APressSelectsAndAPressElsewhereClears) {
    Button& first = MakeButton("first", R"({ "size": [200, 100], "at": [-200, 0] })");
    Button& second = MakeButton("second", R"({ "size": [200, 100], "at": [200, 0] })");
    Press(ScreenAt(*first.object));
    EXPECT_EQ(Pointers::Selected(), first.object);
    Release();
    Click(*second.object);
    EXPECT_EQ(Pointers::Selected(), second.object);
    // The first button lies to the left, yet the arrow key doesn't move the selection there.
    Tap(Key::Left);
    EXPECT_EQ(Pointers::Selected(), second.object);
    Press({5, 5});
    EXPECT_EQ(Pointers::Selected(), nullptr);
    EXPECT_FALSE(Pointers::IsOverInterface());
    Release();
    Pointers::Select(first.object);
    EXPECT_EQ(first.State(), WidgetState::Selected);
    first.object->SetActive(false);
    EXPECT_EQ(Pointers::Selected(), nullptr);
}

TEST_F(PointerTest, WhatVanishesInTheMiddleHarmsNothing) {
    struct Case {
        const char* what;
        std::function<void(Button&)> act;
    };
    for (const Case& one : {
             Case{"destroyed", [](Button& button) { button.object->Destroy(); }},
             Case{"component destroyed", [](Button& button) { button.Destroy(); }},
             Case{"hidden", [](Button& button) { button.object->SetActive(false); }},
             Case{"disabled", [](Button& button) { button.SetInteractable(false); }},
             Case{"locked", [](Button& button) { button.object->Add<Group>().isInteractable = false; }},
         }) {
        SCOPED_TRACE(one.what);
        // Held by Ref, since some cases destroy the button and the checks at the end must be able
        // to find that out.
        const Ref<Button> pressed = MakeButton("pressed", R"({ "size": [200, 100] })");
        Press(ScreenAt(*pressed->object));
        one.act(*pressed);
        Frame();
        Release();
        EXPECT_EQ(Clicks(), "") << "between press and release";

        const Ref<Button> acting = MakeButton("acting", R"({ "size": [200, 100], "at": [0, 300] })");
        // Handlers run in the order in which they were connected: the name is written, then the
        // button is changed or destroyed, and "later " must still follow.
        acting->clicked.Connect(&listener, [&] { one.act(*acting); });
        acting->clicked.Connect(&listener, [this] { clicks += "later "; });
        Click(*acting->object);
        EXPECT_EQ(Clicks(), "acting later ") << "in its own handler";
        if (acting) acting->object->Destroy();
        if (pressed) pressed->object->Destroy();
    }
}

TEST_F(PointerTest, WhatOpensUnderAPointerThatRestsIsEntered) {
    Button& under = MakeButton("under", R"({ "size": [200, 100] })");
    Move(ScreenAt(*under.object));
    EXPECT_EQ(under.State(), WidgetState::Highlighted);
    Button& popup = MakeButton("popup", R"({ "size": [400, 300] })");
    // The pointer doesn't move, so what lies under it has to be found anew in each frame and not
    // just on a move.
    Frame();
    EXPECT_EQ(under.State(), WidgetState::Normal);
    EXPECT_EQ(popup.State(), WidgetState::Highlighted);
    EXPECT_TRUE(Pointers::IsOverInterface());
    popup.object->Destroy();
    Frame();
    EXPECT_EQ(under.State(), WidgetState::Highlighted);
}

TEST_F(PointerTest, AWidgetShowsItsStateWithinTheFrameAndFadesByRealTime) {
    Button& button = MakeButton("go", R"({ "size": [200, 100] })");
    const Image& picture = *button.object->Get<Image>();
    button.colors.pressed = {0, 0, 0, 1};
    // With the game's time standing still, a fade that counted scaled time would never get on.
    Time::SetScale(0);
    Press(ScreenAt(*button.object));
    // After one frame the fade to black has begun but is less than half done, so the tint neither
    // waits a frame nor jumps.
    EXPECT_LT(picture.tint.r, 1);
    EXPECT_GT(picture.tint.r, 0.5F);
    Frame(10);
    EXPECT_EQ(picture.tint, button.colors.pressed);
    EXPECT_EQ(picture.color, Color()) << "the picture's own colour is left alone";
    Release();
    canvas->object->Add<Group>().isInteractable = false;
    Frame(10);
    EXPECT_EQ(picture.tint, button.colors.disabled);
}

TEST_F(PointerTest, AButtonInAListCanBeClickedAndTheListPushedByIt) {
    Object& list = Show(R"({ "name": "list", "rect": { "size": [400, 400] }, "Image": {}, "Clip": {},
        "ScrollView": { "content": "content" },
        "children": [ { "name": "content", "rect": { "anchors": [0, 1, 1, 1], "pivot": [0.5, 1], "size": [0, 1000] },
            "children": [ { "name": "row", "rect": { "size": [300, 100], "anchors": [0.5, 1], "at": [0, -200] },
                            "Image": {}, "Button": {} } ] } ] })");
    Button& row = *list.GetBelow<Button>();
    row.clicked.Connect(&listener, [this] { clicks += "row "; });
    const Vector2 at = ScreenAt(*row.object);
    Press(at);
    // A move of 6 still counts as a click, while the 60 further down turns the press into a push
    // of the list.
    Move(at + Vector2{0, 6});
    Release();
    EXPECT_EQ(Clicks(), "row ") << "fingers aren't steady";

    Press(at);
    Move(at + Vector2{0, 60});
    // The row travels with the pointer and so stays under it, but the press has been taken from
    // it, so the release clicks nothing.
    EXPECT_EQ(row.State(), WidgetState::Highlighted);
    EXPECT_NEAR(ScreenAt(*row.object).y, at.y + 60, 0.1F);
    Release();
    EXPECT_EQ(Clicks(), "");
}

}  // namespace
}  // namespace engine
