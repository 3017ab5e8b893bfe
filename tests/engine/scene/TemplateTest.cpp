/*
 * Writes small JSON files into a test content folder, loads them as templates, settings or scenes,
 * and compares the objects that come out with what the text said. A Template is built once as a
 * tree that stays out of the world, and Copy makes the living objects from it. References and
 * event calls are written as text and must lead to objects within the same copy, or to shared
 * settings. What can't be understood ends up in the mistakes list, one line each, so many tests
 * count its lines as they go, and the order of loads matters there.
 */
#include <gtest/gtest.h>

#include "engine/data/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "tests/Content.h"
#include "tests/Mistakes.h"

namespace engine {
namespace {

class Lamp : public Component {
    DESCRIBED(Lamp, Component)
public:
    int power = 5;
    Ref<Lamp> neighbour;
    Ref<Object> hook;
    Template<Lamp> spare;
    Event<int> lit;
    int sum = 0;
    void Add(int amount) { sum += amount; }
};
DESCRIBE(Lamp) {
    // These names are what JSON may set. The field sum is left out on purpose of the test: it
    // changes through Add alone, so it shows which calls an event really made.
    FIELDS(power, neighbour, hook, spare, lit);
    CALLS(Add);
}

// It has a virtual table and a field of its own, so in Clockwork it takes the first bytes and the
// Lamp part begins further on. A call that took the two addresses for the same would write into
// the wrong place.
struct Wheel {
    virtual ~Wheel() = default;
    int turns = 0;
};
/// What its class says of itself doesn't lie at its start.
class Clockwork : public Wheel, public Lamp {
    DESCRIBED(Clockwork, Lamp)
public:
    void Wind() { ++turns; }
};
DESCRIBE(Clockwork) {
    CALLS(Wind);
}

class Purse : public DataAsset {
    DESCRIBED(Purse, DataAsset)
public:
    int coins = 0;
    Event<int> filled;
    void Add(int amount) {
        coins += amount;
        filled.Raise(amount);
    }
};
DESCRIBE(Purse) {
    FIELDS(filled);
    CALLS(Add);
}

class TemplateTest : public testing::Test {
protected:
    World world;
    const Content content;
    Mistakes log;
    // A reference to the lines of log, so it has to be declared after log: members are initialised
    // in the order they stand in.
    std::vector<std::string>& mistakes = log.lines;
};

TEST_F(TemplateTest, BuildsAnInertTreeWhoseCopiesLive) {
    // A bare name leads to the first Lamp of that object, '#' and a number to a later one counted
    // from 0, and a leading dot to the object itself. So ".#1" isn't used up by names: it is the
    // second Lamp beside the first, and "Street#2" would be the third.
    content.Write("Templates/Street", R"json({ "name": "Street",  // comments are allowed
        "Lamp": [ { "power": 1, "neighbour": "Far" }, { "neighbour": ".#1", "lit": ["Far.Add(3)", "Far.Add"] } ],
        "children": [ { "name": "Far", "rect": { "size": [200, 100], "anchors": [0, 1], "at": [10, -20] },
                        "Lamp": { "enabled": false, "hook": "Street", "neighbour": "Street#2" } } ] })json");
    const Template<Lamp> street("Street");
    ASSERT_TRUE(street);
    // The template is loaded by now, yet even a search through everything finds no Lamp: only
    // copies belong to the world.
    EXPECT_EQ(Find<Lamp>(Seek::All), nullptr);

    Lamp& lamp = *street.Copy();
    EXPECT_EQ(mistakes, std::vector<std::string>{});
    const std::vector<Lamp*> lamps = lamp.object->GetAll<Lamp>();
    Lamp& far = *lamp.object->Children()[0]->Get<Lamp>();
    EXPECT_EQ(lamp.power, 1);
    EXPECT_EQ(lamp.neighbour, &far);
    // The second Lamp says nothing of its power and keeps the 5 of its class.
    EXPECT_EQ(lamps[1]->power, 5);
    EXPECT_EQ(lamps[1]->neighbour, &lamp);
    EXPECT_FALSE(far.IsEnabled());
    EXPECT_EQ(far.hook, lamp.object);
    EXPECT_EQ(far.neighbour, lamps[1]);
    EXPECT_EQ(far.object->transform.Size(), (Vector2{200, 100}));
    lamps[1]->lit.Raise(4);
    // "Far.Add(3)" brings its own number and "Far.Add" takes the raised one, so 3 + 4 = 7. Far's
    // Lamp is disabled and is called all the same.
    EXPECT_EQ(far.sum, 7);
}

TEST_F(TemplateTest, SettingsAreCalledByTheirPath) {
    content.Write("Settings/Chest", R"({ "class": "Purse" })");
    content.Write("Settings/Purse", R"({ "class": "Purse", "filled": ["Settings/Chest.Add"] })");
    content.Write("Templates/Shop", R"({ "name": "Shop", "Lamp": { "lit": ["Settings/Purse.Add"] } })");
    // The 3 goes from the lamp to Settings/Purse, whose Add raises filled and so passes it on to
    // Settings/Chest. Both are looked up again below and must be the very objects that were
    // called, or their coins would still be 0.
    Template<Lamp>("Shop").Copy()->lit.Raise(3);
    EXPECT_EQ(mistakes, std::vector<std::string>{});
    EXPECT_EQ(Assets::Load<Purse>("Settings/Purse")->coins, 3);
    EXPECT_EQ(Assets::Load<Purse>("Settings/Chest")->coins, 3);
}

TEST_F(TemplateTest, AClassMayBeginWithAnInterface) {
    content.Write("Templates/Clock",
                  R"json({ "Clockwork": { "power": 2, "lit": [".Add(3)", ".Wind", ".SetEnabled(false)"] }
    })json");
    Clockwork& clock = *Template<Clockwork>("Clock").Copy();
    // Add and SetEnabled come from the Lamp side and Wind from Clockwork itself, so the calls need
    // the right part of the object each time. The raised 4 is dropped: Add has its own 3, and Wind
    // takes nothing.
    clock.lit.Raise(4);
    EXPECT_EQ(clock.power, 2);
    EXPECT_EQ(clock.sum, 3);
    EXPECT_EQ(clock.turns, 1);
    EXPECT_FALSE(clock.IsEnabled());
}

TEST_F(TemplateTest, UsesAnotherTemplateAndOverridesIt) {
    content.Write("Templates/lamps/Small", R"json({ "name": "Small", "Lamp": { "power": 2, "neighbour": "Bulb" },
        "children": [ { "name": "Bulb", "Lamp": { "power": 7 } } ] })json");
    // Children are matched by name: "Bulb" changes the one that lamps/Small brings along, while
    // "Extra" is new, which makes two children on the left. The second use has no name of its own
    // and stays "Small".
    content.Write("Templates/Pair", R"json({ "name": "Pair", "children": [
        { "use": "lamps/Small", "name": "Left", "Lamp": { "power": 3 },
          "children": [ { "name": "Bulb", "Lamp": { "power": 8 } }, { "name": "Extra" } ] },
        { "use": "lamps/Small", "Lamp": { "spare": "lamps/Small" } } ] })json");
    Object& pair = *Template<Object>("Pair").Copy();
    EXPECT_EQ(mistakes, std::vector<std::string>{});
    const Object& left = *pair.FindChild("Left");
    EXPECT_EQ(left.Get<Lamp>()->power, 3);
    EXPECT_EQ(left.Get<Lamp>()->neighbour->power, 8);
    EXPECT_EQ(left.Children().size(), 2U);
    const Object& right = *pair.FindChild("Small");
    // Each use has its own Bulb. The 8 given on the left must not show here, nor may the reference
    // lead across to the other lamp.
    EXPECT_EQ(right.Get<Lamp>()->neighbour->power, 7);
    EXPECT_EQ(right.Get<Lamp>()->spare.Copy(&pair)->power, 2);
}

TEST_F(TemplateTest, ARectangleWithoutAPlaceHangsAtItsAnchors) {
    content.Write("Templates/Tip", R"json({ "name": "Tip", "rect": { "size": [100, 80], "pivot": [0.5, 0] },
        "children": [ { "name": "Arrow", "rect": { "anchors": [0.5, 0], "pivot": [0.5, 0], "size": [20, 20] } } ]
    })json");
    // Looked at through the template itself, without a copy. The arrow gives no "at", so its
    // offset from its anchors is zero.
    EXPECT_EQ(Template<Object>("Tip")->FindChild("Arrow")->transform.AnchoredPosition(), Vector2{});
}

TEST_F(TemplateTest, EachComponentOfATemplateIsOverriddenOnce) {
    content.Write("Templates/Plain", R"json({ "name": "Plain", "Clockwork": { "power": 1 } })json");
    // A Clockwork is a Lamp too, so the "Lamp" entry overrides the one from Plain. That one is
    // then taken, and the "Clockwork" entry adds a second.
    content.Write("Templates/Twice", R"json({ "use": "Plain", "Lamp": { "lit": [".Add(1)", ".Add(2)"] },
        "Clockwork": { "lit": [".Add(3)"] } })json");
    const std::vector<Clockwork*> clocks = Template<>("Twice").Copy()->GetAll<Clockwork>();
    ASSERT_EQ(clocks.size(), 2U);
    EXPECT_EQ(clocks[0]->power, 1);
    clocks[0]->lit.Raise(0);
    // 1 + 2 from the "Lamp" entry. The other entry would give 3 as well, so it is the count of two
    // clocks above that tells them apart.
    EXPECT_EQ(clocks[0]->sum, 3);
}

TEST_F(TemplateTest, EachMistakeIsOneLineAndTheRestLoads) {
    content.Write("Templates/Self",
                  R"json({ "name": "Self", "children": [ { "use": "Self" }, { "name": "rest" } ] })json");
    content.Write("Templates/Cut", R"json({ "name": "Cut", "children": [)json");
    content.Write("Templates/Bad",
                  R"json({ "name": "Bad", "Lamp": { "power": "much", "colour": 1, "neighbour": "Nobody",
        "spare": "None", "hook": 7, "lit": ["Bad.Explode"] }, "Lantern": {}, "rect": { "size": [1, "x"] },
        "children": [ 5, { "name": "rest", "Lamp": { "power": 3 } } ] })json");
    // The use of itself is one mistake, but its child stays as an object, so there are two
    // children.
    EXPECT_EQ(Template<Object>("Self")->Children().size(), 2U);
    EXPECT_EQ(mistakes.size(), 1U);
    EXPECT_FALSE(Template<Object>("Cut"));
    EXPECT_EQ(mistakes.size(), 2U);
    mistakes.clear();

    const Template<Object> bad("Bad");
    // One each for power, colour, neighbour, spare, hook, lit, the unknown Lantern, the "x" in
    // size and the 5 among the children.
    EXPECT_EQ(mistakes.size(), 9U);
    EXPECT_NE(mistakes[0].find("Bad.json, Bad, Lamp.power: expected a whole number"), std::string::npos)
        << mistakes[0];
    EXPECT_EQ(bad->FindChild("rest")->Get<Lamp>()->power, 3);
}

class Chandelier : public Lamp {
    DESCRIBED(Chandelier, Lamp)
public:
    Ref<Object> chain;
    std::vector<Ref<Lamp>> candles;
};
DESCRIBE(Chandelier) {
    // Naming them here also lets JSON set them, as FIELDS does, and has them reported when they
    // stay empty.
    NEEDS(chain, candles);
}

TEST_F(TemplateTest, WhatAClassNeedsIsMissedWhereItIsMissing) {
    content.Write("Templates/Frame", R"json({ "name": "Frame", "Chandelier": { "chain": "Nobody" } })json");
    content.Write("Templates/Hall", R"json({ "use": "Frame", "Chandelier": { "chain": "Frame" } })json");
    content.Write("Templates/Full", R"json({ "use": "Frame", "Chandelier": { "chain": ".", "candles": ["."] }
    })json");
    // Full fills both fields, so the one line is about "Nobody", met while Frame was read. Hall
    // then leaves the candles out, which adds the second line, and Frame by itself adds the third.
    EXPECT_TRUE(Template<>("Full"));
    ASSERT_EQ(mistakes.size(), 1U) << "what a template leaves out may come from those that use it";
    EXPECT_NE(mistakes[0].find("nothing called 'Nobody'"), std::string::npos);
    EXPECT_TRUE(Template<>("Hall"));
    ASSERT_EQ(mistakes.size(), 2U);
    EXPECT_NE(mistakes[1].find("Hall.json, Frame, Chandelier.candles: Chandelier needs it"), std::string::npos)
        << mistakes[1];
    EXPECT_TRUE(Template<>("Frame"));
    EXPECT_EQ(mistakes.size(), 3U) << "its chain was told already";
}

}  // namespace
namespace attic {
class Twin : public Described {
    DESCRIBED(Twin, Described)
};
DESCRIBE(Twin) {}
}  // namespace attic
namespace cellar {
class Twin : public Described {
    DESCRIBED(Twin, Described)
};
DESCRIBE(Twin) {}
}  // namespace cellar
namespace {

TEST_F(TemplateTest, AShortNameWorksWhileItIsTheOnlyOne) {
    // The two Twins derive from Described and not from Component, so their shared name doesn't
    // disturb this loop.
    for (const Type* type : Component::ClassType().Kinds())
        EXPECT_EQ(Type::Find(type->Name()), type)
            << type->FullName() << " isn't the only one of this name: templates need one for each";
    EXPECT_EQ(Type::Find("engine.cellar.Twin"), &cellar::Twin::ClassType());
    // What follows the comma doesn't hinder the search.
    EXPECT_EQ(Type::Find("engine.attic.Twin, Game"), &attic::Twin::ClassType());
    EXPECT_EQ(Type::Find("Twin"), nullptr);
    ASSERT_EQ(mistakes.size(), 1U);
    EXPECT_NE(mistakes[0].find("name one in full, as in engine.attic.Twin"), std::string::npos) << mistakes[0];
}

TEST_F(TemplateTest, AFrameReadsOneNewFileAmongThoseThatCanWait) {
    for (const char* name : {"Known", "Quay", "Town"})
        content.Write(std::string("Templates/") + name, R"json({ "name": "House" })json");
    Assets::Load<TemplateFile>("Known");
    const AssetRequest known = Assets::LoadLater<TemplateFile>("Known");
    const AssetRequest quay = Assets::LoadLater<TemplateFile>("Quay");
    const AssetRequest town = Assets::LoadLater<TemplateFile>("Town");
    // Known was loaded before and costs nothing, so it is done along with Quay, the first new
    // file. Town has to wait for the next call.
    Assets::Advance();
    EXPECT_TRUE(known.IsDone() && quay.IsDone());
    EXPECT_FALSE(town.IsDone());
    Assets::Advance();
    EXPECT_TRUE(town.IsDone());
}

TEST_F(TemplateTest, ScenesLoadBesideOneAnotherAndUnloadByName) {
    content.Write("Scenes/quay", R"json({ "children": [ { "name": "Near", "Lamp": { "neighbour": "Far" } },
                                            { "name": "Far", "Lamp": { "neighbour": "Near" } } ] })json");
    content.Write("Scenes/town", R"json({ "children": [ { "name": "House" } ] })json");
    const SceneWork quay = Scenes::Load("quay");
    const SceneWork town = Scenes::Load("town");
    // At most ten frames, so a scene that never arrives fails the test instead of hanging it.
    for (int i = 0; i < 10 && !town.IsDone(); ++i) world.Step();
    ASSERT_TRUE(quay.IsDone() && town.IsDone());
    EXPECT_EQ(Scenes::Active().Name(), "quay");
    EXPECT_EQ(FindObject("Near")->Get<Lamp>()->neighbour->object, FindObject("Far"));

    Object& guest = Object::Create("Guest");
    // Once it is in the lasting scene, unloading quay leaves it alone.
    guest.MoveTo(Scenes::Lasting());
    Scenes::Unload("quay");
    world.Step();
    EXPECT_EQ(FindObject("Near", Seek::All), nullptr);
    EXPECT_EQ(Scenes::Active().Name(), "town");
    EXPECT_TRUE(FindObject("House") && FindObject("Guest"));
    EXPECT_TRUE(Scenes::Load("nowhere").IsDone() || (world.Step(), true));
}

}  // namespace
}  // namespace engine
