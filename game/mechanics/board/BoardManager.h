#pragma once

#include <type_traits>
#include <vector>

#include "engine/scene/Template.h"
#include "game/mechanics/board/GenreBoardManager.h"
#include "game/mechanics/board/Node.h"

namespace Mechanics {

/// The base of a genre's board, by the class of its nodes. It keeps them, finds them by their place, and leaves the
/// rest to GenreBoardManager. The genre describes `nodePrefab` with its own fields.
template <class TNode>
class BoardManager : public GenreBoardManager {
public:
    Template<TNode> nodePrefab;

    /// Those that exist, row by row; a node that is set later comes last.
    const std::vector<Ref<TNode>>& ValidNodes() const { return validNodes; }
    /// None for an empty cell, and outside the board.
    TNode* NodeAt(const Cell& cell) const { return IsOnBoard(cell) ? board[NumberOf(cell)].Get() : nullptr; }
    bool TryGetNode(const Cell& cell, TNode*& node) const { return (node = NodeAt(cell)); }
    bool TryGetNode(int column, int row, TNode*& node) const { return TryGetNode(Cell{column, row}, node); }

    TNode& CreateNode(const Cell& cell) const { return static_cast<TNode&>(MakeNode(cell)); }
    /// In its own place; one from outside the board is left out.
    void SetBoardPiece(TNode* node) {
        if (node && IsOnBoard(node->Index)) StoreNode(*node);
    }

    /// Those for which the test holds.
    template <class Test>
    std::vector<TNode*> GetNodes(const Test& test) const {
        return GetNodesOfType<TNode>(test);
    }
    template <class T, class Test>
    std::vector<T*> GetNodesOfType(const Test& test) const {
        std::vector<T*> found;
        for (const Ref<TNode>& node : board)
            if (T* const fitting = dynamic_cast<T*>(node.Get()); fitting && test(*fitting))
                found.push_back(fitting);
        return found;
    }

protected:
    bool HasNodePrefab() const override { return static_cast<bool>(nodePrefab); }
    Node& CopyNode(Object* parent) const override { return *Ref(nodePrefab.Copy(parent)); }
    void ForgetNodes(std::size_t cells) override {
        board.assign(cells, nullptr);
        validNodes.clear();
    }
    void StoreNode(Node& node) override {
        board[NumberOf(node.Index)] = static_cast<TNode&>(node);
        validNodes.emplace_back(static_cast<TNode&>(node));
    }

private:
    std::vector<Ref<TNode>> board;  ///< row by row
    std::vector<Ref<TNode>> validNodes;
};

}  // namespace Mechanics
