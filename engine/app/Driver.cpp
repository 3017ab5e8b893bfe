#include "engine/app/Driver.h"

#include <stdexcept>

#include <fmt/format.h>

#include "engine/app/App.h"
#include "engine/app/ObjectNames.h"
#include "engine/base/Enum.h"
#include "engine/data/Type.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Group.h"
#include "engine/draw/Rendering.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/Pointer.h"

namespace engine {
namespace {

constexpr float step = 1.0F / 60;
constexpr float patience = 30;  // seconds of game time

/// Why a step failed.
struct Failure : std::runtime_error {
    template <class... Args>
    explicit Failure(std::string_view pattern, const Args&... args)
        : std::runtime_error(Format(pattern, args...)) {}
};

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

Object& Find(const std::string& name) {
    if (Object* object = ObjectNames::Find(name)) return *object;
    throw Failure("there is no {}; on the screen: {}", name, ObjectNames::WhatIsSeen());
}

}  // namespace

const std::vector<Driver::Command> Driver::commands{
    {"until", 1, 2, &Driver::Until},    {"gone", 1, 2, &Driver::Gone},
    {"click", 1, 1, &Driver::Click},    {"drag", 2, 2, &Driver::Drag},
    {"press", 1, 1, &Driver::PressKey}, {"type", 1, 1000, &Driver::Type},
    {"frames", 1, 1, &Driver::Frames},  {"seconds", 1, 1, &Driver::LetSecondsPass},
    {"shot", 1, 1, &Driver::Shot},      {"read", 2, 2, &Driver::Read},
    {"tree", 0, 1, &Driver::Tree},
};

int Driver::Run() {
    std::string line;
    while (std::getline(script, line)) {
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
    const double end = Time::RealNow() + (words.size() > 1 ? NumberFrom(words[1]) : patience);
    const auto isSeen = [&name] {
        const Object* object = ObjectNames::Find(name);
        return object && ObjectNames::IsSeen(*object);
    };
    while (isSeen() != isThere) {
        if (Time::RealNow() >= end)
            throw Failure("{} {}; on the screen: {}", name, isThere ? "didn't come" : "is still there",
                          ObjectNames::WhatIsSeen());
        App::Step(step);
    }
}

Vector2 Driver::PointOn(const std::string& name) {
    const Object& object = Find(name);
    const Rect shown = ObjectNames::BoundsOf(object).Intersection(Camera::ScreenView());
    if (!ObjectNames::IsSeen(object) || shown.IsEmpty()) throw Failure("{} isn't on the screen", name);
    if (!Group::IsInteractable(object)) throw Failure("{} is locked by a group around it", name);
    const Camera* const camera = Camera::Main();
    if (!camera) throw Failure("there is no camera to see {} with", name);
    const Vector2 point = camera->WorldToScreen(shown.Center());

    const Object* const hit = Pointers::At(point);
    if (hit && !hit->IsBelow(object) && !object.IsBelow(*hit))
        throw Failure("{} can't be touched: {} lies on top of it", name, hit->ReferenceName());
    return point;
}

void Driver::Click(const Words& words) {
    const Vector2 point = PointOn(words[0]);
    Input::Feed({InputEvent::PointerMoved{0, point}});
    App::Step(step);
    Input::Feed({InputEvent::PointerDown{0, point}});
    App::Step(step);
    Input::Feed({InputEvent::PointerUp{0}});
    App::Step(step);
}

void Driver::Drag(const Words& words) {
    constexpr int steps = 12;
    const Vector2 from = PointOn(words[0]);
    const Vector2 to = PointOn(words[1]);
    Input::Feed({InputEvent::PointerMoved{0, from}});
    App::Step(step);
    Input::Feed({InputEvent::PointerDown{0, from}});
    App::Step(step);
    for (int i = 1; i <= steps; ++i) {
        Input::Feed({InputEvent::PointerMoved{0, Lerp(from, to, static_cast<float>(i) / steps)}});
        App::Step(step);
    }
    Input::Feed({InputEvent::PointerUp{0}});
    App::Step(step);
}

void Driver::PressKey(const Words& words) {
    const auto key = EnumFrom<Key>(words[0], true);
    if (!key) throw Failure("there is no key called {}", words[0]);
    Input::Feed({InputEvent::KeyDown{*key}});
    App::Step(step);
    Input::Feed({InputEvent::KeyUp{*key}});
    App::Step(step);
}

void Driver::Type(const Words& words) {
    Input::Feed({InputEvent::Typed{fmt::format("{}", fmt::join(words, " "))}});
    App::Step(step);
}

void Driver::Frames(const Words& words) {
    for (int i = static_cast<int>(NumberFrom(words[0])); i > 0; --i) App::Step(step);
}

void Driver::LetSecondsPass(const Words& words) {
    const double end = Time::RealNow() + NumberFrom(words[0]);
    while (Time::RealNow() < end) App::Step(step);
}

void Driver::Shot(const Words& words) {
    if (!World::Part<Rendering>().Shot().SavePng(words[0])) throw Failure("{} can't be written", words[0]);
}

void Driver::Read(const Words& words) {
    const Component* const component = ObjectNames::FindWithField(words[0], words[1]);
    if (!component) {
        Find(words[0]);
        throw Failure("{} has no field called {}", words[0], words[1]);
    }
    answers << ObjectNames::Read(*component, words[1]) << '\n';
}

void Driver::Tree(const Words& words) {
    if (!words.empty()) return Print(Find(words[0]), 0);
    for (const Scene* scene : Scenes::All()) {
        answers << scene->Name() << '\n';
        for (const Object* root : scene->Roots()) Print(*root, 1);
    }
}

void Driver::Print(const Object& object, int depth) {
    answers << std::string(static_cast<std::size_t>(depth) * 2, ' ') << object.Name();
    if (!object.IsActiveSelf()) answers << " (off)";
    const char* mark = ": ";
    for (const Component* component : object.Components())
        answers << std::exchange(mark, ", ") << component->GetType().Name()
                << (component->IsEnabled() ? "" : " (off)");
    answers << '\n';
    for (const Object* child : object.Children()) Print(*child, depth + 1);
}

}  // namespace engine
