/*
 * Pairs each thing with the slot of the same index and accepts them only in that order. A release
 * marks the thing as placed and sends it flying; on landing, CheckButtons unlocks the input, wins,
 * or sends everything back through ResetGame. The input lock spans each flight, so one thing is
 * judged at a time.
 */
#include "game/minigames/action/MinigameSORTITEMS.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "game/core/Report.h"

namespace Root {
namespace {

constexpr float flightSeconds = 0.4F;

}  // namespace

DESCRIBE(MinigameSORTITEMS) {
    FIELDS(elementButtons, slots, inputLocked);
}

bool MinigameSORTITEMS::CanBePlayed() {
    // Nulls go before the counting, as later code uses both lists unchecked. Whatever stood behind
    // a null moves up, which changes the pairs.
    std::erase(elementButtons, nullptr);
    std::erase(slots, nullptr);
    const bool hasAll = !elementButtons.empty() && slots.size() >= elementButtons.size();
    if (!hasAll) Report::InspectorError("{0}: each thing needs a slot!", object->Name());
    return hasAll;
}

/// Where things lie is taken down once: an earlier run may have left them in their places.
void MinigameSORTITEMS::OnStart(Action onFinish) {
    if (elements.empty())
        for (const Ref<MinigameElementButton>& button : elementButtons)
            elements.push_back({button->object->transform.WorldPosition()});
    for (std::size_t i = 0; i < elements.size(); ++i) {
        elements[i].placed = false;
        // Before the move, or a flight from an earlier run would drag the thing off again and
        // judge it on landing.
        engine::KillTweens(*elementButtons[i]->object);
        elementButtons[i]->object->transform.SetWorldPosition(elements[i].originPosition);
    }
    inputLocked = false;
    pressed = nullptr;
    ROOT_Minigame::OnStart(std::move(onFinish));
}

void MinigameSORTITEMS::OnButtonDown(MinigameElementButton& button) {
    pressed = button;
}

/// Many carry a thing to its place, and let go over another one or beside them all.
void MinigameSORTITEMS::OnButtonUp(MinigameElementButton& button) {
    // Forgotten even when the release is then ignored, so that no old press decides a later one.
    // Without a press, the button released over counts.
    const Ref<MinigameElementButton> meant = std::exchange(pressed, nullptr);
    const auto found = std::ranges::find(elementButtons, meant ? meant : Ref(button));
    if (inputLocked || IsWon() || found == elementButtons.end()) return;
    const auto index = static_cast<std::size_t>(found - elementButtons.begin());
    // A thing already in its slot ignores further taps.
    if (std::exchange(elements[index].placed, true)) return;
    inputLocked = true;
    Object& thing = *(*found)->object;
    OnClick(&thing);
    const Vector3 target = slots[index]->transform.WorldPosition();
    // Only the depth jumps at once, to just short of the slot's; the flight does the rest.
    thing.transform.SetWorldPosition(Vector3{thing.transform.WorldPosition(), target.z - 0.01F});
    engine::MoveTo(thing, target, flightSeconds).Unscaled().Then(this, &MinigameSORTITEMS::CheckButtons);
}

/// None may hang behind a gap.
void MinigameSORTITEMS::CheckButtons() {
    // Placed, missing, placed goes back, since the third hangs behind the gap; placed, placed,
    // missing plays on. With none missing the range is empty, so nothing is found and the game is
    // won.
    const auto firstMissing = std::ranges::find(elements, false, &Element::placed);
    if (std::any_of(firstMissing, elements.end(), [](const Element& one) { return one.placed; }))
        return ResetGame();
    inputLocked = false;
    if (firstMissing == elements.end()) FinishWithDelay();
}

void MinigameSORTITEMS::ResetGame() {
    inputLocked = true;
    for (std::size_t i = 0; i < elements.size(); ++i) {
        elements[i].placed = false;
        // Things that never left fly too, on the spot. All flights last equally long, so the input
        // opens as they land.
        engine::MoveTo(*elementButtons[i]->object, elements[i].originPosition, flightSeconds)
            .Unscaled()
            .Then(this, [this] { inputLocked = false; });
    }
}

}  // namespace Root
