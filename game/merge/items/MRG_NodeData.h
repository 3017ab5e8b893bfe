#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Signal.h"
#include "game/mechanics/board/Node.h"
#include "game/merge/core/MRG_LevelDataSheet.h"
#include "game/merge/items/MRG_ObjectTypeEnum.h"
#include "game/merge/items/MRG_PiecesSheet.h"

namespace Merge {

class MRG_ClickableNode;
class MRG_EnergyOrbNodeData;

/// How a thing goes to a cell; by itself, with the speed and the acceleration of its template.
struct MoveToPoint {
    float velocity = 0;             ///< units a second; 0: the template's
    float acceleration = -1;        ///< speed gained in a 60th of a second; -1: the template's
    bool changeIndex = true;        ///< the cell is its own from now on
    std::function<void()> arrived;  ///< not called when it is sent elsewhere on its way
    std::function<void()> onMove;   ///< at each step
};

/// A thing of the merge genre: on a cell of the board, in a bubble beside it, or in the air. An empty cell holds
/// one of the kind Empty. Each kind has its class, which says what a tap does; MRG_PiecesFactory chooses it.
///
/// It lives on the object of its clickable node, which shows it, and ends with it.
class MRG_NodeData : public Mechanics::Node {
    DESCRIBED(MRG_NodeData, Mechanics::Node)
public:
    static constexpr int TapTime = 200;               ///< milliseconds that a tap lasts at most
    static constexpr int SlowTapTime = 700;           ///< the same where a tap does something: for slow hands
    static constexpr int AfterTapRecoveryTime = 200;  ///< milliseconds until it keeps up with the pointer
    static constexpr Mechanics::Cell OutOfBoardIndex{-1, -1};

    Ref<MRG_ClickableNode> clickableNode;
    MRG_ObjectTypeEnum objectType = MRG_ObjectTypeEnum::Empty;
    bool IsRocked = false;
    bool IsVisitedByMerge = false;  ///< only while a group is looked for
    bool isStatic = false;          ///< hears no pointer: it travels, or it is an abyss
    bool isMergable = true;
    bool IsOutOfBoard = false;
    Mechanics::Cell oldIndex;  ///< where it was picked up
    Ref<MRG_EnergyOrbNodeData> EnergyOrbFlyingToThisItem;

    Signal<> MergeSinglePiece;
    Signal<> MoveToPointSinglePiece;
    Signal<> InteractableItemActionEnd;  ///< tutorials wait for it; each handler is called once

    /// What tables say of it; none for a plain empty cell.
    const MRG_PiecesSheetData* MergePieceData() const { return mergePieceData ? &*mergePieceData : nullptr; }
    /// How the table of a level would write it, with what locks it.
    const MergeLevelDataSheetObjectData* MergeObjectData() const {
        return mergeObjectData ? &*mergeObjectData : nullptr;
    }
    int LockLevel() const { return lockLevel; }
    bool IsLocked() const { return lockLevel > 0; }
    bool IsMovable() const { return !IsLocked() && !IsRocked && !isStatic; }
    /// Something comes of a tap.
    virtual bool IsItemInteractable() const;
    bool IsBeingDragged() const { return isBeingDragged; }
    /// It flies by just now.
    bool IsInTheAir() const;
    /// Nothing comes of merging it: it has no next level, and becomes nothing exceptional.
    bool IsLastOfItsFamily() const;
    Vector2 AnchoredPosition() const override;
    /// In the player's language.
    virtual std::string PieceDescription() const;

    // The pointer
    /// From 0 at the end of a tap to 1.
    float AfterTapRecoveryTimePercentage() const;
    /// Where the hand would have it. Whoever brings it back from there doesn't mean to tap.
    void OnCarried(Vector2 place);
    virtual void OnPointerDown();
    void OnPointerUp();
    /// Lets go of it, without a drop.
    void EndDraggingByCursor();
    /// The same for a hand that was called away: it goes back to where it was.
    void DropBack();
    /// It was dropped on a cell.
    virtual void PointerUpOnNodeMove(const Mechanics::Cell& point);
    virtual void PointerUpOnDoubleTapNode();
    virtual void OnInsideBoardItemTap();
    virtual void OnOutOfBoardItemTap();
    /// A tutorial points at it.
    virtual void OnCatchBySpotlight() {}

    // Its place
    void MoveNodeToPoint(const Mechanics::Cell& point, const MoveToPoint& how = {});
    MRG_NodeData* GetNeighbour(MRG_Neighbour direction) const;
    std::vector<MRG_NodeData*> GetAllNeighbours(bool withEmpty) const;
    /// Makes one beside the board or in the air.
    static MRG_NodeData& SetItemOutsideBoard(Vector2 worldPosition, const std::string& id,
                                             MRG_ObjectLocationEnum location);
    /// It has landed on the board.
    virtual void OnCatchFlyingObject();

    // Merging
    /// Whether it may join the other one's group.
    bool IsMergableWith(const MRG_NodeData* other) const;
    void AbsorbEnergy(int amount);
    void VisualiseUnlockPiece();
    void VisualiseDestroyRock();
    void OnMergeSinglePiece() const { MergeSinglePiece.Raise(); }
    void OnMoveToPointSinglePiece() const { MoveToPointSinglePiece.Raise(); }
    void OnInteractableItemActionEnd();
    void ShowHint() const;
    void IdleAnimations();  ///< for clips

    // Making, in this order: MRG_PiecesFactory does the first step
    /// Takes over the cell and the looks of another one.
    virtual void SetNode(const MRG_NodeData& baseNode, const MRG_PiecesSheetData* pieceData,
                         const MergeLevelDataSheetObjectData& objectData, MRG_ObjectTypeEnum kind);
    virtual void Init();
    void SetPiece(MRG_ClickableNode* visual);
    void ChangeName() const;

protected:
    void InternalInit() override;
    virtual void SetDefaultValues();
    virtual void SetSpriteForItem(const MergeLevelDataSheetObjectData& objectData) const;
    virtual void VisualiseCatchFlyingObject();
    void GoBackToItsCell() { MoveNodeToPoint(Index); }

private:
    bool IsTap();
    bool WouldMergeWhereItLies();
    bool IsPressShorterThan(int milliseconds) const;
    std::function<void()> Merging(MRG_NodeData* itemUnder);
    static double Now();

    std::optional<MRG_PiecesSheetData> mergePieceData;
    std::optional<MergeLevelDataSheetObjectData> mergeObjectData;
    int lockLevel = 0;
    double singlePointerDownTime = -1;  ///< in seconds
    Vector2 tapPosition;                ///< in the world
    bool isBeingDragged = false;
    float carried = 0;  ///< how far at most since it was picked up, in cells
};

}  // namespace Merge
