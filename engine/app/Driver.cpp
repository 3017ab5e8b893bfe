/*
 * Runs a script of one step a line against the game and answers each step. Run reads a line, Do
 * splits it into words and finds the step in the table of commands, and the step feeds Input or
 * lets frames pass through the local Step. Since that moves the clocks by a sixtieth of a second a
 * frame, the waits below count game time and not the time that the computer takes. A step that
 * can't be done throws, and Run turns that into the last answer.
 */
#include "engine/app/Driver.h"

#include <stdexcept>

#include <fmt/format.h>

#include "engine/app/App.h"
#include "engine/app/ObjectNames.h"
#include "engine/app/PlayerView.h"
#include "engine/app/RandomPlayer.h"
#include "engine/base/Enum.h"
#include "engine/base/Math.h"
#include "engine/data/Type.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Group.h"
#include "engine/draw/Rendering.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/Text.h"

namespace engine {
namespace {

/// Why a step failed.
struct Failure : std::runtime_error {
    template <class... Args>
    explicit Failure(std::string_view pattern, const Args&... args)
        : std::runtime_error(Format(pattern, args...)) {}
};

// A quote counts at the start of a word alone, and runs to the next quote or to the end of the
// line: read "Big Fish" size gives three words, and {"a":1} stays one as it is. The part cut off
// is held to the line's length, since the last word may have no end mark after it.
std::vector<std::string> WordsOf(std::string_view line) {
    std::vector<std::string> words;
    while (!(line = text::Trim(line)).empty()) {
        const bool isQuoted = line.front() == '"';
        if (isQuoted) line.remove_prefix(1);
        const std::size_t end = std::min(line.find(isQuoted ? '"' : ' '), line.size());
        words.emplace_back(line.substr(0, end));
        line.remove_prefix(std::min(end + 1, line.size()));
    }
    return words;
}

float NumberFrom(const std::string& word) {
    const auto number = text::ToFloat(word);
    if (!number || *number < 0) throw Failure("'{}' is no number", word);
    return *number;
}

/// One frame, for which every clock moves on by the same step.
void Step() {
    // Without this a wait would go on stepping a game that has quit, up to its time limit.
    if (App::IsQuitting()) throw Failure("the game has ended");
    App::Step(1.0F / 60);
}

void Play(const InputEvent& event) {
    Input::Feed(event);
    Step();
}

bool IsSeen(const ObjectNames::Named& named) {
    return PlayerView::IsSeen(*named.object);
}

/// All with this name, those that a player sees first.
std::vector<ObjectNames::Named> FindAllNamed(const std::string& name) {
    // Never empty on return, so callers may take front(). The partition is stable: among the seen,
    // and among the rest, the order of FindAll stays.
    std::vector<ObjectNames::Named> found = ObjectNames::FindAll(name);
    if (found.empty()) throw Failure("there is no {}; {}", name, PlayerView::Summary());
    std::ranges::stable_partition(found, IsSeen);
    return found;
}

constexpr double patience = 2;  // seconds: what opens or flies in has settled by then

/// What has just come may still be growing or fading in.
void LetSettle(const Ref<Object>& object) {
    constexpr int enough = 4;  // frames at rest: where a movement turns, one looks like it
    const float little = Camera::ScreenView().Height() / 2000;  // for a frame: a button that breathes does it too
    const double end = Time::RealNow() + patience;
    // Any movement starts the count anew. An object that never rests is no failure: after two
    // seconds the script goes on with it.
    for (int resting = 0; resting < enough && Time::RealNow() < end;) {
        const Rect before = object->transform.WorldBounds();
        const float alpha = Group::AlphaOf(*object);
        Step();
        if (!object) return;
        const Rect now = object->transform.WorldBounds();
        const bool rests = Distance(before.min, now.min) < little && Distance(before.max, now.max) < little &&
                           Group::AlphaOf(*object) == alpha;
        resting = rests ? resting + 1 : 0;
    }
}

/// The place of one with this name that nothing hinders a player from touching.
Vector2 PointToTouch(const std::string& name, PlayerView::Touch touch) {
    const double end = Time::RealNow() + patience;
    // Looks at least once, and again after each frame, until one of that name is free. The first
    // obstacle of the last look is kept for the failure.
    for (;; Step()) {
        std::string obstacle;
        for (const ObjectNames::Named& named : ObjectNames::FindAll(name)) {
            const std::string its = PlayerView::ObstacleTo(*named.object, touch);
            if (its.empty()) return *PlayerView::PointOn(*named.object);
            if (obstacle.empty()) obstacle = its;
        }
        if (Time::RealNow() < end) continue;
        // No obstacle means that nothing has this name, and FindAllNamed throws with words for
        // that.
        if (obstacle.empty()) FindAllNamed(name);
        throw Failure("{} {}", name, obstacle);
    }
}

/// Brings the pointer to it, and presses.
void PutDown(const std::string& name, PlayerView::Touch touch) {
    Play({InputEvent::PointerMoved{0, PointToTouch(name, touch)}});
    Play({InputEvent::PointerDown{0, PointToTouch(name, touch)}});  // it may have moved on
}

}  // namespace

const std::vector<Driver::Command> Driver::commands{
    {"until", 1, 2, &Driver::Until},    {"gone", 1, 2, &Driver::Gone},
    {"click", 1, 1, &Driver::Click},    {"drag", 2, 3, &Driver::Drag},
    {"press", 1, 1, &Driver::PressKey}, {"type", 1, 1000, &Driver::Type},
    {"frames", 1, 1, &Driver::Frames},  {"seconds", 1, 1, &Driver::LetSecondsPass},
    {"shot", 1, 1, &Driver::Shot},      {"read", 2, 2, &Driver::Read},
    {"tree", 0, 1, &Driver::Tree},      {"rummage", 1, 1, &Driver::Rummage},
    {"hold", 1, 1, &Driver::HoldKey},   {"release", 1, 1, &Driver::ReleaseKey},
    {"call", 2, 3, &Driver::Call},
};

int Driver::Run() {
    std::string line;
    while (std::getline(script, line)) {
        // These get no answer, not even ok, so the answers match the steps and not the lines.
        if (text::Trim(line).empty() || text::Trim(line).starts_with('#')) continue;
        try {
            Do(line);
            answers << "ok" << std::endl;  // flushed: another program may wait for it
        } catch (const std::exception& failure) {
            answers << "failed: " << failure.what() << std::endl;
            return 1;
        }
    }
    return 0;
}

void Driver::Do(const std::string& line) {
    Words words = WordsOf(line);
    const std::string name = words.front();
    words.erase(words.begin());
    for (const Command& command : commands) {
        if (command.name != name) continue;
        if (words.size() < command.least || words.size() > command.most)
            throw Failure("{} doesn't take {} words", name, words.size());
        return (this->*command.run)(words);
    }
    throw Failure("there is no step called {}", name);
}

void Driver::WaitFor(const Words& words, bool isThere) {
    const std::string& name = words[0];
    const double end = Time::RealNow() + (words.size() > 1 ? NumberFrom(words[1]) : 30);
    // The two waits differ: until wants it seen and uncovered, while for gone a cover over it
    // isn't enough, and it has to be out of sight.
    const auto isShown = [isThere](const ObjectNames::Named& named) {
        return IsSeen(named) && !(isThere && PlayerView::IsCovered(*named.object));
    };
    for (;; Step()) {
        const std::vector<ObjectNames::Named> all = ObjectNames::FindAll(name);
        const auto shown = std::ranges::find_if(all, isShown);
        if (isThere && shown != all.end()) return LetSettle(shown->object);
        if (!isThere && shown == all.end()) return;
        // Comes after the look, so that even a limit of 0 seconds looks once.
        if (Time::RealNow() >= end)
            throw Failure("{} {}; {}", name, isThere ? "didn't come" : "is still there", PlayerView::Summary());
    }
}

void Driver::Click(const Words& words) {
    PutDown(words[0], PlayerView::Touch::Click);
    Play({InputEvent::PointerUp{0}});
}

void Driver::Drag(const Words& words) {
    // Looked up before the press, so the target is where it was then, even if picking up the first
    // object moves it.
    const std::optional<Vector2> to = PlayerView::PointOn(*FindAllNamed(words[1]).front().object);
    if (!to) throw Failure("{} isn't on the screen", words[1]);
    PutDown(words[0], PlayerView::Touch::Drag);
    const Vector2 from = Input::Main().position;
    // At 60 frames a second, 0.2 seconds make 12 steps and 0.6 make 36; the last one has a share
    // of 1 and ends on the target.
    const int steps = static_cast<int>(60 * (words.size() > 2 ? NumberFrom(words[2]) : 0.2F));
    for (int i = 1; i <= steps; ++i)
        Play({InputEvent::PointerMoved{0, Lerp(from, *to, static_cast<float>(i) / steps)}});
    Play({InputEvent::PointerUp{0}});
}

namespace {

/// A key by its name, or a button of the first gamepad.
InputEvent KeyEvent(const std::string& name, bool isDown) {
    // PadSouth is looked up as South among the pad's buttons; if there is no such button, the
    // whole name is tried as a key.
    constexpr std::string_view pad = "Pad";
    if (name.starts_with(pad))
        if (const auto button = EnumFrom<PadKey>(name.substr(pad.size()), true))
            return {InputEvent::PadButton{0, *button, isDown}};
    const auto key = EnumFrom<Key>(name, true);
    if (!key) throw Failure("there is no key called {}", name);
    return isDown ? InputEvent{InputEvent::KeyDown{*key}} : InputEvent{InputEvent::KeyUp{*key}};
}

}  // namespace

void Driver::PressKey(const Words& words) {
    HoldKey(words);
    ReleaseKey(words);
}

void Driver::HoldKey(const Words& words) {
    Play({KeyEvent(words[0], true)});
}

void Driver::ReleaseKey(const Words& words) {
    Play({KeyEvent(words[0], false)});
}

void Driver::Type(const Words& words) {
    // The words are joined by one blank each, so several blanks in a row survive just inside
    // quotes.
    Play({InputEvent::Typed{fmt::format("{}", fmt::join(words, " "))}});
}

void Driver::Rummage(const Words& words) {
    RandomPlayer::Play(static_cast<int>(NumberFrom(words[0])));
    if (!RandomPlayer::FindsSomethingToClick()) throw Failure("nothing answers; {}", PlayerView::Summary());
}

void Driver::Frames(const Words& words) {
    // A fraction is cut off: 2.9 gives two frames.
    for (int i = static_cast<int>(NumberFrom(words[0])); i > 0; --i) Step();
}

void Driver::LetSecondsPass(const Words& words) {
    const double end = Time::RealNow() + NumberFrom(words[0]);
    while (Time::RealNow() < end) Step();
}

void Driver::Shot(const Words& words) {
    if (!World::Part<Rendering>().Shot().SavePng(words[0])) throw Failure("{} can't be written", words[0]);
}

void Driver::Read(const Words& words) {
    // An object without the field is passed over, so one out of sight may answer when none in
    // sight has it.
    for (const ObjectNames::Named& named : FindAllNamed(words[0]))
        if (const auto value = ObjectNames::Read(named, words[1])) {
            answers << *value << '\n';
            return;
        }
    throw Failure("{} has no field called {}", words[0], words[1]);
}

void Driver::Call(const Words& words) {
    // Without exceptions, text that is no JSON comes back discarded and is then passed as a plain
    // string: 5 is a number, Hard is "Hard". With no third word the argument is null.
    Json argument = words.size() > 2 ? Json::parse(words[2], nullptr, false) : Json();
    if (argument.is_discarded()) argument = words[2];
    for (const ObjectNames::Named& named : FindAllNamed(words[0]))
        for (Component* const component : named.object->Components()) {
            const auto& type = component->GetType();
            const Operation* const operation = type.FindOperation(words[1]);
            if (!operation) continue;
            operation->Run(type.Whole(*component), argument);
            // The first component found with the operation is the one that runs it; the frame lets
            // the effects show before the next step.
            return Step();
        }
    throw Failure("{} has no operation called {}", words[0], words[1]);
}

void Driver::Tree(const Words& words) {
    if (!words.empty()) return Print(*FindAllNamed(words[0]).front().object, 0);
    for (const Scene* scene : Scenes::All()) {
        if (scene->Roots().empty()) continue;
        answers << scene->Name() << '\n';
        // Depth 1 makes a root that is off print without its children; asked for by name, it
        // starts at 0 and shows them.
        for (const Object* root : scene->Roots()) Print(*root, 1);
    }
}

void Driver::Print(const Object& object, int depth) {
    answers << std::string(static_cast<std::size_t>(depth) * 2, ' ') << object.Name();
    // Swapped after the first component, so that a line reads "Name: First, Second"; an object
    // without components has no colon.
    const char* mark = ": ";
    for (Component* const component : object.Components()) {
        answers << std::exchange(mark, ", ") << component->GetType().Name();
        constexpr std::size_t most = 40;  // characters: enough to know it again
        if (const auto* const shown = As<Text>(*component))
            answers << " \"" << text::Part(shown->Get(), 0, most) << '"';
        if (!component->IsEnabled()) answers << " (off)";
    }
    if (!object.IsActiveSelf()) answers << " (off)";
    answers << '\n';
    // What lies in something hidden is told when that is asked for by its name.
    if (depth == 0 || object.IsActiveSelf())
        for (const Object* child : object.Children()) Print(*child, depth + 1);
}

}  // namespace engine
