/*
 * Joins a genre's panel to two things that may appear after it: the debug manager in the genre's
 * model, then the level's sheet. One coroutine waits for them in that order and calls Init last,
 * when the panel has its place.
 */
#include "game/debug/BaseDebugPanel.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/genre/IDebugManager.h"
#include "game/core/genre/MechanicObject.h"
#include "game/core/genre/MechanicsModel.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/debug/ROOT_LevelDebugPanel.h"

namespace Mechanics {

DESCRIBE(BaseDebugPanel) {}

void BaseDebugPanel::Created() {
    Root::FUNCTIONS::StartCoroutine(Connect(this));
    object->SetActive(false);
}

Routine BaseDebugPanel::Connect(Ref<BaseDebugPanel> panel) {
    // The panel may be destroyed during a wait, so each wait also ends then, and the check after
    // it must come before any use.
    co_await Until([panel] { return !panel || panel->Model().DebugManager; });
    if (!panel) co_return;
    panel->Model().DebugManager->ConnectDebugPanel(*panel);

    Root::ROOT_LevelDebugPanel* sheet = nullptr;
    co_await Until([panel, &sheet] {
        const Ref<Root::ROOT_DebugManager> manager = Root::Managers::DebugManager();
        return !panel || (manager && manager->TryGetLevelDebugPanel(sheet));
    });
    if (!panel) co_return;
    sheet->AddSubPanel(*panel);
    panel->object->SetParent(sheet->object, engine::Keep::Local);
    panel->Init();
}

MechanicsModel& BaseDebugPanel::Model() const {
    return MechanicObject(GetType()).Model();
}

}  // namespace Mechanics
