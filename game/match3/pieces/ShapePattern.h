#pragma once

#include <vector>

#include "game/match3/core/Cells.h"

namespace Match3 {

struct M3_PatternShape;

/// A drawing of a match in all its orientations, made once for a level.
class ShapePattern {
public:
    explicit ShapePattern(const M3_PatternShape& shape);

    /// Whether it fits anywhere among the cells.
    bool Fits(const Cells& cells) const;
    /// Collects what it covers of them, wherever it fits.
    bool TryMatchPattern(const Cells& cells, Cells& covered) const;

private:
    struct Orientation {
        std::vector<Cell> cells;  ///< from the upper left corner
        int width = 0;
        int height = 0;
        friend bool operator==(const Orientation&, const Orientation&) = default;
    };
    static Orientation Turned(const Orientation& orientation);
    /// At each place, up to the first at which the visit answers true.
    template <class Visit>
    bool ForEachPlace(const Cells& cells, const Visit& visit) const;

    std::vector<Orientation> orientations;
};

}  // namespace Match3
