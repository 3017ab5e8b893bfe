/*
 * Hands itself to the debug manager on creation and then switches on the canvas beside it, if
 * there is one, so that the canvas may be stored switched off.
 */
#include "game/debug/ROOT_DebugCanvasController.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "game/core/Managers.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/debug/ROOT_LevelDebugPanel.h"

namespace Root {

DESCRIBE(ROOT_DebugCanvasController) {
    FIELDS(levelDebugPanel, debugControl);
}

void ROOT_DebugCanvasController::Created() {
    Managers::DebugManager()->ConnectDebugCanvasController(*this);
    if (engine::Canvas* const canvas = object->Get<engine::Canvas>()) canvas->SetEnabled(true);
}

}  // namespace Root
