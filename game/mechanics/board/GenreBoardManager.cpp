/*
 * Makes a board and tells where its cells lie. Init hands the size to the borders controller,
 * keeps it and calls LoadBoard, where InitBoard makes the nodes and InstantiateBoard lets the
 * genre fill them. Sizes, positions and effects all read the piece size from the controller's
 * CurrentBoardData. SetBoardSize with two numbers changes only the stored size; columns and rows
 * follow when InitBoard runs.
 */
#include "game/mechanics/board/GenreBoardManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Template.h"
#include "game/core/DebugReports.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/genre/MechanicsModel.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "game/mechanics/board/Node.h"

namespace Mechanics {

DESCRIBE(GenreBoardManager) {
    FIELDS(boardSizeVertically, boardSizeHorizontally, backgroundParent, boardParent, outsideBoardParent,
           foregroundParent, flyingObjectsParent, boardBordersController, boardBackground);
}

void GenreBoardManager::Started() {
    if (!HasNodePrefab())
        Root::Managers::Reports()->LogError("Node prefab is not connected in " + object->Name() + ".",
                                            Root::LogCategory::Inspector);
    MechanicsModel& model = Model();
    if (!model.BoardManager) model.BoardManager = this;  // and when it is gone, the next one may come
}

void GenreBoardManager::Init(int width, int height) {
    // The controller goes first: LoadBoard makes nodes whose size and position come from its
    // CurrentBoardData.
    boardBordersController->Init(width, height);
    SetBoardSize(width, height);
    LoadBoard();
}

void GenreBoardManager::LoadBoard() {
    InitBoard();
    InstantiateBoard();
}

void GenreBoardManager::InitBoard() {
    // A negative size counts as 0 and gives a board without nodes. IsOnBoard and NumberOf use
    // these two numbers, so they must be set before a node is stored.
    columns = std::max(boardSizeHorizontally, 0);
    rows = std::max(boardSizeVertically, 0);
    boardCreated = true;
    ForgetNodes(static_cast<std::size_t>(columns) * static_cast<std::size_t>(rows));
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column)
            if (!IsEmptyOnInit(column, row)) StoreNode(MakeNode({column, row}));
    PostBoardInit();
}

Node& GenreBoardManager::MakeNode(const Cell& cell) const {
    Node& node = CopyNode(backgroundParent);
    node.Init(cell, GetPositionFromPoint(cell), boardBordersController->CurrentBoardData().SizeDelta());
    return node;
}

void GenreBoardManager::SetBoardSize(int newColumns, int newRows) {
    boardSizeHorizontally = newColumns;
    boardSizeVertically = newRows;
}

void GenreBoardManager::SetBoardSize() const {
    const Vector2 size =
        Vector2{static_cast<float>(BoardWidth()), static_cast<float>(BoardHeight())} * SizeOfAPiece();
    // Nine columns and seven rows of pieces of size 100 make a layer 900 by 700. The layer of
    // flying objects keeps its own size.
    for (Object* const layer : Layers())
        if (layer != flyingObjectsParent) layer->transform.SetSize(size);
}

std::vector<Object*> GenreBoardManager::Layers() const {
    std::vector<Object*> layers;
    // Layers that aren't set are left out, so callers can use the pointers unchecked.
    for (const Ref<Object>& layer :
         {boardParent, outsideBoardParent, backgroundParent, foregroundParent, flyingObjectsParent})
        if (layer) layers.push_back(layer);
    return layers;
}

void GenreBoardManager::ToggleBoard(bool show) const {
    for (Object* const layer : Layers()) layer->SetActive(show);
}

void GenreBoardManager::SetBoardOnCenter() {
    boardBordersController->CalculateCurrentWorldPosition();
    const Vector2 center = boardBordersController->CurrentBoardData().Position;
    for (Object* const layer : Layers()) layer->transform.SetWorldPosition(Vector3(center));
}

Object* GenreBoardManager::PlayEffect(const Template<Object>& effect, Vector2 position, float depth) {
    constexpr float seconds = 2;
    Object* const played = effect.Copy(boardParent);
    if (!played) return nullptr;
    played->transform.SetAnchoredPosition(position);
    played->transform.SetScale(SizeOfAPiece());
    played->transform.SetDepth(depth);
    // The Ref turns null if the effect is destroyed before its time is up; a plain pointer would
    // dangle then.
    Extensions::DelayedInvoke(*this, seconds, [played = Ref(played)] {
        if (played) played->Destroy();
    });
    return played;
}

float GenreBoardManager::SizeOfAPiece() const {
    return boardBordersController->CurrentBoardData().SizeOfPiece;
}

Vector2 GenreBoardManager::GetPositionFromPoint(const Cell& cell) const {
    const BoardPlaceholderData& data = boardBordersController->CurrentBoardData();
    // Rows grow downwards but y grows upwards, hence the minus signs. With a distance of 5 and
    // pieces of 100, the cell {2, 1} lies at (205, -105).
    return {data.DistanceBetweenPieces + data.SizeOfPiece * static_cast<float>(cell.x),
            -data.DistanceBetweenPieces - data.SizeOfPiece * static_cast<float>(cell.y)};
}

}  // namespace Mechanics
