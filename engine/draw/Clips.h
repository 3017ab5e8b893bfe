#pragma once

#include <array>
#include <vector>

#include "engine/base/Affine.h"
#include "engine/draw/Vertex.h"

namespace engine {

/// The rectangles outside of which nothing is drawn at the moment, each inside the ones before. What is drawn is
/// cut before it reaches the graphics card, so that a clip costs no draw call and may be turned.
class Clips {
public:
    /// A shape without dents, small enough for the stack: each clip adds four corners at most.
    struct Shape {
        std::array<Vertex, 64> corners;
        std::size_t count = 0;
    };

    void Begin(const Rect& view);
    void Push(const Rect& rect, const Affine& toWorld);
    void Pop() { areas.pop_back(); }

    bool Sees(const Rect& bounds) const { return bounds.Overlaps(areas.back().bounds); }
    bool Cuts(const Rect& bounds) const {
        return areas.size() > 1 && !(areas.back().holdsOuter && areas.back().bounds.Contains(bounds));
    }
    void Cut(Shape& shape) const;

private:
    struct Area {
        std::array<Vector2, 4> corners;  ///< with the clock
        Rect bounds;                     ///< with the outer ones taken into account
        bool holdsOuter;                 ///< upright like all outer ones, and so already cut by them
    };
    static void CutAlong(Vector2 from, Vector2 along, Shape& shape);

    std::vector<Area> areas;  ///< the first is the view, which the graphics card cuts by itself
};

}  // namespace engine
