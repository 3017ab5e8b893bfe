#pragma once

#include "game/merge/items/MRG_NodeData.h"

namespace Merge {

/// Flies across the screen until it is caught, by a tap or out of the player's hand. Then it is a thing of the
/// board like the others.
class MRG_FlyingNodeData : public MRG_NodeData {
    DESCRIBED(MRG_FlyingNodeData, MRG_NodeData)
public:
    bool AppearsOnScreen = false;  ///< has been seen

    void OnCatchBySpotlight() override;
    void PointerUpOnNodeMove(const Mechanics::Cell& point) override;
    void OnOutOfBoardItemTap() override;
    void OnCatchFlyingObject() override;

    void CatchFlyingObject();
    bool IsItemOutOfScreen() const;
    Routine AppearsOnScreenRoutine();

protected:
    void VisualiseCatchFlyingObject() override;

private:
    void Play(const char* trigger) const;
};

}  // namespace Merge
