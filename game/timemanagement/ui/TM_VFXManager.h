#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace TimeManagement {

class OperativeTarget;
class TM_Operative;

/// Answers a tap on the floor with a pulse of what was tapped, long before the worker is there.
class TM_VFXManager : public Component {
    DESCRIBED(TM_VFXManager, Component)
public:
    int pulseStrength = 5;  ///< oscillations
    float pulseLength = 0.75F;

    void Started() override;

private:
    void OnAddOperativeTarget(OperativeTarget* target, TM_Operative* worker);
};

}  // namespace TimeManagement
