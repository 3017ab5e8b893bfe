/*
 * Turns an animator's JSON into an AnimatorPlan, in two passes. The descriptions first fill plain
 * source structs, in which clips, calls and transitions stay raw JSON. AnimatorReader then builds
 * each machine from them: its states with tracks and calls, and after these the transitions, which
 * refer to states by number. Subjects, triggers and flags are gathered in lists of the plan that
 * all machines share. What is malformed is reported to the Reader and left out, and the rest goes
 * on. The plan is moved out at the end, so one AnimatorReader serves one Read.
 */
#include "engine/motion/AnimatorReader.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/Drawable.h"

namespace engine {
namespace {

/// What can only be read when more is known.
struct Unread {
    Json json;
};

// The values here hold for whatever a state leaves out. Its ease is the one for keys that name
// none themselves.
struct StateSource {
    RECORD(StateSource)
    float length = 0;
    Ease ease = Ease::OutQuad;
    bool loops = false;
    Unread clip;
    std::vector<Unread> calls;
};

// States, triggers and flags are still names here, empty when the file gives none; AddTransition
// turns them into numbers.
struct TransitionSource {
    RECORD(TransitionSource)
    std::string from;
    std::string to;
    std::string trigger;
    std::string flag;
    bool atEnd = false;
};

struct MachineSource {
    RECORD(MachineSource)
    OrderedMap<std::string, StateSource> states;
    std::vector<Unread> transitions;
};

}  // namespace

// Takes the JSON as it is, so nothing in it is checked until AnimatorReader gets to it. The
// specialisation can't stand in the unnamed namespace, and it has to come before the descriptions
// that use it.
template <>
struct Value<Unread> {
    static void Read(Unread& value, const Json& json, Reader&) { value.json = json; }
    static Json Write(const Unread& value) { return value.json; }
};

namespace {

DESCRIBE(StateSource) {
    FIELDS(length, ease, loops, clip, calls);
}
DESCRIBE(TransitionSource) {
    FIELDS(from, to, trigger, flag, atEnd);
}
DESCRIBE(MachineSource) {
    FIELDS(states, transitions);
}

struct Known {
    std::string_view name;
    ClipSubject::What what;
    ClipKind kind;
};
// Short names that need no component. Those marked Field are looked up in Drawable under the same
// name; other subjects are written as component and field, such as Figure.speed.
constexpr std::array knownSubjects{
    Known{"at", ClipSubject::What::At, ClipKind::Pair},
    Known{"shift", ClipSubject::What::Shift, ClipKind::Pair},
    Known{"depth", ClipSubject::What::Depth, ClipKind::Number},
    Known{"scale", ClipSubject::What::Scale, ClipKind::Pair},
    Known{"turn", ClipSubject::What::Turn, ClipKind::Number},
    Known{"size", ClipSubject::What::Size, ClipKind::Pair},
    Known{"active", ClipSubject::What::Active, ClipKind::Switch},
    Known{"alpha", ClipSubject::What::Alpha, ClipKind::Number},
    Known{"color", ClipSubject::What::Field, ClipKind::Color},
    Known{"fill", ClipSubject::What::Field, ClipKind::Color},
    Known{"sprite", ClipSubject::What::Field, ClipKind::Picture},
};

// Tells types apart by the address of their KindOf. A field of another type gives nothing, and
// FindSubject turns it down.
std::optional<ClipKind> KindFor(const Field& field) {
    if (field.kind == &KindOf<float>) return ClipKind::Number;
    if (field.kind == &KindOf<int>) return ClipKind::Whole;
    if (field.kind == &KindOf<Vector2>) return ClipKind::Pair;
    if (field.kind == &KindOf<Color>) return ClipKind::Color;
    if (field.kind == &KindOf<bool>) return ClipKind::Switch;
    if (field.kind == &KindOf<Ref<Sprite>>) return ClipKind::Picture;
    return std::nullopt;
}

/// The name's place in the list, where it is added when it is new.
int PlaceOf(std::vector<std::string>& names, const std::string& name) {
    const auto found = std::ranges::find(names, name);
    if (found == names.end()) names.push_back(name);
    // Searches again, because push_back may have moved the names and left the first iterator
    // dangling. With "hit" and "open" in the list, "open" gives 1 and a new "close" gives 2.
    return static_cast<int>(std::ranges::find(names, name) - names.begin());
}

class AnimatorReader {
public:
    explicit AnimatorReader(const std::string& source) : reader(source) { plan.source = source; }

    AnimatorPlan Read(const Json& json) {
        MachineSource first;
        OrderedMap<std::string, MachineSource> others;
        if (json.is_object()) {
            // A copy, from which the layers can be taken out, so that MachineSource is given only
            // what belongs to the first machine.
            Json rest = json;
            if (const auto layers = rest.find("layers"); layers != rest.end()) {
                const Reader::Inside inside(reader, "layers");
                Value<OrderedMap<std::string, MachineSource>>::Read(others, *layers, reader);
                rest.erase("layers");
            }
            Value<MachineSource>::Read(first, rest, reader);
        } else {
            reader.Mistake("expected an animator in {{ }}, found {}", Found(json));
        }
        // Done even when the JSON was no object: a plan has at least this unnamed machine, at
        // place 0, with the layers behind it.
        AddMachine("", first);
        for (const auto& [name, source] : others) {
            const Reader::Inside inside(reader, name);
            AddMachine(name, source);
        }
        return std::move(plan);
    }

private:
    void AddMachine(const std::string& name, const MachineSource& source) {
        AnimatorPlan::Machine machine{.name = name};
        for (const auto& [state, stateSource] : source.states) {
            const Reader::Inside states(reader, "states");
            const Reader::Inside inside(reader, state);
            machine.states.push_back(MakeState(state, stateSource));
        }
        // A machine keeps at least one state, so that a player has one to point to.
        if (machine.states.empty()) {
            reader.Mistake("there are no states");
            machine.states.emplace_back();
        }
        // Only now, since transitions are stored with the places of states in this machine, and
        // these must not change afterwards.
        for (const Unread& transition : source.transitions) AddTransition(machine, transition.json);
        plan.machines.push_back(std::move(machine));
    }

    AnimatorPlan::State MakeState(const std::string& name, const StateSource& source) {
        // A negative length counts as 0. Tracks and calls below can make the state longer, but
        // never shorter.
        AnimatorPlan::State state{.name = name, .length = std::max(source.length, 0.0F), .loops = source.loops};
        if (source.clip.json.is_object()) {
            for (const auto& [path, subjects] : source.clip.json.items()) {
                const Reader::Inside inside(reader, path);
                if (!subjects.is_object()) {
                    reader.Mistake("expected what changes in {{ }}, found {}", Found(subjects));
                    continue;
                }
                for (const auto& [subject, keys] : subjects.items()) {
                    const Reader::Inside inner(reader, subject);
                    AddTrack(state, path, subject, keys, source.ease);
                }
            }
        } else if (!source.clip.json.is_null()) {
            reader.Mistake("clip: expected objects in {{ }}, found {}", Found(source.clip.json));
        }
        for (const Unread& call : source.calls) AddCall(state, call.json);
        // The player steps through the calls with one index and stops at the first that isn't due,
        // so they must be in order of time. Calls of the same time keep their order in the file.
        std::ranges::stable_sort(state.calls, {}, &AnimatorPlan::Call::time);
        return state;
    }

    void AddTrack(AnimatorPlan::State& state, const std::string& path, const std::string& name, const Json& json,
                  Ease ease) {
        ClipSubject subject{.path = path, .name = name};
        // Comes before the keys, because the subject's kind decides how their values are read.
        if (!FindSubject(subject, name)) return;
        if (!json.is_array()) return reader.Mistake("expected a list of keys, found {}", Found(json));
        // For a new subject this is already the place it will get: with two subjects in the plan,
        // the third has 2. That holds only as long as nothing else is added before the push_back
        // below.
        const auto known = std::ranges::find(plan.subjects, subject);
        AnimatorPlan::Track track{static_cast<std::size_t>(known - plan.subjects.begin()), {}};
        for (const Json& item : json) {
            AnimatorPlan::Key key{.ease = ease};
            if (ReadKey(key, item, subject.kind)) track.keys.push_back(std::move(key));
        }
        // Without a usable key neither the track nor its subject gets into the plan.
        if (track.keys.empty()) return;
        if (known == plan.subjects.end()) plan.subjects.push_back(std::move(subject));
        std::ranges::stable_sort(track.keys, {}, &AnimatorPlan::Key::time);
        // After sorting, the last key is the latest. A state of length 0.5 with a key at 0.8 lasts
        // 0.8, so the key is reached before the state ends.
        state.length = std::max(state.length, track.keys.back().time);
        state.tracks.push_back(std::move(track));
    }

    // Fills in what the name stands for, and returns false when no track may be made of it, after
    // reporting why.
    bool FindSubject(ClipSubject& subject, std::string_view name) {
        const auto known = std::ranges::find(knownSubjects, name, &Known::name);
        if (known != knownSubjects.end()) {
            subject.what = known->what;
            subject.kind = known->kind;
            if (known->what == ClipSubject::What::Field) {
                subject.component = &Drawable::ClassType();
                subject.field = name;
            }
            const bool switchesItself = known->what == ClipSubject::What::Active && subject.path == ".";
            if (switchesItself) reader.Mistake("would stop its own animator; call SetActive at the end instead");
            return !switchesItself;
        }
        // "Figure.speed" is split into the component Figure and its field speed. Without a dot, or
        // with an unknown component, there is no field and so no kind.
        const std::size_t dot = name.find('.');
        subject.component = dot == std::string_view::npos ? nullptr : Type::Find(name.substr(0, dot));
        subject.field = dot == std::string_view::npos ? "" : name.substr(dot + 1);
        const Field* const field = subject.component ? subject.component->FindField(subject.field) : nullptr;
        const std::optional<ClipKind> kind = field ? KindFor(*field) : std::nullopt;
        if (!kind) {
            reader.Mistake(field ? "clips can't change such a field" : "there is nothing of this name to change");
            return false;
        }
        subject.kind = *kind;
        if (subject.field == "enabled") subject.what = ClipSubject::What::Enabled;
        return true;
    }

    /// [time, value] or [time, value, "OutBack"].
    bool ReadKey(AnimatorPlan::Key& key, const Json& json, ClipKind kind) {
        // Compared at the end: a key with any mistake in it is dropped whole, while the other keys
        // of the track stay.
        const int before = reader.Mistakes();
        if (!json.is_array() || json.size() < 2 || json.size() > 3) {
            reader.Mistake("expected a key such as [0.3, 1], found {}", Found(json));
            return false;
        }
        Value<float>::Read(key.time, json[0], reader);
        if (json.size() == 3) Value<Ease>::Read(key.ease, json[2], reader);
        std::array<float, 4>& numbers = key.value.numbers;
        // For these kinds null in place of a value marks the key as isPresent and leaves its
        // numbers alone. For switches and pictures null goes to their own readers.
        const bool canMove = kind != ClipKind::Switch && kind != ClipKind::Picture;
        if (canMove && json[1].is_null()) {
            key.isPresent = true;
        } else if (kind == ClipKind::Picture) {
            Value<Ref<Sprite>>::Read(key.value.sprite, json[1], reader);
        } else if (kind == ClipKind::Switch) {
            bool isOn = false;
            Value<bool>::Read(isOn, json[1], reader);
            numbers[0] = isOn ? 1 : 0;
        } else if (kind == ClipKind::Color) {
            Color color;
            Value<Color>::Read(color, json[1], reader);
            numbers = {color.r, color.g, color.b, color.a};
        } else if (kind == ClipKind::Pair && json[1].is_array()) {
            Vector2 pair;
            Value<Vector2>::Read(pair, json[1], reader);
            numbers = {pair.x, pair.y};
        } else {
            Value<float>::Read(numbers[0], json[1], reader);
            // A single number serves both halves of a pair: a scale of 0.5 becomes 0.5 by 0.5.
            numbers[1] = numbers[0];
        }
        return reader.Mistakes() == before;
    }

    /// [time, "Operation"] or [time, "Operation", argument].
    void AddCall(AnimatorPlan::State& state, const Json& json) {
        const bool fits =
            json.is_array() && (json.size() == 2 || json.size() == 3) && json[0].is_number() && json[1].is_string();
        if (!fits) return reader.Mistake("expected a call such as [0.3, \"Close\"], found {}", Found(json));
        state.calls.push_back({json[0], json[1], json.size() == 3 ? json[2] : Json()});
        // As with keys, a call later than the given length makes the state longer, so that it
        // comes due before the end.
        state.length = std::max(state.length, state.calls.back().time);
    }

    void AddTransition(AnimatorPlan::Machine& machine, const Json& json) {
        const Reader::Inside inside(reader, "transitions");
        const int before = reader.Mistakes();
        TransitionSource source;
        Value<TransitionSource>::Read(source, json, reader);
        if (reader.Mistakes() > before) return;  // without its misspelt trigger it would run by itself
        AnimatorPlan::Transition transition;
        // Gives the place of a state in this machine; states of other layers aren't found.
        const auto find = [&](const std::string& name, int& place) {
            const auto found = std::ranges::find(machine.states, name, &AnimatorPlan::State::name);
            place = static_cast<int>(found - machine.states.begin());
            if (found == machine.states.end()) reader.Mistake("there is no state '{}'", name);
            return found != machine.states.end();
        };
        if (!source.from.empty() && !find(source.from, transition.from)) return;
        if (!find(source.to, transition.to)) return;
        // Names are added only once both states are known, so a rejected transition leaves no
        // trigger or flag behind. Since the lists belong to the plan, one name has the same number
        // in each layer.
        if (!source.trigger.empty()) transition.trigger = PlaceOf(plan.triggers, source.trigger);
        if (!source.flag.empty()) {
            // "!open" waits for the flag "open" to be off; the mark is cut from the name before it
            // is looked up.
            transition.isFlagOn = !source.flag.starts_with('!');
            transition.flag = PlaceOf(plan.flags, source.flag.substr(transition.isFlagOn ? 0 : 1));
        }
        // With neither trigger nor flag there would be no condition left, so such a transition
        // waits for the end of its state.
        transition.isAtEnd = source.atEnd || (source.trigger.empty() && source.flag.empty());
        machine.transitions.push_back(transition);
    }

    Reader reader;
    AnimatorPlan plan;
};

}  // namespace

AnimatorPlan ReadAnimator(const Json& json, const std::string& source) {
    return AnimatorReader(source).Read(json);
}

}  // namespace engine
