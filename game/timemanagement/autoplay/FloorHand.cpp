/*
 * Taps a thing on the floor by feeding pointer events into the input, then notes whether a worker
 * was sent to it. Tap waits for its turn and for a free view, picks a pixel, and spreads move,
 * down and up over a few frames. OperativeTargetAdded fills heard in the meantime, and
 * CheckWhetherHeard compares it with the place that was meant. Listen has to come first: without
 * it heard stays null and places that were reached are noted as unheard.
 */
#include "game/timemanagement/autoplay/FloorHand.h"

#include <array>

#include "engine/collide/Collider.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/Pointer.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/ui/input/ROOT_PlayerController.h"

namespace TimeManagement {

using engine::Input;
using engine::InputEvent;

namespace {

// Asked at the very pixel that will be tapped. What lies below the thing, or belongs to a bubble,
// doesn't count as cover.
bool IsCovered(const Object& thing) {
    const Object* const over = engine::Pointers::At(FloorHand::PixelOf(thing));
    return over && !over->IsBelow(thing) && !over->GetAbove<Root::Bubble>();
}

}  // namespace

void FloorHand::Listen() {
    TM_Managers::EventManager()->OperativeTargetAdded.Connect(
        this, [this](OperativeTarget* place, TM_Operative*) { heard = place; });
}

Routine FloorHand::Tap(Ref<Object> thing) {
    constexpr int patience = 120;
    if (isTapping) co_await Until([this] { return !isTapping; });
    // Given back by its destructor, so each co_return below and a stopped routine let the next tap
    // begin.
    const Turn turn(*this);
    heard = nullptr;
    // After 120 frames it is tapped even if still covered. The thing may vanish during the wait,
    // so it is tested in each round.
    for (int frames = 0; frames < patience && thing && IsCovered(*thing); ++frames) co_await NextFrame();
    if (!thing || !TM_Managers::LevelManager()->IsDuringGameplay()) co_return;  // it has ended meanwhile
    // Forgets whoever was sent during the wait, so that only an answer to this tap counts.
    heard = nullptr;
    const Vector2 place = PixelOf(*thing);
    Input::Feed({InputEvent::PointerMoved{0, place}});
    Input::Feed({InputEvent::PointerDown{0, place}});
    for (int frames = 0; frames < 2; ++frames) co_await NextFrame();
    Input::Feed({InputEvent::PointerUp{0}});
    for (int frames = 0; frames < 2; ++frames) co_await NextFrame();
    if (thing) CheckWhetherHeard(*thing);
}

void FloorHand::CheckWhetherHeard(const Object& thing) {
    const auto* const place = thing.Get<OperativeTarget>();
    const auto* const cooker = thing.Get<ItemCooker>();
    // A good that burned before the tap arrived is no miss of the hand.
    const bool isTooLate = cooker && cooker->CurrentState() == ItemCooker::State::Burned;
    if (place && heard != place && !isTooLate)
        unheardTaps.push_back(thing.Name() + (heard ? " as " + heard->object->Name() : ""));
}

Vector2 FloorHand::PixelOf(const Object& thing) {
    const Camera& camera = *Camera::Main();
    const auto* const collider = thing.Get<engine::Collider>();
    if (!collider) return camera.WorldToScreen(thing.transform.WorldPosition());
    const engine::Rect area = collider->WorldBounds();
    constexpr std::array<Vector2, 9> shares{
        {{0.5F, 0.5F}, {0.5F, 0.2F}, {0.2F, 0.5F}, {0.8F, 0.5F}, {0.5F, 0.8F}, {0, 0}, {1, 0}, {0, 1}, {1, 1}}};
    // Tries the middle first, then points nearer the edges, then the corners, until the game's own
    // picking finds this very thing. For an area from (2, 1) of size 4 by 2, the share (0.5, 0.2)
    // is the point (4, 1.4).
    for (const Vector2 share : shares) {
        const Vector2 point = area.min + area.Size() * share;
        Object* seen = nullptr;
        if (Root::ROOT_PlayerController::TryGetTargetGameObject(point, seen) && seen == &thing)
            return camera.WorldToScreen(point);
    }
    // No point hits the thing itself, so the middle has to do.
    return camera.WorldToScreen(area.Center());
}

}  // namespace TimeManagement
