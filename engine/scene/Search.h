#pragma once

#include <cstddef>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"

namespace engine {

class Object;

/// Look-ups see what is active, unless they are asked for all.
enum class Seek { Active, All };

/// Remembers for each class whether it is a certain base class or interface, and where in it that lies.
class ClassCast {
public:
    using Try = void* (*)(Component&);
    explicit ClassCast(Try attempt) : attempt(attempt) {}

    void* operator()(Component& component) {
        const std::size_t number = component.ClassNumber();
        if (number >= shifts.size() || shifts[number] == unknown) Learn(component, number);
        const std::ptrdiff_t shift = shifts[number];
        return shift == isNone ? nullptr : reinterpret_cast<char*>(&component) + shift;
    }

private:
    static constexpr std::ptrdiff_t unknown = PTRDIFF_MIN;
    static constexpr std::ptrdiff_t isNone = PTRDIFF_MAX;
    void Learn(Component& component, std::size_t number);

    Try attempt;
    std::vector<std::ptrdiff_t> shifts;
};

template <class T>
ClassCast& CastTo() {
    static ClassCast cast([](Component& component) -> void* { return dynamic_cast<T*>(&component); });
    return cast;
}

/// The component as a T, none when it isn't one.
template <class T>
T* As(Component& component) {
    return static_cast<T*>(CastTo<T>()(component));
}

/// All components of the world by class, so that finding one costs no walk over the scenes.
class ComponentIndex {
public:
    static void Add(Component& component);
    static void Remove(Component& component);
    /// In the order of the scenes, parents before children.
    static std::vector<Component*> FindAll(ClassCast& cast, Seek seek);
    static Component* Find(ClassCast& cast, Seek seek);
};

/// The first T in all loaded scenes; none when there is none. T may be a base class or an interface.
template <class T>
T* Find(Seek seek = Seek::Active) {
    Component* const found = ComponentIndex::Find(CastTo<T>(), seek);
    return found ? As<T>(*found) : nullptr;
}

template <class T>
std::vector<T*> FindAll(Seek seek = Seek::Active) {
    std::vector<T*> all;
    for (Component* component : ComponentIndex::FindAll(CastTo<T>(), seek)) all.push_back(As<T>(*component));
    return all;
}

/// Where a component stands in the world, in numbers that compare as the hierarchy does.
std::vector<int> PlaceInWorld(const Component& component);

/// What a look-up goes by: a copy bears its template's plain name, and who asks for "Lamp(Clone)" means "Lamp".
std::string_view PlainName(std::string_view asked);

/// An object by its name or the end of its path, "Buttons/Confirm", in all loaded scenes.
Object* FindObject(std::string_view path, Seek seek = Seek::Active);

}  // namespace engine
