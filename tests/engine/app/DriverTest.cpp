/*
 * Runs short scripts against a small screen and compares the driver's answers word for word. Each
 * call of Answer makes a new driver but plays on in the same world, so later lines of a test see
 * what earlier ones have changed. Most tests set a step that works beside one that fails, since
 * the text of a failure has to tell why a player couldn't do it.
 */
#include <sstream>

#include "engine/app/Driver.h"
#include "engine/draw/Group.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Toggle.h"
#include "tests/engine/ui/Player.h"

namespace engine {
namespace {

using testing::HasSubstr;

/// Plays a small screen: two doors, a locked drawer, a list that is longer than its window, and a curtain.
class DriverTest : public Player {
protected:
    void SetUp() override {
        // Places matter here. The curtain comes after the secret at the same spot, so it lies over
        // it. The window reaches from -50 to 50 around its middle and "below" from -170 to -70, so
        // nothing of it shows. The drawer's group locks the key, while "broken" is disabled by
        // itself.
        Show(R"({ "name": "hall", "rect": { "anchors": [0, 0, 1, 1] }, "children": [
            { "name": "doors", "ToggleGroup": {}, "rect": { "size": [600, 200], "at": [0, 300] }, "children": [
                { "name": "door", "rect": { "size": [100, 100], "at": [-200, 0] }, "Image": { "color": "#FF0000" },
                  "Toggle": { "group": "doors", "mark": "open door", "isOn": true },
                  "children": [ { "name": "open door", "rect": { "size": [20, 20] }, "Image": {} } ] },
                { "name": "gate", "rect": { "size": [100, 100], "at": [200, 0] }, "Image": {},
                  "Toggle": { "group": "doors" } } ] },
            { "name": "drawer", "Group": { "isInteractable": false }, "children": [
                { "name": "key", "rect": { "size": [100, 100] }, "Image": {}, "Button": {} } ] },
            { "name": "broken", "rect": { "size": [100, 100], "at": [200, 0] }, "Image": {},
              "Button": { "isInteractable": false } },
            { "name": "window", "rect": { "size": [100, 100], "at": [-300, -300] }, "Clip": {}, "children": [
                { "name": "below", "rect": { "size": [100, 100], "at": [0, -120] }, "Image": {} } ] },
            { "name": "attic", "active": false, "children": [ { "name": "chest", "Text": { "text": "old\nmaps" } } ] },
            { "name": "secret", "rect": { "size": [50, 50], "at": [300, -300] }, "Image": {}, "Button": {} },
            { "name": "curtain", "rect": { "size": [200, 200], "at": [300, -300] }, "Image": {} } ] })");
    }

    /// What the last line of the script was answered.
    static std::string Answer(const std::string& script) {
        std::istringstream lines(script);
        std::ostringstream answers;
        Driver(lines, answers).Run();
        const std::string all = answers.str();
        // Looks for the "ok" before the last one, so the search begins 4 characters from the end,
        // where the final "ok\n" can't match. From "ok\ntrue\nok\n" it finds the one at 0 and
        // leaves "true\nok\n". An answer shorter than 4 is returned whole; the subtraction would
        // wrap around.
        const std::size_t before = all.size() < 4 ? std::string::npos : all.rfind("ok\n", all.size() - 4);
        return before == std::string::npos ? all : all.substr(before + 3);
    }
};

TEST_F(DriverTest, NamesLeadToObjectsByPathClassReferenceAndValue) {
    // The door starts switched on and the gate off, which is what lets [isOn=false] find the gate.
    const std::pair<const char*, const char*> cases[]{
        {"read doors/gate name", "gate"},
        {"read hall/gate name", "gate"},  // what lies between may be left out
        {"read doors/gate(Clone) name", "gate"},
        {"read ToggleGroup name", "doors"},
        {"read Widget name", "door"},  // the first that derives from it
        {"read door.mark name", "open door"},
        {"read Toggle.group name", "doors"},
        {"read Toggle[isOn=false] name", "gate"},
        {"read Toggle[isOn=false].group name", "doors"},
        {"read \"Image[color=#FF0000]\" name", "door"},
        {"read door Image.color", "#FF0000"},
        {"read door colors.fadeSeconds", "0.1"},
        {"read gate place", "[200.0,0.0]"},
        {"read chest active", "false"},
        {"read chest text", "old\\nmaps"},
    };
    // The chest's line break comes back as a backslash and an n, so a value stays on one line.
    for (const auto& [line, answer] : cases) EXPECT_EQ(Answer(line), std::string(answer) + "\nok\n") << line;
    EXPECT_EQ(Answer("read door length"), "failed: door has no field called length\n");
}

TEST_F(DriverTest, OnlyWhatAPlayerCanTouchIsClicked) {
    // Has to come first: switching on the gate switches off the door in the same group, and with
    // it the mark that the next click looks for.
    EXPECT_EQ(Answer("click gate\nread gate isOn"), "true\nok\n");
    EXPECT_EQ(Answer("click \"open door\""),
              "failed: open door is hidden: canvas/hall/doors/door/open door is switched off\n");
    // One object for each reason why a touch wouldn't arrive; the answer also names the object
    // that is to blame.
    const std::pair<const char*, const char*> cases[]{
        {"secret", "lies under canvas/hall/curtain"},
        {"key", "is locked by the group on canvas/hall/drawer"},
        {"broken", "is disabled"},
        {"below", "lies outside the screen"},
        {"chest", "is hidden: canvas/hall/attic is switched off"},
    };
    for (const auto& [name, reason] : cases)
        EXPECT_EQ(Answer(std::string("click ") + name), fmt::format("failed: {} {}\n", name, reason));
    // A name that doesn't exist gets a list of what could be touched instead. Only the door and
    // the gate are in it, as everything else is locked, covered or hidden.
    EXPECT_THAT(Answer("click ghost"),
                HasSubstr("failed: there is no ghost; the screen shows hall; to touch: door, gate"));
    // Last, since a group on the hall locks everything below it.
    FindObject("hall")->Add<Group>().isFrozen = true;
    EXPECT_EQ(Answer("click gate"), "failed: gate is locked by the group on canvas/hall\n");
}

TEST_F(DriverTest, APlayerWaitsForWhatIsStillCovered) {
    Object& curtain = *FindObject("curtain");
    // The same click fails above, where the curtain stands still. Here it moves as frames go by,
    // so the driver has to keep trying instead of giving up at once.
    Change(curtain, 0.0F, 500.0F, 0.5F, [&curtain](float x) { curtain.transform.SetAnchoredPosition({x, 0}); });
    EXPECT_EQ(Answer("click secret"), "ok\n");
}

TEST_F(DriverTest, WhatHasJustComeIsSeenOnceItStandsStill) {
    Object& door = *FindObject("door");
    const Vector2 place = door.transform.AnchoredPosition();
    Change(door, -40.0F, 0.0F, 0.5F, [&](float x) { door.transform.SetAnchoredPosition(place + Vector2{x, 0}); });
    // The door can be seen from the start, but slides for half a second. The step may end only
    // when that is over, which the distance below shows: less than 1 of the 40 is left.
    EXPECT_EQ(Answer("until door 1"), "ok\n");
    EXPECT_LT(Distance(door.transform.AnchoredPosition(), place), 1);
}

TEST_F(DriverTest, WaitingEndsWithWhatIsThereInstead) {
    EXPECT_EQ(Answer("until door 1"), "ok\n");
    // Still active, but cut off by the clip of its window, which counts as gone.
    EXPECT_EQ(Answer("gone below 1"), "ok\n") << "out of its window";
    EXPECT_THAT(Answer("until chest 1"), HasSubstr("failed: chest didn't come; the screen shows hall"));
    EXPECT_THAT(Answer("gone door 1"), HasSubstr("failed: door is still there"));
    // What can't be seen through its group's alpha is gone as well. This takes the whole hall
    // away, hence the empty screen in the next answer.
    FindObject("hall")->Add<Group>().alpha = 0;
    EXPECT_EQ(Answer("gone door 1"), "ok\n");
    EXPECT_EQ(Answer("until chest 0.5"), "failed: chest didn't come; the screen is empty\n");
}

TEST_F(DriverTest, TheFirstMistakeEndsTheRun) {
    const std::pair<const char*, const char*> cases[]{
        {"jump", "failed: there is no step called jump\n"},
        {"click", "failed: click doesn't take 0 words\n"},
        {"seconds soon", "failed: 'soon' is no number\n"},
        {"press Anykey", "failed: there is no key called Anykey\n"},
    };
    // The comment and the empty line give no answer, so the failure stands alone. The click after
    // it must not be carried out, and the gate is asked about that below.
    for (const auto& [line, answer] : cases)
        EXPECT_EQ(Answer(std::string("# a comment\n\n") + line + "\nclick gate"), answer);
    EXPECT_FALSE(FindObject("gate")->Get<Toggle>()->IsOn());
}

TEST_F(DriverTest, CallsOperations) {
    // The word "true" reaches the operation as its argument; reading the gate afterwards shows
    // that it took effect.
    EXPECT_EQ(Answer("call gate Set true\nread gate isOn"), "true\nok\n");
    EXPECT_EQ(Answer("call gate Flip"), "failed: gate has no operation called Flip\n");
}

}  // namespace
}  // namespace engine
