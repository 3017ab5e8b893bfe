/*
 * Names the fields of the canvas references and the persistent container for the engine, and finds
 * the canvases on demand.
 */
#include "game/core/PersistentReferences.h"

#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(PersistentObjectsManager, ROOT_PersistentObjectsManager)
DESCRIBE(ROOT_CanvasesReferences) {
    FIELDS(mainCanvas, popupsCanvas, spotlightsCanvas, fixedSizeCanvas, toolsCanvas, cursorCanvas,
           controllerHintCanvas, onTopCanvas, debugCanvas, gameView);
}
DESCRIBE(ROOT_PersistentObjectsManager) {
    FIELDS(persistentObjectsContainer);
}

Ref<ROOT_CanvasesReferences> PersistentReferences::Canvases() {
    static Ref<ROOT_CanvasesReferences> known;
    // Searches again once the remembered component has gone; the result may still be null.
    if (!known) known = engine::Find<ROOT_CanvasesReferences>();
    return known;
}

}  // namespace Root
