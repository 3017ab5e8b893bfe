#include "game/match3/pieces/ShapePattern.h"

#include <algorithm>

#include "game/match3/board/MatchedGroup.h"
#include "game/match3/pieces/GroupConfig.h"

namespace Match3 {

ShapePattern::ShapePattern(const M3_PatternShape& shape) : count(shape.Count()) {
    Orientation drawn;
    drawn.height = static_cast<int>(shape.rows.size());
    for (int y = 0; y < drawn.height; ++y) {
        const std::string& row = shape.rows[static_cast<std::size_t>(y)];
        drawn.width = std::max(drawn.width, static_cast<int>(row.size()));
        for (std::size_t x = 0; x < row.size(); ++x)
            if (row[x] == '1') drawn.cells.push_back({static_cast<int>(x), y});
    }
    orientations.push_back(std::move(drawn));
    for (int turns = 0; shape.enableRotation && turns < 3; ++turns)
        orientations.push_back(Turned(orientations.back()));
}

/// By a quarter, with the clock.
ShapePattern::Orientation ShapePattern::Turned(const Orientation& orientation) {
    Orientation turned{.width = orientation.height, .height = orientation.width};
    for (const Cell& cell : orientation.cells) turned.cells.push_back({orientation.height - 1 - cell.y, cell.x});
    return turned;
}

bool ShapePattern::TryMatchPattern(const MatchedGroup& group, Cells& covered) const {
    covered.Clear();
    if (count == 0) return false;
    const Cells& positions = group.Positions();
    for (const Orientation& orientation : orientations)
        for (int y = group.MinBox().y; y <= group.MaxBox().y - orientation.height + 1; ++y)
            for (int x = group.MinBox().x; x <= group.MaxBox().x - orientation.width + 1; ++x) {
                const Cell corner{x, y};
                const bool fits = std::ranges::all_of(
                    orientation.cells, [&](const Cell& cell) { return positions.Contains(corner + cell); });
                if (!fits) continue;
                for (const Cell& cell : orientation.cells) covered.Add(corner + cell);
            }
    return !covered.IsEmpty();
}

}  // namespace Match3
