#pragma once

#include <vector>

#include "engine/base/Vector.h"
#include "game/Forward.h"

namespace Root {

class SelectableObject;

/// Finds what lies in a direction, as somebody would who looks at the screen: the nearest that a cone from the
/// present selection meets. The cone is tried in several widths, the narrow ones first.
class DirectionSearch {
public:
    DirectionSearch(Vector2 from, Vector2 direction) : from(from), direction(direction) {}

    SelectableObject* Find(const std::vector<SelectableObject*>& candidates, const std::vector<int>& widths) const;
    /// For what stands in rows and columns: the next one in the row or column of the present selection.
    SelectableObject* FindInLine(const SelectableObject& start,
                                 const std::vector<SelectableObject*>& candidates) const;

private:
    struct Cone {
        Vector2 tip;
        Vector2 left;
        Vector2 right;

        bool Contains(Vector2 point) const;
        bool Meets(const SelectableObject& candidate) const;
    };

    Cone ConeOf(int width) const;
    bool IsAhead(const SelectableObject& candidate) const;

    Vector2 from;
    Vector2 direction;
};

}  // namespace Root
