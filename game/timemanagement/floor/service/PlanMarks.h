#pragma once

#include <vector>

#include "engine/base/Color.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timemanagement/floor/service/OperativeKinds.h"

namespace engine {
class SpriteRenderer;
}

namespace TimeManagement {

/// Shows what a worker is going to do: a small number on each place that the player has tapped, in their order.
class PlanMarks : public Component {
    DESCRIBED(PlanMarks, Component)
public:
    OperativeRole operativeRole = OperativeRole::Main;
    std::vector<Ref<engine::SpriteRenderer>> marks;  ///< the first one for what comes next
    Color fill{1, 1, 1, 0};                          ///< over their pictures, to tell workers apart

    void LateUpdate() override;
};

}  // namespace TimeManagement
