/*
 * Plays the game at random by feeding input events and stepping the program itself, without
 * waiting for a real window's events. Play draws one action after another, and frames pass within
 * and between them, so that the game reacts. All choices come from the shared random numbers, and
 * frames have a fixed length.
 */
#include "engine/app/RandomPlayer.h"

#include <array>
#include <optional>

#include "engine/app/App.h"
#include "engine/app/PlayerView.h"
#include "engine/base/Random.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Search.h"
#include "engine/scene/Time.h"
#include "engine/ui/Widget.h"

namespace engine {
namespace {

constexpr float frame = 1.0F / 60;

Random& Chance() {
    return Random::Shared();
}

void PassFrames(int frames = 1) {
    for (int i = 0; i < frames; ++i) App::Step(frame);
    // Done after the steps, since any of them may have asked to quit.
    App::StayOpen();
}

Vector2 AnyPoint() {
    // Braces evaluate from left to right, so the same seed gives the same x and y.
    return Screen::Size() * Vector2{Chance().Between(0.0F, 1.0F), Chance().Between(0.0F, 1.0F)};
}

/// On a widget if one can be seen.
Vector2 PointToClick() {
    std::vector<Widget*> widgets = FindAll<Widget>();
    Chance().Shuffle(widgets);
    for (const Widget* const widget : widgets)
        if (const std::optional<Vector2> point = PlayerView::PointOn(*widget->object)) return *point;
    return AnyPoint();
}

void Drag(Vector2 from, Vector2 to) {
    Input::Feed({InputEvent::PointerMoved{0, from}});
    Input::Feed({InputEvent::PointerDown{0, from}});
    PassFrames(Chance().Between(0, 3));
    Input::Feed({InputEvent::PointerMoved{0, to}});
    Input::Feed({InputEvent::PointerUp{0}});
}

void Click(Vector2 at) {
    Drag(at, at);
}

void PressKey() {
    // Return stands twice, so an even pick takes it twice as often as any other key.
    std::array keys{Key::Left, Key::Right, Key::Up,     Key::Down,      Key::Return, Key::Return,
                    Key::Tab,  Key::Space, Key::Escape, Key::Backspace, Key::Q,      Key::R};
    const Key key = Chance().Pick(keys);
    Input::Feed({InputEvent::KeyDown{key}});
    PassFrames(Chance().Between(0, 20));
    Input::Feed({InputEvent::KeyUp{key}});
}

void LookAway() {
    App::FocusChanged().Raise(false);
    PassFrames(Chance().Between(1, 30));
    App::FocusChanged().Raise(true);
}

}  // namespace

void RandomPlayer::DoSomething() {
    // Of 100 even draws, 50 click, 10 drag, 30 press a key, 5 type, 3 look away and 2 resize.
    const int what = Chance().Below(100);
    if (what < 50) return Click(PointToClick());
    if (what < 60) return Drag(AnyPoint(), AnyPoint());
    if (what < 90) return PressKey();
    if (what < 95) return Input::Feed({InputEvent::Typed{"Mira/é"}});
    if (what < 98) return LookAway();
    Screen::Resize(Chance().Between(640, 2400), Chance().Between(480, 1080));
}

void RandomPlayer::Play(int frames) {
    const Vector2 size = Screen::Size();
    // Actions pass frames of their own, so the last one may run beyond the end.
    for (const std::int64_t end = Time::Frame() + frames; Time::Frame() < end; PassFrames(Chance().Between(1, 15)))
        DoSomething();
    Screen::Resize(static_cast<int>(size.x), static_cast<int>(size.y));
    PassFrames();
}

bool RandomPlayer::FindsSomethingToClick() {
    constexpr double patience = 10;  // seconds: screens may be on their way
    // Real time counts, not the game's. Unlike for a random click, the widget must have no
    // obstacle.
    for (const double end = Time::RealNow() + patience; Time::RealNow() < end; PassFrames())
        for (const Widget* const widget : FindAll<Widget>())
            if (PlayerView::ObstacleTo(*widget->object).empty()) return true;
    return false;
}

}  // namespace engine
