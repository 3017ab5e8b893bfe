/*
 * Turns the things of a merge board into places that keys and gamepads can choose. AddAllTo
 * gathers the cells first, then what waits in the bubble and what flies, and offers them all to
 * the input view. A place sits on the visual of one node. For a background cell, Thing looks up
 * what lies there at the moment of the call, and otherwise it is the node itself. IsActive and
 * GetInteractionGameObject both build on that answer.
 */
#include "game/merge/board/MRG_SelectablePlace.h"

#include "engine/data/Describe.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_FlyingManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_FlyingNodeData.h"
#include "game/ui/input/InputView.h"

namespace Merge {

using Mechanics::Cell;
using Root::SelectableObject;

DESCRIBE(MRG_SelectablePlace) {}

namespace {

// The item must have its clickableNode, since the place is put on that node's object.
SelectableObject& PlaceOf(const MRG_NodeData& item) {
    Object& visual = *item.clickableNode->object;
    SelectableObject::Provide<MRG_SelectablePlace>(visual);
    return visual.Need<SelectableObject>();
}

}  // namespace

std::vector<SelectableObject*> MRG_SelectablePlace::Cells() {
    const MRG_BoardManager& board = *MRG_Managers::BoardManager();
    std::vector<SelectableObject*> cells;
    for (int y = 0; y < board.BoardHeight(); ++y) {
        for (int x = 0; x < board.BoardWidth(); ++x) {
            MRG_NodeData* cell = nullptr;
            // Positions without a background node are gaps in the board and give no place.
            if (!board.TryGetBackgroundNode({x, y}, cell)) continue;
            SelectableObject& place = PlaceOf(*cell);
            if (place.CanBeSelected()) cells.push_back(&place);
        }
    }
    return cells;
}

void MRG_SelectablePlace::AddAllTo(Root::InputView& view) {
    std::vector<SelectableObject*> places = Cells();
    for (const Ref<MRG_NodeData>& item : MRG_Managers::BoardManager()->ItemsInBubble)
        if (item && item->clickableNode) places.push_back(&PlaceOf(*item));
    for (const Ref<MRG_FlyingNodeData>& item : MRG_Managers::FlyingManager()->FlyingObjects)
        if (item && item->clickableNode) places.push_back(&PlaceOf(*item));
    for (SelectableObject* const place : places) view.Offer(*place);
    // A start slot that the view already has is kept. Otherwise it is the first selectable cell,
    // counted along x and then y, or something beside the board if there is no such cell.
    if (!view.startSlot && !places.empty()) view.OverrideStartSlot(places.front());
}

/// What has landed on the board is reached through its cell.
bool MRG_SelectablePlace::IsActive() const {
    const MRG_NodeData* const thing = Thing();
    if (!SelectableObject::IsActive() || !thing) return false;
    // A cell with a thing of the kind Empty can still be chosen, so that a carried thing can be
    // laid there. Only Abyss is left out.
    if (IsCell()) return thing->objectType != MRG_ObjectTypeEnum::Abyss;
    const auto* const flying = dynamic_cast<const MRG_FlyingNodeData*>(thing);
    // The cast gives null for what merely waits beside the board, which then only has to be out of
    // it. A flying thing must also be on the screen.
    return thing->IsOutOfBoard && (!flying || !flying->IsItemOutOfScreen());
}

Object* MRG_SelectablePlace::GetInteractionGameObject(Root::ActionButtonType buttonType) const {
    const MRG_NodeData* const thing = Thing();
    // The base class only decides whether there is an interaction. The object handed out is that
    // of the thing, not that of the cell beneath it.
    const bool isThere = SelectableObject::GetInteractionGameObject(buttonType) && thing && thing->clickableNode;
    return isThere ? thing->clickableNode->object : nullptr;
}

MRG_NodeData* MRG_SelectablePlace::Thing() const {
    return IsCell() ? MRG_Managers::BoardManager()->NodeAt(Own().Index) : &Own();
}

MRG_NodeData& MRG_SelectablePlace::Own() const {
    return *object->Need<MRG_ClickableNode>().ParentNode();
}

bool MRG_SelectablePlace::IsCell() const {
    MRG_NodeData* cell = nullptr;
    // The index alone is not enough, because a thing may carry the same index as the cell it lies
    // on. Only the background node itself is the cell.
    return MRG_Managers::BoardManager()->TryGetBackgroundNode(Own().Index, cell) && cell == &Own();
}

}  // namespace Merge
