/*
 * Plays with toggles, a slider and drop-downs through clicks and presses, and compares their state
 * and their reports with what a player should get. Each test shows a widget from JSON, connects a
 * handler that logs the changes, and then mixes pointer input with calls from code. The logs are
 * compared in order, so they also prove which steps stay silent. Positions and sizes in the JSON
 * are the source of the expected numbers, and both must be changed together.
 */
#include "engine/ui/DropDown.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "tests/engine/ui/Player.h"

namespace engine {
namespace {

using testing::ElementsAre;

using WidgetTest = Player;

class ToggleTest : public Player {
protected:
    void SetUp() override {
        Show(R"({ "name": "tabs", "rect": { "size": [600, 100] }, "ToggleGroup": {}, "children": [
            { "name": "a", "rect": { "size": [100, 100], "at": [-200, 0] }, "Image": {},
              "Toggle": { "group": "tabs", "mark": "mark", "isOn": true }, "children": [ { "name": "mark" } ] },
            { "name": "b", "rect": { "size": [100, 100] }, "Image": {}, "Toggle": { "group": "tabs" } },
            { "name": "c", "rect": { "size": [100, 100], "at": [200, 0] }, "Image": {},
              "Toggle": { "group": "tabs" } } ] })");
        // Connected after the tabs are made, so the log starts empty although a begins switched
        // on. Each report adds a name and a sign, such as "a- ".
        for (Toggle* toggle : FindAll<Toggle>())
            toggle->changed.Connect(
                &listener, [this, toggle](bool on) { events += toggle->object->Name() + (on ? "+ " : "- "); });
    }
    static Toggle& Get(const char* name) { return *FindObject(name)->Get<Toggle>(); }
    // Empties the log as it reads it, so each check sees only what came since the last one.
    std::string Events() { return std::exchange(events, ""); }

    std::string events;
};

TEST_F(ToggleTest, AtMostOneOfAGroupIsOn) {
    ToggleGroup& group = *Find<ToggleGroup>();
    EXPECT_EQ(group.Active(), &Get("a"));
    Click(*Get("b").object);
    EXPECT_EQ(Events(), "a- b+ ");
    EXPECT_EQ(group.Active(), &Get("b"));
    EXPECT_FALSE(Get("a").mark->IsActiveSelf());
    Click(*Get("b").object);
    EXPECT_EQ(Events(), "") << "the last one can't be clicked off";
    group.SetAllOff();
    EXPECT_EQ(Events(), "b- ");
    EXPECT_EQ(group.Active(), nullptr);
}

TEST_F(ToggleTest, OnlyARealChangeIsToldAndAQuietOneNever) {
    Get("b").Set(false);
    Get("a").Set(true);
    EXPECT_EQ(Events(), "");
    // Quiet covers the whole exchange: a goes off without a report as well.
    Get("b").SetQuietly(true);
    EXPECT_EQ(Events(), "");
    EXPECT_FALSE(Get("a").IsOn());
    Toggle& c = Get("c");
    c.object->SetActive(false);
    c.Set(true);
    EXPECT_EQ(Events(), "b- c+ ") << "hidden ones count too";
}

class SliderTest : public Player, public testing::WithParamInterface<SlideDirection> {};

TEST_P(SliderTest, TheHandleFollowsThePointerInItsDirection) {
    const std::string direction(NameOf(GetParam()));
    Object& made = Show(R"({ "name": "slider", "rect": { "size": [400, 400] }, "Image": {},
        "Slider": { "direction": ")" +
                        direction + R"(", "handle": "handle", "fill": "fill", "most": 10,
                    "isWhole": true, "pressedScale": 1 },
        "children": [ { "name": "fill", "rect": { "anchors": [0, 0, 1, 1] } },
                      { "name": "handle", "rect": { "size": [40, 40] }, "Image": {} } ] })");
    Slider& slider = *made.Get<Slider>();
    std::vector<float> values;
    slider.changed.Connect(&listener, [&](float value) { values.push_back(value); });
    const std::map<SlideDirection, Vector2> ways{{SlideDirection::Right, {1, 0}},
                                                 {SlideDirection::Left, {-1, 0}},
                                                 {SlideDirection::Up, {0, 1}},
                                                 {SlideDirection::Down, {0, -1}}};
    const Vector2 way = ways.at(GetParam());
    const Vector2 middle = ScreenAt(made);

    // The track is 400 long, so 40 past its middle is 240 of 400, which is 0.6 of the range up to
    // 10.
    Press(middle + way * 40);  // 6 of 10
    EXPECT_EQ(slider.Get(), 6);
    EXPECT_NEAR(Distance(ScreenAt(*slider.handle), middle + way * 40), 0, 0.01F);
    // The fill is 240 along the direction and 400 across; the product is the same for upright and
    // level sliders.
    EXPECT_NEAR(slider.fill->transform.Size().x * slider.fill->transform.Size().y, 400 * 240, 1);
    // 500 is beyond the end at 200, so the value stops at 10. The Set(10) that follows changes
    // nothing and isn't logged.
    Move(middle + way * 500);
    Release();
    slider.Set(10);
    slider.Set(3);
    slider.SetQuietly(5);
    EXPECT_THAT(values, ElementsAre(6, 10, 3));

    Click(*slider.handle, {0.9F, 0.9F});
    EXPECT_EQ(slider.Get(), 5) << "touching the handle's edge doesn't move it";
    slider.SetInteractable(false);
    // This press at the low end would give 0 if the slider still listened.
    Press(middle - way * 200);
    EXPECT_EQ(slider.Get(), 5);
}
// The direction becomes part of the test's name, which must be unique and made of letters, digits
// or underscores.
INSTANTIATE_TEST_SUITE_P(Directions, SliderTest,
                         testing::Values(SlideDirection::Right, SlideDirection::Left, SlideDirection::Up,
                                         SlideDirection::Down),
                         [](const auto& info) { return std::string(NameOf(info.param)); });

TEST_F(WidgetTest, ADropDownOffersItsOptionsUntilAClickAnywhere) {
    Object& made = Show(R"({ "name": "drop", "rect": { "size": [300, 100], "at": [0, 300] }, "Image": {},
        "DropDown": { "caption": "caption", "list": "list", "item": "item", "options": ["tea", "cake", "soup"] },
        "children": [ { "name": "caption", "rect": { "size": [300, 100] }, "Text": {} },
            { "name": "list", "rect": { "size": [300, 300], "at": [0, -200] }, "Image": {}, "LayoutGroup": {},
              "children": [ { "name": "item", "rect": { "size": [300, 100] }, "Image": {}, "Button": {}, "Text": {} }
            ] } ] })");
    DropDown& drop = *made.Get<DropDown>();
    std::vector<int> chosen;
    drop.changed.Connect(&listener, [&](int index) { chosen.push_back(index); });

    EXPECT_EQ(drop.caption->Get(), "tea");
    Click(made);
    ASSERT_TRUE(drop.list->IsActive());
    // The single item of the template serves as the pattern, so there is one button for each of
    // the three options, in their order.
    const std::vector<Button*> items = drop.list->GetAllBelow<Button>();
    ASSERT_EQ(items.size(), 3U);
    Click(*items[2]->object);
    EXPECT_EQ(drop.Chosen(), "soup");
    EXPECT_EQ(drop.caption->Get(), "soup");
    EXPECT_FALSE(drop.list->IsActive());

    Click(made);
    EXPECT_TRUE(drop.IsOpen());
    Press({5, 5});
    EXPECT_FALSE(drop.IsOpen());
    Release();

    // The chosen soup stood at index 2 and is now at 0. New options report nothing, so the log
    // holds just 2 from the click and 1 from Set(7), which stops at the last index.
    drop.SetOptions({"soup", "bread"});
    EXPECT_EQ(drop.Index(), 0);
    drop.Set(7);
    EXPECT_EQ(drop.Chosen(), "bread");
    drop.SetOptions({});
    EXPECT_EQ(drop.Chosen(), "");
    EXPECT_THAT(chosen, ElementsAre(2, 1));

    const Object& beside = Show(R"({ "rect": { "size": [100, 100], "at": [600, 0] }, "Image": {} })");
    drop.SetOptions({"tea"});
    Click(made);
    // The list goes while it is open; the next click elsewhere must cope with that and leave the
    // drop-down closed.
    drop.list->Destroy();
    Click(beside);
    EXPECT_FALSE(drop.IsOpen());
}

TEST_F(WidgetTest, ADropDownsListKeepsToTheScreen) {
    Object& made = Show(R"({ "name": "drop", "rect": { "size": [300, 100], "at": [0, -300] }, "Image": {},
        "DropDown": { "list": "list", "item": "item" },
        "children": [ { "name": "list", "rect": { "anchors": [0.5, 0], "pivot": [0.5, 1], "size": [300, 140] },
            "children": [ { "name": "view", "rect": { "anchors": [0, 0, 1, 1], "insets": [20, 20, 20, 20] },
                "Image": {}, "Clip": {}, "ScrollView": { "content": "content" },
                "children": [ { "name": "content", "rect": { "anchors": [0, 1, 1, 1], "pivot": [0.5, 1] },
                    "LayoutGroup": {}, "SizeFitter": {}, "children": [
                        { "name": "item", "rect": { "size": [200, 100] }, "Image": {}, "Button": {} } ] } ] } ] } ] })");
    DropDown& drop = *made.Get<DropDown>();
    const Rect screen = Camera::ScreenView();
    const Rect field = made.transform.WorldBounds();
    struct Case {
        int options;
        float height;
        bool isBelow;
    };
    // An item is 100 high and the view is inset by 20 at top and bottom, so one option needs 140
    // and four need 440. The field reaches from -350 to -250 on a canvas from -512 to 512, which
    // leaves 162 below it and 762 above. So 140 opens downwards, 440 upwards, and thirty options
    // are cut to 762 and scroll.
    for (const auto& [options, height, isBelow] : {Case{1, 140, true}, Case{4, 440, false}, Case{30, 762, false}}) {
        SCOPED_TRACE(options);
        drop.SetOptions(std::vector<std::string>(static_cast<std::size_t>(options), "tea"));
        // With the last option chosen the list has to scroll as it opens; seen from its top, the
        // last of thirty would be out of view.
        drop.SetQuietly(options - 1);
        Click(made);
        const Rect list = drop.list->transform.WorldBounds();
        EXPECT_NEAR(list.Height() * 100, height, 1);
        // The edge that the list shares with the field tells on which side it opened.
        EXPECT_NEAR(isBelow ? list.max.y : list.min.y, isBelow ? field.min.y : field.max.y, 0.01F);
        EXPECT_GE(list.min.y, screen.min.y);
        const Object& last = *drop.list->GetAllBelow<Button>().back()->object;
        EXPECT_TRUE(list.Contains(last.transform.WorldBounds().Center())) << "the chosen one is seen";
        Click(last);
        EXPECT_FALSE(drop.IsOpen());
    }
}

}  // namespace
}  // namespace engine
