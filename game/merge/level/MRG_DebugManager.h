#pragma once

#include "game/debug/BaseDebugManager.h"
#include "game/merge/level/MRG_DebugPanel.h"

namespace Merge {

/// The merge genre's part of the developers' tools. In debug builds three keys help on the board while Control is
/// held: P lays it out anew, Z lets things fly in, and X stops that or lets it go on.
class MRG_DebugManager : public Mechanics::BaseDebugManager<MRG_DebugPanel> {
    DESCRIBED(MRG_DebugManager, Mechanics::BaseDebugManager<MRG_DebugPanel>)
public:
    void Update() override;

    /// The level counts as won, without a celebration.
    void OnForceComplete() override;

protected:
    void ApplyCurrentLevelDebugState() override;
};

}  // namespace Merge
