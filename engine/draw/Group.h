#pragma once

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"

namespace engine {

/// Fades, locks or opens to pointers everything below its object at once.
class Group : public Component {
    DESCRIBED(Group, Component)
public:
    float alpha = 1;
    bool isInteractable = true;  ///< the widgets below work
    bool isHit = true;           ///< pointers meet what is below; otherwise they go through
    bool ignoresOuter = false;   ///< groups further up don't count here
    bool isFrozen = false;       ///< the widgets below hear nothing, and go on looking as if they did

    /// What all groups around the object come to.
    static bool IsInteractable(const Object& object);
    static bool IsHit(const Object& object);
    static bool IsFrozen(const Object& object);
    static float AlphaOf(const Object& object);  ///< 0 also when a canvas around it is switched off
};

/// Hides what leaves its object's rectangle, also from pointers. Turned rectangles clip as well.
class Clip : public Component {
    DESCRIBED(Clip, Component)
public:
    /// Whether a point of the world lies inside all clips around the object.
    static bool Shows(const Object& object, Vector2 worldPoint);
};

}  // namespace engine
