/*
 * Runs the state machines of an animator plan side by side on one object. Each has its own state,
 * time and triggers, while flags and the list of changed things are shared. In a frame, Advance
 * shows a state, runs its due calls, takes a due transition and then moves time on, over and over
 * until the seconds are used up. Enter begins a state without writing its values, and Show writes
 * them. A call may even exchange the animator's file, so IsPlaying is asked after calls.
 */
#include "engine/motion/AnimatorPlayer.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/data/Event.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"

namespace engine {
namespace {

// Blends from the last key that has been reached to the next one, with the next one's ease.
// Between 0.6 at 0 and 1 at 0.3, time 0.15 is half the way and gives 0.8 if the ease is linear.
// Needs at least one key, sorted by time. Of two keys at the same time the second counts from then
// on, which makes a jump.
ClipValue ValueAt(const AnimatorPlan::Track& track, ClipKind kind, float time, const ClipValue& start) {
    using Key = AnimatorPlan::Key;
    const auto valueOf = [&start](const Key& key) -> const ClipValue& { return key.isPresent ? start : key.value; };
    const auto next = std::ranges::upper_bound(track.keys, time, {}, &Key::time);
    if (next == track.keys.begin()) return valueOf(*next);
    const Key& before = *(next - 1);
    ClipValue value = valueOf(before);
    // Switches and pictures have nothing in between and hold until the next key.
    if (next == track.keys.end() || kind == ClipKind::Switch || kind == ClipKind::Picture) return value;
    const float share = Eased(next->ease, InverseLerp(before.time, next->time, time));
    const ClipValue& after = valueOf(*next);
    for (std::size_t i = 0; i < value.numbers.size(); ++i)
        value.numbers[i] = Lerp(value.numbers[i], after.numbers[i], share);
    return value;
}

std::ptrdiff_t PlaceOf(const std::vector<std::string>& names, std::string_view name) {
    const auto found = std::ranges::find(names, name);
    return found == names.end() ? -1 : found - names.begin();
}

}  // namespace

AnimatorPlayer::AnimatorPlayer(Animator& animator, std::shared_ptr<AnimatorPlan> made)
    : animator(animator), plan(std::move(made)), flags(plan->flags.size()) {
    // Looked up now to note the values before this player changes them; Enter looks again for what
    // is missing. Tracks find their subject here by its number in the plan.
    for (const ClipSubject& subject : plan->subjects) animated.emplace_back(subject).Find(*animator.object);
    for (const AnimatorPlan::Machine& machine : plan->machines)
        machines.push_back({&machine, &machine.states.front(), std::vector<Trigger>(plan->triggers.size()),
                            std::vector(machine.states.size(), 1.0F)});
}

void AnimatorPlayer::WarnOnce(std::string_view pattern, std::string_view name) {
    std::string line = plan->source + ": " + Format(pattern, text::Excerpt(name));
    // The set lies in the plan, so animators that share it give each warning only once between
    // them.
    if (plan->warnings.insert(line).second) Log::Warning("{}, asked for by {}", line, animator.ReferenceName());
}

bool AnimatorPlayer::IsPlaying() const {
    return animator.IsAlive() && animator.IsActive() && animator.player.get() == this;
}

bool AnimatorPlayer::Advance(float seconds) {
    bool isGoingOn = false;
    for (Machine& machine : machines) {
        if (!IsPlaying()) break;
        // The call stands before the ||, or a machine that goes on would keep later ones from
        // advancing.
        isGoingOn = Advance(machine, seconds) || isGoingOn;
    }
    // Comes after all machines, so that one trigger can move several layers in the same frame.
    ForgetUsed();
    return isGoingOn;
}

bool AnimatorPlayer::Advance(Machine& machine, float seconds) {
    constexpr int most = 100;  // states without length may lead round in a circle
    for (int i = 0; i < most; ++i) {
        if (!machine.isShown) Show(machine);
        RunCalls(machine);
        if (!IsPlaying()) return false;
        if (!machine.isShown) continue;  // a call has led elsewhere
        if (const AnimatorPlan::Transition* next = Due(machine)) {
            Take(machine, *next);
            continue;
        }
        const float length = machine.state->length;
        if (machine.IsAtEnd()) {
            if (!machine.state->loops || length <= 0) return false;
            if (seconds <= 0) return true;
            machine.time = 0;
            machine.nextCall = 0;
            ++machine.rounds;
        }
        if (seconds <= 0) return true;
        const float speed = machine.speeds[machine.Number()];
        // Held, not finished: a new factor may set it going again, and SetStateSpeed doesn't wake
        // the animator.
        if (speed <= 0) return true;
        // In seconds of the frame, not of the clip: 0.2 of length at speed 2 leaves 0.1.
        const float left = (length - machine.time) / speed;
        machine.time = seconds < left ? machine.time + seconds * speed : length;
        // Falls below zero when the end wasn't reached; the next pass then still runs calls and
        // transitions before it returns.
        seconds -= left;
        Show(machine);
    }
    return true;
}

void AnimatorPlayer::Apply() {
    for (Machine& machine : machines) {
        // With calls still to run the state isn't left, or they would be lost. Calls themselves
        // wait for Advance.
        const AnimatorPlan::Transition* const next = machine.HasCallsDue() ? nullptr : Due(machine);
        if (next) Take(machine, *next);
        Show(machine);
    }
    ForgetUsed();
}

// Values go back first, because Enter reads the starting values from the object. The factors of
// SetStateSpeed stay.
void AnimatorPlayer::Restart() {
    for (Animated& one : animated) one.Restore();
    flags.assign(flags.size(), false);
    for (Machine& machine : machines) {
        std::ranges::fill(machine.triggers, Trigger{});
        machine.state = &machine.plan->states.front();
        Enter(machine, *machine.state);
    }
}

void AnimatorPlayer::TakeOver(const AnimatorPlayer& other) {
    flags = other.flags;
    settings = other.settings;
    for (std::size_t i = 0; i < machines.size(); ++i) {
        Machine& machine = machines[i];
        const Machine& model = other.machines[i];
        // Enter sets time, rounds and nextCall to zero, so they are copied after it. With
        // nextCall, calls already run there aren't repeated here.
        Enter(machine, *model.state);
        machine.triggers = model.triggers;
        machine.speeds = model.speeds;
        machine.time = model.time;
        machine.rounds = model.rounds;
        machine.nextCall = model.nextCall;
        Show(machine);
    }
}

const AnimatorPlan::Transition* AnimatorPlayer::Due(const Machine& machine) const {
    using Transition = AnimatorPlan::Transition;
    const auto present = static_cast<int>(machine.Number());
    // A waiting trigger is held back until the state ends, but a looping state lets it through at
    // once.
    const bool isFree = machine.IsAtEnd() || machine.state->loops;
    const auto isDue = [&](const Transition& one) {
        if (one.from != Transition::Any && one.from != present) return false;
        if (one.isAtEnd && !machine.IsAtEnd()) return false;
        if (one.flag != Transition::Any && flags[static_cast<std::size_t>(one.flag)] != one.isFlagOn) return false;
        // Without a trigger to use up, a transition into the present state would be due again and
        // again.
        if (one.trigger == Transition::Any) return one.to != present;
        const Trigger& trigger = machine.triggers[static_cast<std::size_t>(one.trigger)];
        return trigger.setting > 0 && (isFree || !trigger.isWaiting);
    };
    const auto due = std::ranges::find_if(machine.plan->transitions, isDue);
    return due == machine.plan->transitions.end() ? nullptr : &*due;
}

void AnimatorPlayer::Take(Machine& machine, const AnimatorPlan::Transition& transition) {
    if (transition.trigger != AnimatorPlan::Transition::Any) {
        const auto number = static_cast<std::size_t>(transition.trigger);
        used.emplace_back(number, machine.triggers[number].setting);
        machine.triggers[number] = {};
        // Triggers already set now wait for the end of the new state, unless it loops, while one
        // that is set only later isn't waiting and interrupts.
        for (Trigger& other : machine.triggers) other.isWaiting = other.setting > 0;
    }
    Enter(machine, machine.plan->states[static_cast<std::size_t>(transition.to)]);
}

// Takes a used trigger from the layers that had no use for it. The setting must match: if a layer
// used it as number 3 and a call has set it again there as 4, that one stays.
void AnimatorPlayer::ForgetUsed() {
    for (const auto& [number, setting] : used)
        for (Machine& machine : machines)
            if (machine.triggers[number].setting == setting) machine.triggers[number] = {};
    used.clear();
}

// Things that only the old state changed go back to their own values; things in both go on from
// where they are, since start is read from the object as it is now. Entering the same state counts
// as an entry too, which tells RunCalls that a call led elsewhere.
void AnimatorPlayer::Enter(Machine& machine, const AnimatorPlan::State& state) {
    for (const AnimatorPlan::Track& left : machine.state->tracks)
        if (std::ranges::find(state.tracks, left.subject, &AnimatorPlan::Track::subject) == state.tracks.end())
            animated[left.subject].Restore();
    for (const AnimatorPlan::Track& track : state.tracks) {
        Animated& one = animated[track.subject];
        const ClipSubject& subject = plan->subjects[track.subject];
        if (!one.Find(*animator.object)) WarnOnce("there is no '{}' to change", subject.path + ": " + subject.name);
        one.start = one.Read();
    }
    machine.state = &state;
    machine.time = 0;
    machine.rounds = 0;
    machine.nextCall = 0;
    ++machine.entries;
    machine.isShown = false;
}

void AnimatorPlayer::Show(Machine& machine) {
    // Set before the writing, so that an Enter brought about by a write can clear it again.
    machine.isShown = true;
    for (const AnimatorPlan::Track& track : machine.state->tracks) {
        Animated& one = animated[track.subject];
        one.Write(ValueAt(track, plan->subjects[track.subject].kind, machine.time, one.start));
    }
}

void AnimatorPlayer::RunCalls(Machine& machine) {
    const std::vector<AnimatorPlan::Call>& calls = machine.state->calls;
    const unsigned entry = machine.entries;
    const float now = machine.time;
    for (std::size_t i = machine.nextCall; i < calls.size() && calls[i].time <= now; ++i) {
        const bool isStillHere = IsPlaying() && machine.entries == entry;
        // Calls of one moment belong together: one may hide the popup, and the next one say that it's closed.
        const bool isLate = i == 0 || calls[i].time != calls[i - 1].time;
        // After a call at 0.3 has left the state, another at 0.3 still runs and one at 0.4
        // doesn't.
        if (!animator.IsAlive() || (!isStillHere && isLate)) return;
        // Counted before it runs, so that it isn't repeated; after a change nextCall belongs to
        // the new state and is left alone.
        if (isStillHere) machine.nextCall = i + 1;
        Run(calls[i]);
    }
}

void AnimatorPlayer::Run(const AnimatorPlan::Call& call) {
    Object& object = *animator.object;
    const auto has = [&call](const Described& one) { return one.GetType().FindOperation(call.operation); };
    const auto component = std::ranges::find_if(object.Components(), [&](Component* one) { return has(*one); });
    if (component != object.Components().end())
        BoundCall{*component, call.operation, call.argument}.Run({});
    else if (has(object))
        BoundCall{&object, call.operation, call.argument}.Run({});
    else
        WarnOnce("there is no operation '{}'", call.operation);
}

void AnimatorPlayer::SetTrigger(std::string_view name) {
    const std::ptrdiff_t number = PlaceOf(plan->triggers, name);
    if (number < 0) return WarnOnce("there is no trigger '{}'", name);
    ++settings;
    for (Machine& machine : machines) {
        Trigger& trigger = machine.triggers[static_cast<std::size_t>(number)];
        // A trigger that is still set keeps its older number, and goes on waiting if it was.
        if (trigger.setting == 0) trigger.setting = settings;
    }
}

void AnimatorPlayer::ResetTrigger(std::string_view name) {
    const std::ptrdiff_t number = PlaceOf(plan->triggers, name);
    if (number < 0) return WarnOnce("there is no trigger '{}'", name);
    for (Machine& machine : machines) machine.triggers[static_cast<std::size_t>(number)] = {};
}

bool AnimatorPlayer::IsTriggerSet(std::string_view name) const {
    const std::ptrdiff_t number = PlaceOf(plan->triggers, name);
    return number >= 0 && std::ranges::any_of(machines, [number](const Machine& machine) {
               return machine.triggers[static_cast<std::size_t>(number)].setting > 0;
           });
}

void AnimatorPlayer::SetFlag(std::string_view name, bool on) {
    const std::ptrdiff_t number = PlaceOf(plan->flags, name);
    if (number < 0) return WarnOnce("there is no flag '{}'", name);
    flags[static_cast<std::size_t>(number)] = on;
}

bool AnimatorPlayer::GetFlag(std::string_view name) const {
    const std::ptrdiff_t number = PlaceOf(plan->flags, name);
    return number >= 0 && flags[static_cast<std::size_t>(number)];
}

void AnimatorPlayer::Play(std::string_view state) {
    for (std::size_t i = 0; i < machines.size(); ++i)
        if (std::ranges::count(machines[i].plan->states, state, &AnimatorPlan::State::name))
            return Play(static_cast<int>(i), state);
    WarnOnce("there is no state '{}'", state);
}

void AnimatorPlayer::Play(int layer, std::string_view state) {
    if (layer < 0 || layer >= static_cast<int>(machines.size()))
        return WarnOnce("there is no layer for '{}'", state);
    Machine& machine = machines[static_cast<std::size_t>(layer)];
    const auto found = std::ranges::find(machine.plan->states, state, &AnimatorPlan::State::name);
    if (found == machine.plan->states.end()) return WarnOnce("there is no state '{}'", state);
    // Goes there without a transition, so triggers stay set; the next Advance or Apply writes the
    // values.
    Enter(machine, *found);
}

void AnimatorPlayer::SetStateSpeed(std::string_view state, float factor) {
    if (!HasState(state)) return WarnOnce("there is no state '{}'", state);
    for (Machine& machine : machines)
        for (std::size_t i = 0; i < machine.speeds.size(); ++i)
            if (machine.plan->states[i].name == state) machine.speeds[i] = factor;
}

int AnimatorPlayer::Layer(std::string_view name) const {
    const auto found = std::ranges::find(plan->machines, name, &AnimatorPlan::Machine::name);
    return found == plan->machines.end() ? -1 : static_cast<int>(found - plan->machines.begin());
}

const AnimatorPlan::State& AnimatorPlayer::StateIn(int layer) const {
    static const AnimatorPlan::State none;
    return layer < 0 || layer >= static_cast<int>(machines.size())
               ? none
               : *machines[static_cast<std::size_t>(layer)].state;
}

float AnimatorPlayer::Progress(int layer) const {
    if (layer < 0 || layer >= static_cast<int>(machines.size())) return 0;
    const Machine& machine = machines[static_cast<std::size_t>(layer)];
    const float length = machine.state->length;
    // With 3 rounds done and time 0.5 of a length of 2 this is 3.25; a state without length counts
    // as finished.
    return static_cast<float>(machine.rounds) + (length > 0 ? machine.time / length : 1);
}

bool AnimatorPlayer::HasState(std::string_view name) const {
    return std::ranges::any_of(plan->machines, [name](const AnimatorPlan::Machine& machine) {
        return std::ranges::count(machine.states, name, &AnimatorPlan::State::name) > 0;
    });
}

}  // namespace engine
