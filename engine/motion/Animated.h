#pragma once

#include "engine/motion/AnimatorPlan.h"
#include "engine/scene/Component.h"

namespace engine {

/// What fades an object: the group on it, else the picture or text on it; none when nothing does.
float* AlphaOf(const Object& object);

/// Something about a living object that clips change, with the value that it was made with.
class Animated {
public:
    explicit Animated(const ClipSubject& subject) : subject(subject) {}

    /// Looks for the object below the animator's, which may come later than the animator. False without it.
    bool Find(Object& root);
    ClipValue Read() const;
    void Write(const ClipValue& value);
    void Restore();

    ClipValue start;  ///< when the present state began

private:
    /// Where the value lies, unless it's about the transform; none when it's gone.
    void* Place() const;

    const ClipSubject& subject;
    Ref<Object> object;
    Ref<Component> component;
    void* field = nullptr;
    ClipValue own;
    bool isChanged = false;  ///< what clips have left alone stays as others have it
    Vector2 middle;          ///< where others put a shifted object
    Vector2 shown;
};

}  // namespace engine
