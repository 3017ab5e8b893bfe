#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Rect.h"

namespace engine {

class Component;
class Object;

/// How scripts name the things of the running game: by an object's name or the end of its path, by a
/// component's class, by a field that refers to the thing (`Menu.playButton`), or by a field's value
/// (`LevelButton[levelName=1_2]`). These can follow one another.
class ObjectNames {
public:
    /// None when nothing active has this name.
    static Object* Find(std::string_view name);
    /// The component that the name means, or the first on its object with that field. "Image.color" also
    /// names the component.
    static Component* FindWithField(std::string_view name, std::string_view field);
    static std::string Read(const Component& component, std::string_view field);

    /// Whether a player sees it: active, not faded away, and on the screen.
    static bool IsSeen(const Object& object);
    /// Where it lies in the world.
    static Rect BoundsOf(const Object& object);
    /// What a player sees at first glance, to say in messages.
    static std::string WhatIsSeen();
};

}  // namespace engine
