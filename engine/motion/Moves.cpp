/*
 * Builds the tweens that move, scale, turn, fade, colour, punch and shake objects, and those that
 * feed a plain setter. A public function chooses a state and, for most movements, the Property to
 * read and write; Start makes the state and hands it to Tweens. Begin then notes where the object
 * stands, and Show writes the value for a share of the way, which eases may carry beyond 0 and 1.
 * Blows have kinds of movement of their own, and follow the object when something else moves it
 * meanwhile.
 */
#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/base/Log.h"
#include "engine/draw/Drawable.h"
#include "engine/motion/Animated.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Object.h"

namespace engine {
namespace {

/// Something of an object that tweens read and write.
template <class T>
struct Property {
    Moved moved;
    T (*get)(const Object& object);
    void (*set)(Object& object, const T& value);
};

// World, local and anchored places share Moved::Place, so they count as one kind of movement
// although each reads and writes other coordinates.
constexpr Property<Vector2> WorldPlace{
    Moved::Place, [](const Object& object) { return Vector2(object.transform.WorldPosition()); },
    [](Object& object, const Vector2& value) { object.transform.SetWorldPosition(value); }};
constexpr Property<Vector2> LocalPlace{
    Moved::Place, [](const Object& object) { return Vector2(object.transform.Position()); },
    [](Object& object, const Vector2& value) { object.transform.SetPosition(value); }};
constexpr Property<Vector2> AnchoredPlace{
    Moved::Place, [](const Object& object) { return object.transform.AnchoredPosition(); },
    [](Object& object, const Vector2& value) { object.transform.SetAnchoredPosition(value); }};
constexpr Property<Vector2> Scale{Moved::Scale, [](const Object& object) { return object.transform.Scale(); },
                                  [](Object& object, const Vector2& value) { object.transform.SetScale(value); }};
constexpr Property<float> Turn{Moved::Turn, [](const Object& object) { return object.transform.Rotation(); },
                               [](Object& object, const float& value) { object.transform.SetRotation(value); }};

constexpr Property<float> Alpha{Moved::Alpha,
                                [](const Object& object) {
                                    const float* const alpha = AlphaOf(object);
                                    return alpha ? *alpha : 1;
                                },
                                [](Object& object, const float& value) {
                                    if (float* const alpha = AlphaOf(object)) *alpha = value;
                                }};
constexpr Property<Color> Tint{Moved::Color,
                               [](const Object& object) {
                                   const Drawable* const drawable = object.Get<Drawable>();
                                   return drawable ? drawable->color : Color();
                               },
                               [](Object& object, const Color& value) {
                                   if (Drawable* const drawable = object.Get<Drawable>()) drawable->color = value;
                               }};

template <class T>
T Between(const T& from, const T& to, float share) {
    return share == 1 ? to : Lerp(from, to, share);  // the end is exactly what was asked for
}

template <class T>
class Way : public TweenState {
public:
    Way(Object& object, const Property<T>& property, const T& to)
        : TweenState(&object, property.moved), object(object), property(property), to(to) {}

    void ChangeEnd(Vector2 end) override {
        if constexpr (std::is_same_v<T, Vector2>) {
            to = end;
            // Goes back to the end of the delay, or stays where it is within the delay: with a
            // delay of 0.1, a time of 0.3 becomes 0.1 and a time of 0.05 stays. Begin then reads a
            // new start, so the object doesn't jump.
            time = std::min(time, delay);
            if (hasBegun) Begin();
        }
    }

protected:
    void Begin() override {
        from = property.get(object);
        // Shifts the start and not the goal by full turns: from 350 to 10 degrees the difference
        // is 20, so it starts at -10 and ends at exactly 10.
        if constexpr (std::is_same_v<T, float>)
            if (property.moved == Moved::Turn) from = to - AngleBetween(from, to);
    }
    void Show(float share) override { property.set(object, Between(from, to, share)); }

private:
    Object& object;
    // Kept by reference, so it has to be one of the constants above or something else that
    // outlives the tween.
    const Property<T>& property;
    T from{};
    T to;
};

template <class T>
class ValueWay : public TweenState {
public:
    ValueWay(Referable& owner, const T& from, const T& to, std::function<void(T)> set)
        : TweenState(&owner, Moved::Nothing), from(from), to(to), set(std::move(set)) {}

protected:
    void Show(float share) override { set(Between(from, to, share)); }

private:
    T from;
    T to;
    std::function<void(T)> set;
};

/// Along a line of many short pieces, each of which takes as long as its length asks for.
class PathWay : public TweenState {
public:
    PathWay(Object& object, std::vector<Vector2> points, Course course)
        : TweenState(&object, Moved::Place), object(object), points(std::move(points)), course(course) {}

protected:
    void Begin() override {
        // The object's place becomes the first point, so the line starts where it stands now and
        // not where it stood when the tween was made.
        points.insert(points.begin(), Vector2(object.transform.WorldPosition()));
        if (course == Course::Smooth) points = Smoothed();
        reached.push_back(0);
        for (std::size_t i = 1; i < points.size(); ++i)
            reached.push_back(reached.back() + Distance(points[i - 1], points[i]));
    }

    // Turns the share into a length and finds the piece that holds it. With reached at 0, 30 and
    // 40, a share of 0.5 is a length of 20, two thirds into the first piece, so long and short
    // pieces are passed at one speed.
    void Show(float share) override {
        const float length = share * reached.back();
        const auto next = std::ranges::upper_bound(reached, length) - reached.begin();
        const auto i = static_cast<std::size_t>(std::clamp<std::ptrdiff_t>(next, 1, std::ssize(reached) - 1));
        // Zero when two neighbouring points coincide; the piece then counts as done, and nothing
        // is divided by it.
        const float piece = reached[i] - reached[i - 1];
        // Beyond the ends it goes on straight, for eases that overshoot.
        const float inPiece = piece > 0 ? (length - reached[i - 1]) / piece : 1;
        object.transform.SetWorldPosition(Between(points[i - 1], points[i], inPiece));
    }

private:
    /// Catmull-Rom: through every point, in the direction from the one before to the one after.
    std::vector<Vector2> Smoothed() const {
        constexpr int pieces = 10;
        // Past the last point it gives the last one again, so the final section has a neighbour to
        // take its direction from.
        const auto at = [this](std::size_t i) { return points[std::min(i, points.size() - 1)]; };
        std::vector<Vector2> smooth{points.front()};
        for (std::size_t i = 0; i + 1 < points.size(); ++i) {
            const Vector2 a = at(i), b = at(i + 1);
            const Vector2 leaving = (b - (i > 0 ? at(i - 1) : a)) * 0.5F;
            const Vector2 arriving = (at(i + 2) - a) * 0.5F;
            for (int piece = 1; piece < pieces; ++piece) {
                const float t = static_cast<float>(piece) / pieces;
                const float t2 = t * t, t3 = t2 * t;
                smooth.push_back(a * (2 * t3 - 3 * t2 + 1) + leaving * (t3 - 2 * t2 + t) + b * (3 * t2 - 2 * t3) +
                                 arriving * (t3 - t2));
            }
            smooth.push_back(b);
        }
        return smooth;
    }

    Object& object;
    std::vector<Vector2> points;
    std::vector<float> reached;  ///< the length of the line up to each point
    Course course;
};

/// Swings about where the object is. When others move it meanwhile, it swings about where they put it.
template <class T>
class Blow : public TweenState {
public:
    using Swing = std::function<T(float share)>;

    Blow(Object& object, const Property<T>& property, Moved moved, Swing swing)
        : TweenState(&object, moved), object(object), property(property), swing(std::move(swing)) {
        ease = Ease::Linear;
    }

    void Kill() override {
        // Puts the object back to the middle, or the next blow would begin from a swung-out place
        // and take that for its middle. A lost object must not be touched, and a blow that hasn't
        // begun has no middle yet.
        if (hasBegun && !isOver && !IsLost()) Show(1);
        TweenState::Kill();
    }

protected:
    void Begin() override { middle = shown = property.get(object); }
    void Show(float share) override {
        const T present = property.get(object);
        // A value other than the one left last time means that somebody else set it: left at 108
        // about 100 and found at 120, it swings on about 120.
        if (!(present == shown)) middle = present;
        property.set(object, share == 0 || share == 1 ? middle : middle + swing(share));
        // Read back instead of remembered, since the getter may not return exactly what was set,
        // and the difference would look like somebody else's move.
        shown = property.get(object);
    }

private:
    Object& object;
    const Property<T>& property;
    Swing swing;
    T middle{};
    T shown{};
};

/// How far out a blow is, from 1 to minus its elasticity, weaker and weaker.
float SwingAt(float share, int vibrato, float elasticity) {
    const float back = std::max(elasticity, 0.0F);
    // One round is a swing out of length 1 and one back of length back. With vibrato 10 and
    // elasticity 1, a share of 0.05 is 0.5 swings in and gives 0.95; a share of 0.15 is 1.5 swings
    // in and gives -0.85.
    const float swings = Repeat(share * static_cast<float>(std::max(vibrato, 1)), 1 + back);
    const float pi = std::numbers::pi_v<float>;
    // Without elasticity a round is only 1 long, so the branch that divides by back isn't reached.
    const float out = swings <= 1 ? std::sin(swings * pi) : -back * std::sin((swings - 1) / back * pi);
    return out * (1 - share);
}

template <class State, class... Args>
Tween Start(float seconds, Args&&... args) {
    auto state = std::make_shared<State>(std::forward<Args>(args)...);
    state->seconds = std::max(seconds, 0.0F);
    return Tweens::Start(std::move(state));
}

template <class T>
Tween StartPunch(Object& object, const Property<T>& property, Moved moved, T strength, float seconds, int vibrato,
                 float elasticity) {
    // Captured by value, as the swing is called long after this function has returned.
    return Start<Blow<T>>(seconds, object, property, moved,
                          [=](float share) { return strength * SwingAt(share, vibrato, elasticity); });
}

}  // namespace

Tween Change(Referable& owner, float from, float to, float seconds, std::function<void(float)> set) {
    return Start<ValueWay<float>>(seconds, owner, from, to, std::move(set));
}
Tween Change(Referable& owner, Vector2 from, Vector2 to, float seconds, std::function<void(Vector2)> set) {
    return Start<ValueWay<Vector2>>(seconds, owner, from, to, std::move(set));
}

Tween MoveTo(Object& object, Vector2 worldPosition, float seconds) {
    return Start<Way<Vector2>>(seconds, object, WorldPlace, worldPosition);
}
Tween MoveLocallyTo(Object& object, Vector2 position, float seconds) {
    return Start<Way<Vector2>>(seconds, object, LocalPlace, position);
}
Tween MoveAnchoredTo(Object& object, Vector2 anchoredPosition, float seconds) {
    return Start<Way<Vector2>>(seconds, object, AnchoredPlace, anchoredPosition);
}
Tween MoveAlong(Object& object, std::vector<Vector2> worldPoints, float seconds, Course course) {
    return Start<PathWay>(seconds, object, std::move(worldPoints), course);
}
Tween ScaleTo(Object& object, float scale, float seconds) {
    return ScaleTo(object, Vector2{scale, scale}, seconds);
}
Tween ScaleTo(Object& object, Vector2 scale, float seconds) {
    return Start<Way<Vector2>>(seconds, object, Scale, scale);
}
Tween TurnTo(Object& object, float degrees, float seconds) {
    return Start<Way<float>>(seconds, object, Turn, degrees);
}
Tween FadeTo(Object& object, float alpha, float seconds) {
    // Only a warning: the tween still starts and runs its time, but writes nothing.
    if (!AlphaOf(object)) Log::Warning("{} has nothing that fades", object.ReferenceName());
    return Start<Way<float>>(seconds, object, Alpha, alpha);
}
Tween ColorTo(Object& object, const Color& color, float seconds) {
    if (!object.Get<Drawable>()) Log::Warning("{} has nothing to colour", object.ReferenceName());
    return Start<Way<Color>>(seconds, object, Tint, color);
}

Tween PunchPosition(Object& object, Vector2 strength, float seconds, int vibrato, float elasticity) {
    return StartPunch(object, AnchoredPlace, Moved::PlaceBlow, strength, seconds, vibrato, elasticity);
}
Tween PunchScale(Object& object, Vector2 strength, float seconds, int vibrato, float elasticity) {
    return StartPunch(object, Scale, Moved::ScaleBlow, strength, seconds, vibrato, elasticity);
}
Tween PunchRotation(Object& object, float degrees, float seconds, int vibrato, float elasticity) {
    return StartPunch(object, Turn, Moved::TurnBlow, degrees, seconds, vibrato, elasticity);
}
Tween Shake(Object& object, float strength, float seconds, int vibrato) {
    // Drawn once, when the shake is made, so its directions keep to one pattern while it runs.
    const float first = World::Part<Tweens>().chance.Between(0.0F, 360.0F);
    const auto swing = [=](float share) {
        constexpr float turn = 140;  // each swing goes off somewhere else
        // With elasticity 1 a round is two swings long, so the direction changes just when the
        // swing passes the middle, and nothing jumps. With vibrato 10 that happens at shares of
        // 0.2, 0.4 and so on, each time 140 degrees further.
        const float way = std::floor(share * static_cast<float>(std::max(vibrato, 1)) / 2) * turn;
        return Rotated({strength, 0}, first + way) * SwingAt(share, vibrato, 1);
    };
    return Start<Blow<Vector2>>(seconds, object, AnchoredPlace, Moved::PlaceBlow, swing);
}

}  // namespace engine
