#pragma once

#include <cstdint>

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Merge {

class MRG_NodeData;

/// The events of a merge level: what happens to things on the board. Goals, the check for a stuck board and
/// tutorials listen. The game's own events are ROOT_EventManager's.
class MRG_EventManager : public Component {
    DESCRIBED(MRG_EventManager, Component)
public:
    // Each with the thing that it is about
    Signal<MRG_NodeData*> MergePieces;     ///< what was dropped onto its group, before anything merges
    Signal<MRG_NodeData*> Merge_5_Pieces;  ///< after that, for a group of five or more
    Signal<MRG_NodeData*> UnlockPiece;
    Signal<MRG_NodeData*> DestroyRock;       ///< what lay under the rock
    Signal<MRG_NodeData*> ProducePiece;      ///< the new thing
    Signal<MRG_NodeData*> HarvestFromPiece;  ///< the producer, after a double tap
    Signal<MRG_NodeData*> OpenCrate;
    Signal<MRG_NodeData*> CatchFlyingObject;
    Signal<MRG_NodeData*> CollectPiece;        ///< sold by a tap, after CollectCoin
    Signal<std::uint32_t> CollectCoin;         ///< its amount
    Signal<MRG_NodeData*> ResetNode;           ///< what stood on a cell that is empty now
    Signal<MRG_NodeData*> ItemEndMoveOnBoard;  ///< it has come to lie in a free cell
    Signal<MRG_NodeData*> FlyingObjectShown;

    void OnMergePieces(MRG_NodeData* piece) const { MergePieces.Raise(piece); }
    void OnMerge_5_Pieces(MRG_NodeData* piece) const { Merge_5_Pieces.Raise(piece); }
    void OnUnlockPiece(MRG_NodeData* piece) const { UnlockPiece.Raise(piece); }
    void OnDestroyRock(MRG_NodeData* piece) const { DestroyRock.Raise(piece); }
    void OnProducePiece(MRG_NodeData* piece) const { ProducePiece.Raise(piece); }
    void OnHarvestFromPiece(MRG_NodeData* piece) const { HarvestFromPiece.Raise(piece); }
    void OnOpenCrate(MRG_NodeData* piece) const { OpenCrate.Raise(piece); }
    void OnCatchFlyingObject(MRG_NodeData* piece) const { CatchFlyingObject.Raise(piece); }
    void OnCollectPiece(MRG_NodeData* piece) const { CollectPiece.Raise(piece); }
    void OnCollectCoin(std::uint32_t amount) const { CollectCoin.Raise(amount); }
    void OnResetNode(MRG_NodeData* piece) const { ResetNode.Raise(piece); }
    void OnItemEndMoveOnBoard(MRG_NodeData* piece) const { ItemEndMoveOnBoard.Raise(piece); }
    void OnFlyingObjectShown(MRG_NodeData* piece) const { FlyingObjectShown.Raise(piece); }

    /// Coins go to the level's wallet.
    void Init();

private:
    void AddCoins(std::uint32_t amount);
};

}  // namespace Merge
