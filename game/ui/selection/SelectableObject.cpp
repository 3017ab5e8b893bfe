/*
 * Gives players without a pointer a common way to find, select and leave things, be they widgets
 * or places in the world. Queries about activity, visibility, flags and player decide whether an
 * object can be chosen. OnHover then brings it into view, raises its event and selects its widget,
 * and OnDeselect takes that selection back. GetCenter and GetCorners rely on the frame rectangle
 * or collider that Created looks up, so a derived class that overrides Created has to call this
 * one.
 */
#include "game/ui/selection/SelectableObject.h"

#include <utility>

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Group.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "engine/ui/CameraPicture.h"
#include "engine/ui/PagingView.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/ScrollView.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/platform/ROOT_AudioManager.h"

namespace Root {

DESCRIBE(SelectableObject) {
    FIELDS(FrameTargetRect, DontRequireVisibility, AutoSelect, DontRequireSelect, CanBeSelectedCustom,
           PlayerController, onHover);
}

void SelectableObject::Created() {
    frameTarget = object->Get<engine::Collider>();
    renderer = object->Get<engine::SpriteRenderer>();
    // The object's own rectangle is the last resort: a rectangle that was set, or a collider,
    // comes first.
    if (!FrameTargetRect && !frameTarget && object->transform.IsRect()) FrameTargetRect = object;
}

bool SelectableObject::IsActive() const {
    return Component::IsActive() && IsVisible();
}

Object* SelectableObject::GetInteractionGameObject(ActionButtonType buttonType) const {
    // ButtonDown names a button here, not the event type of the same name.
    return buttonType == ActionButtonType::ButtonDown ? nullptr : object;
}

bool SelectableObject::CheckIfActive() const {
    return object->IsActive();
}

bool SelectableObject::IsVisible() const {
    // Without a sprite there is nothing to measure, so the object counts as visible. A sprite has
    // to overlap the view; touching its edge is not enough.
    if (!renderer) return true;
    const engine::Rect seen = Camera::ScreenView();
    const engine::Rect bounds = engine::CameraPicture::OnScreen(renderer->WorldBounds());
    return bounds.min.x < seen.max.x && bounds.max.x > seen.min.x && bounds.min.y < seen.max.y &&
           bounds.max.y > seen.min.y;
}

bool SelectableObject::IsInSight() const {
    // Lists and pages can be nested, so the centre has to lie inside each enabled clip on the way
    // up.
    for (const Object* around = object; around; around = around->Parent()) {
        const auto* const clip = around->Get<engine::Clip>();
        if (clip && clip->IsEnabled() && !around->transform.WorldBounds().Contains(GetCenter())) return false;
    }
    return true;
}

bool SelectableObject::CanBeSelected() const {
    return IsActive() && !DontRequireSelect && !AutoSelect && CanBeSelectedCustom;
}

bool SelectableObject::CanBeSelectedByController(int playerId) const {
    // The enum's numbers double as player ids: PlayerTwo is 1 and admits player 1 alone.
    return PlayerController == PlayerControllerEnum::Everyone || static_cast<int>(PlayerController) == playerId;
}

void SelectableObject::OnHover(int) {
    ROOT_AudioManager* const audio = Managers::AudioManager();
    if (audio && audio->Initialized) audio->OnPlayUISound(UISoundMarker::ButtonHover, object);
    BringIntoView();
    onHover.Raise();
    if (const engine::Widget* const widget = Selectable()) engine::Pointers::Select(widget->object);
}

/// In a long list, or on another page.
void SelectableObject::BringIntoView() const {
    if (auto* const list = object->GetAbove<engine::ScrollView>()) list->ScrollTo(*object, 0.2F);
    auto* const pages = object->GetAbove<engine::PagingView>();
    if (!pages || !pages->content) return;
    // Climbs until the parent is the content: that ancestor is the page, and its index is the page
    // number. An object outside the content turns nothing.
    for (const Object* page = object; page; page = page->Parent())
        if (page->Parent() == pages->content) return pages->SetPage(page->Index());
}

void SelectableObject::OnDeselect(int) {
    // Cleared only while this object still holds it, so a selection that has already moved on
    // stays.
    if (Selectable() && engine::Pointers::Selected() == object) engine::Pointers::Select(nullptr);
}

void SelectableObject::Select(int) {
    if (!Selectable()) return;
    // A second call before the frame is over replaces the first, so one selection at most is
    // pending.
    selecting.Stop();
    Start(DelayedSelect(), selecting);
}

Routine SelectableObject::DelayedSelect() {
    co_await NextFrame();
    const engine::Widget* const widget = Selectable();
    Report::Log(widget->object->Name() + " selected from script");
    engine::Pointers::Select(widget->object);
}

engine::Collider* SelectableObject::FrameTarget() const {
    return frameTarget;
}

Vector2 SelectableObject::GetCenter() const {
    if (FrameTargetRect) return FrameTargetRect->transform.ToWorld(FrameTargetRect->transform.LocalRect().Center());
    if (frameTarget) return engine::CameraPicture::OnScreen(frameTarget->WorldBounds().Center());
    return engine::CameraPicture::OnScreen(object->transform.WorldPosition());
}

std::vector<Vector2> SelectableObject::GetCorners() const {
    if (FrameTargetRect) {
        const auto corners = FrameTargetRect->transform.WorldCorners();
        return {corners.begin(), corners.end()};
    }
    if (!frameTarget) return {};
    const engine::Rect bounds = engine::CameraPicture::OnScreen(frameTarget->WorldBounds());
    // Goes round the edge, as the frame needs neighbours in order: bounds from (0, 0) to (4, 2)
    // give (0, 0), (0, 2), (4, 2), (4, 0).
    return {bounds.min, {bounds.min.x, bounds.max.y}, bounds.max, {bounds.max.x, bounds.min.y}};
}

}  // namespace Root
