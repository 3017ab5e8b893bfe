#pragma once

#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Match3 {

class M3_BoardManager;
class M3_Node;

/// The frame around a board of any shape: lines along the free sides of its cells, and corners where it turns.
class BoardOutline {
public:
    Template<Object> line;    ///< upright
    Template<Object> corner;  ///< none for a frame without corners
    bool hasTop = true;       ///< whether there is a line above the first row

    void Draw(const M3_BoardManager& board) const;

private:
    void DrawAround(const M3_BoardManager& board, const M3_Node& node) const;
    /// Half of it lies outside the cell; the anchor says at which side.
    Object& Place(const Template<Object>& part, const M3_Node& node, Vector2 anchor) const;
};

}  // namespace Match3
