/*
 * Holds a location's points for guests and, when an additional location is switched on, hides what
 * its tables leave out. Enabled decides whether there is anything to clear, and ClearAway does it,
 * within the connector's own scene only.
 */
#include "game/timemanagement/floor/TM_LocationConnector.h"

#include "engine/data/Describe.h"
#include "engine/scene/Search.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timemanagement/core/tables/TM_AdditionalLocationSpreadSheet.h"
#include "game/timemanagement/core/tables/TM_OrderTargetsSheet.h"
#include "game/timemanagement/core/tables/TM_OrdersSheet.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_ProgressPoint.h"

namespace TimeManagement {

DESCRIBE(TM_LocationConnector) {
    FIELDS(customerGlobalSpawnPoint, customerGlobalDespawnPoint, customerGlobalForceDespawnPoint);
}

void TM_LocationConnector::Enabled() {
    BaseLocationConnector::Enabled();
    const Root::ROOT_LevelLauncher* const launcher = Root::Managers::LevelLauncher();
    std::shared_ptr<TM_AdditionalLocationSpreadSheet> tables;
    // The main level's scene is left alone, and so is a location without sheets.
    if (launcher && !launcher->IsOnMainLevelScene(object) &&
        launcher->TryGetLocationSheets(Extensions::GetSceneName(object), tables))
        ClearAway(*tables);
}

void TM_LocationConnector::ClearAway(const TM_AdditionalLocationSpreadSheet& tables) const {
    const std::string scene = Extensions::GetSceneName(object);
    // The search can bring things from other loaded scenes, where the same names may occur, so the
    // scene is compared first.
    const auto clear = [&scene](const auto& things, const auto& isGone) {
        for (const auto* const thing : things)
            if (Extensions::GetSceneName(thing->object) == scene && isGone(thing->object->Name()))
                thing->object->SetActive(false);
    };
    // Progress points go whatever the tables say, while a missing table leaves its goods or places
    // untouched.
    clear(engine::FindAll<TM_ProgressPoint>(), [](const std::string&) { return true; });
    if (tables.OrdersSheet)
        clear(engine::FindAll<Item>(),
              [&](const std::string& name) { return !tables.OrdersSheet->IsAvailable(name); });
    if (!tables.OrderTargetsSheet) return;
    for (const TM_OrderTarget* const place : engine::FindAll<TM_OrderTarget>()) {
        // The parent is switched off with everything under it, so a place without a parent stays.
        Object* const all = place->object->Parent();
        if (all && Extensions::GetSceneName(all) == scene &&
            tables.OrderTargetsSheet->IsDisabled(place->object->Name()))
            all->SetActive(false);
    }
}

}  // namespace TimeManagement
