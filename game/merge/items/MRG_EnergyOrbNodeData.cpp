/*
 * Spends the energy of an orb on locked things, one flight after another. A tap on a movable orb
 * makes it static, enters it with the energy manager and sends it to the nearest locked node. Each
 * arrival takes its share off the orb's own amount and looks for the next node from where the orb
 * is now. When the energy or the locked nodes run out, EndAction undoes the entry and destroys the
 * orb.
 */
#include "game/merge/items/MRG_EnergyOrbNodeData.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_EnergyManager.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_ItemDescription.h"

namespace Merge {

using Mechanics::Cell;

DESCRIBE(MRG_EnergyOrbNodeData) {}

void MRG_EnergyOrbNodeData::Init() {
    MRG_NodeData::Init();
    const MRG_EnergyOrbSheetData* const row =
        MRG_ConfigSpreadsheet::Now()->EnergyOrbSheet->GetPieceById(MergeObjectData()->name);
    // A copy, so what this orb spends does not change the table. With no row the optional stays
    // empty and Energy() is 0.
    if (row) energyOrbData = *row;
}

// An orb of 5 gives 3 to a lock of 3 and keeps 2; an orb of 2 gives that lock 2 and is spent. A
// negative lockLevel would come back as it is, so the caller raises it to 0 first.
int MRG_EnergyOrbNodeData::GetUnlockAmount(int lockLevel) const {
    return std::min(Energy(), lockLevel);
}

/// It may still be rising out of what gave it.
void MRG_EnergyOrbNodeData::OnPointerDown() {
    if (IsMovable()) StopCreateOrbAnimation();
    MRG_NodeData::OnPointerDown();
}

void MRG_EnergyOrbNodeData::OnInsideBoardItemTap() {
    if (IsMovable()) FlyToLockedItem();
}

void MRG_EnergyOrbNodeData::FlyToLockedItem() {
    MRG_BoardManager& board = *MRG_Managers::BoardManager();
    StartReleaseEnergyAnimation();
    MRG_ItemDescription::Forget(this);  // nobody takes it away on its way
    isStatic = true;
    // Entered before the search, because EndAction takes the entry out again even if nothing
    // locked is found.
    MRG_Managers::EnergyManager()->AddEnergyOrbInAction(*this);
    Cell nearest;
    if (!board.FindNearestLockedNodeByIndex(Index, nearest)) return EndAction();
    board.WaitAndResetNode(*this);
    MoveAndUnlock(*board.NodeAt(nearest));
}

/// It turns towards it on the way.
void MRG_EnergyOrbNodeData::MoveAndUnlock(MRG_NodeData& locked) {
    // Marks the target as taken by this orb until OnNewOrbReachTarget clears the mark.
    locked.EnergyOrbFlyingToThisItem = this;
    MRG_BoardManager::SetOrderInLayer(*clickableNode, MRG_ObjectLocationEnum::BOARD_ORB_HEALING, false);
    const Vector2 way = locked.AnchoredPosition() - clickableNode->AnchoredPosition();
    // In degrees, with 0 for a way straight to the left: atan2 gives 180 there, less 180. A way to
    // the right gives -180.
    const float angle = std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float> - 180;
    const auto turn = [visual = clickableNode, angle] {
        engine::Transform& place = visual->object->transform;
        // The shorter way round: from 170 to -170 the plain difference is -340, and the remainder
        // turns it into 20.
        const float rest = std::remainder(angle - place.Rotation(), 360.0F);
        // A frame of 0.05 s covers a fifth of what is left. The limit of 1 keeps a frame longer
        // than 0.25 s from turning too far.
        place.SetRotation(place.Rotation() + rest * std::min(engine::Time::Delta() * 4, 1.0F));
    };
    MoveNodeToPoint(locked.Index,
                    {.velocity = 1,
                     .acceleration = 0.1F,
                     .changeIndex = false,
                     .arrived = [self = Ref(this), target = Ref(locked)] { self->OnNewOrbReachTarget(target); },
                     .onMove = turn});
}

/// None when it was merged away meanwhile.
void MRG_EnergyOrbNodeData::OnNewOrbReachTarget(MRG_NodeData* locked) {
    MRG_BoardManager& board = *MRG_Managers::BoardManager();
    // Taken from the visual, since the flight leaves Index unchanged.
    const Cell place = board.GetPointFromPosition(clickableNode->AnchoredPosition());
    if (locked) {
        const int share = GetUnlockAmount(std::max(locked->LockLevel(), 0));
        // Spent before the test below, which needs what is left. If the target is gone, nothing is
        // spent and the orb flies on with all of it.
        if (energyOrbData) energyOrbData->amount -= share;
        if (share > 0) MRG_EnergyManager::ReleaseEnergy({{locked, share}});
        if (locked->EnergyOrbFlyingToThisItem == this) locked->EnergyOrbFlyingToThisItem = nullptr;
    }
    Cell nearest;
    if (Energy() > 0 && board.FindNearestLockedNodeByIndex(place, nearest))
        return MoveAndUnlock(*board.NodeAt(nearest));
    EndAction();
}

void MRG_EnergyOrbNodeData::EndAction() {
    MRG_Managers::EnergyManager()->RemoveEnergyOrbInAction(*this);
    StopReleaseEnergyAnimation();
    OnInteractableItemActionEnd();
    clickableNode->ShrinkAway();
    // Comes last, as the steps before it still need the orb and its visual.
    MRG_Managers::BoardManager()->DestroyPiece(*this);
}

void MRG_EnergyOrbNodeData::Play(const char* trigger) const {
    if (!clickableNode) return;
    constexpr auto own = Mechanics::AnimatorControllerEnum::CUSTOM;
    // Clears all four, so that a trigger still waiting from an earlier call cannot fire after the
    // new one.
    for (const char* const other : {"startCreateOrb", "stopCreateOrb", "startReleaseEnergy", "stopReleaseEnergy"})
        clickableNode->ResetTriggerToController(other, own);
    clickableNode->SetTriggerToController(trigger, own);
}
void MRG_EnergyOrbNodeData::StartCreateOrbAnimation() const {
    Play("startCreateOrb");
}
void MRG_EnergyOrbNodeData::StopCreateOrbAnimation() const {
    Play("stopCreateOrb");
}
void MRG_EnergyOrbNodeData::StartReleaseEnergyAnimation() const {
    Play("startReleaseEnergy");
}
void MRG_EnergyOrbNodeData::StopReleaseEnergyAnimation() const {
    Play("stopReleaseEnergy");
}

}  // namespace Merge
