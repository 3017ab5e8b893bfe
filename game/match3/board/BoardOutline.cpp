/*
 * Draws the frame part by part: Draw walks the valid cells, DrawAround finds out which neighbours
 * of a cell are missing, and Place puts a copy of the line or corner there. Without a line nothing
 * is drawn, since Place needs its width even for corners.
 */
#include "game/match3/board/BoardOutline.h"

#include <array>

#include "engine/draw/Drawable.h"
#include "game/match3/board/M3_BoardManager.h"

namespace Match3 {

namespace {

// The y of a step grows downwards and that of an anchor upwards, so {0, -1}, the cell above, goes
// with the top edge.
struct Side {
    Cell step;
    Vector2 anchor;
};
constexpr std::array<Side, 4> sides{{
    {{-1, 0}, {0, 0.5F}},
    {{1, 0}, {1, 0.5F}},
    {{0, -1}, {0.5F, 1}},
    {{0, 1}, {0.5F, 0}},
}};
constexpr std::array<Side, 4> corners{{
    {{-1, 1}, {0, 0}},
    {{1, 1}, {1, 0}},
    {{1, -1}, {1, 1}},
    {{-1, -1}, {0, 1}},
}};

}  // namespace

void BoardOutline::Draw(const M3_BoardManager& board) const {
    if (!line) return;
    for (const Ref<M3_Node>& node : board.ValidNodes())
        if (node) DrawAround(board, *node);
}

void BoardOutline::DrawAround(const M3_BoardManager& board, const M3_Node& node) const {
    const auto isFree = [&](int x, int y) { return !board.NodeAt(node.Index + Cell{x, y}); };
    for (const auto& [step, anchor] : sides) {
        const bool isLeftOut = step.y < 0 && node.Index.y == 0 && !hasTop;
        if (!isFree(step.x, step.y) || isLeftOut) continue;
        Object& drawn = Place(line, node, anchor);
        if (step.y != 0) drawn.transform.SetRotation(90);
    }
    if (!corner) return;
    for (const auto& [step, anchor] : corners) {
        // A corner belongs where both sides are free, or where both are taken and only the
        // diagonal is free. With one side free the line runs straight on.
        const bool isFreeAside = isFree(step.x, 0);
        const bool isFreeAbove = isFree(0, step.y);
        const bool turnsInwards = !isFreeAside && !isFreeAbove && isFree(step.x, step.y);
        if (!(isFreeAside && isFreeAbove) && !turnsInwards) continue;
        auto* const order = Place(corner, node, anchor).Get<engine::DrawableGroup>();
        if (order) order->hasOwnPlace = true, order->order = 1;  // over the ends of the lines
    }
}

Object& BoardOutline::Place(const Template<Object>& part, const M3_Node& node, Vector2 anchor) const {
    const float outwards = line->transform.Size().x;
    Object& placed = *part.Copy(node.NodeBackground ? node.NodeBackground.Get() : node.object);
    placed.transform.SetAnchors(anchor, anchor);
    placed.transform.SetAnchoredPosition((anchor - Vector2{0.5F, 0.5F}) * outwards);
    return placed;
}

}  // namespace Match3
