#include "engine/app/PlayerView.h"

#include <algorithm>

#include <fmt/format.h>

#include "engine/collide/Collider.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Group.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Object.h"
#include "engine/ui/CameraPicture.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Widget.h"

namespace engine {
namespace {

constexpr float faded = 0.01F;

/// What the clips around the object leave of an area.
Rect Clipped(const Object& object, Rect area) {
    for (const Object* one = &object; one; one = one->Parent())
        if (const Clip* clip = one->Get<Clip>(); clip && clip->IsEnabled())
            area = area.Intersection(one->transform.WorldBounds());
    return area;
}

bool IsInView(const Object& object, const Rect& area) {
    const Rect left = Clipped(object, area);
    return !left.IsEmpty() && std::ranges::any_of(FindAll<Camera>(), [&](const Camera* camera) {
        return camera->IsEnabled() && (camera->layers >> object.layer & 1U) && camera->View().Overlaps(left);
    });
}

/// The pictures, texts and so on of an object; not the canvases and groups, which have none of their own.
std::vector<Drawable*> DrawablesOf(const Object& object, Seek seek = Seek::Active) {
    std::vector<Drawable*> all = object.GetAllBelow<Drawable>(seek);
    std::erase_if(all, [](Drawable* one) { return As<DrawableGroup>(*one) != nullptr; });
    return all;
}

bool IsSeen(const Drawable& one) {
    return one.IsEnabled() && one.color.a * one.tint.a > faded && IsInView(*one.object, one.WorldBounds()) &&
           Group::AlphaOf(*one.object) > faded;
}

/// Where it lies: its rectangle, else the area that can be clicked, else all that is drawn.
Rect AreaOf(const Object& object) {
    const Rect own = object.transform.IsRect() ? object.transform.WorldBounds() : Rect();
    if (!own.IsEmpty()) return own;
    if (const Collider* collider = object.GetBelow<Collider>()) return collider->WorldBounds();
    Rect all;
    for (const Drawable* one : DrawablesOf(object)) {
        const Rect bounds = one->WorldBounds();
        if (!bounds.IsEmpty()) all = all.IsEmpty() ? bounds : all.Union(bounds);
    }
    return all;
}

/// In the world, the point of the object that a player would touch, on the screen or in a picture there.
std::optional<Vector2> MiddleOf(const Object& object) {
    const Rect whole = Clipped(object, AreaOf(object));
    const CameraPicture* const picture = CameraPicture::Of(whole.Center());
    const Rect area = whole.Intersection(picture ? picture->camera->View() : Camera::ScreenView());
    if (area.IsEmpty()) return std::nullopt;
    const Collider* const collider = object.transform.IsRect() ? nullptr : object.GetBelow<Collider>();
    return collider ? collider->Nearest(area.Center()) : area.Center();
}

Vector2 ToScreen(Vector2 world) {
    if (const CameraPicture* const picture = CameraPicture::Of(world)) world = picture->ToScreen(world);
    const Rect view = Camera::ScreenView();
    return (world - view.min) * Vector2{Screen::Size().x / view.Width(), Screen::Size().y / view.Height()};
}

/// The first object from the inside out that passes the test.
template <class Test>
const Object* FirstAround(const Object& object, const Test& test) {
    for (const Object* one = &object; one; one = one->Parent())
        if (test(*one)) return one;
    return nullptr;
}

/// What hides the object or locks it, whatever lies over it.
std::string Hindrance(const Object& object) {
    if (!object.IsActive()) {
        const auto isOff = [](const Object& one) { return !one.IsActiveSelf(); };
        return fmt::format("is hidden: {} is switched off", FirstAround(object, isOff)->ReferenceName());
    }
    if (Group::AlphaOf(object) <= faded) return "has faded away";
    if (!Group::IsInteractable(object)) {
        const auto locks = [](const Object& one) {
            const Group* const group = one.Get<Group>();
            return group && group->IsEnabled() && (group->isFrozen || !group->isInteractable);
        };
        return fmt::format("is locked by the group on {}", FirstAround(object, locks)->ReferenceName());
    }
    const Widget* const widget = object.GetAbove<Widget>();
    return widget && !widget->IsInteractable() ? "is disabled" : "";
}

/// The part of the outermost canvas that the object belongs to; in the world, the object itself.
const Object& ScreenOf(const Object& object) {
    const Object* screen = &object;
    for (const Object* one = &object; one->Parent(); one = one->Parent())
        if (one->Parent()->Get<Canvas>()) screen = one;
    return *screen;
}

/// The topmost part of the interface over a point of the world. A picture doesn't cover what it shows.
const Object* InterfaceOver(Vector2 point) {
    const CameraPicture* const picture = CameraPicture::Of(point);
    const Object* const hit = Pointers::At(ToScreen(point));
    return picture && hit == picture->object ? nullptr : hit;
}

/// What lies over the object lets it have its touches.
bool IsHandedOn(const Object& hit, const Object& object) {
    const auto* const veil = hit.GetAbove<TouchVeil>();
    return veil && veil->HandsOnTo(object);
}

/// Who takes a touch at that point of the world in the object's place.
std::string Cover(const Object& object, Vector2 point, PlayerView::Touch touch) {
    const auto hears = [touch](const Object& one) {
        return touch == PlayerView::Touch::Drag ? one.Get<DragListener>() != nullptr
                                                : one.Get<PressListener>() != nullptr;
    };
    if (const Object* const hit = InterfaceOver(point)) {
        const Object* const listener = FirstAround(*hit, hears);
        const bool isMeant =
            hit->IsBelow(object) || (listener && object.IsBelow(*listener)) || IsHandedOn(*hit, object);
        return isMeant ? "" : "lies under " + hit->ReferenceName();
    }
    if (FirstAround(object, hears)) return "lets every touch through";
    if (!object.GetBelow<Collider>()) return "";
    const std::vector<Collider*> areas = CollidersAt(point, 1U << static_cast<unsigned>(object.layer));
    if (areas.empty() || areas.front()->object->IsBelow(object)) return "";
    return "lies under " + areas.front()->object->ReferenceName();
}

}  // namespace

bool PlayerView::IsSeen(const Object& object) {
    if (!object.IsActive() || Group::AlphaOf(object) <= faded) return false;
    const std::vector<Drawable*> all = DrawablesOf(object);
    if (std::ranges::any_of(all, [](const Drawable* one) { return engine::IsSeen(*one); })) return true;
    return all.empty() && DrawablesOf(object, Seek::All).empty();
}

bool PlayerView::IsCovered(const Object& object) {
    const std::optional<Vector2> middle = object.IsActive() ? MiddleOf(object) : std::nullopt;
    const Object* const hit = middle ? InterfaceOver(*middle) : nullptr;
    return hit && !hit->IsBelow(object) && &ScreenOf(*hit) != &ScreenOf(object) && !IsHandedOn(*hit, object);
}

std::optional<Vector2> PlayerView::PointOn(const Object& object) {
    const std::optional<Vector2> middle = object.IsActive() ? MiddleOf(object) : std::nullopt;
    return middle ? std::optional(ToScreen(*middle)) : std::nullopt;
}

std::string PlayerView::ObstacleTo(const Object& object, Touch touch) {
    if (std::string hindrance = Hindrance(object); !hindrance.empty()) return hindrance;
    const std::optional<Vector2> middle = MiddleOf(object);
    return middle ? Cover(object, *middle, touch) : "lies outside the screen";
}

std::string PlayerView::Summary() {
    std::vector<std::string> seen;
    std::vector<std::string> touchable;
    const auto add = [](std::vector<std::string>& names, const Object& object) {
        constexpr std::size_t most = 12;
        if (names.size() < most && std::ranges::find(names, object.Name()) == names.end())
            names.push_back(object.Name());
    };
    for (const Canvas* canvas : FindAll<Canvas>())
        for (const Object* child : canvas->object->Children())
            if (IsSeen(*child)) add(seen, *child);
    for (const Widget* widget : FindAll<Widget>())
        if (ObstacleTo(*widget->object).empty()) add(touchable, *widget->object);
    if (seen.empty()) return "the screen is empty";
    return fmt::format("the screen shows {}; to touch: {}", fmt::join(seen, ", "),
                       touchable.empty() ? "nothing" : fmt::format("{}", fmt::join(touchable, ", ")));
}

}  // namespace engine
