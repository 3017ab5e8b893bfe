/*
 * Describes the controller to the engine, with its fade time listed.
 */
#include "game/meta/ROOT_CollectiblesSceneController.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_CollectiblesSceneController) {
    FIELDS(FadeInDuration);
}

}  // namespace Root
