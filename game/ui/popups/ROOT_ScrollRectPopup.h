#pragma once

#include "engine/motion/Tween.h"
#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class ScrollView;
class Slider;
}  // namespace engine

namespace Root {

/// A popup around one scroll view, with a slider beside it if it has one: each follows the other.
class ROOT_ScrollRectPopup : public ROOT_Popup {
    DESCRIBED(ROOT_ScrollRectPopup, ROOT_Popup)
public:
    Ref<engine::Slider> slider;
    Ref<engine::ScrollView> ScrollRect;

    void Init() override;
    /// To the upper left.
    void ResetScrollRect();
    // Smoothly, until the thing is in the middle
    void ChangeScrollRectVerticalValue(const Object& child);
    void ChangeScrollRectVerticalValue(float value);
    void ChangeScrollRectHorizontalValue(const Object& child);
    /// From 0 at the top to 1, as the slider has it.
    void ChangeScrollPos(float value);

protected:
    /// The first one is where players without a pointer begin.
    void PopulateElement(const Object& element);

private:
    void MoveTo(Vector2 target);

    engine::Tween glide;
    bool hasFirst = false;
};

}  // namespace Root
