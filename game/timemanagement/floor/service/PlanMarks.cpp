/*
 * Lays numbered marks over the places that a worker has planned. LateUpdate builds the list anew
 * from the worker's plan, so no state is kept that could fall behind it.
 */
#include "game/timemanagement/floor/service/PlanMarks.h"

#include <algorithm>

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"

namespace TimeManagement {

DESCRIBE(PlanMarks) {
    FIELDS(operativeRole, marks, fill);
}

void PlanMarks::LateUpdate() {
    const auto floor = Floor::Now();
    const TM_Operative* const worker = floor ? floor->GetOperativeByRole(operativeRole) : nullptr;
    std::vector<const OperativeTarget*> turns;  // of each place, its next one
    // A repeated place keeps its earliest turn: a plan of A, B, A, C gives A, B, C, and C gets the
    // third mark.
    for (const OperativeTarget* const place : worker ? worker->PlannedPlaces() : turns)
        if (std::ranges::find(turns, place) == turns.end()) turns.push_back(place);
    for (std::size_t i = 0; i < marks.size(); ++i) {
        // A place without a collider uses up its mark but shows none.
        const auto* const area = i < turns.size() ? turns[i]->object->Get<engine::Collider>() : nullptr;
        marks[i]->SetEnabled(area);
        if (!area) continue;
        marks[i]->fill = fill;
        // At its upper left
        constexpr float aside = 0.75F;
        constexpr float below = 0.2F;
        const engine::Rect bounds = area->WorldBounds();
        // The collider's edge is the limit: centre 3 and edge 1 give 2.25, while edge 2.5 gives
        // 2.5.
        const float left = std::max(bounds.min.x, turns[i]->object->transform.WorldPosition().x - aside);
        marks[i]->object->transform.SetWorldPosition(Vector2(left, bounds.max.y - below));
    }
}

}  // namespace TimeManagement
