/*
 * Builds the merge board from the level's sheet and keeps it in order while things come and go.
 * Init clears the former board and has the base class make the cells, after which InstantiateBoard
 * adds the items and the background. A cell holds an MRG_NodeData, of type Empty where it is free,
 * and its clickableNode is what is seen in one of the layers. DestroyPiece frees a cell only at
 * the end of the frame. For a restart in play, ResetBoard is the call to use, since it also starts
 * the managers that know the former things.
 */
#include "game/merge/board/MRG_BoardManager.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/draw/SpriteRenderer.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_EnergyManager.h"
#include "game/merge/board/MRG_FlyingManager.h"
#include "game/merge/board/MRG_MoveOnBoardManager.h"
#include "game/merge/board/MRG_MoveOnScreenManager.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_ConfigManager.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/core/MRG_UIConfig.h"
#include "game/merge/goals/MRG_ObjectivesManager.h"
#include "game/merge/items/MRG_EnergyOrbNodeData.h"
#include "game/merge/items/MRG_FlyingNodeData.h"
#include "game/merge/items/MRG_ItemDescription.h"
#include "game/merge/items/MRG_PiecesFactory.h"
#include "game/merge/items/MRG_ProductablePieceNodeData.h"
#include "game/merge/level/MRG_LevelManager.h"

namespace Merge {

using Mechanics::Cell;

DESCRIBE(MRG_BoardManager) {
    NEEDS(backgroundParent, boardParent, outsideBoardParent, flyingObjectsParent, boardBordersController);
    FIELDS(nodePrefab);
}
MRG_LOCATED_AS(BoardManager, MRG_BoardManager)

void MRG_BoardManager::Started() {
    BoardManager::Started();
    Root::Managers::EventManager()->ScreenSizeChange.Connect(this, &MRG_BoardManager::OnScreenSizeChanged);
}

// The level

void MRG_BoardManager::Init() {
    // Must come before the new board is made, since it destroys whatever lies in the cells and
    // layers at that time.
    ClearBoard();
    // Two separate sources, so that drawing places outside the board doesn't shift the numbers
    // that chance gives.
    for (engine::Random* const source : {&chance, &chanceOfPlaces})
        source->Seed(static_cast<std::uint64_t>(engine::Random::Shared().Below(std::numeric_limits<int>::max())));
    const Root::BoardLevelSheetData& layout = *MRG_Managers::LevelManager()->LevelDataSheet()->BoardLevelData;
    BoardManager::Init(layout.width, layout.height);
    // This overload takes no numbers and sizes the layers. It needs the board and piece sizes that
    // the call above has set.
    GenreBoardManager::SetBoardSize();
    SetBoardOnCenter();
}

/// The window has another shape, and with it the board's room another place and size: all that lies there follows.
Routine MRG_BoardManager::FitToRoom() {
    co_await engine::NextFrame();  // the room hangs in the screen's frame, which changes only now
    if (!BoardCreated()) co_return;
    // Has to be measured before the layers are resized below, or the growth would come out as 1.
    const float before = boardParent->transform.WorldBounds().Size().x;
    boardBordersController->Init(BoardWidth(), BoardHeight());
    GenreBoardManager::SetBoardSize();
    SetBoardOnCenter();
    // A board that shrinks from 800 to 600 gives 0.75. An item at (104, -200) then moves to (78,
    // -150), so one that isn't in the middle of its cell keeps its relative place.
    const float growth = boardParent->transform.WorldBounds().Size().x / before;
    MRG_Managers::MoveOnBoardManager()->EmptyCurrentNode();
    MRG_Managers::MoveOnBoardManager()->Init();
    for (MRG_ClickableNode* const visual : Visuals())
        if (const MRG_NodeData* const item = visual->ParentNode())
            visual->Init(item->Index, visual->AnchoredPosition() * growth);
    // Bubbles float outside the cells, so they are also moved back inside the new borders.
    for (const Ref<MRG_NodeData>& item : ItemsInBubble) {
        engine::Transform& place = item->clickableNode->object->transform;
        place.SetWorldPosition(WithinRoom(place.WorldPosition()));
    }
}

void MRG_BoardManager::ClearBoard() {
    if (!BoardCreated()) return;
    MRG_ItemDescription::Forget(nullptr);
    for (const Ref<MRG_NodeData>& node : ValidNodes())
        if (node) node->object->Destroy();
    // Found through the layers and not through the cells, so things in bubbles or in flight, which
    // no cell holds, go too.
    for (const MRG_ClickableNode* const visual : Visuals()) visual->object->Destroy();
    // The exchange empties the list before the first node is destroyed, so TryGetBackgroundNode
    // finds none until the next board fills it again.
    for (const Ref<MRG_NodeData>& node : std::exchange(backgroundNodes, {}))
        if (node) node->object->Destroy();
    ItemsInBubble.clear();
}

std::vector<MRG_ClickableNode*> MRG_BoardManager::Visuals() const {
    std::vector<MRG_ClickableNode*> visuals;
    for (const Ref<Object>& layer : {backgroundParent, boardParent, flyingObjectsParent, outsideBoardParent})
        for (MRG_ClickableNode* const visual : layer->GetAllBelow<MRG_ClickableNode>(engine::Seek::All))
            visuals.push_back(visual);
    return visuals;
}

void MRG_BoardManager::ResetBoard() {
    Init();
    // Whoever knows things of the former board
    MRG_Managers::MoveOnBoardManager()->Init();
    MRG_Managers::MoveOnScreenManager()->Init();
    MRG_Managers::FlyingManager()->Init();
    MRG_Managers::EnergyManager()->Init();
    MRG_Managers::ObjectivesManager()->PrepareObjectivesForGameplay();
}

void MRG_BoardManager::InstantiateBoard() {
    const auto& tiles = MRG_Managers::LevelManager()->LevelDataSheet()->BoardLevelData->tilesElements;
    for (int y = 0; y < BoardHeight(); ++y) {
        for (int x = 0; x < BoardWidth(); ++x) {
            // The outer index is the row: the cell {4, 3} is tiles[3][4]. No tile, one of another
            // kind or one with a blank name makes no item, and the cell keeps the node it got from
            // InitBoard.
            const auto* const tile = dynamic_cast<const MergeLevelDataSheetObjectData*>(
                tiles[static_cast<std::size_t>(y)][static_cast<std::size_t>(x)].get());
            if (tile && !engine::text::Trim(tile->name).empty()) MakeItem(*tile, {x, y});
        }
    }
    // Follows the items, because SetBackgroundSprite looks at what each cell holds to find the
    // gaps.
    InstantiateBackgroundNodes();
}

MRG_NodeData& MRG_BoardManager::MakeItem(const MergeLevelDataSheetObjectData& data, const Cell& cell) {
    // A plain node comes first, to give the visual its cell and position. The factory then makes
    // the real item from the data and this node, and the item is put on the board before its own
    // Init runs.
    MRG_NodeData& place = CreateNode(cell);
    MakeNewClickableNode(place, data.name, MRG_ObjectLocationEnum::BOARD);
    MRG_NodeData& item = MRG_PiecesFactory::CreatePiece(data, place);
    SetBoardPiece(&item);
    item.Init();
    return item;
}

void MRG_BoardManager::InstantiateBackgroundNodes() {
    for (int y = 0; y < BoardHeight(); ++y) {
        for (int x = 0; x < BoardWidth(); ++x) {
            // These nodes aren't put into the cells, which belong to the items. They are added row
            // by row because TryGetBackgroundNode looks them up by NumberOf: with 9 columns, {4,
            // 3} is number 3 * 9 + 4 = 31.
            MRG_NodeData& node = CreateNode({x, y});
            MRG_ClickableNode& visual = MakeNewClickableNode(node, "", MRG_ObjectLocationEnum::BACKGROUND);
            SetBackgroundSprite(visual, *NodeAt({x, y}));
            visual.isActive = false;
            // With its collider off, the background can't be hit in place of the things in front
            // of it.
            visual.object->Need<engine::Collider>().SetEnabled(false);
            visual.SetLockedLevelImage(0);
            visual.object->SetName(engine::Format("[{0},{1}]", x, y));
            backgroundNodes.emplace_back(node);
        }
    }
}

void MRG_BoardManager::SetBackgroundSprite(const MRG_ClickableNode& background, const MRG_NodeData& item) {
    const MRG_UIConfig& looks = *MRG_Managers::ConfigManager()->UIConfig;
    // Makes a chequered pattern: {2, 3} has the odd sum 5 and gets the other border, {2, 4} with 6
    // the usual one. Without another border all cells look the same, and a gap shows neither.
    const bool isOther = (item.Index.x + item.Index.y) % 2 && looks.OtherBorderSprite;
    const Ref<Sprite>& border = isOther ? looks.OtherBorderSprite : looks.BorderSprite;
    const bool isGap = item.objectType == MRG_ObjectTypeEnum::Abyss;
    background.spriteRenderer->sprite = isGap ? looks.InvisibleSprite : border;
}

// Cells

Cell MRG_BoardManager::GetPointFromPosition(Vector2 anchoredPosition) const {
    // Turns GetPositionFromPoint around. With a distance of 5 and pieces of 100, the point (260,
    // -120) is 2.55 and 1.15 steps from the first cell, which gives {3, 1}. The result may lie off
    // the board, so callers have to check it with IsOnBoard where that matters.
    const Vector2 first = GetPositionFromPoint(0, 0);
    const Vector2 steps = (anchoredPosition - first) / SizeOfAPiece();
    return {static_cast<int>(std::nearbyint(steps.x)), static_cast<int>(std::nearbyint(-steps.y))};
}

bool MRG_BoardManager::FindNearestEmptyNodeByIndex(const Cell& point, Cell& nearest) const {
    const auto isEmpty = [](const MRG_NodeData& item) { return item.objectType == MRG_ObjectTypeEnum::Empty; };
    return FindNearestNodeByPredicate(point, isEmpty, nearest);
}

bool MRG_BoardManager::FindNearestLockedNodeByIndex(const Cell& point, Cell& nearest) const {
    const auto needsEnergy = [](const MRG_NodeData& item) {
        return item.IsLocked() && !MRG_EnergyManager::IsItemLockedByEnergyOrb(item);
    };
    return FindNearestNodeByPredicate(point, needsEnergy, nearest);
}

bool MRG_BoardManager::FindNearestEmptyNodeByPosition(Vector2 anchoredPosition, Cell& nearest) const {
    float best = std::numeric_limits<float>::max();
    bool isFound = false;
    // Stays {0, 0} if no cell is free. That is a real cell too, so only the returned value tells
    // whether one was found.
    nearest = {};
    for (int y = 0; y < BoardHeight(); ++y) {
        for (int x = 0; x < BoardWidth(); ++x) {
            const MRG_NodeData* const item = NodeAt({x, y});
            // Squared lengths order the cells as well as true ones and need no root.
            const float distance = (GetPositionFromPoint(x, y) - anchoredPosition).LengthSquared();
            // Of cells equally far away the first one stays: the upper row, and within it the left
            // column.
            if (!item || item->objectType != MRG_ObjectTypeEnum::Empty || distance >= best) continue;
            best = distance;
            nearest = {x, y};
            isFound = true;
        }
    }
    return isFound;
}

int MRG_BoardManager::GetEmptyNodesAmount() const {
    return static_cast<int>(
        GetNodes([](const MRG_NodeData& item) { return item.objectType == MRG_ObjectTypeEnum::Empty; }).size());
}

/// Of some places the freest.
Vector2 MRG_BoardManager::GetRandomPositionOutsideBoard() {
    constexpr int tries = 40;
    Vector2 freest;
    // Below whatever SpaceAround can return, so the first try is always taken and freest is set.
    float most = -1;
    for (int i = 0; i < tries; ++i) {
        const Vector2 place = GetRandomPositionOnRim();
        const float space = SpaceAround(place);
        if (space <= most) continue;
        most = space;
        freest = place;
    }
    return freest;
}

/// How far it is from the cells, from what else waits there, and from what the player taps for more.
float MRG_BoardManager::SpaceAround(Vector2 place) const {
    // The start value is also a cap: neighbours further off than this make a place no better.
    float space = SizeOfAPiece() * 1.25F;  // as large as a bubble
    const auto keepOff = [&](const MRG_NodeData& item) {
        space = std::min(space, Distance(place, item.clickableNode->object->transform.WorldPosition()));
    };
    for (const Ref<MRG_NodeData>& item : ItemsInBubble) keepOff(*item);
    for (const Ref<MRG_NodeData>& item : ValidNodes())
        if (item && dynamic_cast<const MRG_ProductablePieceNodeData*>(item.Get())) keepOff(*item);
    // Nearest gives the place itself if it lies on the board, so that adds nothing. With pieces of
    // size 1, a neighbour 0.9 away and the board 0.5 away make 1.4; the best possible is 1.25 +
    // 0.7 = 1.95.
    const float wayOff = Distance(place, boardParent->transform.WorldBounds().Nearest(place));
    return space + std::min(wayOff, SizeOfAPiece() * 0.7F);  // further off it covers no less
}

Vector2 MRG_BoardManager::GetRandomPositionOnRim() {
    const engine::Rect board = boardParent->transform.WorldBounds();
    const float rim = SizeOfAPiece() * chanceOfPlaces.Between(0.5F, 1.7F);
    // Values in braces are drawn from left to right, x before y. In the parentheses of a call the
    // order would be open, and a seed could give other places with another compiler.
    Vector2 place{chanceOfPlaces.Between(board.min.x, board.max.x),
                  chanceOfPlaces.Between(board.min.y, board.max.y)};
    // The point starts inside the board, and one coordinate is then replaced to push it out over
    // one of the four sides.
    switch (chanceOfPlaces.Below(4)) {
        case 0: place.x = board.min.x - rim; break;
        case 1: place.x = board.max.x + rim; break;
        case 2: place.y = board.min.y - rim; break;
        default: place.y = board.max.y + rim; break;
    }
    // In a narrow room this can bring the point closer to the board or back onto it: with the
    // board's edge at 0, a rim of 1.2 and the left border at -1, x = -1.2 becomes -1. SpaceAround
    // then rates such places lower.
    return WithinRoom(place);
}

Vector2 MRG_BoardManager::WithinRoom(Vector2 place) const {
    const Mechanics::BoardPlaceholderData& room = boardBordersController->CurrentBoardData();
    // std::clamp requires the lower bound not to exceed the upper one, so the borders must be set
    // and in order: left to right, bottom to top.
    return {std::clamp(place.x, room.LeftBorder, room.RightBorder),
            std::clamp(place.y, room.BottomBorder, room.TopBorder)};
}

bool MRG_BoardManager::TryGetBackgroundNode(const Cell& point, MRG_NodeData*& node) const {
    // IsOnBoard is asked first, since NumberOf means nothing for a cell outside. The node is null
    // for such a cell and while there is no background.
    node = IsOnBoard(point) && !backgroundNodes.empty() ? backgroundNodes[NumberOf(point)].Get() : nullptr;
    return node;
}

/// Whoever was free there makes way for good.
void MRG_BoardManager::StoreNode(Mechanics::Node& node) {
    // Read before the base class stores the new node, after which the former one can't be found
    // through the cell.
    const Ref<MRG_NodeData> before = NodeAt(node.Index);
    BoardManager::StoreNode(node);
    // Only a placeholder is destroyed. A real item may just be moving to another cell, and storing
    // a node where it already lies must not destroy it.
    if (before && before != &node && before->objectType == MRG_ObjectTypeEnum::Empty) before->object->Destroy();
}

void MRG_BoardManager::ResetNode(const MRG_NodeData& item) {
    // If the item has left its cell, something else may lie there, and a new empty node would push
    // it out.
    if (NodeAt(item.Index) == &item) SetBoardPiece(&CreateNode(item.Index));
}

void MRG_BoardManager::WaitAndResetNode(MRG_NodeData& item) {
    const bool isInItsCell = NodeAt(item.Index) == &item;
    // The cell is noted now, because by the end of the frame the item may have moved or be gone.
    // An item that isn't in its cell gets an index off the board, so no cell is emptied for it.
    Start(ResetAtEndOfFrame(item, isInItsCell ? item.Index : MRG_NodeData::OutOfBoardIndex));
}

/// The thing itself may be gone by then.
Routine MRG_BoardManager::ResetAtEndOfFrame(Ref<MRG_NodeData> item, Cell cell) {
    co_await engine::EndOfFrame();
    const MRG_NodeData* const present = NodeAt(cell);
    // A cell that another thing has taken in the meantime is left alone. If the item was
    // destroyed, the cell yields null and still needs an empty node.
    if (IsOnBoard(cell) && (!present || present == item)) SetBoardPiece(&CreateNode(cell));
    // Raised whether or not a cell was emptied, and the item may be null by now, so listeners have
    // to expect that.
    MRG_Managers::EventManager()->OnResetNode(item);
}

// Things

MRG_ClickableNode& MRG_BoardManager::MakeNewClickableNode(MRG_NodeData& item, std::string_view id,
                                                          MRG_ObjectLocationEnum place) {
    const MRG_UIConfig& looks = *MRG_Managers::ConfigManager()->UIConfig;
    const MRG_PiecesSheet& pieces = *MRG_ConfigSpreadsheet::Now()->PiecesSheet;
    MRG_ClickableNode& visual =
        *Ref(looks.GetClickableNode(pieces.GetMergePiecesSheetDataById(id)).Copy(ParentOf(place)));
    item.SetPiece(&visual);
    // Reads the item's cell and position, so the item must have got both before this method is
    // called.
    visual.Init(item.Index, item.AnchoredPosition());
    SetOrderInLayer(visual, place, true);
    return visual;
}

Object* MRG_BoardManager::ParentOf(MRG_ObjectLocationEnum place) const {
    switch (place) {
        case MRG_ObjectLocationEnum::OUTSIDE: return outsideBoardParent;
        case MRG_ObjectLocationEnum::FLYING: return flyingObjectsParent;
        case MRG_ObjectLocationEnum::BACKGROUND: return backgroundParent;
        // Healing orbs and things on top share the board's layer and differ from the others only
        // in their sorting order.
        default: return boardParent;
    }
}

void MRG_BoardManager::SetOrderInLayer(MRG_ClickableNode& visual, MRG_ObjectLocationEnum place,
                                       bool changeDefault) {
    const auto orderOf = [](MRG_ObjectLocationEnum location) {
        switch (location) {
            case MRG_ObjectLocationEnum::BACKGROUND: return MRG_CONSTANTS::SORTING_ORDER_BACKGROUND;
            case MRG_ObjectLocationEnum::BOARD: return MRG_CONSTANTS::SORTING_ORDER_BOARD;
            case MRG_ObjectLocationEnum::BOARD_ORB_HEALING: return MRG_CONSTANTS::SORTING_ORDER_BOARD_HEALING_ORB;
            case MRG_ObjectLocationEnum::FLYING: return MRG_CONSTANTS::SORTING_ORDER_FLYING;
            case MRG_ObjectLocationEnum::OUTSIDE: return MRG_CONSTANTS::SORTING_ORDER_OUTSIDE;
            case MRG_ObjectLocationEnum::ON_TOP: break;
        }
        // Reached for ON_TOP and for a value outside the enumeration.
        return MRG_CONSTANTS::SORTING_ORDER_ON_TOP;
    };
    // SetDefaultOrderInLayer reads its order from the field, so the field is changed for the call
    // and then put back if the change is to be passing. With a usual order of 10 and a new one of
    // 50, the visual is drawn at 50, and the next call of SetDefaultOrderInLayer returns it to 10.
    const int usual = visual.DefaultOrderInLayer;
    visual.DefaultOrderInLayer = orderOf(place);
    visual.SetDefaultOrderInLayer();
    if (!changeDefault) visual.DefaultOrderInLayer = usual;
}

void MRG_BoardManager::DestroyPiece(MRG_NodeData& item) {
    MRG_ItemDescription::Forget(&item);
    // Comes before the early return, so that an item without a visual frees its cell too, and
    // before the visual is destroyed, while the item can still be compared with what its cell
    // holds.
    WaitAndResetNode(item);
    if (!item.clickableNode) return;
    item.clickableNode->ReleaseItemFromBubble();
    item.clickableNode->object->Destroy();
}

}  // namespace Merge
