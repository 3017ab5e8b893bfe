/*
 * Gives a node its cell, name, size and place, and calls InternalInit last, so that an override
 * finds them all set.
 */
#include "game/mechanics/board/Node.h"

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace Mechanics {

DESCRIBE(Cell) {
    FIELDS(x, y);
}
DESCRIBE(Node) {
    FIELDS(Index, IndexName);
}

void Node::Init(const Cell& index, Vector2 newAnchoredPosition, Vector2 size) {
    Index = index;
    IndexName = engine::Format("[{0}][{1}]", index.x, index.y);
    anchoredPosition = newAnchoredPosition;
    // The cell {2, 5} gives "Node[2][5]".
    object->SetName("Node" + IndexName);
    object->transform.SetScale(size);
    object->transform.SetAnchoredPosition(anchoredPosition);
    InternalInit();
}

}  // namespace Mechanics
