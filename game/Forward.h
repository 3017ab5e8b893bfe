#pragma once

/// The engine's classes that the game speaks of all day. Including this is enough to name them, without engine:: in
/// front, in every namespace of the game; whoever uses one includes its own header.
namespace engine {

class Animator;
class Camera;
class Component;
class Object;
class Routine;
class Running;
class Sprite;
struct Color;
struct NextFrame;
struct RealSeconds;
struct Seconds;
struct Vector2;
struct Vector3;
template <class Key, class T>
class OrderedMap;
template <class T>
class OrderedSet;
template <class T>
class Ref;
template <class... Args>
class Signal;
template <class T>
class Template;
template <class Test>
struct Until;

namespace everyday {

using engine::Animator;
using engine::Camera;
using engine::Color;
using engine::Component;
using engine::NextFrame;
using engine::Object;
using engine::OrderedMap;
using engine::OrderedSet;
using engine::RealSeconds;
using engine::Ref;
using engine::Routine;
using engine::Running;
using engine::Seconds;
using engine::Signal;
using engine::Sprite;
using engine::Template;
using engine::Until;
using engine::Vector2;
using engine::Vector3;

}  // namespace everyday
}  // namespace engine

namespace Common {
using namespace engine::everyday;
}
namespace Match3 {
using namespace engine::everyday;
}
namespace Mechanics {
using namespace engine::everyday;
}
namespace Merge {
using namespace engine::everyday;
}
namespace Root {
using namespace engine::everyday;
}
namespace RPG {
using namespace engine::everyday;
}
namespace TimeManagement {
using namespace engine::everyday;
}
namespace TutorialSystemPrototype {
using namespace engine::everyday;
}
