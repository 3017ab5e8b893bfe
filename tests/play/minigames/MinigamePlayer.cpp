/*
 * Turns moves given in world coordinates into input events, and lets the game answer them by
 * calling nextFrame between events. With a mouse or finger, a place becomes a pixel and is fed as
 * pointer events. With keys or a pad, Steer drives the hand by held directions and Select steps
 * the selection, and Return or South then acts. Both ways let frames pass between press and
 * release, so that the game can see the two apart.
 */
#include "tests/play/minigames/MinigamePlayer.h"

#include <array>
#include <cmath>

#include <gtest/gtest.h>

#include "engine/collide/Collider.h"
#include "engine/draw/Camera.h"
#include "engine/ui/CameraPicture.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/minigames/elements/MinigameHand.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

using engine::Input;
using engine::InputEvent;
using engine::Key;
using engine::PadKey;

namespace {

// The collider comes first because it may lie elsewhere than the drawn bounds, which serve only
// where there is none.
Vector2 MiddleOf(const Object& thing) {
    const auto* const area = thing.Get<engine::Collider>();
    return area ? area->WorldBounds().Center() : thing.transform.WorldBounds().Center();
}

}  // namespace

void MinigamePlayer::Wait(int frames) const {
    for (int i = 0; i < frames; ++i) nextFrame();
}

// A place that belongs to a camera picture is first mapped to where the picture shows it, and only
// then to a pixel of the main camera.
Vector2 MinigamePlayer::PixelOf(Vector2 place) const {
    const engine::CameraPicture* const picture = engine::CameraPicture::Of(place);
    return Camera::Main()->WorldToScreen(picture ? picture->ToScreen(place) : place);
}

// A finger that isn't down has no position, so its move is dropped, but the frame still passes.
void MinigamePlayer::PointAt(Vector2 pixel, bool isDown) const {
    if (device == Device::Mouse || isDown) Input::Feed({InputEvent::PointerMoved{0, pixel}});
    Wait();
}

void MinigamePlayer::Tap(const Object& thing) {
    if (!HasPointer()) {
        // While something is dragged, the hand itself has to go there; otherwise the selection
        // does.
        minigame.IsDragged() ? Steer(PlaceOf(thing)) : Select(thing);
        return Press(Key::Return, PadKey::South);
    }
    // Taken once, so press and release hit the same pixel even if the thing moves in between.
    const Vector2 pixel = PixelOf(MiddleOf(thing));
    PointAt(pixel, false);
    Input::Feed({InputEvent::PointerDown{0, pixel}});
    Wait(2);
    Input::Feed({InputEvent::PointerUp{0, device == Device::Finger}});
    Wait();
}

void MinigamePlayer::Carry(const Object& thing, Vector2 to) {
    Draw({MiddleOf(thing), to});
}

// Needs at least one place. A single one gives a press and a release on the spot.
void MinigamePlayer::Draw(const std::vector<Vector2>& places) {
    if (!HasPointer()) {
        Steer(places.front());
        Finger(true);
        Wait();
        for (const Vector2 place : places) Steer(place);
        Finger(false);
        return Wait();
    }
    PointAt(PixelOf(places.front()), false);
    Input::Feed({InputEvent::PointerDown{0, PixelOf(places.front())}});
    Wait(2);
    for (std::size_t i = 1; i < places.size(); ++i) {
        // A distance of 0.5 gives 1 + 2 = 3 steps, one frame each. Equal places still give one
        // step, so the division below never meets zero.
        const int steps = 1 + static_cast<int>(Distance(places[i - 1], places[i]) / 0.2F);  // a quick hand
        for (int step = 1; step <= steps; ++step)
            PointAt(PixelOf(engine::Lerp(places[i - 1], places[i],
                                         static_cast<float>(step) / static_cast<float>(steps))),
                    true);
    }
    Input::Feed({InputEvent::PointerUp{0, device == Device::Finger}});
    Wait();
}

void MinigamePlayer::Push(const engine::Button& pad, Key key, PadKey padKey) {
    if (!HasPointer()) return Press(key, padKey);
    Tap(*pad.object);
}

void MinigamePlayer::Slide(const engine::Slider& slider, bool isForward) {
    if (!HasPointer()) {
        Select(*slider.object);
        return isForward ? Press(Key::Right, PadKey::Right) : Press(Key::Left, PadKey::Left);
    }
    const engine::Rect way = slider.object->transform.WorldBounds();
    // Aims one unit beyond the end, so that the handle is pulled all the way.
    Carry(*slider.handle, {isForward ? way.max.x + 1 : way.min.x - 1, way.Center().y});
}

void MinigamePlayer::Hold(Key key, PadKey padKey, bool on) const {
    if (device == Device::Gamepad)
        Input::Feed({InputEvent::PadButton{0, padKey, on}});
    else if (on)
        Input::Feed({InputEvent::KeyDown{key}});
    else
        Input::Feed({InputEvent::KeyUp{key}});
}

void MinigamePlayer::Press(Key key, PadKey padKey) const {
    Hold(key, padKey, true);
    Wait();
    Hold(key, padKey, false);
    Wait();
}

void MinigamePlayer::HoldDirections(Vector2 way) const {
    // Must stay below 0.1 / √2, about 0.0707: while Steer is more than 0.1 away, at least one axis
    // then exceeds it and a key is held. An empty way releases all four.
    constexpr float enough = 0.07F;
    Hold(Key::Right, PadKey::Right, way.x > enough);
    Hold(Key::Left, PadKey::Left, way.x < -enough);
    Hold(Key::Up, PadKey::Up, way.y > enough);
    Hold(Key::Down, PadKey::Down, way.y < -enough);
    Wait();
}

/// As the picture shows it, also when it stands beside that.
Vector2 MinigamePlayer::PlaceOf(const Object& thing) const {
    const bool isOnScreen = thing.IsBelow(*minigame.MinigamePopup->object);
    return isOnScreen ? minigame.MinigamePopup->picture->FromScreen(MiddleOf(thing)) : MiddleOf(thing);
}

/// Moves the hand over the picture.
void MinigamePlayer::Steer(Vector2 to) const {
    const auto* const hand = minigame.MinigamePopup->object->GetBelow<MinigameHand>();
    // A failed ASSERT leaves only this method; the caller goes on.
    ASSERT_TRUE(hand);
    // The hand counts its place from the minigame's origin, not the world's.
    const Vector2 goal = to - Vector2(minigame.object->transform.WorldPosition());
    for (int tries = 0; tries < 400 && Distance(hand->Place(), goal) > 0.1F; ++tries)
        HoldDirections(goal - hand->Place());
    HoldDirections({});
    // Wider than the 0.1 above, as the hand may still move in the frame of release.
    ASSERT_LT(Distance(hand->Place(), goal), 0.25F) << "the hand doesn't get there";
}

/// Goes from one thing to the next, as far as that leads nearer.
void MinigamePlayer::Select(const Object& thing) const {
    const auto selected = [] { return Managers::InputManager()->SelectedBy(0); };
    const auto* const wanted = thing.Get<SelectableObject>();
    ASSERT_TRUE(wanted) << thing.Name() << " can't be selected";
    for (int tries = 0; tries < 30 && selected() != wanted; ++tries) {
        // With nothing selected yet, a press to the right is tried first.
        const Vector2 way = selected() ? wanted->GetCenter() - selected()->GetCenter() : Vector2{1, 0};
        // Each third try favours sideways, to get out of a dead end. For a way of {1, 2} the first
        // two tries go up, but the third compares 1 with 0.6 and goes right.
        const bool isAside = std::abs(way.x) > std::abs(way.y) * (tries % 3 == 2 ? 0.3F : 1.0F);
        if (isAside)
            way.x > 0 ? Press(Key::Right, PadKey::Right) : Press(Key::Left, PadKey::Left);
        else
            way.y > 0 ? Press(Key::Up, PadKey::Up) : Press(Key::Down, PadKey::Down);
    }
    ASSERT_EQ(selected(), wanted) << thing.Name() << " can't be reached";
}

}  // namespace Root
