#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timemanagement/floor/service/OperativeKinds.h"

namespace TimeManagement {

class OperativeTarget;

/// Marks a place as the one where a worker rests.
class TM_OperativeHome : public Component {
    DESCRIBED(TM_OperativeHome, Component)
public:
    OperativeRole role = OperativeRole::Main;

    TimeManagement::OperativeTarget* OperativeTarget() const;
    void Created() override;
    void Destroyed() override;
};

}  // namespace TimeManagement
