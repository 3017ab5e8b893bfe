#pragma once

#include <vector>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/merge/items/MRG_FlyingSheet.h"

namespace Merge {

class MRG_FlyingNodeData;

/// Sends things across the screen in levels that have some: every few seconds a small flock, from the upper left to
/// the lower right. What isn't caught is gone.
class MRG_FlyingManager : public Component {
    DESCRIBED(MRG_FlyingManager, Component)
public:
    static constexpr float FlyingObjectsRange = 5;  ///< how far a flock is spread

    std::vector<Ref<MRG_FlyingNodeData>> FlyingObjects;

    /// For a new board.
    void Init();
    void Update() override;
    /// The level has things that fly.
    static bool IsFlyingAvailable();
    /// So many; 0 for as many as the level says.
    void ReleaseObjects(int amount);
    /// For the developers' tools.
    void ToggleFlying();

    void StartFlyingRoutine();
    void StopFlyingRoutine() { flyingRoutine.Stop(); }
    void StartNewObjectsFlying() { isFlyingEnabled = true; }
    void StopNewObjectsFlying() { isFlyingEnabled = false; }

    /// It has left the screen.
    void RemoveFlyingObject(MRG_FlyingNodeData& item);
    /// It was caught.
    void ForgetFlyingObject(const MRG_FlyingNodeData& item);
    void ClearFlyingObjects();

private:
    Routine Fly();
    void FlyObject(MRG_FlyingNodeData& item, float spread);

    MRG_FlyingSheetData flyingData;
    Running flyingRoutine;
    bool isFlyingEnabled = true;
};

}  // namespace Merge
