#pragma once

#include "game/mechanics/BaseDebugManager.h"

namespace Merge {

/// The merge genre's part of the developers' tools. In debug builds three keys help on the board while Control is
/// held: P lays it out anew, Z lets things fly in, and X stops that or lets it go on. The genre has no panel yet.
class MRG_DebugManager : public Mechanics::BaseDebugManager<> {
    DESCRIBED(MRG_DebugManager, Mechanics::BaseDebugManager<>)
public:
    void Update() override;

    /// The level counts as won, without a celebration.
    void OnForceComplete() override;
};

}  // namespace Merge
