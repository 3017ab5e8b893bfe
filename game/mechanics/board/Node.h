#pragma once

#include <string>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/mechanics/board/Cell.h"

namespace Mechanics {

/// One cell of a board, with its object in the scene. Genres keep in theirs what lies on the cell.
class Node : public Component {
    DESCRIBED(Node, Component)
public:
    Cell Index;
    std::string IndexName;  ///< "[2][5]" for the column 2 and the row 5

    void Init(const Cell& index, Vector2 anchoredPosition, Vector2 size);
    virtual Vector2 AnchoredPosition() const { return anchoredPosition; }

protected:
    virtual void InternalInit() {}

private:
    Vector2 anchoredPosition;
};

/// A cell of a further layer of a board, in front of the pieces or behind them.
class LayerNode {
public:
    virtual ~LayerNode() = default;
    void Init(const Cell& newIndex, Vector2 newPosition) { index = newIndex, position = newPosition; }
    const Cell& Index() const { return index; }

protected:
    LayerNode() = default;

    Cell index;
    Vector2 position;
};

}  // namespace Mechanics
