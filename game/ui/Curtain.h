#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "game/Forward.h"

namespace Root {

/// A black sheet over what lies below it. Of two fades the last one wins.
class Curtain : public Component {
    DESCRIBED(Curtain, Component)
public:
    /// The picture below comes back as soon as it is painted, and the curtain is gone. With 0 seconds that is at
    /// once. Nobody touches a screen through it, but a scene that comes can already be skipped.
    void FadeIn(float seconds);
    void FadeOut(float seconds);
    void SetAlpha(float alpha);
    bool IsClosed() const { return object->IsActive() && Alpha() >= 1; }

private:
    float Alpha() const;
    void FadeTo(float alpha, float seconds);
    Routine FadeInOncePainted(float seconds);

    engine::Tween fade;
    Running waiting;
};

}  // namespace Root
