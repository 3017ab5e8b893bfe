#pragma once

#include <string>

#include "game/match3/board/M3_Node.h"

namespace Match3 {

/// A cell of the layer behind the pieces or of the one before them. It knows the main cell that it belongs to, and
/// holds at most one piece of its layer.
template <class TPiece>
class LayerNode : public engine::Referable, public Mechanics::LayerNode {
public:
    void Init(const Cell& newIndex, Vector2 newPosition, M3_Node& newMainNode) {
        Mechanics::LayerNode::Init(newIndex, newPosition);
        mainNode = newMainNode;
        UpdateName();
    }

    M3_Node* MainNode() const { return mainNode; }
    const std::string& Name() const { return name; }
    bool IsNodeEmpty() const { return !piece; }
    bool TryGetPiece(TPiece*& found) const { return (found = piece); }
    void SetPiece(TPiece& newPiece) {
        piece = newPiece;
        newPiece.AttachToNode(mainNode);
    }
    void DisconnectPiece() {
        piece = nullptr;
        OnPieceDisconnected();
    }

protected:
    virtual void UpdateName() = 0;
    virtual void OnPieceDisconnected() {}

    std::string name;

private:
    Ref<M3_Node> mainNode;
    Ref<TPiece> piece;
};

}  // namespace Match3
