#pragma once

#include <vector>

#include "engine/base/Vector.h"

namespace Root {

class SelectableObject;

/// Finds what lies in a direction, as somebody would who looks at the screen: the nearest that a cone from the
/// present selection meets. The cone is tried in several widths, the narrow ones first.
class DirectionSearch {
public:
    DirectionSearch(engine::Vector2 from, engine::Vector2 direction) : from(from), direction(direction) {}

    SelectableObject* Find(const std::vector<SelectableObject*>& candidates, const std::vector<int>& widths) const;

private:
    struct Cone {
        engine::Vector2 tip;
        engine::Vector2 left;
        engine::Vector2 right;

        bool Contains(engine::Vector2 point) const;
        bool Meets(const SelectableObject& candidate) const;
    };

    Cone ConeOf(int width) const;
    bool IsAhead(const SelectableObject& candidate) const;

    engine::Vector2 from;
    engine::Vector2 direction;
};

}  // namespace Root
