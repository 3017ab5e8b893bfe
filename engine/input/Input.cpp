/*
 * Gathers input events and turns them into a state that holds for a whole frame. Feed only puts an
 * event in a queue; Advance wipes the changes of the last frame, takes over the queue and lets
 * Apply write each event into the one shared `state`. Keys, pointers and wheel therefore change
 * only in Advance and Reset. Questions about a named action go through Bound, which finds its
 * binding and joins the player's keys and pad buttons into one press.
 */
#include "engine/input/Input.h"

#include <algorithm>
#include <array>
#include <span>
#include <utility>

#include "engine/base/Enum.h"
#include "engine/input/InputMap.h"

namespace engine {
namespace {

struct Button {
    Press press;
    bool isLetter = false;  ///< went down while a text was written
};

/// By the enumerators of Key, PadKey or PadAxis.
template <class Name, class T>
class Table : public std::vector<T> {
public:
    // Has its full size from the start, so a name can be looked up before any event for it has
    // come.
    Table() : std::vector<T>(EnumCount<Name>()) {}
    T& operator[](Name name) { return this->at(static_cast<std::size_t>(name)); }
    const T& operator[](Name name) const { return this->at(static_cast<std::size_t>(name)); }
};

struct Pad {
    Table<PadKey, Button> keys;
    Table<PadAxis, float> sticks;
};

struct State {
    std::vector<InputEvent> waiting;
    std::vector<InputEvent> events;

    std::vector<Input::Pointer> pointers{1};
    Vector2 wheel;
    Table<Key, Button> keys;
    std::string typed;
    std::array<Pad, Input::MostPlayers> pads;
    bool arePadsShared = false;
    bool isWriting = false;
    Rect caret;
    Ref<InputMap> map;
};
State state;

// Only a real change sets a flag. A key that goes down and up within one frame has both flags set
// and isn't held.
void Switch(Press& press, bool on) {
    if (press.isHeld == on) return;  // held keys repeat
    press.isHeld = on;
    (on ? press.wentDown : press.wentUp) = true;
}

void EndChanges(Press& press) {
    press.wentDown = press.wentUp = false;
}

Input::Pointer& PointerOf(int number) {
    const auto known = std::ranges::find(state.pointers, number, &Input::Pointer::number);
    if (known != state.pointers.end()) return *known;
    // Adding a pointer may move the others in memory, so a reference from an earlier call must not
    // be used after this.
    Input::Pointer& pointer = state.pointers.emplace_back();
    pointer.number = number;
    return pointer;
}

/// Takes over what an event has changed.
struct Apply {
    void operator()(const InputEvent::PointerMoved& event) const {
        Input::Pointer& pointer = PointerOf(event.pointer);
        pointer.position = event.to;
        pointer.isOver = true;
    }
    void operator()(const InputEvent::PointerDown& event) const {
        (*this)(InputEvent::PointerMoved{event.pointer, event.at});
        Switch(PointerOf(event.pointer).press, true);
    }
    void operator()(const InputEvent::PointerUp& event) const {
        Input::Pointer& pointer = PointerOf(event.pointer);
        Switch(pointer.press, false);
        // One that leaves is still listed for this frame, so that its release can be seen; the
        // next Advance removes it.
        pointer.isOver = !event.leaves;
    }
    void operator()(const InputEvent::Wheel& event) const { state.wheel += event.steps; }
    void operator()(const InputEvent::KeyDown& event) const {
        Button& key = state.keys[event.key];
        // Decided when the key goes down and not when it repeats. A key held since before the
        // writing began goes on counting for actions, and one pressed as a letter doesn't count
        // until it is pressed anew.
        if (!key.press.isHeld) key.isLetter = state.isWriting;
        Switch(key.press, true);
    }
    void operator()(const InputEvent::KeyUp& event) const { Switch(state.keys[event.key].press, false); }
    void operator()(const InputEvent::Typed& event) const { state.typed += event.text; }
    // Changes nothing in the state; it can only be read from Events.
    void operator()(const InputEvent::Composed&) const {}
    void operator()(const InputEvent::PadButton& event) const {
        if (Pad* pad = PadOf(event.pad)) Switch(pad->keys[event.key].press, event.isDown);
    }
    void operator()(const InputEvent::PadStick& event) const {
        if (Pad* pad = PadOf(event.pad)) pad->sticks[event.axis] = event.value;
    }

private:
    static Pad* PadOf(int number) {
        // Pads with a negative number or one beyond the last player give null, and their events
        // are ignored.
        return std::in_range<std::size_t>(number) && number < Input::MostPlayers
                   ? &state.pads[static_cast<std::size_t>(number)]
                   : nullptr;
    }
};

/// What a player has at hand for an action.
struct Bound {
    const ActionBinding* binding = nullptr;
    std::span<const Pad> pads;
    bool hasKeyboard = false;

    // For a player out of range the binding stays null, and the callers answer with no press or 0.
    Bound(std::string_view action, int player) {
        if (player < 0 || player >= Input::MostPlayers) return;
        // Loaded when an action is first asked for, and again after Reset, which drops it.
        if (!state.map) state.map = Assets::Load<InputMap>("Settings/Input");
        if (state.map) binding = state.map->actions.Find(action);
        hasKeyboard = player == 0;
        pads = state.pads;
        // Player 0 has the keyboard, and all pads while they are shared. Player 2 has the third
        // pad alone, shared or not.
        if (!hasKeyboard || !state.arePadsShared) pads = pads.subspan(static_cast<std::size_t>(player), 1);
    }

    /// All keys and buttons together, as if they were one.
    Press Together(const std::vector<Key>& keys, const std::vector<PadKey>& padKeys) const {
        Press all;
        bool wasHeld = false;
        const auto add = [&](const Button& button) {
            const Press& press = button.press;
            if (button.isLetter) return;
            // Works out whether the button was down before this frame. No change, or a press and a
            // release together, ends where it began, so isHeld tells; otherwise it was down if it
            // has just gone up.
            wasHeld |= press.wentDown == press.wentUp ? press.isHeld : press.wentUp;
            all.isHeld |= press.isHeld;
            all.wentDown |= press.wentDown;
            all.wentUp |= press.wentUp;
        };
        if (hasKeyboard)
            for (const Key key : keys) add(state.keys[key]);
        for (const Pad& pad : pads)
            for (const PadKey key : padKeys) add(pad.keys[key]);
        // If one key is held and a second goes down, the action doesn't go down again.
        all.wentDown &= !wasHeld;
        // Likewise, letting go of one key while another is held doesn't end the action.
        all.wentUp &= !all.isHeld;
        return all;
    }
};

}  // namespace

const std::vector<Input::Pointer>& Input::Pointers() {
    return state.pointers;
}
const Input::Pointer& Input::Main() {
    return state.pointers.front();
}
Vector2 Input::Wheel() {
    return state.wheel;
}
Press Input::Of(Key key) {
    // Unlike actions, this counts keys that went down while a text was written.
    return state.keys[key].press;
}
const std::string& Input::Typed() {
    return state.typed;
}
const std::vector<InputEvent>& Input::Events() {
    return state.events;
}
void Input::SetWriting(bool on) {
    state.isWriting = on;
}
bool Input::IsWriting() {
    return state.isWriting;
}
void Input::SetCaret(const Rect& place) {
    state.caret = place;
}
const Rect& Input::Caret() {
    return state.caret;
}
void Input::ShareGamepads(bool on) {
    state.arePadsShared = on;
}
void Input::Feed(const InputEvent& event) {
    state.waiting.push_back(event);
}
void Input::Reset() {
    // Drops the events that still wait as well, and the settings for writing and shared pads.
    state = {};
}

bool Input::AnyKeyWentDown() {
    return std::ranges::any_of(state.keys, [](const Button& key) { return key.press.wentDown; });
}

Press Input::Of(std::string_view action, int player) {
    const Bound bound(action, player);
    return bound.binding ? bound.Together(bound.binding->keys, bound.binding->pad) : Press{};
}

float Input::Axis(std::string_view action, int player) {
    const Bound bound(action, player);
    if (!bound.binding) return 0;
    const auto push = [&](const std::vector<Key>& keys, const std::vector<PadKey>& padKeys) {
        const Press press = bound.Together(keys, padKeys);
        // wentDown counts too, so that a tap shorter than a frame still pushes.
        return press.isHeld || press.wentDown ? 1.0F : 0.0F;
    };
    // Opposite keys held together cancel out to 0. Sticks are added to this, so a key and a stick
    // at 0.6 make 1.6, which is cut to 1.
    float value = push(bound.binding->keys, bound.binding->pad) -
                  push(bound.binding->negativeKeys, bound.binding->negativePad);
    for (const Pad& pad : bound.pads)
        for (const PadAxis stick : bound.binding->sticks) value += pad.sticks[stick];
    return std::clamp(value, -1.0F, 1.0F);
}

void Input::Advance() {
    // Pointer 0 is kept even when it is gone, as Main needs one to return.
    std::erase_if(state.pointers, [](const Pointer& one) { return one.number != 0 && !one.isOver; });
    // The old changes are wiped before the new events are applied, or those would be lost at once.
    for (Pointer& pointer : state.pointers) EndChanges(pointer.press);
    for (Button& key : state.keys) EndChanges(key.press);
    for (Pad& pad : state.pads)
        for (Button& key : pad.keys) EndChanges(key.press);
    state.wheel = {};
    state.typed.clear();

    // Leaves an empty queue behind, so that what is fed from now on waits for the next Advance.
    state.events = std::exchange(state.waiting, {});
    for (const InputEvent& event : state.events) std::visit(Apply(), event.what);
}

}  // namespace engine
