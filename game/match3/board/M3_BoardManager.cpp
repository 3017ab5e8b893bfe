/*
 * Sets up a level's board, keeps the list of its pieces, answers questions about them, hits them
 * and clears it all away. PostBoardInit makes the backdrop, the layers and the ends of the
 * columns, and InstantiateBoard needs them when it links the cells and puts the first pieces down.
 * What the level's table says is read through NameAt. The methods that hit lines, squares or kinds
 * all end in TryToDoDamageAtPoint, which passes over places without a cell.
 */
#include "game/match3/board/M3_BoardManager.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/match3/board/BoardOutline.h"
#include "game/match3/board/M3_BoardImpactingObject.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/NodeDamageAction.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_LevelDataSheet.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/match3/pieces/BoardPiecesConfig.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"

namespace Match3 {

using Root::BoardCONSTANTS;
using Root::Report;

M3_LOCATED_AS(BoardManager, M3_BoardManager)

DESCRIBE(M3_BoardManager) {
    FIELDS(nodePrefab, chessBackgroundOnePrefab, chessBackgroundTwoPrefab, boardBorderLinePf, boardBorderCornerPf,
           upperFrame, onStartSequenceStart, onPieceStartSequenceEnd, onEndSequenceBoardOut,
           foregroundSortingOrder);
}

void M3_BoardManager::Started() {
    BoardManager::Started();
    Root::Managers::EventManager()->ScreenSizeChange.Connect(this, &M3_BoardManager::OnScreenSizeChanged);
}

/// Another shape of the window brings another room for the board, in the middle of a level too.
Routine M3_BoardManager::FitToRoom() {
    co_await engine::NextFrame();  // the HUD chooses its layout first
    if (!BoardCreated() || ValidNodes().empty() || !ValidNodes().front()) co_return;  // that level has gone
    // The old size has to be read before StaticInit gets the new measures, since the growth is the
    // new size divided by it. From 80 to 100 it is 1.25, and a child at x 40 moves to 50.
    const float before = PieceMovement::SizeOfPiece();
    boardBordersController->Init(BoardWidth(), BoardHeight());
    PieceMovement::StaticInit(boardBordersController->CurrentBoardData());
    GenreBoardManager::SetBoardSize();
    SetBoardOnCenter();
    const float growth = SizeOfAPiece() / before;
    for (const Ref<Object>& layer : {boardParent, backgroundParent, foregroundParent}) {
        for (Object* const child : layer->Children()) {
            child->transform.SetAnchoredPosition(child->transform.AnchoredPosition() * growth);
            child->transform.SetScale(Vector2(child->transform.Scale()) * growth);
        }
    }
    pieces.ForEach([](const Ref<Piece>& piece) {
        if (piece) piece->FitToCells();
    });
    // The cells keep their index, but their position and size are worked out from the new measures
    // and not from the growth.
    for (const Ref<M3_Node>& node : ValidNodes())
        node->Init(node->Index, GetPositionFromPoint(node->Index),
                   boardBordersController->CurrentBoardData().SizeDelta());
}

// What the level's table says

M3_LevelDataSheet* M3_BoardManager::LevelDataSheet() {
    const Ref<M3_LevelManager> level = M3_Managers::LevelManager();
    return level ? level->Match3LevelDataSheet() : nullptr;
}

// The table is kept by rows, so y is looked up before x. A missing sheet, an unknown layer, a cell
// outside the table and a blank entry all give the same empty name.
std::string M3_BoardManager::NameAt(std::string_view layerId, const Cell& cell) {
    const M3_LevelDataSheet* const sheet = LevelDataSheet();
    Root::BoardLevelSheetData::Layer* layer = nullptr;
    if (!sheet || !sheet->BoardLevelData || !sheet->BoardLevelData->TryGetLayer(layerId, layer)) return {};
    const auto row = static_cast<std::size_t>(cell.y);
    const auto column = static_cast<std::size_t>(cell.x);
    // A negative coordinate has become a huge unsigned number by now, so this check catches it
    // too. Rows may differ in length, hence the column is compared with its own row.
    if (row >= layer->size() || column >= (*layer)[row].size() || !(*layer)[row][column]) return {};
    return (*layer)[row][column]->name;
}

void M3_BoardManager::ReportSheetError(const std::string& problem) {
    const M3_LevelDataSheet* const sheet = LevelDataSheet();
    Report::SheetError(sheet ? sheet->SheetName : "", problem);
}

// The level

void M3_BoardManager::Init() {
    const M3_LevelDataSheet* const sheet = LevelDataSheet();
    // Without a table the borders are left as they are, while the pieces manager is set up in
    // either case.
    if (sheet && sheet->BoardLevelData)
        boardBordersController->Init(sheet->BoardLevelData->width, sheet->BoardLevelData->height);
    M3_Managers::PiecesManager()->Init();
}

void M3_BoardManager::UpdateBoardSize(const Root::BoardLevelSheetData& data) {
    SetBoardSize(data.width, data.height);
}

bool M3_BoardManager::IsEmptyOnInit(int column, int row) const {
    return engine::text::EqualIgnoringCase(NameAt(BoardCONSTANTS::BOARD_TILES_LAYER, {column, row}),
                                           M3_MainConfig::Current()->boardPiecesConfig->noTileId);
}

void M3_BoardManager::PostBoardInit() {
    GenerateBackground();
    for (const Ref<M3_Node>& node : ValidNodes()) node->object->transform.SetDepth(NODES_LOCAL_POS_Z);
    layers.Create();
    FindEnds();
}

void M3_BoardManager::GenerateBackground() {
    const Mechanics::BoardPlaceholderData& data = boardBordersController->CurrentBoardData();
    if (boardBackground) {
        constexpr float pixelsOfUnit = 100;
        Object& background = boardBackground->Copy(backgroundParent);
        background.transform.SetDepth(BACKGROUND_LOCAL_POS_Z);
        // The size in units becomes pixels before the offset is added: a width of 9 gives 900 plus
        // the offset.
        if (background.transform.IsRect())
            background.transform.SetSize(data.RectTransform->transform.Size() * pixelsOfUnit +
                                         M3_MainConfig::Current()->backgroundOffset);
    }
    if (chessBackgroundOnePrefab && chessBackgroundTwoPrefab) {
        // No row has the number -1, so the first cell counts as the beginning of a row.
        int row = -1;
        bool isFirst = true;
        for (const Ref<M3_Node>& node : ValidNodes()) {
            // By now the exchange has stored the new row, and its parity picks the first tile: row
            // 0 begins with the first prefab, row 1 with the second. This relies on the cells
            // coming row by row.
            if (std::exchange(row, node->Index.y) != node->Index.y) isFirst = row % 2 == 0;
            Object* const tile =
                (std::exchange(isFirst, !isFirst) ? chessBackgroundOnePrefab : chessBackgroundTwoPrefab)
                    .Copy(backgroundParent);
            tile->transform.SetScale(data.SizeDelta());
            tile->transform.SetAnchoredPosition(node->AnchoredPosition());
            node->AssignBackground(tile);
        }
    }
    backgroundParent->SetActive(false);
}

/// New pieces come in at the highest cell of a column, whatever gaps it has below.
void M3_BoardManager::FindEnds() {
    // The lists are filled by appending, so they have to be empty first.
    spawners.clear();
    bottomNodes.clear();
    for (int x = 0; x < BoardWidth(); ++x) {
        M3_Node* lowest = nullptr;
        for (int y = 0; y < BoardHeight(); ++y) {
            M3_Node* const node = NodeAt({x, y});
            if (!node) continue;
            // Rows count from the top, so the first cell found is the highest. In a column with
            // cells at y 1, 2 and 4, the one at 1 gets the spawner and the one at 4 is the bottom.
            if (!lowest) {
                node->AddSpawner();
                spawners.emplace_back(node);
            }
            lowest = node;
        }
        // A column without cells adds to neither list, so a position in these lists need not be
        // the column's number.
        if (!lowest) continue;
        lowest->MarkAsBottom();
        bottomNodes.emplace_back(lowest);
    }
}

void M3_BoardManager::InstantiateBoard() {
    for (const Ref<M3_Node>& node : ValidNodes()) node->InitNeighbours(*this);
    GenreBoardManager::SetBoardSize();
    SetBoardOnCenter();
    const M3_MainConfig& config = *M3_MainConfig::Current();
    // Prefabs set on the board itself go before those of the config.
    BoardOutline{boardBorderLinePf ? boardBorderLinePf : config.borderLinePrefab,
                 boardBorderCornerPf ? boardBorderCornerPf : config.borderCornerPrefab, upperFrame}
        .Draw(*this);
    ToggleBoard(true);
    if (M3_Managers::LevelManager()->IsDuel()) outsideBoardParent->SetActive(false);  // the duellists stand there
    // The foreground comes before the pieces because GroupSearch asks it whether a cell may match.
    layers.SpawnStartingPiecesOnForeground();
    hasPossibleMoves = filling.SpawnStartingPieces();
    layers.SpawnStartingPiecesOnBackground();
    bag.UpdateSpawningTypesRandomized();
}

void M3_BoardManager::ClearBoard() {
    // This goes first because it finds the pieces through the cells, which are still filled here.
    HidePotentialMoves();
    pieces.ForEach([](const Ref<Piece>& piece) {
        if (piece) piece->InstantRemoveOfPiece();
    });
    pieces = {};
    piecesMovement = {};
    spawners.clear();
    bottomNodes.clear();
    for (const Ref<Object>& layer : {boardParent, backgroundParent, foregroundParent}) {
        if (!layer) continue;
        // A copy, since destroying a child can change the parent's own list during the loop.
        const std::vector<Object*> children = layer->Children();
        for (Object* const child : children)
            if (child->Get<Piece>())
                child->SetActive(false);  // it waits in the pool
            else
                child->Destroy();
    }
    layers.Clear();
}

// The pieces in play

void M3_BoardManager::AddPiece(Piece& piece) {
    // Adding a piece twice has no effect, which also keeps its movement from being listed twice. A
    // piece without a movement is only in the first list.
    if (pieces.Contains(piece)) return;
    pieces.Add(piece);
    if (piece.movement) piecesMovement.Add(piece.movement);
}

void M3_BoardManager::RemovePiece(Piece& piece) {
    pieces.Remove(piece);
    if (piece.movement) piecesMovement.Remove(piece.movement);
}

void M3_BoardManager::OnPieceMovementStart(const Piece* piece) {
    // The piece's index must still name the cell that it is leaving when this is called.
    if (piece) M3_Managers::PieceMovementManager()->MovePieceToFill(piece->Index());
}

bool M3_BoardManager::IsAnythingMoving() const {
    if (M3_BoardImpactingObject::AnyBoardImpactingObjectActive()) return true;
    bool isMoving = false;
    pieces.ForEach([&isMoving](const Ref<Piece>& piece) {
        // The flag gathers over all pieces, as the loop has no early way out.
        if (piece) isMoving |= piece->IsMoving() || piece->IsBeingDestroyed;
    });
    return isMoving;
}

// Looking

bool M3_BoardManager::TryGetTypeAtPoint(const Cell& cell, PieceTypeId& type) const {
    const M3_Node* const node = NodeAt(cell);
    Piece* piece = nullptr;
    const bool isThere = node && node->TryGetPiece(piece);
    // Without a piece the caller gets an empty type, not what the variable held before.
    type = isThere ? piece->TypeId : PieceTypeId();
    return isThere;
}

int M3_BoardManager::NumberOfPiecesOfType(const PieceTypeId& type) const {
    // A piece that takes 2 by 2 cells adds four here, while GetPiecesOfType lists it once.
    return static_cast<int>(std::ranges::count_if(ValidNodes(), [&](const Ref<M3_Node>& node) {
        PieceTypeId present;
        return node && TryGetTypeAtPoint(node->Index, present) && present == type;
    }));
}

bool M3_BoardManager::TryGetAnyPieceOfType(const PieceTypeId& type, Piece*& piece) const {
    // Columns are walked from the left and each from the top, so the piece handed out is the
    // highest one in the leftmost column that has any.
    const auto all = GetPiecesOfType([&type](const Piece& one) { return one.TypeId == type; });
    piece = all.empty() ? nullptr : all.front();
    return piece;
}

// Hitting

void M3_BoardManager::TryToDoDamageAtPoint(const Cell& cell) const {
    if (M3_Node* const node = NodeAt(cell))
        node->CreateDamageAction(DamageInstance(DamageType::Unfiltered)).Invoke();
}

void M3_BoardManager::DamageArea(const Cell& first, const Cell& last) const {
    // Both ends are cut to the board, so callers may pass cells outside it. The whole-line calls
    // pass the width or height as the last cell, one too far, and rely on this.
    for (int x = std::max(first.x, 0); x <= std::min(last.x, BoardWidth() - 1); ++x)
        for (int y = std::max(first.y, 0); y <= std::min(last.y, BoardHeight() - 1); ++y)
            TryToDoDamageAtPoint({x, y});
}

void M3_BoardManager::DestroyPieceLine(const Cell& cell, bool horizontal) const {
    // For a horizontal line only y goes into the area, so without this check a cell at x -1 would
    // still hit a whole row.
    if (!IsOnBoard(cell)) return;
    if (horizontal)
        DamageArea({0, cell.y}, {BoardWidth(), cell.y});
    else
        DamageArea({cell.x, 0}, {cell.x, BoardHeight()});
}

void M3_BoardManager::DestroySurroundingPieces(const Cell& cell, int radius) const {
    // The square measures twice the radius plus one and includes the centre. Radius 1 covers nine
    // cells, of which four remain in a corner of the board.
    DamageArea(cell - Cell{radius, radius}, cell + Cell{radius, radius});
}

void M3_BoardManager::DestroyAllPieces() const {
    DamageArea({0, 0}, {BoardWidth(), BoardHeight()});
}

void M3_BoardManager::DestroyAllPiecesOfType(const PieceTypeId& type) const {
    ForEachNode([&](const M3_Node& node) {
        PieceTypeId present;
        // The type is asked just before each hit, so the check goes by what lies there at that
        // moment and not by a list made beforehand.
        if (TryGetTypeAtPoint(node.Index, present) && present == type) TryToDoDamageAtPoint(node.Index);
    });
}

void M3_BoardManager::DestroyPieceAnimate(const Cell& cell, const Vector3& target) const {
    Root::ROOT_FlyingCanvas* const canvas = Root::Managers::UIManager()->FlyingCanvas();
    const M3_Node* const node = NodeAt(cell);
    Piece* piece = nullptr;
    // Once the end of the level has begun no picture flies any more, nor does one for a cell
    // without a piece.
    if (M3_LevelFinishManager::HasEndBegun() || !node || !node->TryGetPiece(piece)) return;
    constexpr float pixelsOfUnit = 100;
    canvas->FlyItem({.from = piece->object->transform.WorldPosition(),
                     .to = target,
                     .sprites = {piece->Sprite()},
                     .scaleImage = false,
                     .size = Vector2{1, 1} * (SizeOfAPiece() * pixelsOfUnit)});
}

// Pieces that can make a move

void M3_BoardManager::HighlightPotentialMoves() {
    // Several moves can begin with the same piece, so their cells are gathered first and each
    // piece is then looked up once.
    Cells movable;
    for (const MoveSearch::Move& move : M3_Managers::GameplayCore()->PossibleMoves()) movable.Add(move.piece);
    potentialMoves.clear();
    for (Piece* const piece : GetPiecesOfType()) {
        const bool canMove = movable.Contains(piece->Index());
        // Called for pieces without a move as well, which takes away the highlight left from an
        // earlier call.
        piece->ToggleMovableHighlight(canMove);
        if (canMove) potentialMoves.emplace_back(piece);
    }
}

void M3_BoardManager::HidePotentialMoves() {
    // Switches off the highlight of every piece on the board, not just the remembered ones, and so
    // ends a highlight of the whole board too.
    HighlightPieces(false);
    potentialMoves.clear();
}

void M3_BoardManager::HighlightPieces(bool toggle) {
    // The flag tells of the whole board only; HighlightPotentialMoves doesn't touch it.
    isWhollyHighlighted = toggle;
    for (Piece* const piece : GetPiecesOfType()) piece->ToggleMovableHighlight(toggle);
}

}  // namespace Match3
