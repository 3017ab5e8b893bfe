/*
 * Logs why the game can't go on, then builds a dark sheet with a few words in code, without any
 * prefab or text table. The component on that sheet watches the input and quits the app at the
 * first press.
 */
#include "game/ui/BrokenGame.h"

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace Root {

DESCRIBE(BrokenGame) {}

void BrokenGame::Show(const std::string& reason) {
    engine::Log::Error("The game can't go on: {}", reason);
    // The component marks the screen as shown. A second call still logs its reason but builds
    // nothing.
    if (engine::Find<BrokenGame>()) return;
    Object& screen = Object::Create("BrokenGame");
    auto& canvas = screen.Add<engine::Canvas>();
    canvas.order = 1000;
    const auto addArea = [&screen](const char* name, float edge) -> Object& {
        Object& area = Object::Create(name, &screen);
        area.transform.MakeRect();
        // The edge is a share of the width: 0 fills the screen, 0.15 spans from 0.15 to 0.85. The
        // height is full in both cases.
        area.transform.SetAnchors({edge, 0}, {1 - edge, 1});
        area.transform.SetOffsets({}, {});
        return area;
    };
    addArea("Night", 0).Add<engine::Image>().color = {0, 0, 0, 0.9F};  // something may be shown already
    auto& text = addArea("Words", 0.15F).Add<engine::Text>();
    text.size = 40;
    text.color = {1, 1, 1, 1};
    text.Set(
        "A part of the game is broken, and it can't begin.\n"
        "What you have achieved is safe. Please install the game again.\n\nPress anything to leave.");
    // Without this the words would stand there, but no press would be heard.
    screen.Add<BrokenGame>();
}

void BrokenGame::Update() {
    const auto isPressed = [](const char* action) { return engine::Input::Of(action).wentDown; };
    if (engine::Input::AnyKeyWentDown() || engine::Input::Main().press.wentDown || isPressed("Action Right") ||
        isPressed("Action Down") || isPressed("Escape"))
        engine::App::Quit();
}

}  // namespace Root
