/*
 * Keeps a scroll view and a slider in step, and moves the view at once or in a short glide. Init
 * finds and connects the two. The view counts 1 as the top and the slider counts 0, so a value
 * that crosses between them is turned round by 1 - value.
 */
#include "game/ui/popups/ROOT_ScrollRectPopup.h"

#include "engine/data/Describe.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "game/core/Extensions.h"
#include "game/ui/UIElements.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

DESCRIBE(ROOT_ScrollRectPopup) {
    FIELDS(slider, ScrollRect);
}

namespace {

const ForbidReplacementFromDerived scrollRectPopup(ROOT_ScrollRectPopup::ClassType());

}  // namespace

void ROOT_ScrollRectPopup::Init() {
    ROOT_Popup::Init();
    // What is already set wins over the search. A popup without a slider still scrolls, but
    // nothing is connected.
    if (!ScrollRect) ScrollRect = object->GetBelow<engine::ScrollView>(engine::Seek::All);
    if (!slider) slider = object->GetBelow<engine::Slider>(engine::Seek::All);
    if (!slider || !ScrollRect) return;
    slider->changed.Connect(this, &ROOT_ScrollRectPopup::ChangeScrollPos);
    // Set quietly, so that the slider doesn't answer through ChangeScrollPos. A view at 0.75 puts
    // it at 0.25.
    ScrollRect->changed.Connect(this, [this](Vector2 position) { slider->SetQuietly(1 - position.y); });
}

void ROOT_ScrollRectPopup::ResetScrollRect() {
    // A glide still under way would pull the view off the top again.
    glide.Kill();
    ScrollRect->SetPosition({0, 1});
}

void ROOT_ScrollRectPopup::ChangeScrollRectVerticalValue(const Object& child) {
    ChangeScrollRectVerticalValue(Extensions::ScrollToVerticalCeneter(*ScrollRect, child));
}

// Counts as the view does, with 1 at the top, unlike ChangeScrollPos.
void ROOT_ScrollRectPopup::ChangeScrollRectVerticalValue(float value) {
    MoveTo({ScrollRect->Position().x, value});
}

void ROOT_ScrollRectPopup::ChangeScrollRectHorizontalValue(const Object& child) {
    MoveTo({Extensions::ScrollToHorizontalCeneter(*ScrollRect, child), ScrollRect->Position().y});
}

void ROOT_ScrollRectPopup::ChangeScrollPos(float value) {
    ScrollRect->SetPosition({ScrollRect->Position().x, 1 - value});
}

// Starts from wherever the view is now, so a new target may cut off an earlier glide. Unscaled
// time keeps it moving while the level is paused.
void ROOT_ScrollRectPopup::MoveTo(Vector2 target) {
    constexpr float seconds = 0.1F;
    glide.Kill();
    glide = engine::Change(*this, ScrollRect->Position(), target, seconds, [this](Vector2 place) {
                ScrollRect->SetPosition(place);
            }).Unscaled();
}

void ROOT_ScrollRectPopup::PopulateElement(const Object& element) {
    // The flag is never set back, so later elements leave the start slot alone.
    if (!std::exchange(hasFirst, true)) OverrideStartSlot(element.GetBelow<SelectableObject>(engine::Seek::All));
}

}  // namespace Root
