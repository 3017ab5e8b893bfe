#pragma once

#include <array>
#include <chrono>
#include <functional>
#include <ranges>
#include <string>
#include <vector>

#include "engine/base/Rect.h"
#include "engine/scene/Scenes.h"
#include "game/core/FUNCTIONS.h"

namespace engine {
class Camera;
class DropDown;
class Group;
class ScrollView;
}  // namespace engine

namespace Root {
class ROOT_NotificationHandler;
class ROOT_TimelineSheet;
struct FlyingItem;
}  // namespace Root

/// What the game often does with an object, a rectangle, a list or a script. It lies outside the namespaces,
/// because all of them use it.
class Extensions {
public:
    using Object = engine::Object;
    using Transform = engine::Transform;

    // Chance
    /// Any element of a list or of a sequence; false for none.
    template <std::ranges::input_range Range, class T>
    static bool TryGetRandom(const Range& collection, T& element);
    /// Also takes it out of the list.
    template <class T>
    static bool TryToPopRandom(std::vector<T>& list, T& value);

    // Drop-downs that choose an enumerator
    template <class T>
    static void FillWithEnum(engine::DropDown& dropdown) {
        AddOptions(dropdown, engine::EnumNames<T>());
    }
    template <class T>
    static bool TryParseEnumValue(const engine::DropDown& dropdown, T& enumValue) {
        return Root::FUNCTIONS::TryParseStringToEnum(ChosenOption(dropdown), enumValue);
    }

    // Objects
    /// Looks at the scene's topmost objects only.
    template <class T>
    static bool TryGetRootObjectWithComponent(const engine::Scene& scene, T*& result);
    /// Empty for no object.
    static std::string GetSceneName(const Object* object);
    static bool IsObjectOnUI(const Object& targetObject);
    static void DestroyGameObjectsFromList(std::vector<engine::Ref<Object>>& list);
    static void ClearAllChildrens(const Object& source);
    /// Starts or stops a badge: the given one, else the one on the object.
    static void HandleNotification(const Object& notifying, Root::ROOT_NotificationHandler* notification,
                                   bool start);
    /// A short blow to its scale, or to that of the object that takes its pulses.
    static void DoPulse(Object* go, float time = 0.75F, int vibration = 10);

    // Work over several frames
    /// The duration is game time; 0 is the next frame.
    static engine::Routine InvokeCo(float duration, std::function<void()> action);
    static engine::Running DelayedInvoke(engine::Component& host, float duration, std::function<void()> action);
    /// Runs only during gameplay, and ends with it.
    static bool TryStartGameplayCoroutine(engine::Component& host, engine::Routine routine,
                                          engine::Running& handle);
    static engine::Running StartGameplayCoroutine(engine::Component& host, engine::Routine routine);
    /// Sends so many rewards on their way one after another. The delay is real time, unless it is to stand still
    /// in a pause.
    static engine::Routine PlayRewardAnimation(Root::FlyingItem reward, std::uint32_t rewardsCount, float delay,
                                               bool inGameTime = false);

    // The scripts of timelines
    static bool IsValid(const Root::ROOT_TimelineSheet* sheet);
    /// Whether it does more than fade.
    static bool HasContent(const Root::ROOT_TimelineSheet& sheet);
    /// What it needs, each name once.
    static std::vector<std::string> GetAllActors(const Root::ROOT_TimelineSheet& sheet);
    static std::vector<std::string> GetAllThemes(const Root::ROOT_TimelineSheet& sheet);
    static std::vector<std::string> GetAllScenes(const Root::ROOT_TimelineSheet& sheet);

    /// "02:05:00", without whole days.
    static std::string ToVisibleString(std::chrono::milliseconds timeSpan);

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
    /// Upper right, upper left, lower right, lower left.
    static std::array<engine::Vector2, 4> GetCorners(const engine::Rect& bounds);
    /// Lays a rectangle over another one, be they on canvases or in the world.
    static void MatchOther(Object& rt, const Object& other);
    // How far its edges lie inside its anchors
    static void SetLeft(Transform& rt, float left) { rt.SetOffsets({left, rt.OffsetMin().y}, rt.OffsetMax()); }
    static void SetRight(Transform& rt, float right) { rt.SetOffsets(rt.OffsetMin(), {-right, rt.OffsetMax().y}); }
    static void SetTop(Transform& rt, float top) { rt.SetOffsets(rt.OffsetMin(), {rt.OffsetMax().x, -top}); }
    static void SetBottom(Transform& rt, float bottom) {
        rt.SetOffsets({rt.OffsetMin().x, bottom}, rt.OffsetMax());
    }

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
    /// The nearest component of the list by x and y, the source too if it stands in it; none for an empty list.
    template <class T>
    static T* GetClosest(const T& source, const std::vector<T*>& list);
    /// Inside the boundaries with all of its sprite, but for the share of it that may stick out.
    static engine::Vector3 GetClampedToBoundariesPosition(const Object& toClamp, const engine::Rect& boundaries,
                                                          float maxOutsidePercent = 0);
    static void ClampToBoundaries(Object& toClamp, const engine::Rect& boundaries, float maxOutsidePercent = 0) {
        toClamp.transform.SetWorldPosition(GetClampedToBoundariesPosition(toClamp, boundaries, maxOutsidePercent));
    }
    /// Turns the upper side towards a place.
    static void LookAt2D(Transform& transform, engine::Vector2 positionToLookAt);

private:
    static void AddOptions(engine::DropDown& dropdown, const std::vector<std::string_view>& names);
    static const std::string& ChosenOption(const engine::DropDown& dropdown);
    static engine::Vector2 CenteredPosition(engine::ScrollView& scrollRect, const Object& target);
};

template <std::ranges::input_range Range, class T>
bool Extensions::TryGetRandom(const Range& collection, T& element) {
    element = {};
    if constexpr (std::ranges::random_access_range<Range>) {
        if (!std::ranges::empty(collection)) element = engine::Random::Shared().Pick(collection);
        return !std::ranges::empty(collection);
    } else {
        int seen = 0;
        for (const auto& candidate : collection)  // each one replaces those before it with its share of chance
            if (engine::Random::Shared().Below(++seen) == 0) element = candidate;
        return seen > 0;
    }
}

template <class T>
bool Extensions::TryToPopRandom(std::vector<T>& list, T& value) {
    if (!TryGetRandom(list, value)) return false;
    list.erase(std::ranges::find(list, value));
    return true;
}

template <class T>
bool Extensions::TryGetRootObjectWithComponent(const engine::Scene& scene, T*& result) {
    result = nullptr;
    for (const Object* const root : scene.Roots())
        if ((result = root->Get<T>())) return true;
    return false;
}

template <class T>
T* Extensions::GetClosest(const T& source, const std::vector<T*>& list) {
    const auto place = [](const T& one) -> engine::Vector2 { return one.object->transform.WorldPosition(); };
    const auto closest = std::ranges::min_element(
        list, {}, [&](const T* other) { return (place(*other) - place(source)).LengthSquared(); });
    return closest == list.end() ? nullptr : *closest;
}
