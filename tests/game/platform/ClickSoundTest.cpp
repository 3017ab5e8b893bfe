/*
 * Counts how often the sound of a button click is asked for when something on the screen is
 * touched. No clip is configured or played: the audio manager's request shows up in the log, and a
 * listener counts the lines that end with the click's marker. The tests reset or read that count
 * around a touch.
 */
#include "engine/scene/Object.h"
#include "engine/sound/SoundSource.h"
#include "game/core/CONSTANTS.h"
#include "game/core/ROOT_EventManager.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "tests/engine/ui/Player.h"

namespace Root {
namespace {

using engine::Object;

/// Without any configuration of sounds, the log tells which ones were wanted.
class ClickSoundTest : public engine::Player {
protected:
    ClickSoundTest() {
        CONSTANTS::SET_IF_DEBUG_MODE(true);
        Object::Create("events").Add<ROOT_EventManager>();
        Object& audio = Object::Create("audio");
        for (const char* group : {"Music", "Music", "Ambient", "Sounds", "VideoPlayer"})
            audio.Add<engine::SoundSource>().group = group;
        audio.Add<ROOT_AudioManager>().Init();
        Object::Create("log").Add<ROOT_DebugManager>();
        // The count depends on the wording of the log line. If that changes, the count stays at 0
        // and the tests for buttons fail. Only the end of the line is compared, so whatever stands
        // before the marker doesn't matter.
        engine::Log::Written().Connect(&listener, [this](engine::Log::Level, const std::string& line) {
            if (line.ends_with("marker: ButtonClick")) ++clicks;
        });
    }

    int clicks = 0;
};

TEST_F(ClickSoundTest, EachTouchClicksOnce) {
    Object& screen = Show(R"({ "rect": { "size": [800, 200] }, "children": [
        { "name": "Button", "rect": { "at": [-300, 0], "size": [100, 100] }, "Image": {}, "Button": {} },
        { "name": "Toggle", "rect": { "at": [-100, 0], "size": [100, 100] }, "Image": {}, "Toggle": {} },
        { "name": "Picture", "rect": { "at": [100, 0], "size": [100, 100] }, "Image": {} } ] })");
    for (const auto& [name, expected] : {std::pair{"Button", 1}, {"Toggle", 1}, {"Picture", 0}}) {
        // Counted anew for each element, so that the click of one doesn't show up in the next.
        clicks = 0;
        Click(*screen.FindChild(name));
        EXPECT_EQ(clicks, expected) << name;
    }
}

TEST_F(ClickSoundTest, WhatALessonAsksForClicksToo) {
    Object::Create("input").Add<ROOT_InputManager>();
    Object& button = Show(R"({ "rect": { "size": [100, 100] }, "Image": {}, "Button": {} })");
    Object& sheet = Object::Create("sheet");
    sheet.Add<BlockerButton>();
    auto& blocker = sheet.Add<ROOT_InputBlocker>();
    blocker.Init();
    blocker.LetThrough(button.Need<engine::Button>());
    // The pointer has to be over the button and a frame has to pass before the click, so that the
    // blocker can see what lies beneath it.
    Move(ScreenAt(button));
    Frame();
    // The click goes to the blocker's own button and is passed on to the one below. Two buttons
    // take part, yet the sound may be asked for only once.
    blocker.Button()->Click();
    EXPECT_EQ(clicks, 1);
}

}  // namespace
}  // namespace Root
