#pragma once

#include <vector>

#include "game/match3/board/Cells.h"

namespace Match3 {

class MatchedGroup;
struct M3_PatternShape;

/// A drawing of a match in all its orientations, made once for a level.
class ShapePattern {
public:
    explicit ShapePattern(const M3_PatternShape& shape);

    int ShapeCount() const { return count; }
    /// Collects what the pattern covers of the group, wherever it fits.
    bool TryMatchPattern(const MatchedGroup& group, Cells& covered) const;

private:
    struct Orientation {
        std::vector<Cell> cells;  ///< from the upper left corner
        int width = 0;
        int height = 0;
    };
    static Orientation Turned(const Orientation& orientation);

    std::vector<Orientation> orientations;
    int count = 0;
};

}  // namespace Match3
