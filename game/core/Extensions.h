#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "engine/base/Rect.h"
#include "engine/scene/Component.h"
#include "engine/scene/Object.h"

namespace engine {
class Camera;
class Group;
class ScrollView;
}  // namespace engine

/// What the game often does with an object or a rectangle. It lies outside the namespaces, because all of them use
/// it.
class Extensions {
public:
    using Object = engine::Object;
    using Transform = engine::Transform;

    // Objects
    /// Empty for no object.
    static std::string GetSceneName(const Object* object);
    static void DestroyGameObjectsFromList(std::vector<engine::Ref<Object>>& list);
    static void ClearAllChildrens(const Object& source);

    // Work over several frames
    /// The duration is game time; 0 is the next frame.
    static engine::Routine InvokeCo(float duration, std::function<void()> action);
    static engine::Running DelayedInvoke(engine::Component& host, float duration, std::function<void()> action);

    // What is seen of a rectangle
    static void Hide(engine::Group& group);
    static void Show(engine::Group& group);
    /// For each corner, from the lower left by the clock, whether the camera shows it, or shows it inside the
    /// container. The container's right and upper edges lie outside.
    static std::array<bool, 4> GetCornersVisibility(const Transform& rect, const engine::Camera& camera,
                                                    const Transform* containerRect = nullptr);
    static int CountCornersVisibleFrom(const Transform& rect, const engine::Camera& camera,
                                       const Transform* containerRect = nullptr);
    static bool IsFullyVisibleFrom(const Transform& rect, const engine::Camera& camera,
                                   const Transform* containerRect = nullptr) {
        return CountCornersVisibleFrom(rect, camera, containerRect) == 4;
    }
    static bool IsVisibleFrom(const Transform& rect, const engine::Camera& camera,
                              const Transform* containerRect = nullptr) {
        return CountCornersVisibleFrom(rect, camera, containerRect) > 0;
    }
    /// Keeps a text that floats at a place of the world on the screen, by moving it sideways.
    static void CorrectTextPosition(Transform& text, const engine::Vector3& originalTextPosition,
                                    float maxOffsetX = 5);

    // Rectangles
    /// Of the box around all active rectangles from this one down.
    static engine::Vector2 GetTotalWorldSize(const Object& target);
    /// Lays a rectangle over another one, be they on canvases or in the world.
    static void MatchOther(Object& rt, const Object& other);

    // Scrolling: the position that shows an item in the middle, as far as the content goes
    enum class Axis { Horizontal, Vertical };
    static float ScrollToHorizontalCeneter(engine::ScrollView& scrollRect, const Object& target) {
        return CenteredPosition(scrollRect, target).x;
    }
    static float ScrollToVerticalCeneter(engine::ScrollView& scrollRect, const Object& target) {
        return CenteredPosition(scrollRect, target).y;
    }
    static void ScrollToCenter(engine::ScrollView& scrollRect, const Object& target, Axis axis = Axis::Horizontal);

    // Places
    /// Inside the boundaries with all of its sprite, but for the share of it that may stick out.
    static engine::Vector3 GetClampedToBoundariesPosition(const Object& toClamp, const engine::Rect& boundaries,
                                                          float maxOutsidePercent = 0);
    static void ClampToBoundaries(Object& toClamp, const engine::Rect& boundaries, float maxOutsidePercent = 0) {
        toClamp.transform.SetWorldPosition(GetClampedToBoundariesPosition(toClamp, boundaries, maxOutsidePercent));
    }
    /// Turns the upper side towards a place.
    static void LookAt2D(Transform& transform, engine::Vector2 positionToLookAt);

private:
    static engine::Vector2 CenteredPosition(engine::ScrollView& scrollRect, const Object& target);
};
