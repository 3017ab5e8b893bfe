/*
 * Moves overlapping rectangles apart in several passes. Add fits each into the canvas, and Settle
 * runs the passes over the shared list and returns it in the order of adding. The passes steer one
 * another by two flags: canBePushed is false for a place that should hold its ground, and
 * isSettled marks one that has been dealt with. The first four passes push sideways and can leave
 * overlaps; FindRoom then looks for free spots in both directions.
 */
#include "game/timeline/bubbles/BubblePlaces.h"

#include <algorithm>
#include <array>
#include <cstddef>
#include <limits>

namespace Root {

using engine::Rect;
using engine::Vector2;

void BubblePlaces::Add(const Rect& area, float speaker) {
    FitToCanvas(places.emplace_back(area, speaker));
}

void BubblePlaces::FitToCanvas(Place& place) const {
    Rect& area = place.area;
    // The left side wins: an area wider than the canvas starts there. On a canvas from 0 to 100,
    // one that is 30 wide and starts at 85 moves to 70.
    const float left = std::max(std::min(area.min.x, canvas.max.x - area.Width()), canvas.min.x);
    if (left != area.min.x) {
        MoveTo(place, left);
        // Only a move sideways fixes a place; the fit in height below doesn't.
        place.canBePushed = false;
    }
    const float low = std::max(std::min(area.min.y, canvas.max.y - area.Height()), canvas.min.y);
    area = Rect::At({area.min.x, low}, area.Size());
}

void BubblePlaces::MoveTo(Place& place, float left) {
    place.area = Rect::At({left, place.area.min.y}, place.area.Size());
}

/// Each gives way by half.
void BubblePlaces::Part(Place& one, Place& other) {
    // Areas from 0 to 60 and from 40 to 100 overlap around 50, so they become -10 to 50 and 50 to
    // 110. The result can leave the canvas.
    const float middle = one.area.Intersection(other.area).Center().x;
    const bool isOneLeft = one.area.Center().x < middle;
    MoveTo(one, isOneLeft ? middle - one.area.Width() : middle);
    MoveTo(other, isOneLeft ? middle : middle - other.area.Width());
}

/// To the side that it is nearer to, or else so far that its speaker is at its end.
void BubblePlaces::MoveAside(Place& moved, const Place& from) {
    const Rect& area = moved.area;
    const float center = area.Center().x;
    // If 20 to 60 lies on 50 to 90, its center 40 is left of 50, so it moves to 10 to 50. From 45
    // to 85 the center is too far in, and its right end goes to the speaker instead.
    if (area.max.x <= from.area.max.x)
        MoveTo(moved, (center <= from.area.min.x ? from.area.min.x : moved.speaker) - area.Width());
    else
        MoveTo(moved, center >= from.area.max.x ? from.area.max.x : moved.speaker);
}

BubblePlaces::Place* BubblePlaces::OverlapOf(std::size_t index, int step) {
    // Going down from 0 wraps round to a huge index, so the one comparison with size ends the loop
    // in both directions.
    for (std::size_t i = index + step; i < places.size(); i += step)
        if (places[i].area.Overlaps(places[index].area)) return &places[i];
    return nullptr;
}

const std::vector<BubblePlaces::Place>& BubblePlaces::Settle() {
    PushApart();
    PushFromSettled();
    PushOntoFree();
    PushRest();
    FindRoom();
    return places;
}

void BubblePlaces::PushApart() {
    // From last to first, each free place against the nearest earlier one that it overlaps.
    for (std::size_t i = places.size(); i-- > 0;) {
        Place& place = places[i];
        Place* const other = place.isSettled || !place.canBePushed ? nullptr : OverlapOf(i, -1);
        if (!other) continue;
        if (other->isSettled || !other->canBePushed) {
            // The other one holds its ground, so this one does all the moving.
            MoveAside(place, *other);
        } else {
            Part(*other, place);
            FitToCanvas(*other);
        }
        FitToCanvas(place);
        // Both count as settled now, so later overlaps are solved around them.
        place.isSettled = other->isSettled = true;
    }
}

void BubblePlaces::PushFromSettled() {
    for (std::size_t i = 0; i < places.size(); ++i) {
        Place& place = places[i];
        // The other way round: settled or fixed places push the free ones after them. As each one
        // pushed is settled too, it pushes the next in turn.
        Place* const other = place.isSettled || !place.canBePushed ? OverlapOf(i, 1) : nullptr;
        if (!other) continue;
        if (!other->isSettled && other->canBePushed) {
            MoveAside(*other, place);
            FitToCanvas(*other);
        }
        other->isSettled = true;
    }
}

void BubblePlaces::PushOntoFree() {
    for (std::size_t i = 0; i < places.size(); ++i) {
        Place& place = places[i];
        // Only free places are left to move here, against a later one. If that one is free as
        // well, neither moves, and this one becomes fixed.
        Place* const other = place.isSettled || !place.canBePushed ? nullptr : OverlapOf(i, 1);
        if (!other) continue;
        if (other->isSettled || !other->canBePushed) {
            MoveAside(place, *other);
            FitToCanvas(place);
        }
        place.canBePushed = false;
        place.isSettled = true;
    }
}

void BubblePlaces::PushRest() {
    for (std::size_t i = 0; i < places.size(); ++i) {
        Place& place = places[i];
        // Whatever still overlaps is parted whether settled or not; only canBePushed decides who
        // moves.
        Place* const other = OverlapOf(i, 1);
        if (!other) continue;
        if (place.canBePushed) {
            Part(*other, place);
        } else {
            const bool isOtherLeft = place.area.Center().x > other->area.Center().x;
            MoveTo(*other, isOtherLeft ? place.area.min.x - other->area.Width() : place.area.max.x);
            other->canBePushed = false;
        }
        // Only this place is fitted; the other may stick out until its own turn or FindRoom.
        FitToCanvas(place);
    }
}

/// Whoever still lies on an earlier one, or where nobody should, goes to the nearest free place beside, over or
/// under one of those, or in a corner between two.
void BubblePlaces::FindRoom() {
    // Grows by each finished place, so earlier bubbles keep their spot and later ones look for
    // room around them.
    std::vector<Rect> taken = keptFree;
    for (std::size_t i = 0; i < places.size(); taken.push_back(places[i++].area)) {
        FitToCanvas(places[i]);
        Rect& area = places[i].area;
        if (IsFree(area, taken)) continue;
        const Vector2 size = area.Size();
        const Vector2 start = area.min;
        float nearest = std::numeric_limits<float>::max();
        for (const Rect& other : taken) {
            // The old x and y are candidates too, so a move along one axis is tried as well as a
            // corner.
            const std::array xs{start.x, other.min.x - size.x, other.max.x};
            std::vector ys{start.y, other.min.y - size.y, other.max.y};
            // Heights beside the kept areas are tried with every x, so a bubble can clear such an
            // area and a neighbour at once.
            for (const Rect& kept : keptFree) ys.insert(ys.end(), {kept.min.y - size.y, kept.max.y});
            for (const float x : xs)
                for (const float y : ys) {
                    const float distance = (Vector2{x, y} - start).LengthSquared();
                    const Rect there = Rect::At({x, y}, size);
                    // If no candidate passes, the area stays where it was, overlap included.
                    if (distance >= nearest || !canvas.Contains(there) || !IsFree(there, taken)) continue;
                    nearest = distance;
                    area = there;
                }
        }
    }
}

bool BubblePlaces::IsFree(const Rect& area, const std::vector<Rect>& taken) {
    // Shrinks the area a little on each side, so that rounding doesn't make neighbours that touch
    // count as overlapping.
    constexpr Vector2 touch{0.01F, 0.01F};  // sides that meet aren't exactly one
    const Rect inner{area.min + touch, area.max - touch};
    return std::ranges::none_of(taken, [&inner](const Rect& other) { return other.Overlaps(inner); });
}

}  // namespace Root
