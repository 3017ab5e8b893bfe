#include "game/timemanagement/floor/service/PlanMarks.h"

#include <algorithm>

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "game/timemanagement/core/TM_LevelManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"

namespace TimeManagement {

DESCRIBE(PlanMarks) {
    FIELDS(operativeRole, marks, fill);
}

void PlanMarks::LateUpdate() {
    const auto level = TM_Managers::LevelManager();
    const TM_Operative* const worker = level ? level->GetOperativeByRole(operativeRole) : nullptr;
    const std::vector<const OperativeTarget*> plan =
        worker ? worker->PlannedPlaces() : std::vector<const OperativeTarget*>();
    for (std::size_t i = 0; i < marks.size(); ++i) {
        const auto* const area = i < plan.size() ? plan[i]->object->Get<engine::Collider>() : nullptr;
        marks[i]->SetEnabled(area);
        if (!area) continue;
        marks[i]->fill = fill;
        // At its upper left, and several visits to one place side by side
        constexpr float aside = 0.75F;
        constexpr float step = 0.4F;
        const auto earlier =
            static_cast<float>(std::count(plan.begin(), plan.begin() + static_cast<int>(i), plan[i]));
        const engine::Rect bounds = area->WorldBounds();
        const float left = std::max(bounds.min.x, plan[i]->object->transform.WorldPosition().x - aside);
        marks[i]->object->transform.SetWorldPosition(Vector2(left + step * earlier, bounds.max.y - step / 2));
    }
}

}  // namespace TimeManagement
