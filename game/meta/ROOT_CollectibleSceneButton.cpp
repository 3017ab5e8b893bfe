#include "game/meta/ROOT_CollectibleSceneButton.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_CollectibleSceneButton) {}

}  // namespace Root
