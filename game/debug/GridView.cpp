/*
 * Draws the tools' overlay from what the scene holds at that moment, looked up anew on each draw.
 * One flag of the debug manager turns on the cells with their names, the other the ways between
 * nodes and the targets, and each works without the other. Positions are brought into world space
 * before ways and names are drawn.
 */
#include "game/debug/GridView.h"

#include <array>

#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_MaterialManager.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timeline/walking/ROOT_MovementGrid.h"
#include "game/timeline/walking/ROOT_PathTarget.h"

namespace Root {

using engine::Painter;
using engine::Rect;

DESCRIBE(GridView) {}

namespace {

Vector2 PlaceOf(const Component& component) {
    return component.object->transform.WorldPosition();
}

/// Wide where it begins, so that one sees where it leads.
void DrawWay(Painter& painter, Vector2 from, Vector2 to, const Color& color) {
    constexpr float width = 0.1F;
    // From (0, 0) to (2, 0) the way is (0.1, 0) and the side (0, 0.1), so the triangle has its
    // base between (0, 0.1) and (0, -0.1) and its tip at (2, 0).
    const Vector2 way = (to - from).Normalized() * width;
    const Vector2 side{-way.y, way.x};
    const std::uint32_t tint = color.ToBytes();
    const std::array<engine::Vertex, 3> corners{{{from + side, {}, tint}, {from - side, {}, tint}, {to, {}, tint}}};
    painter.Draw(nullptr, corners, std::array<std::uint16_t, 3>{0, 1, 2}, {color});
}

void DrawWays(Painter& painter) {
    // Nodes that lead to each other get two triangles, one from each end.
    for (const auto* const node : engine::FindAll<ROOT_MovementGraphNode>())
        for (const Direction direction : Directions)
            if (const ROOT_MovementGraphNode* const next = (*node)[direction])
                DrawWay(painter, PlaceOf(*node), PlaceOf(*next), ROOT_MaterialManager::BLUE);
}

}  // namespace

void GridView::Draw(Painter& painter) {
    const ROOT_DebugManager* const tools = Managers::DebugManager();
    if (!tools) return;
    if (tools->IsShowingStoryGrid)
        for (const auto* const grid : engine::FindAll<ROOT_MovementGrid>()) DrawCells(painter, *grid);
    if (!tools->IsShowingPathwayGrid) return;
    DrawWays(painter);
    DrawTargets(painter);
}

/// Like a chessboard.
void GridView::DrawCells(Painter& painter, const ROOT_MovementGrid& grid) {
    constexpr Vector2 size{ROOT_MovementGrid::FIELD_SIZE, ROOT_MovementGrid::FIELD_SIZE};
    constexpr Color shade{0, 0, 0, 0.3F};
    const engine::Affine& toWorld = grid.object->transform.ToWorld();
    // Columns and rows count from 1, and the last one is included.
    for (int row = 1; row <= ROOT_MovementGrid::GRID_SIZE_IN_Y; ++row)
        for (int column = 1; column <= ROOT_MovementGrid::GRID_SIZE_MULTIPLIED; ++column) {
            const Rect cell = Rect::Around(ROOT_MovementGrid::MiddleOf(column, row), size);
            // The cell is compared with the view by its bounds in the world, as the grid may be
            // moved or scaled. One out of view costs neither a square nor a text.
            if (!painter.View().Overlaps(BoundsOf(cell, toWorld))) continue;
            // Column 1 in row 1 has the sum 2 and is shaded, column 2 in row 1 has 3 and is not;
            // the name is written on both.
            if ((column + row) % 2 == 0) painter.Draw({}, cell, toWorld, {shade});
            Write(painter, ROOT_MovementGrid::NameOf(column, row), toWorld.Point(cell.Center()),
                  ROOT_MaterialManager::WHITE);
        }
}

void GridView::DrawTargets(Painter& painter) {
    const auto targets = engine::FindAll<ROOT_PathTarget>();
    for (const auto* const target : targets)
        if (target->node) DrawWay(painter, PlaceOf(*target), PlaceOf(*target->node), target->DebugMaterial());
    // A loop of its own puts the names after all the ways, so that no later way covers an earlier
    // name. A target without a node still gets its name.
    for (const auto* const target : targets)
        Write(painter, target->object->Name(), PlaceOf(*target), ROOT_MaterialManager::GREEN);
}

void GridView::Write(Painter& painter, const std::string& name, Vector2 at, const Color& ink) {
    constexpr float pixel = 1 / engine::Sprite::PixelsPerUnit;
    // The first use of a name creates its block, which then stays as long as the view. Two things
    // of one name share a block, drawn once at each place.
    engine::TextBlock& text = names[name];
    text.Set(name, {.size = 24, .bold = true, .outline = 2, .hasTags = false});
    // Half the text's size in world units: the text begins that far to the left and above, which
    // centres it on the point.
    const Vector2 half = text.Size() * (pixel / 2);
    text.Draw(painter, {{pixel, 0}, {0, pixel}, at + Vector2{-half.x, half.y}}, ink, {ROOT_MaterialManager::WHITE});
}

}  // namespace Root
