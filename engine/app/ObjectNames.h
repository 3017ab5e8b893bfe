#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Component;
class Object;

/// How scripts name the things of the running game:
///
///     Buttons/Confirm                        an object, by its name, and names on the way to it where needed
///     ROOT_MainMenu                          the object with a component of this class, or of one derived from it
///     ROOT_MainMenu.playButton               what a field refers to
///     ROOT_LevelButton[levelName=1_2]        the one whose field has this value
///
/// The last two can follow one another, and also an object's name. Fields may lie deeper: "Image.color.r".
class ObjectNames {
public:
    /// An object, or the one of its components that was meant.
    struct Named {
        Object* object;
        const Component* component = nullptr;
    };
    /// All that are active, in the order of the scenes. Hidden ones only where nothing active has the name.
    static std::vector<Named> FindAll(std::string_view name);
    /// A described field, or the object's own name, active or place; none when it has no such field.
    static std::optional<std::string> Read(const Named& named, std::string_view field);
};

}  // namespace engine
