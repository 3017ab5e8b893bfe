/*
 * Names the cells of both layers after their column and row, such as Back[3][5] for x 3, y 5.
 */
#include "engine/base/Format.h"
#include "game/match3/board/M3_BackgroundNode.h"
#include "game/match3/board/M3_ForegroundNode.h"

namespace Match3 {

void M3_BackgroundNode::UpdateName() {
    name = engine::Format("Back[{0}][{1}]", index.x, index.y);
}

void M3_ForegroundNode::UpdateName() {
    name = engine::Format("Fore[{0}][{1}]", index.x, index.y);
}

}  // namespace Match3
