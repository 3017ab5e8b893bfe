/*
 * Helpers without state of their own, which work on the objects handed to them: destroying,
 * delayed calls, visibility, sizes, scrolling and placing. Most of the geometry is done in world
 * units, so that things on canvases and things in the world can be compared; scrolling is worked
 * out in the viewport's own coordinates instead. Methods that compute a place or a size are kept
 * apart from those that apply it, as with CenteredPosition and ScrollToCenter.
 */
#include "game/core/Extensions.h"

#include <cmath>
#include <optional>

#include "engine/draw/Camera.h"
#include "engine/draw/Group.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"

using engine::Rect;
using engine::Vector2;
using engine::Vector3;

namespace {

/// How long a step of 1 in the object's rectangle is in the world, as long as nothing around it is scaled.
float UnitsAt(const engine::Object& object) {
    const engine::Canvas* const canvas = object.GetAbove<engine::Canvas>();
    // Without a canvas the rectangle is already measured in world units.
    return canvas ? canvas->UnitsPerPixel() : 1;
}

// An inactive object hides its whole branch. An object without a rectangle adds nothing itself,
// but its children are still visited. The box stays unset until the first rectangle, so the
// world's origin doesn't slip into it.
void AddActiveRectangles(const engine::Object& object, std::optional<Rect>& box) {
    if (!object.IsActive()) return;
    if (object.transform.IsRect()) {
        const Rect bounds = object.transform.WorldBounds();
        box = box ? box->Union(bounds) : bounds;
    }
    for (const engine::Object* const child : object.Children()) AddActiveRectangles(*child, box);
}

/// The lower limit counts first, should they have crossed.
float Between(float value, float low, float high) {
    return value < low ? low : std::min(value, high);
}

}  // namespace

std::string Extensions::GetSceneName(const Object* object) {
    const engine::Scene* const scene = object ? object->GetScene() : nullptr;
    return scene ? scene->Name() : "";
}

// Empty references are skipped, and the list is empty afterwards.
void Extensions::DestroyGameObjectsFromList(std::vector<engine::Ref<Object>>& list) {
    for (const engine::Ref<Object>& object : list)
        if (object) object->Destroy();
    list.clear();
}

void Extensions::ClearAllChildrens(const Object& source) {
    // A copy, so that changes to the object's children during the loop don't disturb it.
    const std::vector<Object*> children = source.Children();
    for (Object* const child : children) child->Destroy();
}

// Both parameters are taken by value, because the routine goes on after its caller has returned
// and references could be dangling by then.
engine::Routine Extensions::InvokeCo(float duration, std::function<void()> action) {
    co_await engine::Seconds(duration);
    if (action) action();
}

engine::Running Extensions::DelayedInvoke(engine::Component& host, float duration, std::function<void()> action) {
    return host.Start(InvokeCo(duration, std::move(action)));
}

// What is seen

void Extensions::Hide(engine::Group& group) {
    // Transparency and input are separate switches, so they are set together; the object itself
    // stays active.
    group.alpha = 0;
    group.isInteractable = group.isHit = false;
}

void Extensions::Show(engine::Group& group) {
    group.alpha = 1;
    group.isInteractable = group.isHit = true;
}

std::array<bool, 4> Extensions::GetCornersVisibility(const Transform& rect, const engine::Camera& camera,
                                                     const Transform* containerRect) {
    Rect area = camera.View();
    if (containerRect) area = {containerRect->WorldCorners()[0], containerRect->WorldCorners()[2]};
    const auto isBetween = [](float value, float low, float high) {
        constexpr float nothing = 0.0001F;  // a hundredth of a pixel: places on a canvas aren't exact
        // Both limits are shifted down by the same amount, so areas side by side don't both claim
        // a corner on their common edge. Between 0 and 1, a corner at 0 is inside and one at 1 is
        // outside.
        return value > low - nothing && value < high - nothing;
    };
    std::array<bool, 4> areVisible{};
    std::ranges::transform(rect.WorldCorners(), areVisible.begin(), [&](Vector2 corner) {
        return isBetween(corner.x, area.min.x, area.max.x) && isBetween(corner.y, area.min.y, area.max.y);
    });
    return areVisible;
}

int Extensions::CountCornersVisibleFrom(const Transform& rect, const engine::Camera& camera,
                                        const Transform* containerRect) {
    return static_cast<int>(std::ranges::count(GetCornersVisibility(rect, camera, containerRect), true));
}

// Takes the text to be centred on the original position. In a view from -8 to 8, a text 2 wide at
// 7.5 reaches 8.5, so it moves by -0.5. The offset is added to the original position, not the
// present one, so repeated calls don't add up.
void Extensions::CorrectTextPosition(Transform& text, const Vector3& originalTextPosition, float maxOffsetX) {
    const Rect view = engine::Camera::ScreenView();
    const float half = text.WorldBounds().Width() / 2;
    const float beyondLeft = view.min.x - (originalTextPosition.x - half);
    const float beyondRight = originalTextPosition.x + half - view.max.x;
    if (beyondLeft <= 0 && beyondRight <= 0) return;
    // A text that sticks out on both sides is moved to the left. The limit may leave a part of it
    // outside.
    const float offset = beyondRight > 0 ? -std::min(beyondRight, maxOffsetX) : std::min(beyondLeft, maxOffsetX);
    text.SetWorldPosition(originalTextPosition + Vector3{offset, 0});
}

Vector2 Extensions::GetTotalWorldSize(const Object& target) {
    std::optional<Rect> box;
    AddActiveRectangles(target, box);
    // With no active rectangle the size is zero.
    return box ? box->Size() : Vector2{};
}

void Extensions::MatchOther(Object& rt, const Object& other) {
    const float units = UnitsAt(rt);
    rt.transform.SetWorldPosition(other.transform.WorldPosition());
    rt.transform.SetScale(other.transform.Scale());
    // Sizes are converted by way of world units: 200 pixels on a canvas with 0.01 units per pixel
    // become 2 for an object in the world. If the target's unit is 0, the size is taken over
    // unconverted, which avoids dividing by it.
    rt.transform.SetSize(other.transform.Size() * (units > 0 ? UnitsAt(other) / units : 1));
    rt.transform.SetPivot(other.transform.Pivot());
}

Vector2 Extensions::CenteredPosition(engine::ScrollView& scrollRect, const Object& target) {
    // The sizes read below must be up to date, also when items were added just now.
    engine::LayoutNow(*scrollRect.object);
    const Vector2 position = scrollRect.Position();
    if (!scrollRect.content) return position;
    const Transform& port = scrollRect.viewport ? scrollRect.viewport->transform : scrollRect.object->transform;
    const auto inPort = [&port](const Transform& inner) {
        return engine::BoundsOf(inner.LocalRect(), port.ToWorld().Inverse() * inner.ToWorld());
    };
    // The spare length is what the content can travel, and position 0 to 1 covers it. With content
    // 1000 wide in a port of 400, it is 600; a target 150 right of the middle moves position 0.25
    // by 150 / 600 to 0.5.
    const Vector2 spare = inPort(scrollRect.content->transform).Size() - port.Size();
    const Vector2 way = inPort(target.transform).Center() - port.LocalRect().Center();
    // An axis on which the content fits has nothing to scroll, so its position is only clamped,
    // and nothing is divided by zero.
    return {engine::Clamp01(position.x + (spare.x > 0 ? way.x / spare.x : 0)),
            engine::Clamp01(position.y + (spare.y > 0 ? way.y / spare.y : 0))};
}

void Extensions::ScrollToCenter(engine::ScrollView& scrollRect, const Object& target, Axis axis) {
    const Vector2 centered = CenteredPosition(scrollRect, target);
    const Vector2 present = scrollRect.Position();
    // The other axis keeps its present position.
    scrollRect.SetPosition(axis == Axis::Horizontal ? Vector2{centered.x, present.y}
                                                    : Vector2{present.x, centered.y});
}

Vector3 Extensions::GetClampedToBoundariesPosition(const Object& toClamp, const Rect& boundaries,
                                                   float maxOutsidePercent) {
    Vector3 position = toClamp.transform.WorldPosition();
    if (boundaries.IsEmpty()) return position;
    const auto* const sprite = toClamp.Get<engine::SpriteRenderer>();
    const Vector2 size = sprite ? sprite->WorldBounds().Size() : Vector2{};
    // The margin is how far the sprite's middle stays from the edge. A sprite 2 wide with a share
    // of 0.25 gets 0.5, so at most 0.5 of it sticks out. Above a share of 0.5 the margin is
    // negative and the middle itself may leave. Without a sprite the margin is 0 and just the
    // position is kept inside.
    const Vector2 margin = size * (0.5F - engine::Clamp01(maxOutsidePercent));
    position.x = Between(position.x, boundaries.min.x + margin.x, boundaries.max.x - margin.x);
    position.y = Between(position.y, boundaries.min.y + margin.y, boundaries.max.y - margin.y);
    return position;
}

void Extensions::LookAt2D(Transform& transform, Vector2 positionToLookAt) {
    const Vector2 way = positionToLookAt - Vector2(transform.WorldPosition());
    // The angle is measured from the right, the upper side points at 90 degrees, hence the
    // subtraction: a place straight above gives 0, one to the right -90. A place equal to the
    // object's own has no direction, so the rotation stays.
    if (way != Vector2{}) transform.SetWorldRotation(std::atan2(way.y, way.x) / engine::DegreesToRadians - 90);
}
