#pragma once

#include "engine/base/Vector.h"
#include "game/core/genre/IBoardManager.h"
#include "game/core/genre/MechanicComponent.h"
#include "game/mechanics/board/Cell.h"

namespace Mechanics {

class Node;

/// What the boards of all genres share: their size, their layers, and where each cell lies. A genre derives
/// BoardManager, which also knows the class of its nodes.
class GenreBoardManager : public MechanicComponent, public IBoardManager {
    DESCRIBED(GenreBoardManager, MechanicComponent)
public:
    int boardSizeVertically = 12;    ///< rows
    int boardSizeHorizontally = 12;  ///< columns
    // The layers, from the back to the front
    Ref<Object> backgroundParent;  ///< holds the nodes
    Ref<Object> boardParent;
    Ref<Object> outsideBoardParent;
    Ref<Object> foregroundParent;
    Ref<Object> flyingObjectsParent;
    Ref<Mechanics::BoardBordersController> boardBordersController;
    Ref<Object> boardBackground;

    void Started() override;

    /// Makes a board of this size.
    void Init(int width, int height);
    /// Makes one of the present size.
    void LoadBoard();
    void InitBoard();
    void SetBoardSize(int columns, int rows);
    void ToggleBoard(bool show) const;
    void SetBoardOnCenter() override;
    Mechanics::BoardBordersController* BoardBordersController() const final { return boardBordersController; }

    int BoardWidth() const { return boardSizeHorizontally; }
    int BoardHeight() const { return boardSizeVertically; }
    bool BoardCreated() const { return boardCreated; }
    bool IsOnBoard(const Cell& cell) const {
        return cell.x >= 0 && cell.x < columns && cell.y >= 0 && cell.y < rows;
    }
    /// At an anchored position, in the size of the cells, for two seconds. None for no effect.
    Object* PlayEffect(const Template<Object>& effect, Vector2 position, float depth);
    float SizeOfAPiece() const;
    /// The middle of a cell, from the upper left corner of the board.
    Vector2 GetPositionFromPoint(const Cell& cell) const;
    Vector2 GetPositionFromPoint(int column, int row) const { return GetPositionFromPoint({column, row}); }

protected:
    /// Cells that the board leaves out.
    virtual bool IsEmptyOnInit(int column, int row) const { return (void)column, (void)row, false; }
    virtual void PostBoardInit() {}
    virtual void VerifyBoard() {}
    virtual void InstantiateBoard() { VerifyBoard(); }

    virtual bool HasNodePrefab() const = 0;
    virtual Node& CopyNode(Object* parent) const = 0;
    virtual void ForgetNodes(std::size_t cells) = 0;
    virtual void StoreNode(Node& node) = 0;

    Node& MakeNode(const Cell& cell) const;
    /// Makes the layers as large as the board.
    void SetBoardSize() const;
    std::size_t NumberOf(const Cell& cell) const { return static_cast<std::size_t>(cell.y * columns + cell.x); }

private:
    std::vector<Object*> Layers() const;

    // Of the board that was made, whatever size the next one will have
    int columns = 0;
    int rows = 0;
    bool boardCreated = false;
};

}  // namespace Mechanics
