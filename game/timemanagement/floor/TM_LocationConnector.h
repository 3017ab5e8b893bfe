#pragma once

#include "game/mechanics/BaseLocationConnector.h"

namespace TimeManagement {

class TM_AdditionalLocationSpreadSheet;
class TM_CustomerTarget;

/// Stands in a place's scene and says through which doors guests come and go, unless their own place knows better.
/// Where a story only looks in, it clears away what the player hasn't reached yet.
class TM_LocationConnector : public Mechanics::BaseLocationConnector {
    DESCRIBED(TM_LocationConnector, Mechanics::BaseLocationConnector)
public:
    Ref<TM_CustomerTarget> customerGlobalSpawnPoint;
    Ref<TM_CustomerTarget> customerGlobalDespawnPoint;
    Ref<TM_CustomerTarget> customerGlobalForceDespawnPoint;  ///< for those who have had enough

    void Enabled() override;

private:
    void ClearAway(const TM_AdditionalLocationSpreadSheet& tables) const;
};

}  // namespace TimeManagement
