/*
 * Finds a drawn shape among a set of cells. The constructor stores the distinct orientations, and
 * both searches slide them over the box around the cells through ForEachPlace. Fits stops at the
 * first place, while TryMatchPattern goes through them all.
 */
#include "game/match3/pieces/ShapePattern.h"

#include <algorithm>

#include "game/match3/pieces/GroupConfig.h"

namespace Match3 {

ShapePattern::ShapePattern(const M3_PatternShape& shape) {
    Orientation drawn;
    drawn.height = static_cast<int>(shape.rows.size());
    for (int y = 0; y < drawn.height; ++y) {
        const std::string& row = shape.rows[static_cast<std::size_t>(y)];
        drawn.width = std::max(drawn.width, static_cast<int>(row.size()));
        for (std::size_t x = 0; x < row.size(); ++x)
            if (row[x] == '1') drawn.cells.push_back({static_cast<int>(x), y});
    }
    // Turns that look the same are kept once: a full square gives one orientation, a straight bar
    // of three gives two.
    for (int turns = 0; turns < (shape.enableRotation ? 4 : 1); ++turns, drawn = Turned(drawn))
        if (std::ranges::find(orientations, drawn) == orientations.end()) orientations.push_back(drawn);
}

/// By a quarter, with the clock.
ShapePattern::Orientation ShapePattern::Turned(const Orientation& orientation) {
    Orientation turned{.width = orientation.height, .height = orientation.width};
    // In a drawing of height 2, cell (0, 0) goes to (1, 0) and (0, 1) to (0, 0).
    for (const Cell& cell : orientation.cells) turned.cells.push_back({orientation.height - 1 - cell.y, cell.x});
    // Back to the row by row order of the constructor, as orientations are compared cell by cell
    // in order.
    std::ranges::sort(turned.cells, {}, [](const Cell& cell) { return std::pair(cell.y, cell.x); });
    return turned;
}

template <class Visit>
bool ShapePattern::ForEachPlace(const Cells& cells, const Visit& visit) const {
    const std::size_t count = orientations.front().cells.size();
    // An empty drawing would fit everywhere, so it fits nowhere instead.
    if (count == 0 || cells.Count() < count) return false;
    Cell first = *cells.begin();
    Cell last = first;
    for (const Cell& cell : cells) {
        first = {std::min(first.x, cell.x), std::min(first.y, cell.y)};
        last = {std::max(last.x, cell.x), std::max(last.y, cell.y)};
    }
    // The corner stays where the whole drawing is inside the box: for rows 2 to 5 and a height of
    // 3, y is 2 or 3.
    for (const Orientation& orientation : orientations)
        for (int y = first.y; y <= last.y - orientation.height + 1; ++y)
            for (int x = first.x; x <= last.x - orientation.width + 1; ++x) {
                const bool fits = std::ranges::all_of(orientation.cells, [&](const Cell& cell) {
                    return cells.Contains(Cell{x, y} + cell);
                });
                if (fits && visit(orientation, Cell{x, y})) return true;
            }
    return false;
}

bool ShapePattern::Fits(const Cells& cells) const {
    return ForEachPlace(cells, [](const Orientation&, const Cell&) { return true; });
}

bool ShapePattern::TryMatchPattern(const Cells& cells, Cells& covered) const {
    // Cleared before the search, so covered must not be the same object as cells.
    covered.Clear();
    ForEachPlace(cells, [&covered](const Orientation& orientation, const Cell& corner) {
        for (const Cell& cell : orientation.cells) covered.Add(corner + cell);
        // False keeps the search going, so overlapping places are collected too.
        return false;
    });
    return !covered.IsEmpty();
}

}  // namespace Match3
