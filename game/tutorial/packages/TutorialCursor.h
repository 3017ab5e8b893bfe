#pragma once

#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace TutorialSystemPrototype {

/// A hand that goes from thing to thing, to show what is carried where.
class TutorialCursor : public Component {
    DESCRIBED(TutorialCursor, Component)
public:
    /// Two things at least: with fewer there is no way to show, and the hand stays as it was. Without a picture it
    /// keeps its own.
    void Init(std::vector<Ref<Object>> targets, Sprite* picture, bool loop);
    void MoveBetweenObjects();
    void Stop();

private:
    std::vector<Ref<Object>> targetObjects;
    bool loopMovement = false;
    engine::Tween moveSequence;
};

}  // namespace TutorialSystemPrototype
