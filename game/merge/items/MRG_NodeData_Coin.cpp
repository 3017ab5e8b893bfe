/*
 * Turns a tap on a movable coin into its amount from the coin sheet, which goes to the coin event
 * and to the score, and then removes the coin.
 */
#include "game/merge/items/MRG_NodeData_Coin.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Merge {

DESCRIBE(MRG_NodeData_Coin) {}

void MRG_NodeData_Coin::Init() {
    MRG_NodeData::Init();
    const MRG_CoinSheetData* const row =
        MRG_ConfigSpreadsheet::Now()->CoinSheet->GetPieceById(MergeObjectData()->name);
    // A coin without a row keeps coinData empty: it can still be collected, for an amount of 0.
    if (row) coinData = *row;
}

void MRG_NodeData_Coin::OnInsideBoardItemTap() {
    if (!IsMovable()) return;
    const std::uint32_t amount = coinData ? coinData->amount : 0;
    MRG_Managers::EventManager()->OnCollectCoin(amount);
    MRG_Managers::EventManager()->OnCollectPiece(this);
    Root::Managers::ScoreManager()->AddScore(amount, clickableNode->object);
    OnInteractableItemActionEnd();
    // Comes last, since the events and the score above still use this thing and its object.
    MRG_Managers::BoardManager()->DestroyPiece(*this);
}

}  // namespace Merge
