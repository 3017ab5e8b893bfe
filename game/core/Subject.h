#pragma once

#include "game/Forward.h"

namespace Root {

/// What an event speaks of: one of the game's components, together with its object, so that those who only
/// write down its name need not know its class.
template <class T>
struct Subject {
    T* target = nullptr;
    Object* object = nullptr;

    Subject(T* target) : target(target), object(target ? target->object : nullptr) {}
    operator T*() const { return target; }
};

}  // namespace Root
