/*
 * Plays at random by feeding input events: keys, pad buttons, pointer moves and taps, and now and
 * then a new screen width. Act does one such thing. What it presses may stay down over many acts:
 * releases holds the events that let go of keys and buttons, and isDown tells whether the pointer
 * is down. ComeToRest lets go of all that and tries to close what lies above the level.
 */
#include "tests/game/RestlessPlayer.h"

#include <array>

#include "engine/app/PlayerView.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "engine/ui/Widget.h"
#include "game/merge/ui/MRG_DiaryPopup.h"
#include "game/minigames/MinigameTutorialPopup.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"

namespace Root {
namespace {

using engine::Input;
using engine::InputEvent;
using engine::Key;
using engine::PadKey;

/// The topmost screen that lies above the level; none without one.
const ROOT_Popup* Above() {
    if (const auto* const pause = engine::Find<ROOT_SettingsPopup>()) return pause;
    if (const auto* const question = engine::Find<ROOT_ConfirmationPopup>()) return question;
    if (const auto* const collection = engine::Find<Merge::MRG_DiaryPopup>()) return collection;
    return engine::Find<MinigameTutorialPopup>();
}

}  // namespace

void RestlessPlayer::Wait(int frames) const {
    for (int i = 0; i < frames; ++i) nextFrame();
}

Vector2 RestlessPlayer::Somewhere() {
    Things all = things();
    // The widgets of a popup join the level's things, so that it can be hit too.
    if (const ROOT_Popup* const above = Above())
        for (const engine::Widget* const one : above->object->GetAllBelow<engine::Widget>())
            all.push_back(one->object);
    const Vector2 any = engine::Screen::Size() * Vector2{chance.Between(0.0F, 1.0F), chance.Between(0.0F, 1.0F)};
    // One time in five the point is anywhere on the screen, as it is when there is nothing to aim
    // at or the chosen thing has no point to offer.
    if (all.empty() || chance.Chance(0.2F)) return any;
    return engine::PlayerView::PointOn(*chance.Pick(all)).value_or(any);
}

void RestlessPlayer::Point(Vector2 pixel, bool down) {
    Input::Feed({InputEvent::PointerMoved{0, pixel}});
    // The exchange stores the new state and gives the old one. If they are equal this was a mere
    // move or drag, and no second down or up is sent.
    if (std::exchange(isDown, down) == down) return;
    down ? Input::Feed({InputEvent::PointerDown{0, pixel}}) : Input::Feed({InputEvent::PointerUp{0}});
}

void RestlessPlayer::Press(Key key) {
    Input::Feed({InputEvent::KeyDown{key}});
    // Only noted here: the key stays down until ReleaseKeys, perhaps several acts later.
    releases.push_back({InputEvent::KeyUp{key}});
}

void RestlessPlayer::PressAnyKey() {
    // Return stands here twice, so it comes up in 2 of 8 picks, and each other key in 1.
    static constexpr std::array keys{Key::Left,   Key::Right,  Key::Up, Key::Down,
                                     Key::Return, Key::Return, Key::Q,  Key::Tab};
    static constexpr std::array padKeys{PadKey::Left,  PadKey::Right, PadKey::Up,   PadKey::Down,
                                        PadKey::South, PadKey::South, PadKey::West, PadKey::North};
    if (chance.Chance(0.5F)) return Press(chance.Pick(keys));
    const PadKey key = chance.Pick(padKeys);
    const int pad = chance.Below(2);  // of two players, each has one
    Input::Feed({InputEvent::PadButton{pad, key, true}});
    releases.push_back({InputEvent::PadButton{pad, key, false}});
}

void RestlessPlayer::ReleaseKeys() {
    // The list is emptied as it is taken, so each release is fed once.
    for (const InputEvent& release : std::exchange(releases, {})) Input::Feed(release);
}

void RestlessPlayer::Act() {
    static constexpr std::array widths{1280, 1366, 1820, 2400};
    const bool mayLeadAway = engine::Find<ROOT_SettingsPopup>() || engine::Find<ROOT_ConfirmationPopup>();
    // With settings or a question open, just the first two branches can come, Escape or a new
    // width, as a press on their buttons may lead out of the level. Otherwise these have 4 chances
    // in 30.
    const int act = chance.Below(mayLeadAway ? 4 : 30);
    if (act < 2) {
        Press(Key::Escape);
        return Wait(1);  // what opens may lead away
    }
    if (act < 4) return engine::Screen::Resize(chance.Pick(widths), 1024);
    if (act < 9) return PressAnyKey();
    if (act < 14) return ReleaseKeys();
    // Passing isDown on moves or drags; the next line passes its opposite, and so presses or lets
    // go.
    if (act < 20) return Point(Somewhere(), isDown);
    if (act < 24) return Point(Somewhere(), !isDown);
    const Vector2 place = Somewhere();
    for (int taps = chance.Between(1, 2); taps > 0; --taps) {
        Point(place, true);
        // With 0 frames, down and up fall into the same frame.
        Wait(chance.Below(3));
        Point(place, false);
        Wait(1);
    }
}

void RestlessPlayer::ComeToRest() {
    ReleaseKeys();
    if (isDown) Point({}, false);
    Wait(60);
    // Each Escape gets 60 frames to take effect. After six the loop gives up, so a popup may still
    // be there.
    for (int tries = 0; tries < 6 && Above(); ++tries) {
        Press(Key::Escape);
        Wait(1);
        ReleaseKeys();
        Wait(60);
    }
    Point({}, true);  // which lays down what the keys carry
    Wait(1);
    Point({}, false);
    Wait(1);
}

}  // namespace Root
