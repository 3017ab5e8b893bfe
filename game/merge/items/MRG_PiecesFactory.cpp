/*
 * Turns an entry of a level table into a live thing. The name finds a row in the pieces sheet, the
 * row's type gives the kind, and the kind gives the class that is added to the object of the
 * clickable node. The new thing takes over from the old one before that one's object is destroyed,
 * so callers go on with the returned reference.
 */
#include "game/merge/items/MRG_PiecesFactory.h"

#include "engine/base/Enum.h"
#include "game/core/Report.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/items/MRG_EnergyMakerNodeData.h"
#include "game/merge/items/MRG_EnergyOrbNodeData.h"
#include "game/merge/items/MRG_FlyingNodeData.h"
#include "game/merge/items/MRG_NodeData_Abyss.h"
#include "game/merge/items/MRG_NodeData_Coin.h"
#include "game/merge/items/MRG_NodeData_Collectable.h"
#include "game/merge/items/MRG_NodeData_Crate.h"
#include "game/merge/items/MRG_NodeData_Empty.h"
#include "game/merge/items/MRG_NodeData_Normal.h"
#include "game/merge/items/MRG_NodeData_Pile.h"

namespace Merge {
namespace {

// Empty shares the last return with values outside the enum, so a class always comes back. A new
// kind needs its case here, or it behaves as an empty cell.
const engine::Type& ClassOf(MRG_ObjectTypeEnum kind) {
    switch (kind) {
        case MRG_ObjectTypeEnum::Pile: return MRG_NodeData_Pile::ClassType();
        case MRG_ObjectTypeEnum::EnergyMaker: return MRG_EnergyMakerNodeData::ClassType();
        case MRG_ObjectTypeEnum::EnergyOrb: return MRG_EnergyOrbNodeData::ClassType();
        case MRG_ObjectTypeEnum::Flying: return MRG_FlyingNodeData::ClassType();
        case MRG_ObjectTypeEnum::Crate: return MRG_NodeData_Crate::ClassType();
        case MRG_ObjectTypeEnum::Coin: return MRG_NodeData_Coin::ClassType();
        case MRG_ObjectTypeEnum::Collectable: return MRG_NodeData_Collectable::ClassType();
        case MRG_ObjectTypeEnum::Abyss: return MRG_NodeData_Abyss::ClassType();
        case MRG_ObjectTypeEnum::Normal: return MRG_NodeData_Normal::ClassType();
        case MRG_ObjectTypeEnum::Empty: break;
    }
    return MRG_NodeData_Empty::ClassType();
}

}  // namespace

/// The thing lives on the object of its looks; the place that was kept for it isn't needed any more.
MRG_NodeData& MRG_PiecesFactory::CreatePiece(const MergeLevelDataSheetObjectData& objectData,
                                             MRG_NodeData& baseNode) {
    const MRG_PiecesSheet& pieces = *MRG_ConfigSpreadsheet::Now()->PiecesSheet;
    const MRG_PiecesSheetData* const piece = pieces.GetMergePiecesSheetDataById(objectData.name);
    // A name without a row gives an empty cell, while a row with an unknown type gives a Pile.
    const MRG_ObjectTypeEnum kind = piece ? GetObjectTypeEnum(piece->type) : MRG_ObjectTypeEnum::Empty;
    auto& made = static_cast<MRG_NodeData&>(baseNode.clickableNode->object->Add(ClassOf(kind)));
    // Has to run before the Destroy below, because it reads the cell and the looks from baseNode.
    made.SetNode(baseNode, piece, objectData, kind);
    baseNode.object->Destroy();
    return made;
}

MRG_ObjectTypeEnum MRG_PiecesFactory::GetObjectTypeEnum(std::string_view type) {
    const auto kind = engine::EnumFrom<MRG_ObjectTypeEnum>(type, true);
    // The report doesn't stop the making: the Pile below stands in for the unknown kind.
    if (!kind) Root::Report::CodeError("Error while parsing merge object: Wrong object type: {0}", type);
    return kind.value_or(MRG_ObjectTypeEnum::Pile);
}

}  // namespace Merge
