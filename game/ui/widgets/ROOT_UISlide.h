#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Comes in from a side of the screen to the place where it was made, and goes out there again.
class ROOT_UISlide : public Component {
    DESCRIBED(ROOT_UISlide, Component)
public:
    enum class SlideFrom { Left = 0, Right = 1, Up = 2, Down = 3 };
    float slideDuration = 0.5F;
    SlideFrom slideFrom = SlideFrom::Left;

    void Created() override;
    engine::Tween SlideIn();
    engine::Tween SlideOut();

private:
    Vector2 GetPositionOutsideScreen() const;

    Vector2 positionOnScreen;
};

/// Slides several together.
class ROOT_UISlideController : public Component {
    DESCRIBED(ROOT_UISlideController, Component)
public:
    std::vector<Ref<ROOT_UISlide>> slideControllers;

    void SlideIn();
    /// The object is switched off when all are gone.
    void SlideOut();
    /// In its place, or on the way there.
    bool IsIn() const { return isIn; }
    void Disabled() override { isIn = false; }

private:
    bool IsValid() const;
    void Run(engine::Tween (ROOT_UISlide::*slide)(), bool hidesAtEnd);

    bool isIn = false;
    engine::Tween sequence;
};

}  // namespace Root
