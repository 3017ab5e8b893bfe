#pragma once

#include "game/debug/BaseDebugManager.h"
#include "game/match3/level/M3_DebugPanel.h"

namespace Match3 {

/// The genre's part of the developers' tools.
class M3_DebugManager : public Mechanics::BaseDebugManager<M3_DebugPanel> {
    DESCRIBED(M3_DebugManager, Mechanics::BaseDebugManager<M3_DebugPanel>)
public:
    void OnForceComplete() override;
    /// A tool may use it up, so that the piece there doesn't get it.
    bool TakesDoubleClickAt(const Cell& index) const;
};

}  // namespace Match3
