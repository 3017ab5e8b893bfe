#pragma once

#include "game/mechanics/BaseDebugManager.h"

namespace Match3 {

/// The genre's part of the developers' tools. It has no panel yet.
class M3_DebugManager : public Mechanics::BaseDebugManager<> {
    DESCRIBED(M3_DebugManager, Mechanics::BaseDebugManager<>)
public:
    void OnForceComplete() override;
};

}  // namespace Match3
