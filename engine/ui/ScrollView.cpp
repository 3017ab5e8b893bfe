/*
 * Moves a content object inside a viewport by drag, wheel, bars, glides and its own momentum. The
 * handlers place the content or stop it; LateUpdate then measures the speed of a drag or lets the
 * content swing on, shows the bars and reports the position. Outside tells how far the content has
 * left its range, and the spring, the give of a drag and the hard stop are all built on it. Places
 * are the content's, in the viewport's space.
 */
#include "engine/ui/ScrollView.h"

#include <cmath>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Layout.h"

namespace engine {
namespace {

constexpr float wheelStep = 120;

/// The shortest way that brings a rectangle into another one. Where it is too large, its upper end counts.
Vector2 WayInto(const Rect& rect, const Rect& outer) {
    const auto way = [](float low, float high, float least, float most) {
        constexpr float nothing = 0.01F;  // of a pixel: sums of many sizes aren't exact
        // The upper end is tested first, so it wins: 0 to 300 into 0 to 200 gives -100, which
        // lines up the tops and lets the lower end stick out.
        const float exact = high > most ? most - high : std::max(least - low, 0.0F);
        return std::abs(exact) < nothing ? 0 : exact;
    };
    return {way(rect.min.x, rect.max.x, outer.min.x, outer.max.x),
            way(rect.min.y, rect.max.y, outer.min.y, outer.max.y)};
}

/// How far content follows a finger beyond its end: ever less, and never further than the view is long.
float Giving(float beyond, float length) {
    if (length <= 0) return 0;
    // 100 beyond the end of a view 200 long gives 55 / 200 = 0.275, and (1 - 1 / 1.275) * 200 is
    // about 43.
    return std::copysign((1 - 1 / (std::abs(beyond) * 0.55F / length + 1)) * length, beyond);
}

/// Where something that slows down gets in this time. It is worked out exactly, so that the frame rate doesn't
/// matter.
float Roll(float& speed, float slowing, float seconds) {
    if (slowing <= 0) return speed = 0;
    const float start = speed;
    speed *= std::pow(slowing, seconds);
    // The speed would shrink for a long time without reaching 0; cutting it off lets Swing return
    // early.
    if (std::abs(speed) < 5) speed = 0;
    // The integral of the fading speed: 1000 a second with a share of 0.135 covers about 432 in
    // one second. At a share of 1 the logarithm is 0, so the way is speed times time.
    return slowing >= 1 ? start * seconds : start * (std::pow(slowing, seconds) - 1) / std::log(slowing);
}

/// A spring that brings back what is so far outside, without swinging over. The same holds here.
float SpringBack(float& speed, float outside, float seconds) {
    constexpr float stiffness = 18;
    const float start = -outside;
    // Critically damped motion, with places counted from the end of the range: 50 outside and at
    // rest, it covers about 27 in a tenth of a second.
    const float push = speed + stiffness * start;
    const float fading = std::exp(-stiffness * seconds);
    const float end = (start + push * seconds) * fading;
    speed = (speed - stiffness * push * seconds) * fading;
    // Once near and slow enough it takes the whole rest of the way, so it lands on the range
    // instead of creeping towards it.
    if (std::abs(end) > 0.5F || std::abs(speed) > 10) return end - start;
    speed = 0;
    return outside;
}

}  // namespace

DESCRIBE(ScrollView) {
    FIELDS(content, viewport, horizontalBar, verticalBar, isHorizontal, isVertical, isElastic, isEndless, slowing,
           changed);
}

void ScrollView::Created() {
    // A bar changes its own direction and leaves the other as it is. ShowBars answers through
    // SetQuietly, so the two don't call each other in a circle.
    if (horizontalBar)
        horizontalBar->changed.Connect(this, [this](float value) { SetPosition({value, Position().y}); });
    if (verticalBar)
        verticalBar->changed.Connect(this, [this](float value) { SetPosition({Position().x, value}); });
}

Transform& ScrollView::Port() const {
    return viewport ? viewport->transform : object->transform;
}

/// In the viewport. Content that is smaller fills the view up, from where its pivot holds it.
Rect ScrollView::ContentRect() const {
    const Transform& inner = content->transform;
    Rect rect = BoundsOf(inner.LocalRect(), Affine::Make(inner.Position(), inner.Rotation(), inner.Scale()));
    const Vector2 room = Port().Size();
    const Vector2 missing{std::max(room.x - rect.Width(), 0.0F), std::max(room.y - rect.Height(), 0.0F)};
    // Content 120 high in a view of 200, with its pivot at the top, misses 80, all added below.
    // The rectangle is then at least as large as the view, which Outside relies on.
    rect.min -= missing * inner.Pivot();
    rect.max += missing * (Vector2{1, 1} - inner.Pivot());
    return rect;
}

/// Only the directions in which it scrolls.
Vector2 ScrollView::Along(Vector2 way) const {
    return {isHorizontal ? way.x : 0, isVertical ? way.y : 0};
}

/// The way back into the range.
Vector2 ScrollView::Outside() const {
    // WayInto moves the view into the content; the minus makes it a move of the content. A view
    // from 0 to 200 over content from -350 to 150 gives 50, so the content goes up.
    return isEndless ? Vector2{} : -Along(WayInto(Port().LocalRect(), ContentRect()));
}

void ScrollView::Place(Vector2 place) {
    if (content && place != Vector2(content->transform.Position())) content->transform.SetPosition(place);
}

Vector2 ScrollView::Position() const {
    if (!content) return {0, 1};
    const Rect inner = ContentRect();
    const Rect room = Port().LocalRect();
    const Vector2 spare = inner.Size() - room.Size();
    constexpr float least = 0.01F;
    // In a view that starts at 0, with 300 to spare, a lower edge at -300 gives 1 and one at 0
    // gives 0. With nothing to spare the division is skipped.
    return {spare.x > least ? Clamp01((room.min.x - inner.min.x) / spare.x) : 0,
            spare.y > least ? Clamp01((room.min.y - inner.min.y) / spare.y) : 1};
}

void ScrollView::SetPosition(Vector2 position) {
    if (!content) return;
    LayoutNow(*object);  // what was added just now counts
    // A running glide or leftover speed would carry the content off again.
    glide.Kill();
    velocity = {};
    const Rect inner = ContentRect();
    const Rect room = Port().LocalRect();
    const Vector2 share{Clamp01(position.x), Clamp01(position.y)};
    // The reverse of Position. The rectangle's corner isn't the content's own place, so only the
    // difference between corners is added.
    const Vector2 wanted = room.min - (inner.Size() - room.Size()) * share;
    Place(content->transform.Position() + Along(wanted - inner.min));
}

void ScrollView::ScrollTo(const Object& item, float seconds) {
    if (!content) return;
    LayoutNow(*object);
    glide.Kill();
    velocity = {};
    const Rect seen = BoundsOf(item.transform.LocalRect(), Port().ToWorld().Inverse() * item.transform.ToWorld());
    const Vector2 from = content->transform.Position();
    const Vector2 to = from + Along(WayInto(seen, Port().LocalRect()));
    if (seconds <= 0) return Place(to);
    glide = Change(*this, from, to, seconds, [this](Vector2 place) { Place(place); }).Unscaled();
}

void ScrollView::LateUpdate() {
    if (!content) return;
    if (std::exchange(structure, Object::Structure()) != Object::Structure()) LayoutNow(*object);
    const float seconds = Time::UnscaledDelta();
    if (draggedBy == nobody) {
        Swing(seconds);
    } else if (seconds > 0) {
        const Vector2 now = (Vector2(content->transform.Position()) - lastPlace) / seconds;
        // Smoothed, so that one uneven frame doesn't decide the throw: at 60 frames a second a new
        // reading counts about a third. A finger that rests before letting go brings the speed
        // down.
        velocity = Lerp(velocity, now, 1 - std::exp(-25 * seconds));
    }
    lastPlace = content->transform.Position();
    ShowBars();
    const Vector2 position = Position();
    if (std::exchange(told, position) != position) changed.Raise(position);
}

void ScrollView::Swing(float seconds) {
    Vector2 outside = Outside();
    if (outside == Vector2{} && velocity == Vector2{}) return;
    // Each direction is stepped alone: it rolls within the range and is pulled back outside it.
    const auto step = [&](float& speed, float away) {
        if (away == 0) return Roll(speed, slowing, seconds);
        if (isElastic) return SpringBack(speed, away, seconds);
        speed = 0;
        return away;
    };
    const Vector2 way{step(velocity.x, outside.x), step(velocity.y, outside.y)};
    Place(content->transform.Position() + Along(way));
    // Rolling may have just passed the end; without elasticity that is undone in the same frame.
    if (!isElastic) Place(content->transform.Position() + Outside());
}

void ScrollView::ShowBars() {
    const Vector2 position = Position();
    const Vector2 room = Port().Size();
    const Vector2 all = ContentRect().Size();
    if (horizontalBar) horizontalBar->SetQuietly(position.x, all.x > 0 ? room.x / all.x : 1);
    if (verticalBar) verticalBar->SetQuietly(position.y, all.y > 0 ? room.y / all.y : 1);
}

void ScrollView::Disabled() {
    // A drag left standing here would make DragBegan turn down later ones.
    draggedBy = nobody;
    velocity = {};
}

void ScrollView::DragMayFollow(const PointerEvent& event) {
    constexpr float tooQuickToAim = 100;  // a second: who touches it only wants it to stop
    // The speed has to be looked at before it is cleared below.
    if (velocity.Length() > tooQuickToAim) Pointers::KeepPress(event.pointer);
    glide.Kill();
    velocity = {};
}

void ScrollView::DragBegan(const PointerEvent& event) {
    if (!content || draggedBy != nobody) return;
    draggedBy = event.pointer;
    placeAtPress = lastPlace = content->transform.Position();
}

void ScrollView::Dragged(const PointerEvent& event) {
    if (!content || event.pointer != draggedBy) return;
    // Worked out from the start of the drag each time, so that errors don't add up.
    Place(placeAtPress + Along(Port().FromWorld(event.world) - Port().FromWorld(event.pressedAt)));
    const Vector2 outside = Outside();
    if (outside == Vector2{}) return;
    const Vector2 room = Port().Size();
    const Vector2 given = isElastic ? Vector2{Giving(outside.x, room.x), Giving(outside.y, room.y)} : Vector2{};
    // The content was first placed as if there were no end. This takes the excess back and leaves
    // only what is given, which is nothing without elasticity.
    Place(content->transform.Position() + outside - given);
}

void ScrollView::DragEnded(const PointerEvent& event) {
    if (event.pointer == draggedBy) draggedBy = nobody;
}

void ScrollView::WheelTurned(const PointerEvent&, Vector2 steps) {
    if (!content) return;
    velocity = {};
    if (!isVertical && steps.x == 0) steps.x = -steps.y;  // most wheels turn only one way
    Place(Vector2(content->transform.Position()) - Along(steps) * wheelStep);
    // The wheel stops hard at the ends, even in an elastic view.
    Place(Vector2(content->transform.Position()) + Outside());
}

}  // namespace engine
