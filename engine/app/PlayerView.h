#pragma once

#include <optional>
#include <string>

#include "engine/base/Vector.h"

namespace engine {

class Object;

/// What a player sees, and can touch. Nothing is drawn to find it out, so that scripts may ask in every frame.
class PlayerView {
public:
    /// Active, in the view of a camera, and neither faded away nor clipped. What draws nothing, such as a manager,
    /// only has to be active.
    static bool IsSeen(const Object& object);
    /// Another screen lies over it: a curtain, a popup with its dim.
    static bool IsCovered(const Object& object);

    /// The middle of what can be seen of it, on the screen; none outside.
    static std::optional<Vector2> PointOn(const Object& object);
    enum class Touch { Click, Drag };
    /// Why a player can't touch it there, as in "lies under Curtain"; empty when nothing hinders.
    static std::string ObstacleTo(const Object& object, Touch touch = Touch::Click);

    /// What is on the screen at first glance, for messages.
    static std::string Summary();
};

}  // namespace engine
